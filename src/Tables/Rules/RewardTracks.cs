namespace ZyQ;

/// <summary>
/// The four ladders of rewards that a value climbs during a day or a season: 0 the day's activity, 1 the season's stars, 2 and 3 draws
/// from the gold and from the force pool.
/// </summary>
public static class RewardTracks
{
    public const int Count = 4;

    /// <summary>The score that a step takes, what it gives, and the honour on top.</summary>
    public readonly record struct Step(int Score, int ID, int Count, int Imprint = 0);

    /// <summary>The season's track has the awards common to all seasons, then those of this one.</summary>
    public static List<Step> StepsOf(GameData tables, int track, int season) => track switch
    {
        0 => tables.GetActiveValueConfigByRank(1)?.ActiveReward.ConvertAll(static step => new Step(step.Active, step.ID, step.Count)) ?? [],
        1 => season == 0 ? SeasonSteps(tables, 0) : [.. SeasonSteps(tables, 0), .. SeasonSteps(tables, season)],
        2 or 3 => tables.GetIntegralTreasureConfigByRank(track - 1)?.TreasureReward.ConvertAll(static step => new Step(step.TreasureIntegral, step.ID, step.Count)) ?? [],
        _ => [],
    };

    public static List<Step> SeasonSteps(GameData tables, int season) =>
        tables.GetSeasonConfigById(season)?.SeasonAwards.ConvertAll(static step => new Step(step.Score, step.ID, step.Count, step.Imprint)) ?? [];
}
