namespace ZyQ;

/// <summary>What a grid of the draw store offers: the values of <c>ShopTreasureConfig.RewardType</c>.</summary>
public enum GridKind
{
    Hero = 0,
    Skin = 1,
    Weapon = 2,
    Gold = 3,
    HeadWear = 4,
    Force = 5,
}

public static class GridKinds
{
    /// <summary>The first list that isn't empty says what the grid offers. Gold is a fixed sum: there is nothing to choose from.</summary>
    public static (GridKind Kind, List<TreasureItem> Candidates) Offer(this ShopTreasureConfig grid)
    {
        if (grid.Reward1.Count > 0)
            return (GridKind.Hero, grid.Reward1);
        if (grid.Reward2.Count > 0)
            return (GridKind.Skin, grid.Reward2);
        if (grid.Reward3.Count > 0)
            return (GridKind.Weapon, grid.Reward3);
        if (grid.Reward4.Count > 0)
            return (GridKind.Gold, []);
        return grid.Reward5.Count > 0 ? (GridKind.HeadWear, grid.Reward5) : (GridKind.Force, grid.Reward6);
    }
}
