/*
 * Drives the sample interstitial and banner of the advertising network by hand and logs what
 * becomes of them. The buttons pass Take to AdvertSdk.Current as the callback; Take sorts each
 * moment to its own method, and these end in Tell, which writes one log line. Load messages pass
 * only after their switch has been turned on, and the switch for rewards is read in the class's
 * other Take.
 */
using System.IO;

namespace ZyQ;

/// <summary>Buttons of whoever tries the advertising network out. None of them changes the game.</summary>
public partial class TestAndroidCall
{
    private const string SampleInterstitial = "sample_inter";
    private const string SampleBanner = "sample_banner";
    private const string ScriptFile = "adverts.json";

    /// <summary>The loading of full pictures is told only once somebody has asked for it.</summary>
    private bool hearsInterstitialLoads;

    public void onBtnIntertitialClick() => AdvertSdk.Current.ShowInterstitial(SampleInterstitial, Take);
    public void onBtnIntertitial_CCC_Click() => onBtnIntertitialClick();

    /// <summary>
    /// The flag says which edge is meant: true is the top, false the bottom. Both edges share one
    /// placement name, so removal has to pass the same flag as the showing did.
    /// </summary>
    public void onBtnBanner_Top_Click() => AdvertSdk.Current.ShowBanner(SampleBanner, true, Take);
    public void onBtnBanner_Bottom_Click() => AdvertSdk.Current.ShowBanner(SampleBanner, false, Take);
    public void onBtnBanner_Top_Del_Click() => AdvertSdk.Current.RemoveBanner(SampleBanner, true, Take);
    public void onBtnBanner_Bottom_Del_Click() => AdvertSdk.Current.RemoveBanner(SampleBanner, false, Take);

    /// <summary>
    /// Turns the messages on for good; nothing here turns them off again. Press it before the
    /// interstitial loads, or that load goes unlogged.
    /// </summary>
    public void onBtn_ClickForIntsLoadCallback() => hearsInterstitialLoads = true;
    public void onBtn_ClickForRewardLoadCallback() => hearsRewardLoads = true;

    public void onBtnExitAd_Click()
    {
        // The network gets the back button only while TEST_AD is on, the same condition under
        // which onButtonClick wakes it.
        if (TEST_AD)
            AdvertSdk.Current.TakeBackButton();
    }

    public void onBtnExitApp_Click() => App.Quit();

    public void onBtnInitABConfig_Click() => AdvertSdk.Current.SetConfig("freeCoins", "100");
    public void onBtnGetABConfig_Click() => Log.Info($"freeCoins: {AdvertSdk.Current.GetConfig("freeCoins")}");
    public void onBtnShowRewardView_Click() => AdvertSdk.Current.ShowDebugView("reward");
    public void onBtnShowInterstitialView_Click() => AdvertSdk.Current.ShowDebugView("interstitial");

    public void onBtnReadAssets_Click()
    {
        // The network decides where its configuration lies, so the path is asked for and not built
        // here. A missing file is only logged.
        string file = getPathWithSetConfigurationFile(ScriptFile);
        Log.Info(File.Exists(file) ? File.ReadAllText(file) : $"{ScriptFile} isn't there");
    }

    public string getPathWithSetConfigurationFile(string name) => AdvertSdk.Current.PathOfConfiguration(name);

    public void actionForIntsLoadFail(string placement) => Tell("has not loaded", placement);
    public void actionForIntsLoadSuccess(string placement) => Tell("has loaded", placement);
    public void actionForInterstitialWillShow(string placement) => Tell("is about to show", placement);
    public void actionForInterstitialDidShow(string placement) => Tell("shows", placement);
    public void actionForInterstitialDidClick(string placement) => Tell("was tapped", placement);
    public void actionForInterstitialDidClose(string placement) => Tell("has closed", placement);
    public void actionForSdkBannerDidShow(string placement) => Tell("shows", placement);
    public void actionForSdkBannerDidClick(string placement) => Tell("was tapped", placement);
    public void actionForSdkBannerRemove(string placement) => Tell("is gone", placement);

    /// <summary>
    /// Differs from the other Take by the type of the moment, which is how the compiler picks the
    /// right one for each call. While hearsInterstitialLoads is false, LoadFail and LoadSuccess
    /// match no case and are dropped without a trace.
    /// </summary>
    private void Take(PlainAdvertMoment moment, string placement)
    {
        switch (moment)
        {
            case PlainAdvertMoment.LoadFail when hearsInterstitialLoads: actionForIntsLoadFail(placement); break;
            case PlainAdvertMoment.LoadSuccess when hearsInterstitialLoads: actionForIntsLoadSuccess(placement); break;
            case PlainAdvertMoment.WillShow: actionForInterstitialWillShow(placement); break;
            case PlainAdvertMoment.DidShow: actionForInterstitialDidShow(placement); break;
            case PlainAdvertMoment.DidClick: actionForInterstitialDidClick(placement); break;
            case PlainAdvertMoment.DidClose: actionForInterstitialDidClose(placement); break;
            case PlainAdvertMoment.BannerDidShow: actionForSdkBannerDidShow(placement); break;
            case PlainAdvertMoment.BannerDidClick: actionForSdkBannerDidClick(placement); break;
            case PlainAdvertMoment.BannerRemove: actionForSdkBannerRemove(placement); break;
        }
    }

    private static void Tell(string what, string placement) => Log.Info($"{placement} {what}");
}
