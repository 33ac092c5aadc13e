namespace ZyQ;

/// <summary>What a matched battle pays. Client and server work it out alike, each from its own result.</summary>
public readonly record struct BattlePay
{
    /// <summary>Before the cap of the week.</summary>
    public int Gold { get; init; }

    public int Experience { get; init; }

    /// <summary>Towards the rewards of the day.</summary>
    public int Activity { get; init; }

    /// <summary>Towards the rewards of the season.</summary>
    public int SeasonStars { get; init; }

    /// <summary>What the played hero wins or loses.</summary>
    public int HeroStars { get; init; }

    public int AbyssScore { get; init; }

    /// <summary>The arena and the force rite. A draw is no victory.</summary>
    public static BattlePay ForTeams(Constant tuning, bool isArena, bool hasWon, int heroStars)
    {
        int experience = isArena
            ? hasWon ? tuning.ValorArena_Exp.VA_Win : tuning.ValorArena_Exp.VA_Lose
            : hasWon ? tuning.ForceRite_Exp.FR_Win : tuning.ForceRite_Exp.FR_Lose;
        if (hasWon)
        {
            return new BattlePay
            {
                Gold = tuning.Gold_Victory, Experience = experience, Activity = tuning.ActiveIntegral,
                SeasonStars = tuning.StarIntegral, HeroStars = tuning.StarIntegral,
            };
        }
        return new BattlePay
        {
            Gold = tuning.Gold_Fail, Experience = experience, Activity = tuning.ActiveIntegral_Fail,
            HeroStars = tuning.FailureGuard < heroStars ? -tuning.StarIntegral : 0,
        };
    }

    public static BattlePay ForDungeon(Constant tuning, int place, int kills, int heroStars)
    {
        int stars = At(tuning.D_StarIntergral, place)?.Star ?? 0;
        return new BattlePay
        {
            Gold = At(tuning.Gold_Dungeon, place)?.Gold ?? 0,
            Experience = At(tuning.Dungeon_Exp, place)?.Exp ?? 0,
            Activity = (At(tuning.D_RankIntegral, place)?.Integral ?? 0) + kills * tuning.D_KillIntegral,
            SeasonStars = Math.Max(stars, 0),
            HeroStars = stars > 0 || tuning.FailureGuard < heroStars ? stars : 0,
        };
    }

    /// <summary>Without a place there is no award.</summary>
    public static BattlePay ForAbyss(Constant tuning, int place) => At(tuning.ADModeAwards, place) is not { } award ? default : new BattlePay
    {
        Gold = award.CoinNum, Experience = award.Exp, Activity = award.Points,
        SeasonStars = award.Integral, HeroStars = award.StarNum, AbyssScore = award.ScoreNum,
    };

    /// <summary>What is left of a battle's gold under the cap. Who is above it, because his pass ran out, keeps what he has.</summary>
    public static int CapGold(Constant tuning, int gold, int wonThisWeek, bool hasPass) =>
        Math.Clamp(WeekLimit(tuning, hasPass) - wonThisWeek, 0, Math.Max(gold, 0));

    public static int WeekLimit(Constant tuning, bool hasPass) => tuning.Gold_WeekLimit + (hasPass ? tuning.ExtraCoin : 0);

    private static T? At<T>(List<T> list, int place) where T : class => place >= 1 && place <= list.Count ? list[place - 1] : null;
}
