/*
 * Shows rewarded adverts and turns what the network reports into steps of AdvertBridge.
 * onButtonClick wakes the network; a reward button then asks Begin for leave, shows the advert,
 * and Take hands each moment to its method. Those methods end in Free or a log line, and only
 * DidGiven also asks for the player's reward.
 */
namespace ZyQ;

/// <summary>Adverts of a network of its own.</summary>
public partial class TestAndroidCall : AdvertBridge
{
    public static TestAndroidCall instance { get; private set; }

    /// <summary>Off: the network is never woken.</summary>
    [Authored] public bool TEST_AD = true;

    /// <summary>
    /// Says that the start was asked for, not that it succeeded; the outcome comes later in
    /// actionForSdkInitFinish.
    /// </summary>
    public bool inited;

    /// <summary>Told only once somebody has asked for it. A failed one always counts: the music has to come back.</summary>
    private bool hearsRewardLoads;

    protected override void OnCreated() => instance = this;

    public void onButtonClick()
    {
        if (!TEST_AD)
            return;
        inited = true;
        AdvertSdk.Current.Init(appId, actionForSdkInitFinish);
    }

    public void onBtnReward_aaa_Click(int loadType)
    {
        // Nothing is shown when Begin refuses. A loadType of 1 takes the gold slot, any other
        // number the forced one.
        if (Begin(loadType))
            AdvertSdk.Current.ShowReward(loadType == 1 ? slotIdGold : slotIdForce, Take);
    }

    public void actionForSdkInitFinish(bool isGood, string message) => Log.Info($"adverts: {isGood} {message}");
    public void actionForRewardLoadFail(string slot) => Free(bringsMusicBack: true, tells: true);
    public void actionForRewardLoadSuccess(string slot) => Log.Info($"{slot} has loaded");
    public void actionForSdkRewardWillOpen(string slot) => Free();
    public void actionForSdkRewardDidOpen(string slot) => Free(tells: true);
    public void actionForSdkRewardDidClick(string slot) => Free();
    public void actionForSdkRewardDidClose(string slot) => Free(bringsMusicBack: true);
    public void actionForSdkRewardDidAbandon(string slot) => Free(bringsMusicBack: true, tells: true);

    public void actionForSdkRewardDidGiven(string slot)
    {
        // The receipt is requested here and not on closing, so an advert that was closed or
        // abandoned without this moment brings no reward. videoType is read before Free runs.
        UIEventSystem.DispachEvent(ZyQUIEvent.AdvertReceiptReq, videoType);
        Free(tells: true);
    }

    private void Take(AdvertMoment moment, string slot)
    {
        switch (moment)
        {
            case AdvertMoment.LoadFail: actionForRewardLoadFail(slot); break;
            // LoadFail above has no such condition, because it must reach Free even when nobody
            // listens for loads.
            case AdvertMoment.LoadSuccess when hearsRewardLoads: actionForRewardLoadSuccess(slot); break;
            case AdvertMoment.WillOpen: actionForSdkRewardWillOpen(slot); break;
            case AdvertMoment.DidOpen: actionForSdkRewardDidOpen(slot); break;
            case AdvertMoment.DidClick: actionForSdkRewardDidClick(slot); break;
            case AdvertMoment.DidClose: actionForSdkRewardDidClose(slot); break;
            case AdvertMoment.DidGiven: actionForSdkRewardDidGiven(slot); break;
            case AdvertMoment.DidAbandon: actionForSdkRewardDidAbandon(slot); break;
        }
    }
}
