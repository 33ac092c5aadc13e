using System.Globalization;
using rowpak;

namespace ZyQ;

/// <summary>The ten grids of a pool of the draw store, and the buttons that draw from it.</summary>
public class DrawGrids : GivenRows
{
    [Authored] public int pool = Login.GoldPool;
    [Authored] public Button one;
    [Authored] public Price onePrice;
    [Authored] public Button five;
    [Authored] public Price fivePrice;

    private bool IsGold => pool == Login.GoldPool;
    private bool IsFree => Login.HasFreeDraw(pool);
    private ItemType Currency => IsGold ? ItemType.Gold : ItemType.OriginalCurrency;

    protected override IEnumerable<object> Records => DataManager.GameData.ShopTreasureConfig.FindAll(grid => grid.Rank == pool);

    protected override void OnStart()
    {
        one.Clicked.Add(() => Draw(onePrice, false));
        five.Clicked.Add(() => Draw(fivePrice, true));
    }

    protected override void OnActivated()
    {
        var prices = DataManager.Constant;
        onePrice.Show(Currency, IsGold ? prices.Gold_OneTreasure : prices.Force_OneTreasure);
        ShowPriceOfFive();
        base.OnActivated();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (IsFree != (fivePrice.amount == 0))
            ShowPriceOfFive();
    }

    /// <summary>Nothing, once an advert has paid.</summary>
    private void ShowPriceOfFive() =>
        fivePrice.Show(Currency, IsFree ? 0 : IsGold ? DataManager.Constant.Gold_FiveTreasure : DataManager.Constant.Force_FiveTreasure);

    private void Draw(Price price, bool isMulti)
    {
        if (price.CanPay)
            UIEventSystem.DispachEvent(ZyQUIEvent.SnatchStoreMoke, pool, isMulti);
        else
            Money.Lead(price.money, price.amount);
    }
}

/// <summary>What a grid shows. A tap opens the list of what it could show instead.</summary>
public class DrawGrid : Component, IShowsColumn
{
    [Authored] public Good good;
    [Authored] public Text chance;

    /// <summary>The player has it already, or has no use for more.</summary>
    [Authored] public SceneObject owned;

    /// <summary>There is something else to choose.</summary>
    [Authored] public SceneObject swap;

    [Authored] public Button button;

    private ShopTreasureConfig grid;

    private bool HasChoice => Login.SortedOf(grid) is { Count: > 1 };

    void IShowsColumn.Show(DataObject record, DataField column)
    {
        grid = (ShopTreasureConfig)record;
        var (id, least, most) = Login.ShownAt(grid);
        good.Show(id, least, most);
        chance.Value = string.Create(CultureInfo.InvariantCulture, $"{grid.AdjustTreasure / 10f:0.#} %");
        owned.SetActive(grid.Tag is Login.BestHeroTag or Login.OwnedTag);
        swap.SetActive(HasChoice);
    }

    protected override void OnStart() => button.Clicked.Add(() =>
    {
        if (HasChoice)
            Object.GetInParents<DrawScreen>().Choose(grid);
    });
}

/// <summary>The page of both pools, and the box in which another reward is chosen for a grid.</summary>
public class DrawScreen : Component
{
    [Authored] public SceneObject box;
    [Authored] public Candidates candidates;
    [Authored] public Toggle gold;
    [Authored] public Toggle force;

    public void Choose(ShopTreasureConfig grid)
    {
        // He may have won heroes since they were put in order.
        GameManager.Ins.SnatchStoreSort(grid.Rank, 0, grid.SmallRank);
        candidates.Grid = grid;
        box.SetActive(true);
    }

    public void Close() => box.SetActive(false);

    protected override void OnActivated()
    {
        box.SetActive(false);
        if (Globals.Find("UIEnum") is { } page)
            (page.Int == (int)UI.ForceTreasure ? force : gold).IsOn = true;
    }
}

/// <summary>What a grid could show. The choice is told to the server at once.</summary>
public class Candidates : GivenRows
{
    public ShopTreasureConfig Grid { get; set; }

    protected override IEnumerable<object> Records => Grid is null ? [] : Login.SortedOf(Grid) ?? [];

    public void Take(int id)
    {
        GameManager.Ins.SnatchStoreSetValues(Grid.Rank, Grid.RewardType, id, Grid.SmallRank);
        UIEventSystem.DispachEvent(ZyQUIEvent.SnatchChangeGrid, Grid.Rank);
        Object.GetInParents<DrawScreen>().Close();
    }
}

/// <summary>One of them.</summary>
public class Candidate : Component, IShowsColumn
{
    [Authored] public Good good;
    [Authored] public Button button;

    void IShowsColumn.Show(DataObject record, DataField column)
    {
        var item = (TreasureItem)record;
        good.Show(item.ID, item.MinCount, item.MaxCount);
    }

    protected override void OnStart() => button.Clicked.Add(() => Object.GetInParents<Candidates>().Take(good.GoodId));
}

/// <summary>Leaves the prize as it is.</summary>
public class ClosesChoice : Component
{
    protected override void OnStart() => Get<Button>().Clicked.Add(() => Object.GetInParents<DrawScreen>().Close());
}
