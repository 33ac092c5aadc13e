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

    /// <summary>Counts something, where the player's platform does: a start, a login.</summary>
    public virtual void Count(string what) => Log.Info("counted: " + what);
}

/// <summary>No such platform here: the player says whether it would have let him in.</summary>
public sealed class AskedSocialSdk : SocialSdk
{
    private const int SignInText = 396;

    private readonly HashSet<PlatformType> authorised = new();

    public override bool IsAuthorised(PlatformType platform) => authorised.Contains(platform);

    public override void CancelAuthorise(PlatformType platform) => authorised.Remove(platform);

    public override void Authorise(PlatformType platform) => DesktopActivity.Ask(SignInText, yes =>
    {
        if (yes)
            authorised.Add(platform);
        Authorised?.Invoke(0, yes ? ResponseState.Success : ResponseState.Cancel, platform, InfoOf(platform) ?? new JsonObject());
    });

    public override JsonObject InfoOf(PlatformType platform) => !IsAuthorised(platform) ? null : new JsonObject
    {
        ["userID"] = Device.Id,
        ["credential"] = AccountToken.OfThisDevice,
        ["gender"] = "NONE",
        ["nickname"] = "NONE",
    };
}
