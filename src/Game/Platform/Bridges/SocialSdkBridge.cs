/*
 * Picks the stored account, a new guest or a social platform for a sign-in, and tells the
 * interface when it is done. OnCreated takes the current SocialSdk and OnStart hangs the answer
 * handlers on it, so both must have run before SocialSdkLogin. A login first tries what is stored;
 * only if that fails does it make a guest or ask the platform, whose answer arrives in
 * OnAuthorised. These ways all end in Complete, which fills the public fields and then broadcasts
 * the event. Bind borrows the same answer handler for one answer, and stores the social credential
 * only after the server has agreed.
 */
using System.Text.Json;
using System.Text.Json.Nodes;

namespace ZyQ;

/// <summary>
/// Signs in with a social account, or as a guest, and keeps that for the next start. Credentials never reach the log, and are stored where
/// only the player can read them.
/// </summary>
public class SocialSdkBridge : Component
{
    private const string CredentialFile = "UserData_LoginInfo";
    /// <summary>
    /// Holds the number of the PlatformType, such as 800 for a guest; 0 means that nobody is
    /// stored. It belongs with the credential file: CheckIsLogin needs both.
    /// </summary>
    private const string PlatformKey = "UserData:PlayType";
    private const int BoundText = 87073;

    public static SocialSdkBridge Instance { get; private set; }

    /// <summary>
    /// Complete fills these together before it broadcasts the login, so listeners may read them
    /// from that event on.
    /// </summary>
    public string userId = "";
    public string token = "";
    public string gender = "";
    public string nickname = "";

    /// <summary>The whole credential of the last sign-in.</summary>
    public string remark = "";

    /// <summary>
    /// First the platform asked for, then the one really used: whoever asks for Facebook while a
    /// guest is stored ends with Guest here.
    /// </summary>
    public PlatformType curPlatFormType;
    public int netWorkType;
    public bool analyticsReady;

    private SocialSdk ssdk;

    /// <summary>What is stored; writing changes nothing.</summary>
    public int PrefsLoginType { get => Prefs.GetInt(PlatformKey); set { } }

    protected override void OnCreated()
    {
        Instance = this;
        netWorkType = GameManager.IsNetWorkConnet(false);
        ssdk = SocialSdk.Current;
        // A time scale of 0 halts the game's clock while a page of the platform covers it, and 1
        // lets it run again.
        ssdk.StartEvents(static isGameShown => Clock.TimeScale = isGameShown ? 1 : 0);
    }

    protected override void OnStart()
    {
        ssdk.CheckAnalytics(OnAnalyticsChecked);
        ssdk.StartPush(PublisherSettings.Current.PushId, static notice => Log.Info("a notice was opened: " + notice));
        ssdk.Authorised = OnAuthorised;
        ssdk.Answered = static (_, state, _, result) => Log.Info(state == ResponseState.Fail ? $"{result["stack"]} {result["msg"]}" : state.ToString());
        TestAndroidCall.instance.Alive()?.onButtonClick();
    }

    public void SocialSdkLogin(int platformType)
    {
        Log.Info($"platform {platformType}");
        curPlatFormType = (PlatformType)platformType;
        // Counts the request, not its success, so a login answered from the store counts as well.
        if (analyticsReady)
            ssdk.Count("login");
        if (CheckIsLogin())
            return;
        if (curPlatFormType == PlatformType.Guest)
        {
            Keep(NewGuest(), PlatformType.Guest);
            return;
        }
        CancelThirdPartyAuthorize(curPlatFormType);
        ssdk.Authorise(curPlatFormType);
    }

    /// <summary>Goes on with the stored account, whatever was asked for.</summary>
    public bool CheckIsLogin()
    {
        // A guest needs only the stored text, while a social account must also still be
        // authorised. With AskedSocialSdk, which remembers authorisations only in memory, a stored
        // 10 (Facebook) is therefore refused after a restart, and the player is asked again.
        var platform = (PlatformType)Prefs.GetInt(PlatformKey);
        string stored = SecretFile.Read(CredentialFile) ?? "";
        bool isKnown = platform == PlatformType.Guest || platform != PlatformType.Unknown && ssdk.IsAuthorised(platform);
        if (isKnown && stored.Length > 0 && Parse(stored) is { } credential)
        {
            Complete(credential, platform);
            return true;
        }
        // Wipes both halves as soon as one doesn't fit, so that a platform number never stays
        // behind with another account's credential.
        ClearLoginInfo();
        return false;
    }

    public void ClearLoginInfo()
    {
        CancelThirdPartyAuthorize(PlatformType.Twitter);
        CancelThirdPartyAuthorize(PlatformType.Facebook);
        SecretFile.Write(CredentialFile, "");
        Prefs.SetInt(PlatformKey, 0);
    }

    public void CancelThirdPartyAuthorize(PlatformType platformType)
    {
        if (ssdk.IsAuthorised(platformType))
            ssdk.CancelAuthorise(platformType);
    }

    /// <summary>Gives a guest's account to a social one, so that it can be found again on another device.</summary>
    public void Bind(int type)
    {
        if ((PlatformType)type is not (PlatformType.Facebook or PlatformType.Twitter))
            return;
        // The SDK has one handler for sign-ins, so binding takes its place. OnBindAuthorised puts
        // OnAuthorised back before anything else; without that the next ordinary login would be
        // handled as a binding.
        ssdk.Authorised = OnBindAuthorised;
        ssdk.Authorise((PlatformType)type);
    }

    public void Quit() => App.Quit();

    public string GetChannel() => "ZyqSeaAndroid";

    public void ShowGoogleStoreReview(string appPkg, string marketPkg, string appId) => CallSocialSdk("OpenStore", "market://details?id=" + appPkg, marketPkg);

    public void CallSocialSdk(string methodName, params object[] args) => HostActivity.Call(methodName, args);

    public void CloseHomeViewCallBack(string text) => Tell("CloseKeepOutInterfaceEvent");

    private void OnAnalyticsChecked(bool isReady, string reason)
    {
        analyticsReady = isReady;
        if (isReady)
            ssdk.Count("opening");
        else
            Log.Error("logins can't be counted: " + reason);
    }

    private void OnAuthorised(int request, ResponseState state, PlatformType platform, JsonObject result)
    {
        if (state == ResponseState.Success)
        {
            // The credential is asked from the SDK and not taken from the result. An empty one is
            // neither stored nor announced.
            if (ssdk.InfoOf(platform) is { Count: > 0 } credential)
                Keep(credential, platform);
            else
                Log.Info("the platform gave no credential");
            return;
        }
        // Some platforms also tell how far they are.
        if (state is not (ResponseState.Fail or ResponseState.Cancel))
            return;
        Log.Info(state == ResponseState.Fail ? $"{result["stack"]} {result["msg"]}" : "cancelled");
        CancelThirdPartyAuthorize(curPlatFormType);
        CloseHomeViewCallBack("ResponseState." + state);
    }

    private void OnBindAuthorised(int request, ResponseState state, PlatformType platform, JsonObject result)
    {
        ssdk.Authorised = OnAuthorised;
        if (state != ResponseState.Success)
            return;
        // Stops before the credential is put into a request. A missing or relative address fails
        // too, and plain http passes only for a loopback host.
        if (!IsPrivate(Login.bindurl))
        {
            Log.Error("the address for binding accounts is missing, or not encrypted");
            return;
        }
        string credential = result.ToJsonString();
        var upload = Object.Add<PostUrl>();
        upload.url = BindAddress(platform, result);
        upload.dataname = ["param"];
        upload.data = [credential];
        upload.action = (isGood, answer) =>
        {
            // Only a JSON false under "error" counts as agreement; a missing field or the text
            // "false" does not. The upload is destroyed either way, since it was added for this
            // one request.
            if (isGood && Parse(answer)?["error"]?.GetValueKind() == JsonValueKind.False)
                FinishBinding(credential, platform);
            upload.Destroy();
        };
        upload.StartUpload();
    }

    private string BindAddress(PlatformType platform, JsonObject result)
    {
        // The server has its own numbers: Facebook is 10 in PlatformType but 1 here, Twitter 11
        // but 2. The userId is still the guest's, because binding doesn't go through Complete.
        int number = platform switch { PlatformType.Facebook => 1, PlatformType.Twitter => 2, _ => 0 };
        string social = Uri.EscapeDataString(Field(result, "userID"));
        return $"{Login.bindurl}?guestaccount={Uri.EscapeDataString(userId)}&userid={GameManager.Ins.loginServerID}&platform={number}&platformid={social}&channel=ZyqSea";
    }

    /// <summary>
    /// Changes only what is stored. The fields in memory keep the guest's values until a later
    /// login runs Complete.
    /// </summary>
    private static void FinishBinding(string credential, PlatformType platform)
    {
        SecretFile.Write(CredentialFile, credential);
        Prefs.SetInt(PlatformKey, (int)platform);
        Common_Tips.ShowTips(CommonTipsType.Common_OK, CommonContentType.Common_Normal, 0, Lang.Text(BoundText), 0, static _ => { });
        Tell("UISettingReInit");
    }

    private void Keep(JsonObject credential, PlatformType platform)
    {
        // Stores before announcing, so that listeners find the account already kept. If the file
        // can't be written, SecretFile only logs it and the login still goes on for this run.
        SecretFile.Write(CredentialFile, credential.ToJsonString());
        Prefs.SetInt(PlatformKey, (int)platform);
        Complete(credential, platform);
    }

    private void Complete(JsonObject credential, PlatformType platform)
    {
        gender = Field(credential, "gender");
        nickname = Field(credential, "nickname");
        userId = Field(credential, "userID");
        token = Field(credential, "credential");
        remark = credential.ToJsonString();
        curPlatFormType = platform;
        // Must come last, because listeners read the fields set above.
        Tell("TolvaneSDKLoginCallBack");
    }

    private static JsonObject NewGuest()
    {
        string id = Guid.NewGuid().ToString("N");
        return new JsonObject { ["userID"] = id, ["id_str"] = id, ["id"] = id, ["token"] = "NONE", ["gender"] = "NONE", ["nickname"] = "NONE" };
    }

    /// <summary>A credential travels encrypted, or within this machine.</summary>
    private static bool IsPrivate(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri) && (uri.Scheme == Uri.UriSchemeHttps || uri.Scheme == Uri.UriSchemeHttp && uri.IsLoopback);

    /// <summary>
    /// Gives null for broken text, which is logged, and also for valid JSON that is no object, such
    /// as [1], which is not. Callers have to check for null.
    /// </summary>
    private static JsonObject Parse(string text)
    {
        try
        {
            return JsonNode.Parse(text) as JsonObject;
        }
        catch (JsonException)
        {
            Log.Error("the stored account can't be read");
            return null;
        }
    }

    private static string Field(JsonObject from, string name) => from[name]?.ToString() ?? "";

    private static void Tell(string eventName) => UIManager.Ins.Alive()?.BroadcastEvent(eventName, true, false);
}
