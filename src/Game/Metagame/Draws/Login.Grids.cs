namespace ZyQ;

/// <summary>What the grids of the draw store show, and the player's changes to it.</summary>
public static partial class Login
{
    /// <summary>A grid for which the player has chosen another reward.</summary>
    public class SnatchStruct
    {
        public int snatchType;
        public int grid;
        public int changeType;
        public int id;
    }

    private const int GridsOfPool = 10;

    // Marks of a grid.
    internal const int BestHeroTag = 2;
    internal const int OwnedTag = 3;
    private const int GoldTag = 4;

    /// <summary>Changes that the server hasn't confirmed, at most one for a grid.</summary>
    public static List<SnatchStruct> snatchList = new();

    /// <summary>Sends and settles the changes of this pool alone; those made meanwhile stay for the next time.</summary>
    [ScreenEvent(ZyQUIEvent.SnatchChangeGrid)]
    public static void OnSnatchChangeGridReq(int pool, int wait = 10)
    {
        var changes = snatchList.FindAll(change => change.snatchType == pool);
        if (changes.Count == 0)
        {
            Log.Info("没有需要交换的数据");
            return;
        }
        var sent = changes.ConvertAll(static change => (change.grid, change.id));
        var request = new game.SnatchChangeGridReq { snatchType = pool };
        foreach (var (grid, id) in sent)
        {
            request.grid.Add(grid);
            request.id.Add(id);
        }
        AskFor<game.SnatchChangeGridAck>(request, wait, answer =>
        {
            bool isAccepted = IsGood(answer);
            foreach (var (grid, id) in sent)
                Settle(pool, grid, id, isAccepted);
            UIEventSystem.DispachEvent(ZyQUIEvent.SnatchChangeGridSuccess);
        });
    }

    [ServerNotice]
    public static void OnSnatchStoreInfo(game.SnatchStoreValueNtf ntf)
    {
        userData.rankGoldTotalTimes = ntf.rankGoldTotalTimes;
        userData.rankRubyTotalTimes = ntf.rankRubyTotalTimes;
        for (int grid = 1; grid <= GridsOfPool; grid++)
        {
            SetUp(GoldPool, grid, ntf.rankGold);
            SetUp(ForcePool, grid, ntf.rankRuby);
        }
    }

    /// <summary>The hero, or the weapon, has come to the top.</summary>
    public static void SetMaxTagOfSnatchShop(int id)
    {
        foreach (var grid in DataManager.GameData.ShopTreasureConfig)
        {
            if (ShownOf(grid) is not [var shown, ..] || shown.ID != id)
                continue;
            if ((GridKind)grid.RewardType == GridKind.Hero)
                grid.Tag = BestHeroTag;
            else if ((GridKind)grid.RewardType == GridKind.Weapon)
                grid.Tag = OwnedTag;
        }
    }

    /// <summary>What a grid shows may have come to the player in another way.</summary>
    private static void MarkGrids()
    {
        foreach (var grid in DataManager.GameData.ShopTreasureConfig)
        {
            if (ShownOf(grid) is [var shown, ..])
                grid.Tag = TagOf((GridKind)grid.RewardType, shown.ID);
        }
    }

    public static ShopTreasureConfig GridOf(int pool, int grid) =>
        DataManager.GameData.ShopTreasureConfig.Find(row => row.Rank == pool && row.SmallRank == grid);

    /// <summary>What a draw from this grid gives; nothing before the server has said so.</summary>
    public static (int Id, int Least, int Most) ShownAt(ShopTreasureConfig grid)
    {
        if ((GridKind)grid.RewardType == GridKind.Gold)
            return (grid.ShowGoldReward.ID, grid.ShowGoldReward.Count, grid.ShowGoldReward.Count);
        return ShownOf(grid) is [var shown, ..] ? (shown.ID, shown.MinCount, shown.MaxCount) : default;
    }

    /// <summary>Another reward of the player's choice, on screen at once.</summary>
    internal static void Choose(ShopTreasureConfig grid, GridKind kind, int id)
    {
        grid.Tag = 0;
        if (ShownOf(grid, kind) is not null)
            Show(grid, kind, Reward(grid, kind, id));
    }

    /// <summary>What the grid shows, as a list of one; null for gold.</summary>
    private static List<TreasureItem> ShownOf(ShopTreasureConfig grid) => ShownOf(grid, (GridKind)grid.RewardType);

    private static List<TreasureItem> ShownOf(ShopTreasureConfig grid, GridKind kind) => kind switch
    {
        GridKind.Hero => grid.ShowHeroReward,
        GridKind.Skin => grid.ShowSkinReward,
        GridKind.Weapon => grid.ShowWeaponReward,
        GridKind.HeadWear => grid.ShowHeadWearReward,
        GridKind.Force => grid.ShowForceReward,
        _ => null,
    };

    /// <summary>Marks the grid, too, if the player has no use for the reward.</summary>
    private static void Show(ShopTreasureConfig grid, GridKind kind, TreasureItem reward)
    {
        var shown = ShownOf(grid, kind);
        shown.Clear();
        shown.Add(reward);
        grid.Tag = TagOf(kind, reward.ID);
    }

    /// <summary>Heroes come as a number of cards.</summary>
    private static TreasureItem Reward(ShopTreasureConfig grid, GridKind kind, int id)
    {
        var reward = new TreasureItem { ID = id };
        if (kind == GridKind.Hero && grid.Reward1.FindLast(candidate => candidate.ID == id) is { } cards)
            (reward.MinCount, reward.MaxCount) = (cards.MinCount, cards.MaxCount);
        return reward;
    }

    private static void SetUp(int pool, int number, List<int> choices)
    {
        if (GridOf(pool, number) is not { } grid)
            return;
        var (kind, candidates) = grid.Offer();
        grid.RewardType = (int)kind;
        if (kind == GridKind.Gold)
        {
            grid.ShowGoldReward = new OutcomeItem { ID = grid.Reward4.ID, Count = grid.Reward4.Count };
            grid.Tag = GoldTag;
            return;
        }
        int choice = number <= choices.Count ? choices[number - 1] : 0;
        if (choice < 0 || choice >= candidates.Count)
            return;
        var wanted = candidates[choice];
        var reward = new TreasureItem { ID = wanted.ID, MinCount = wanted.MinCount, MaxCount = wanted.MaxCount, Protect = wanted.Protect };
        Show(grid, kind, reward);
        grid.RetainData = [reward];
        if (SortedOf(grid) is { } sorted)
        {
            sorted.Clear();
            sorted.AddRange(candidates);
        }
        GameManager.Ins.Alive()?.SnatchStoreSort(pool, 0, number);
    }

    private static void Settle(int pool, int number, int id, bool isAccepted)
    {
        // What was chosen after the sending stays pending.
        snatchList.RemoveAll(change => change.snatchType == pool && change.grid == number && change.id == id);
        if (GridOf(pool, number) is not { } grid)
            return;
        if (ShownOf(grid) is not { } shown)
        {
            Log.Error("金币类型，不支持更改。");
            return;
        }
        bool isPending = snatchList.Exists(change => change.snatchType == pool && change.grid == number);
        if (isAccepted)
            grid.RetainData = isPending ? [Reward(grid, (GridKind)grid.RewardType, id)] : [.. shown];
        else if (!isPending && grid.RetainData is [var before, ..])
            Show(grid, (GridKind)grid.RewardType, before);
    }

    /// <summary>What it could show, in the order in which the player may want it; null for gold.</summary>
    internal static List<TreasureItem> SortedOf(ShopTreasureConfig grid) => (GridKind)grid.RewardType switch
    {
        GridKind.Hero => grid.SortReward1,
        GridKind.Skin => grid.SortReward2,
        GridKind.Weapon => grid.SortReward3,
        GridKind.HeadWear => grid.SortReward5,
        GridKind.Force => grid.SortReward6,
        _ => null,
    };

    private static int TagOf(GridKind kind, int id)
    {
        var data = DataManager.GameData;
        return kind switch
        {
            GridKind.Hero => data.GetHeroByHeroId(id)?.Quality == DataManager.Constant.HeroHighestQuality ? BestHeroTag : 0,
            GridKind.Skin => data.GetSkinBySkinId(id) is null ? 0 : OwnedTag,
            GridKind.Weapon => data.GetWeaponById(id) is null ? 0 : OwnedTag,
            GridKind.HeadWear => data.GetHeadWearById(id) is null ? 0 : OwnedTag,
            GridKind.Force => data.GetForceById(id) is null ? 0 : OwnedTag,
            _ => 0,
        };
    }
}
