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
    DidGiven,
    DidAbandon,
}

/// <summary>An advertising network. What it has to say comes on the main thread.</summary>
public abstract class AdvertSdk
{
    public static AdvertSdk Current { get; set; } = new AskedAdverts();

    public abstract void Init(string appId, Action<bool, string> finished);

    /// <summary>Each moment comes with the slot's name.</summary>
    public abstract void ShowReward(string slot, Action<AdvertMoment, string> happened);
}

/// <summary>No network here: the player says whether he would have watched.</summary>
public sealed class AskedAdverts : AdvertSdk
{
    private const int WatchText = 397;

    public override void Init(string appId, Action<bool, string> finished) => Main.Post(() => finished(true, ""));

    public override void ShowReward(string slot, Action<AdvertMoment, string> happened)
    {
        happened(AdvertMoment.WillOpen, slot);
        happened(AdvertMoment.DidOpen, slot);
        DesktopActivity.Ask(WatchText, isWatched =>
        {
            happened(isWatched ? AdvertMoment.DidGiven : AdvertMoment.DidAbandon, slot);
            happened(AdvertMoment.DidClose, slot);
        });
    }
}
