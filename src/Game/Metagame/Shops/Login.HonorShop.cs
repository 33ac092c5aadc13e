namespace ZyQ;

/// <summary>Goods for the honour that a season brings. Each has a stock.</summary>
public static partial class Login
{
    private const int HonorHeroes = 1;
    private const int HonorAccessories = 2;

    /// <summary>What the page on screen lists.</summary>
    public static List<int> honorShopList = new();

    [ScreenEvent(ZyQUIEvent.GetHonorShopConfigReq)]
    public static void OnGetHonorShopConfigReq(int wait = 10) =>
        Ask<game.GetHonorShopConfigAck>(new game.GetHonorShopConfigReq(), wait, static answer =>
        {
            foreach (var item in answer.item)
            {
                if (DataManager.GameData.GetHonorShopConfigByItemId(item.itemId) is { } row)
                    row.ResidualNum = item.residualNum;
            }
            UIEventSystem.DispachEvent(ZyQUIEvent.GetHonorShopConfigReqSuccess);
        });

    [ScreenEvent(ZyQUIEvent.HonorShopExchangeItemReq)]
    public static void OnHonorShopExchangeItemReq(int itemId, int wait = 10) =>
        Ask<game.HonorShopExchangeItemAck>(new game.HonorShopExchangeItemReq { itemId = itemId }, wait, _ =>
        {
            if (DataManager.GameData.GetHonorShopConfigByItemId(itemId) is not { } row)
                return;
            row.ResidualNum = Math.Max(0, row.ResidualNum - 1);
            UIEventSystem.DispachEvent(ZyQUIEvent.HonorShopExchangeItemReqSuccess);
        });

    /// <summary>Goods of this kind that are out, in the order of the page: what the player has use for comes first.</summary>
    /// <param name="type">1: heroes, 2: accessories.</param>
    public static List<int> HonorShopSort(int type)
    {
        honorShopList.Clear();
        foreach (var row in DataManager.GameData.HonorShopConfig)
        {
            if (row.ItemType == type && IsOut(row.ShowTime))
                honorShopList.Add(row.ItemId);
        }
        if (type == HonorHeroes)
            HeroHonorShop();
        else if (type == HonorAccessories)
            AccessoriesHonorShop();
        return honorShopList;
    }

    public static void HeroHonorShop() => StableSort.Sort(honorShopList, static (a, b) =>
    {
        int byUse = NeedOf(a).CompareTo(NeedOf(b));
        if (byUse != 0)
            return byUse;
        return IsInStock(a) != IsInStock(b) ? IsInStock(b).CompareTo(IsInStock(a)) : a.CompareTo(b);
    });

    public static void AccessoriesHonorShop() =>
        StableSort.Sort(honorShopList, static (a, b) => (IsOwned(a) && IsInStock(a)).CompareTo(IsOwned(b) && IsInStock(b)));

    /// <summary>Without a connection nobody knows the date, so what has one stays closed.</summary>
    private static bool IsOut(string showTime) =>
        string.IsNullOrEmpty(showTime) || gameServerNet?.serverTime is { } clock && clock.IsOPen(showTime);

    /// <summary>0: cards are welcome, 1: he has enough of them, 2: there is nothing to improve.</summary>
    private static int NeedOf(int heroId)
    {
        if (DataManager.GameData.GetHeroByHeroId(heroId)?.Quality == DataManager.Constant.HeroHighestQuality)
            return 2;
        return GameManager.Ins.Alive()?.HeroHaveCardMax(heroId) == true ? 1 : 0;
    }

    private static bool IsInStock(int itemId) => DataManager.GameData.GetHonorShopConfigByItemId(itemId)?.ResidualNum > 0;

    private static bool IsOwned(int itemId)
    {
        var data = DataManager.GameData;
        return DataManager.GetItemType(itemId) switch
        {
            ItemType.Weapon => data.GetWeaponInfoById(itemId).IsHaveWeapon,
            ItemType.Skin => data.GetSkinInfoById(itemId).IsHaveSkin,
            ItemType.HeadWear => data.GetHeadWearInfoById(itemId).IsHaveHeadWear,
            ItemType.Force => data.GetForceInfoById(itemId).IsHaveForce,
            _ => false,
        };
    }
}
