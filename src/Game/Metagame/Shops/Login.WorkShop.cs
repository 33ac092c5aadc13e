namespace ZyQ;

/// <summary>Cards that give something each day, and the marks by which the server says what waits in the shop.</summary>
public static partial class Login
{
    public static ShopData shopdata = new();

    [ScreenEvent(ZyQUIEvent.BuyWorkShopReq)]
    public static void OnBuyWorkShopReq(game.WorkShopMode mode, int id, int wait = 10) =>
        Ask<game.BuyWorkShopAck>(new game.BuyWorkShopReq { mode = mode, id = id }, wait,
            static _ => UIEventSystem.DispachEvent(ZyQUIEvent.BuyWorkShopReqSuccess));

    [ScreenEvent(ZyQUIEvent.ReceiveWorkShopReq)]
    public static void OnReceiveWorkShopReq(game.WorkShopMode mode, int wait = 10) =>
        Ask<game.ReceiveWorkShopAck>(new game.ReceiveWorkShopReq { mode = mode }, wait, _ =>
        {
            if (mode == game.WorkShopMode.forceWork)
                shopdata.forceRewarded = false;
            else if (mode == game.WorkShopMode.diamondWor)
                shopdata.diamonRewarded = false;
            UIEventSystem.DispachEvent(ZyQUIEvent.ReceiveWorkShopReqSuccess);
        });

    [ServerNotice]
    public static void OnRedPointNtf(game.RedPointNtf ntf)
    {
        foreach (var point in ntf.rp)
            TakeOver(point.rp, point.adtimes);
        UIManager.Ins.Alive()?.BroadcastEvent("ShopGroupReqPointEvent");
    }

    private static void TakeOver(game.RedPoint point, int value)
    {
        switch (point)
        {
            case game.RedPoint.shop:
                userData.shopGroupReqPoint = true;
                UIManager.Ins.Alive()?.BroadcastEvent("ShopGroupReqPointEvent");
                break;
            case game.RedPoint.goldsnatch:
                userData.goldADeResidueDegree = value;
                Log.Info("Gold Free Times " + value);
                break;
            case game.RedPoint.forcesnatch:
                userData.tokenADResidueDegree = value;
                Log.Info("Force Free Times " + value);
                break;
            case game.RedPoint.forceWorkNum: shopdata.forceDaysRemaining = value; break;
            case game.RedPoint.diamondWorkNum: shopdata.diamondDaysRemaining = value; break;
            case game.RedPoint.forceRewarded: shopdata.forceRewarded = value > 0; break;
            case game.RedPoint.diamondRewarded: shopdata.diamonRewarded = value > 0; break;
            case game.RedPoint.accumulativeWorkType:
                shopdata.rewardsRewarded = value == 1;
                shopdata.rewardsCanRewarded = value != 0;
                break;
            case game.RedPoint.accumulativeWorkSpend: shopdata.accumulativeWorkRemaining = value; break;
        }
    }
}
