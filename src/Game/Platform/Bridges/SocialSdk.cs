using System.Text.Json.Nodes;

namespace ZyQ;

public enum PlatformType
{
    Unknown = 0,
    Facebook = 10,
    Twitter = 11,
    Guest = 800,
}

public enum ResponseState
{
    Success = 1,
    Fail = 2,
    Cancel = 3,
}

/// <summary>Signs a player in with an account that he has elsewhere, and tells who uses the program. Answers come on the main thread.</summary>
public abstract class SocialSdk
{
    public delegate void Handler(int request, ResponseState state, PlatformType platform, JsonObject result);

    public static SocialSdk Current { get; set; } = new AskedSocialSdk();

    /// <summary>Takes the answer to the next sign-in.</summary>
    public Handler Authorised { get; set; }

    public abstract void Authorise(PlatformType platform);
    public abstract bool IsAuthorised(PlatformType platform);
    public abstract void CancelAuthorise(PlatformType platform);

    /// <summary>The credential; none without an authorisation.</summary>
    public abstract JsonObject InfoOf(PlatformType platform);

    /// <summary>How somebody's name, a post, a list of friends or a new follower were taken.</summary>
    public Handler Answered { get; set; }

    /// <summary>Begins to count starts. A page of the platform may hide the game meanwhile, and says so.</summary>
    public virtual void StartEvents(Action<bool> isGameShown) => Log.Info("a start was counted");

    /// <summary>Says whether logins can be counted, and if not, why.</summary>
    public virtual void CheckAnalytics(Action<bool, string> checkedOut) => checkedOut(true, "");

    /// <summary>Counts something: an opening, a login.</summary>
    public virtual void Count(string what) => Log.Info("counted: " + what);

    /// <summary>Lets the operator send notices to the device.</summary>
    public virtual void StartPush(string applicationId, Action<string> opened) => Log.Info("this machine takes no notices from outside");
}

/// <summary>No such platform here: the player says whether it would have let him in.</summary>
public sealed class AskedSocialSdk : SocialSdk
{
    private readonly HashSet<PlatformType> authorised = new();

    public override bool IsAuthorised(PlatformType platform) => authorised.Contains(platform);

    public override void CancelAuthorise(PlatformType platform) => authorised.Remove(platform);

    public override void Authorise(PlatformType platform) => DesktopActivity.AskToSignIn(yes =>
    {
        if (yes)
            authorised.Add(platform);
        Authorised?.Invoke(0, yes ? ResponseState.Success : ResponseState.Cancel, platform, InfoOf(platform) ?? new JsonObject());
    });

    public override JsonObject InfoOf(PlatformType platform) => !IsAuthorised(platform) ? null : new JsonObject
    {
        ["userID"] = Device.Id,
        ["gender"] = "NONE",
        ["nickname"] = "NONE",
    };
}
