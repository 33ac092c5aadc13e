namespace ZyQ;

/// <summary>Lets a guest keep his account by a social platform. Seen only where one is there.</summary>
public class AccountLink : Component
{
    [Authored] public Button link;

    protected override void OnStart() => link.Clicked.Add(static () => SocialSdkBridge.Instance.Alive()?.Bind((int)PlatformType.Facebook));

    protected override void OnActivated() =>
        link.SetActive(SocialSdkBridge.Instance.Alive() is { } platform && platform.PrefsLoginType == (int)PlatformType.Guest);
}
