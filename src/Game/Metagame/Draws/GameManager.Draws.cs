namespace ZyQ;

/// <summary>What screens do with the grids of the draw store. Pools are 1 and 2, grids 1 to 10.</summary>
public partial class GameManager
{
    /// <summary>Shows another reward at once. The server learns of it with the next <see cref="ZyQUIEvent.SnatchChangeGrid"/>.</summary>
    [Scripted]
    public void SnatchStoreSetValues(int snatch, int changeType, int id, int grid)
    {
        if (Login.GridOf(snatch, grid) is not { } row)
            return;
        Login.Choose(row, (GridKind)changeType, id);
        SnatchChangeGrid(snatch, changeType, id, grid);
        UIManager.Ins.Alive()?.BroadcastEvent("ChangeSnatchStoreGridValue");
    }

    [Scripted]
    public void SnatchChangeGrid(int snatchType, int changeType, int id, int grid)
    {
        Log.Info($"snatchType:{snatchType}changeType:{changeType}id{id}grid{grid}");
        if (Login.snatchList.Find(change => change.snatchType == snatchType && change.grid == grid) is { } known)
            (known.changeType, known.id) = (changeType, id);
        else
            Login.snatchList.Add(new Login.SnatchStruct { snatchType = snatchType, grid = grid, changeType = changeType, id = id });
    }

    /// <param name="index">A place in the table, from 1 on.</param>
    [Scripted] public bool ForceBeAlreadyFull(int index) =>
        DataManager.GameData.ShopTreasureConfig[index - 1].Reward6.TrueForAll(static force => DataManager.GameData.GetForceById(force.ID) is not null);

    /// <summary>The hero can be won, not bought.</summary>
    [Scripted] public bool IsRareHero(int heroId) =>
        Login.GetProductDataByItemIdAndShopType(heroId, (int)ProductTypeOfShop.Hero)?.BuyGenre is BuyGenre.GoldTreasure or BuyGenre.ForceTreasure;

    [Scripted] public void IsInGridUpSnatch() { }
}
