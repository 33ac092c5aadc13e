namespace ZyQ;

/// <summary>Adverts that give a free draw: ordered here, shown by the platform, and confirmed when they have been seen to their end.</summary>
public static partial class Login
{
    private const int AdvertWait = 20;

    [ScreenEvent(ZyQUIEvent.AdvertReq)]
    public static void OnAdvertReq(int pool, int wait = 10) =>
        AskFor<game.AdvertAck>(new game.AdvertReq { snatchType = pool }, wait, answer =>
        {
            if (!IsGood(answer))
            {
                UIManager.Ins.Alive()?.BroadcastEvent("CloseKeepOutInterfaceEvent");
                return;
            }
            Log.Info($"成功创建广告订单 {answer.adId} {answer.iOrder}");
            if (pool == GoldPool)
                userData.adIdGold = answer.adId;
            else if (pool == ForcePool)
                userData.adIdForce = answer.adId;
            userData.iOrder = answer.iOrder;
            UIEventSystem.DispachEvent(ZyQUIEvent.AdvertSuccess);
        });

    /// <summary>The video has loaded.</summary>
    public static partial void OnAdvertPlayReq(int pool)
    {
        Log.Info("snatchType夺宝类型:" + pool);
        Ask<game.AdvertPlayAck>(new game.AdvertPlayReq { adId = AdvertOf(pool) }, AdvertWait, static _ => { });
    }

    /// <summary>The video was watched to its end.</summary>
    [ScreenEvent(ZyQUIEvent.AdvertReceiptReq)]
    public static void OnAdvertReceiptReq(int pool)
    {
        Log.Info("snatchType夺宝类型:" + pool);
        Ask<game.AdvertReceiptAck>(new game.AdvertReceiptReq { snatchType = pool, adId = AdvertOf(pool) }, AdvertWait, _ =>
        {
            SetFreeDraw(pool, true);
            UIManager.Ins.Alive()?.BroadcastEvent("ADPlayToCompleteEvent");
            UIEventSystem.DispachEvent(ZyQUIEvent.AdvertReceiptSuccess);
        });
    }

    [ScreenEvent(ZyQUIEvent.MaskTodayADReq)]
    public static void OnMaskTodayADReq(int pool, int wait = 10) =>
        AskFor<game.MaskTodayADAck>(new game.MaskTodayADReq { snatchType = pool }, wait, answer =>
        {
            bool isHidden = IsGood(answer);
            if (pool == ForcePool)
                userData.tokenMaskTodayAD |= isHidden;
            else if (pool == GoldPool)
                userData.goldMaskTodayAD |= isHidden;
            UIEventSystem.DispachEvent(ZyQUIEvent.MaskTodayADSuccess);
        });

    private static long AdvertOf(int pool) => pool switch
    {
        GoldPool => userData.adIdGold,
        ForcePool => userData.adIdForce,
        _ => 0,
    };

    /// <summary>An advert has paid for the next multiple draw.</summary>
    public static bool HasFreeDraw(int pool) => pool == GoldPool ? userData.freeGold : userData.freeToken;

    private static void SetFreeDraw(int pool, bool isFree)
    {
        if (pool == GoldPool)
            userData.freeGold = isFree;
        else if (pool == ForcePool)
            userData.freeToken = isFree;
    }

    private static void LoseFreeDraw(int pool)
    {
        SetFreeDraw(pool, false);
        Log.Info("免费抽奖失败类型:" + pool);
        UIManager.Ins.Alive()?.BroadcastEvent("ADPlayToCompleteEvent");
    }

    private static void RestAdverts(int pool)
    {
        long next = GameServerSeconds + DataManager.Constant.AdvertisingCD;
        if (pool == GoldPool)
        {
            userData.nextWatchVideoGoldTime = next;
            userData.goldADeResidueDegree--;
        }
        else if (pool == ForcePool)
        {
            userData.nextWatchVideoForceTime = next;
            userData.tokenADResidueDegree--;
        }
    }
}
