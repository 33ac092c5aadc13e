namespace ZyQ;

/// <summary>Packs that the server puts together. Some are sold piece by piece, the others as a whole.</summary>
public static partial class Login
{
    /// <summary>By the server's clock. Packs count the time that they have left from then on.</summary>
    private static int packsSince;

    [ScreenEvent(ZyQUIEvent.GetShopListReq)]
    public static void OnGetShopListReq(int wait = 10) =>
        Ask<game.GetShopListAck>(new game.GetShopListReq(), wait, static answer =>
        {
            userData.shopGroupReqPoint = false;
            DataManager.GameData.ClearShopGift();
            foreach (var shop in answer.shops)
                AddShopGift(shop);
            SortShopGift();
            UIEventSystem.DispachEvent(ZyQUIEvent.GetShopListReqSuccess);
        });

    [ScreenEvent(ZyQUIEvent.ShopBuyReq)]
    public static void OnShopBuyReq(int shopId, int itemIdx, int wait = 10) =>
        AskFor<game.ShopBuyAck>(new game.ShopBuyReq { shopId = shopId, itemIdx = itemIdx }, wait, static answer =>
        {
            if (IsGood(answer))
                UIEventSystem.DispachEvent(ZyQUIEvent.ShopBuyReqSuccess);
            // What he saw has closed, and another stands in its place.
            else if (answer.ec == game.ErrorCode.ec_shop_notopen)
                OnGetShopListReq(0);
        });

    /// <summary>A pack that is sold as a whole goes off the list with its first sold piece.</summary>
    public static void AddShopGift(game.ShopData shop)
    {
        if (DataManager.GameData.GetShopGiftConfigByShopID(shop.shopId) is not { } config)
            return;
        packsSince = GameServerSeconds;
        var pack = new ShopGift
        {
            ShopID = shop.shopId, ShopType = config.ShopType, NameId = config.ShopName, RefreshTime = (int)(shop.closeTime - packsSince),
        };
        bool isWhole = !config.IsSoldByPiece();
        float total = 0;
        foreach (var item in shop.items)
        {
            if (isWhole && item.sold)
                return;
            // Of no use to him, and not paid for.
            if (isWhole && item.count == 0)
                continue;
            if (isWhole)
            {
                pack.BuyType = item.buyType;
                total += item.price * item.count;
            }
            pack.BuyItem.Add(new ShopGiftItem
            {
                Id = item.itemId, Count = item.count, buyType = item.buyType, price = (int)(item.price * item.count), isBuy = item.sold, isMax = item.max,
            });
        }
        pack.BuyPrice = (int)total;
        if (pack.BuyItem.Count > 0)
            DataManager.GameData.Add(pack);
    }

    /// <summary>When it can't be bought any more, by the server's clock.</summary>
    public static int EndOf(ShopGift pack) => packsSince + pack.RefreshTime;

    public static void SortShopGift() => StableSort.Sort(DataManager.GameData.ShopGift, static (a, b) =>
        a.ShopType != b.ShopType ? a.ShopType.CompareTo(b.ShopType) : b.ShopID.CompareTo(a.ShopID));
}
