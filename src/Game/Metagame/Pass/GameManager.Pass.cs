namespace ZyQ;

/// <summary>What screens ask about the season pass.</summary>
public partial class GameManager
{
    [Scripted] public bool IsHaveForcePass => Login.IsHaveForcePass;
    [Scripted] public SForceInfo ForcePassRewardPreview { get => Login.forceinfo; set { } }
    [Scripted] public int TaskSeasonEndTime => Login.taskSeasonEndTime;
    [Scripted] public List<taskInfo> DailyTaskInfo => Login.dailyTaskInfo;
    [Scripted] public List<taskInfo> SpecialTaskInfo => Login.specialTaskInfo;

    /// <summary>The pass's levels as scores, ascending: those of the free track, and those that only the gold track has.</summary>
    [Scripted]
    public int[] ForcePass()
    {
        var levels = new List<int>();
        if (Login.Season is not { } season)
            return [];
        foreach (var award in season.ForcePassFreeAwards)
            levels.Add(award.ForceScore);
        foreach (var award in season.ForcePassPayAwards)
        {
            if (!levels.Contains(award.ForceScore))
                levels.Add(award.ForceScore);
        }
        StableSort.Sort(levels, static (a, b) => a.CompareTo(b));
        return levels.ToArray();
    }

    /// <param name="t">1 for the free track, 2 for the gold one.</param>
    [Scripted]
    public bool ForcePassisRecevice(int t, int index) => t switch
    {
        1 => Login.forceinfo.freelist.Contains(index),
        2 => Login.forceinfo.goldList.Contains(index),
        _ => false,
    };

    [Scripted] public bool DailyTaskRedDotStatus() => Login.DailyTaskRedDotStatus();

    [Scripted] public bool SpecialTaskRedDotStayus() => Login.SpecialTaskRedDotStayus();

    [Scripted] public bool RewardPreviewRedDotStayus() => Login.RewardPreviewRedDotStayus();

    [Scripted] public string GainDecribe(int id) => Login.GainDecribe(id);

    [Scripted] public int PreSeasonForceCurrencyMaxLimit() => Login.PreSeasonForceCurrencyMaxLimit();
}
