/*
 * Puts adverts behind one replaceable object, AdvertSdk.Current, which reports each advert's
 * progress through the callback given with the request. AskedAdverts plays that role without a
 * network. It reports plain adverts and banners before the call returns, while the outcome of a
 * rewarded video waits for the player's answer from DesktopActivity.AskToWatch.
 */
using System.IO;

namespace ZyQ;

/// <summary>How a rewarded video has gone.</summary>
public enum AdvertMoment
{
    LoadFail,
    LoadSuccess,
    WillOpen,
    DidOpen,
    DidClick,
    DidClose,
    /// <summary>
    /// AskedAdverts reports either this or DidAbandon, and DidClose after it, so the outcome is
    /// known by the time of closing.
    /// </summary>
    DidGiven,
    DidAbandon,
}

/// <summary>The same for adverts that earn nothing.</summary>
public enum PlainAdvertMoment
{
    LoadFail,
    LoadSuccess,
    WillShow,
    DidShow,
    DidClick,
    DidClose,
    BannerDidShow,
    BannerDidClick,
    BannerRemove,
}

/// <summary>An advertising network. What it has to say comes on the main thread.</summary>
public abstract class AdvertSdk
{
    /// <summary>
    /// Set from the start, so callers need no check before a network is chosen. AskedAdverts keeps
    /// its configuration in the instance, so values set on it don't pass to a replacement.
    /// </summary>
    public static AdvertSdk Current { get; set; } = new AskedAdverts();

    public abstract void Init(string appId, Action<bool, string> finished);

    /// <summary>Each moment comes with the slot's name.</summary>
    public abstract void ShowReward(string slot, Action<AdvertMoment, string> happened);

    public abstract void ShowInterstitial(string placement, Action<PlainAdvertMoment, string> happened);
    public abstract void ShowBanner(string placement, bool isTop, Action<PlainAdvertMoment, string> happened);
    public abstract void RemoveBanner(string placement, bool isTop, Action<PlainAdvertMoment, string> happened);

    /// <summary>Some networks show one more when the player wants to leave.</summary>
    public abstract void TakeBackButton();

    public abstract void ShowDebugView(string kind);
    public abstract void SetConfig(string key, string value);

    /// <summary>Empty when nobody has set it.</summary>
    public abstract string GetConfig(string key);

    /// <summary>
    /// Path.Combine drops the folder when the name is itself a rooted path.
    /// </summary>
    public virtual string PathOfConfiguration(string name) => Path.Combine(Folders.Packaged, name);
}

/// <summary>No network here: the player says whether he would have watched.</summary>
public sealed class AskedAdverts : AdvertSdk
{
    /// <summary>
    /// Ordinal comparison makes keys differ by case.
    /// </summary>
    private readonly Dictionary<string, string> config = new(StringComparer.Ordinal);

    /// <summary>
    /// Posted rather than called, so the caller has returned from Init before it hears of the
    /// success.
    /// </summary>
    public override void Init(string appId, Action<bool, string> finished) => Main.Post(() => finished(true, ""));

    public override void ShowReward(string slot, Action<AdvertMoment, string> happened)
    {
        // These two arrive while the caller is still inside ShowReward, so whatever its callback
        // relies on must be ready before the call.
        happened(AdvertMoment.WillOpen, slot);
        happened(AdvertMoment.DidOpen, slot);
        DesktopActivity.AskToWatch(isWatched =>
        {
            // A yes gives WillOpen, DidOpen, DidGiven, DidClose; a no has DidAbandon in the third
            // place. Closing is reported either way, so a caller can clean up there.
            happened(isWatched ? AdvertMoment.DidGiven : AdvertMoment.DidAbandon, slot);
            happened(AdvertMoment.DidClose, slot);
        });
    }

    public override void ShowInterstitial(string placement, Action<PlainAdvertMoment, string> happened)
    {
        // The whole course runs inside the call, in the order of a real advert, so that callers
        // waiting for DidClose go on at once.
        happened(PlainAdvertMoment.LoadSuccess, placement);
        happened(PlainAdvertMoment.WillShow, placement);
        happened(PlainAdvertMoment.DidShow, placement);
        happened(PlainAdvertMoment.DidClose, placement);
    }

    /// <summary>
    /// Nothing is drawn and the position has no effect; the moment is reported so that the caller's
    /// own bookkeeping continues.
    /// </summary>
    public override void ShowBanner(string placement, bool isTop, Action<PlainAdvertMoment, string> happened) => happened(PlainAdvertMoment.BannerDidShow, placement);
    public override void RemoveBanner(string placement, bool isTop, Action<PlainAdvertMoment, string> happened) => happened(PlainAdvertMoment.BannerRemove, placement);
    public override void TakeBackButton() => Log.Info("the network has no advert for leaving");
    public override void ShowDebugView(string kind) => Log.Info($"the network has no view of its {kind} adverts");
    public override void SetConfig(string key, string value) => config[key] = value;
    /// <summary>
    /// An unknown key gives an empty string, as the base class promises.
    /// </summary>
    public override string GetConfig(string key) => config.GetValueOrDefault(key, "");
}
