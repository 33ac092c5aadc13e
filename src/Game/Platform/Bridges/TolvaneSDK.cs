using System.Globalization;
using System.Text.Json.Nodes;

namespace ZyQ;

/// <summary>
/// The publisher's account: what it tells of the player, and the pages that it shows. Only its own stores put this into the scene.
/// Tokens and what an account answers never reach the log.
/// </summary>
public partial class TolvaneSDK : Component
{
    private static readonly string[] mainChannels = ["110001", "210009", "310001", "410001"];

    public static TolvaneSDK Instance { get; private set; }

    // What the last login said.
    public string status = "";
    public string bind = "";
    public string game = "";
    public string userId = "";
    public string channelNo = "";
    public string token = "";
    public string memo = "";
    public string userName = "";
    public string statusCode = "";
    public string nickName = "";
    public string type = "";

    /// <summary>"2" is a minor.</summary>
    public string adult = "";

    /// <summary>"1" has shown no name yet.</summary>
    public string isGuest = "";

    /// <summary>Who came first on an overseas channel. Another one has to sign in twice.</summary>
    public string overseasUserId = "";

    public bool overseasGoogleSwitchFalg;

    // The build and the device.
    public string version = "";
    public string osver = "";
    public string terminInfo = "";
    public string exitGame = "";
    public string media = "";
    public string mac = "";
    public string imei = "";
    public int netWorkType;

    /// <summary>The game's zone, if a screen says one.</summary>
    public string serverName = "";

    /// <inheritdoc cref="serverName"/>
    public int serverId;

    public string QQGroupKey = "";
    public string jsonStr = "";

    /// <summary>0: the overseas account is not connected; 1 and 2: it is.</summary>
    public int connectFlag;

    /// <summary>Overseas channels count events, and let accounts be connected.</summary>
    public bool eventReport;

    [Authored] public Image googleBtnColor;

    /// <summary>For connected, then for not connected.</summary>
    [Authored] public Color[] bt_GoogleColor = [];

    public bool isTolvaneMainBag;
    public bool isTolvaneInitFinish;

    /// <summary>The music's setting while one of the publisher's pages is open.</summary>
    public bool enableBGM;

    public bool CanEnterLoginBtn = true;
    public DateTime LastClickLoginBtnTime = LocalTime.Now;

    public string tapTapM => PublisherSettings.Current.StoreMedia;

    /// <summary>Who counts the events.</summary>
    public string plugName => PublisherSettings.Current.AttributionKey;

    private static string logKey => PublisherSettings.Current.LogKey;

    public bool IsTolvaneMainBag() => Array.IndexOf(mainChannels, channelNo) >= 0;

    public bool IsOverseasChannelNo() => channelNo is "310001" or "410001";

    public bool IsMainLandMainBagAND() =>
        channelNo is "110001" or "310001" || channelNo is "210009" or "410001" && ResourceMgr.Instance.InPacks;

    protected override void OnCreated()
    {
        Instance = this;
        netWorkType = GameManager.IsNetWorkConnet(false);
    }

    protected override void OnStart()
    {
        enableBGM = GameManager.Ins.GetCurBGMSettings();
        Repeat(1, 2, TolVaneStart);
    }

    /// <summary>Repeated until the publisher's side has told its values.</summary>
    public void TolVaneStart()
    {
        isTolvaneInitFinish = false;
        PaintConnect(isConnected: false);
        version = GameManager.Ins.Version.ToString(CultureInfo.InvariantCulture);
        if (Parse(GetAndroidDefValue()) is not { } values)
            return;
        channelNo = Text(values, "channelNo");
        game = Text(values, "tolvaneGame");
        osver = Text(values, "version_sdk");
        terminInfo = Text(values, "terminInfo");
        exitGame = Text(values, "exitGame");
        media = Text(values, "media");
        TolvaneSDKDidLocateUser();
    }

    public void TolvaneSDKDidLocateUser()
    {
        Log.Info($"TolvaneSDKActivityLogFlag {Prefs.GetInt(ActivityFlag)}");
        isTolvaneMainBag = IsTolvaneMainBag();
        eventReport = IsOverseasChannelNo();
        isTolvaneInitFinish = true;
        Cancel(nameof(TolVaneStart));
        Log.Info($"{media} {version} {osver} {terminInfo} {channelNo}");
    }

    private void PaintConnect(bool isConnected)
    {
        int place = isConnected ? 0 : 1;
        if (googleBtnColor.Alive() is not null && place < bt_GoogleColor.Length)
            googleBtnColor.Color = bt_GoogleColor[place];
    }

    private static void Tell(string eventName) => UIManager.Ins.Alive()?.BroadcastEvent(eventName, true, false);

    private static JsonObject Parse(string text)
    {
        try
        {
            return JsonNode.Parse(text ?? "") as JsonObject;
        }
        catch (System.Text.Json.JsonException)
        {
            return null;
        }
    }

    private static string Text(JsonObject values, string name) => values[name]?.ToString() ?? "";
}
