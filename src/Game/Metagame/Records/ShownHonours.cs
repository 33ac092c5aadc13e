namespace ZyQ;

/// <summary>A player's honours as pages show them, which have room for a few: the best come first, and of all streaks the longest stands for the others.</summary>
public static class ShownHonours
{
    private static readonly SingleHonor[] byWorth =
    [
        SingleHonor.Run, SingleHonor.ZorVane, SingleHonor.FiveKill, SingleHonor.MostKill, SingleHonor.MostHero, SingleHonor.MostTreat,
        SingleHonor.Assist, SingleHonor.MostForce, SingleHonor.FourKill, SingleHonor.ThreeKill,
    ];

    public static List<SingleHonorConfig> Of(Predicate<SingleHonorConfig> isWon)
    {
        var shown = new List<SingleHonorConfig>();
        foreach (var kind in byWorth)
        {
            if (DataManager.GameData.GetSingleHonorConfigBySingleHonor(kind) is { } honour && isWon(honour) && !(IsStreak(honour) && shown.Exists(IsStreak)))
                shown.Add(honour);
        }
        return shown;
    }

    private static bool IsStreak(SingleHonorConfig honour) => honour.SingleHonor <= SingleHonor.ZorVane;
}
