/*
 * Builds two test scenes, a sign-in page and the draw store, on top of the common game scene.
 * Phone puts the bridge components on the game's object before either page is opened. SignsIn then
 * wires the page's four buttons by child name in OnStart and rewrites the "Who" text in OnUpdate,
 * and both reach the bridges through their static Instance.
 */
using Engine;
using ZyQ;

namespace Desktop.Scenes;

/// <summary>Every way to sign in with somebody else's account, as if a phone were around the game.</summary>
public sealed class Accounts : TestScene
{
    public override void Build()
    {
        GameScene.Build().Object.Add<Phone>();
        var page = ScreenShelf.Of(GameScene.BuildScreens().Object).Open("Example/Accounts").Child("Page");
        page.Add<SignsIn>();
    }
}

/// <summary>The draw store where videos pay draws.</summary>
public sealed class Adverts : TestScene
{
    public override void Build()
    {
        GameScene.Build().Object.Add<Phone>();
        // Both counts are in place before the store opens, so whatever it reads while opening
        // already finds 3 and 1.
        Login.userData.goldADeResidueDegree = 3;
        Login.userData.tokenADResidueDegree = 1;
        ScreenShelf.Of(GameScene.BuildScreens().Object).Open("Prefab/UI/Screens/Draws/Draw");
    }
}

/// <summary>The bridges that a store's build has in its scene.</summary>
public sealed class Phone : Component
{
    protected override void OnCreated()
    {
        Object.Add<TolvaneSDK>();
        Object.Add<RewardVideoBridge>();
        Object.Add<TestAndroidCall>();
        Object.Add<SocialSdkBridge>();
    }
}

public sealed class SignsIn : Component
{
    protected override void OnStart()
    {
        On("Publisher", static () => TolvaneSDK.Instance.TolvaneSDKLogin());
        // Instance is looked up at the press and not at the wiring, so the handler captures
        // nothing and can be static.
        On("Social", static () => SocialSdkBridge.Instance.SocialSdkLogin((int)PlatformType.Facebook));
        On("Guest", static () => SocialSdkBridge.Instance.SocialSdkLogin((int)PlatformType.Guest));
        On("Out", static () => SocialSdkBridge.Instance.ClearLoginInfo());
    }

    protected override void OnUpdate() =>
        Object.Child("Who").Get<Text>().Value = $"{TolvaneSDK.Instance.userId} {SocialSdkBridge.Instance.curPlatFormType} {SocialSdkBridge.Instance.userId}";

    private void On(string button, Action pressed) => Object.Child(button).Get<Button>().Clicked.Add(pressed);
}
