namespace ZyQ;

/// <summary>
/// What surrounds the game on a phone: the publisher's account, adverts, the store. A desktop has a stand-in that asks the player.
/// </summary>
public abstract class HostActivity
{
    public static HostActivity Current { get; set; } = new DesktopActivity();

    /// <summary>Runs later, and in the order of posting.</summary>
    public abstract void Post(string method, params object[] args);

    /// <summary>Answers at once. Errors reach the caller.</summary>
    public abstract T Query<T>(string method, params object[] args);

    /// <summary>Bridges call this: an error costs the call, and nothing else.</summary>
    internal static void Call(string method, object[] args)
    {
        Log.Info("CallTolvaneSDK " + method);
        try
        {
            Current.Post(method, args);
        }
        catch (Exception e)
        {
            Log.Error(e.Message);
        }
    }
}
