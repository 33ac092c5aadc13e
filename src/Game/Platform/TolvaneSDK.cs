namespace ZyQ;

/// <summary>What the publisher knows of the account. Only its own stores put this into the scene.</summary>
public class TolvaneSDK : Component
{
    public static TolvaneSDK Instance { get; private set; }

    public string channelNo = "";

    /// <summary>"2" is a minor.</summary>
    public string adult = "";

    /// <summary>"1" has shown no name yet.</summary>
    public string isGuest = "";

    public bool IsOverseasChannelNo() => channelNo is "310001" or "410001";

    protected override void OnCreated() => Instance = this;
}
