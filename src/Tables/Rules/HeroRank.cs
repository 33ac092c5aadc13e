namespace ZyQ;

/// <summary>The rank that so many stars make, and how far they lead into it.</summary>
public readonly record struct HeroRank(HeroRankConfig? Row, int Step, int Stars)
{
    public string Icon => Row is not null && Step < Row.RankIcon.Count ? Row.RankIcon[Step] : "";

    /// <summary>Stars that fill the step.</summary>
    public int Needed => Row is not null && Step < Row.RankStars.Count ? Row.RankStars[Step] : 0;

    /// <summary>Its name in the language tables.</summary>
    public int Title => Row is not null && Step < Row.RankDescribe.Count ? Row.RankDescribe[Step] : 0;

    /// <summary>The highest rank has one step and takes all the stars that are left.</summary>
    public static HeroRank Of(GameData data, int stars)
    {
        int ranks = data.HeroRankConfig.Count;
        int left = stars;
        for (int rank = 1; rank < ranks; rank++)
        {
            if (data.GetHeroRankConfigByRank(rank) is not { } row)
                continue;
            for (int i = 0; i < row.RankStars.Count; i++)
            {
                if (left <= row.RankStars[i])
                    return new HeroRank(row, i, left);
                left -= row.RankStars[i];
            }
        }
        return new HeroRank(data.GetHeroRankConfigByRank(ranks), 0, left);
    }
}
