namespace ZyQ;

/// <summary>A video that earns a free draw. The music is silent meanwhile, and a second tap starts no second one.</summary>
public abstract class AdvertBridge : Component
{
    protected const int NoAdvert = -1;

    protected static string appId => PublisherSettings.Current.AdvertAppId;
    protected static string slotIdGold => PublisherSettings.Current.AdvertSlotGold;
    protected static string slotIdForce => PublisherSettings.Current.AdvertSlotForce;

    /// <summary>1 for the gold pool, 2 for the other.</summary>
    public int videoType;

    /// <summary>The type that runs, so that it isn't begun twice.</summary>
    public int isFrequentClick = NoAdvert;

    /// <summary>What the player wants to hear, whatever was heard when it began.</summary>
    public bool bgMFlag;

    protected bool Begin(int loadType)
    {
        Log.Info($"{isFrequentClick} {loadType} {Login.userData.iOrder}");
        if (loadType == isFrequentClick)
            return false;
        videoType = isFrequentClick = loadType;
        bgMFlag = GameManager.Ins.GetBGMSettings();
        GameManager.Ins.EnableBGM(false);
        return true;
    }

    protected void Free(bool bringsMusicBack = false, bool tells = false)
    {
        if (bringsMusicBack)
            GameManager.Ins.EnableBGM(bgMFlag);
        isFrequentClick = NoAdvert;
        if (tells)
            Tell();
    }

    protected static void Tell() => UIManager.Ins.Alive()?.BroadcastEvent("CloseKeepOutInterfaceEvent", true, false);
}

/// <summary>Adverts that the publisher shows.</summary>
public class RewardVideoBridge : AdvertBridge
{
    public static RewardVideoBridge Instance { get; private set; }

    protected override void OnCreated() => Instance = this;

    public void TolvaneLoadVideo(int loadType) => Begin(loadType);

    /// <summary>The publisher does it by himself.</summary>
    public void TolvaneShowVideo() { }

    public void OnVideoAdLoadSuccess(string text)
    {
        Login.OnAdvertPlayReq(videoType);
        Tell();
    }

    public void OnVideoAdShowSuccess(string text) => Free();
    public void OnVideoAdShowFailed(string text) => Free(bringsMusicBack: true, tells: true);
    public void OnVideoAdClicked(string text) => Free();
    public void OnVideoAdClose(string text) => Free(bringsMusicBack: true, tells: true);

    /// <summary>Watched to its end. Only the order that the server gave earns anything.</summary>
    public void OnVideoAdDismissed(string orderId)
    {
        if (orderId == Login.userData.iOrder)
            UIEventSystem.DispachEvent(ZyQUIEvent.AdvertReceiptReq, videoType);
        Free(tells: true);
    }
}
