namespace ZyQ;

/// <summary>Who the player is, and where he is connected. What belongs to one family only stands in its folder.</summary>
public static partial class Login
{
    public enum HeroRankState
    {
        None = 0,
        RankUp = 1,
        RankDown = 2,
    }

    // What the last login asked for.
    [Lasts(Until.Exit)] public static string gameServerIp;
    [Lasts(Until.Exit)] public static int gameServerPort;
    [Lasts(Until.Exit)] public static int waitGameServerTime;

    /// <summary>The server that the program brings along, or was started for. Its port is 0 until it can be asked.</summary>
    [Lasts(Until.Exit)] public static (string Address, int Port) ownServer;

    /// <summary>Proves who the player is. Never log it.</summary>
    [Lasts(Until.Exit)] public static string token;

    // Who knows the player's account: the values of loginType.
    private const int PublisherAccount = 1;
    private const int KavroAccount = 2;
    private const int SocialAccount = 3;

    [Lasts(Until.Exit)] public static int loginType;
    [Lasts(Until.Exit)] public static bool isNormalLogin;

    /// <summary>What the login has come to; whether a line stands is asked of <see cref="IsConnectedGameServer"/>.</summary>
    [Lasts(Until.Line)] public static bool connectedGameServer;

    /// <summary>The server has told the player why he is done on this line, which may stand a while longer.</summary>
    [Lasts(Until.Exit)] public static bool isSentAway;

    /// <summary>The last line stood, and broke without anybody's wish. The login screen takes it up again.</summary>
    [Lasts(Until.Exit)] public static bool isLineLost;

    /// <summary>Why the server lets nobody in for now, though it is there. The login page says so, and asks again.</summary>
    [Lasts(Until.Exit)] public static game.ErrorCode closedFor;

    public static int reconnectGSCount;
    [Lasts(Until.Exit)] public static bool tutorialReconnectGameServer;

    /// <summary>Runs once behind the next login, in place of the menu.</summary>
    [Lasts(Until.Exit)] public static Action loginAckCallback;

    // Addresses that the start-up brings.
    [Lasts(Until.Exit)] public static string authurl;
    [Lasts(Until.Exit)] public static string noticeurl;
    [Lasts(Until.Exit)] public static string bindurl;
    [Lasts(Until.Exit)] public static string remoteVersionUrl;
    [Lasts(Until.Exit)] public static int loginAuthServerIndex;

    /// <summary>Text and end of the last ban or mute.</summary>
    public static string content;
    public static int endTime;

    // Screens show these all the time, also while the same player logs in again.
    [Lasts(Until.AnotherPlayer)] public static int level = 1;
    [Lasts(Until.Battle)] public static int preLevel = 1;
    [Lasts(Until.AnotherPlayer)] public static int curExp;
    [Lasts(Until.Battle)] public static int preExp;
    [Lasts(Until.AnotherPlayer)] public static int gold;
    [Lasts(Until.AnotherPlayer)] public static int diamond;
    [Lasts(Until.AnotherPlayer)] public static int ruby;
    [Lasts(Until.AnotherPlayer)] public static int admissionTicket;
    [Lasts(Until.AnotherPlayer)] public static int honorIntegral;

    public static int chatBubble;

    public static game.LinkInType bindPlatformType;
    public static string iphoneNumber;
    public static long createRoleTime;
    public static int renameTimes;
    [Lasts(Until.Line)] public static bool CanCreateRole = true;

    public static int loginDays;
    public static int loginAccumDays;
    [Lasts(Until.Midnight)] public static bool receiveTodayAward;

    // Bonuses count battles, or last until a second of the server's clock.
    public static int coinAddedField;
    public static int coinAddedTimeFinishSeconds;
    public static int expAddedField;
    public static int expAddedTimeFinishSeconds;

    public static bool closeFishShop;
    public static int curDungeonGameCount;
    public static int lastFinishGuideStepTime;

    // For a server that says nothing of the guide, the root has set it so that it is over.
    [Lasts(Until.Exit)] public static int curFightCount;

    [Lasts(Until.Exit)] public static string userBattleId;
    public static UserData userData = new();
    internal static partial int AbysmScore => userData.curAbysmDungeonScoreNum;

    /// <summary>What scripts keep.</summary>
    [Lasts(Until.Line)] public static Dictionary<string, object> luauserdatas = new();

    /// <summary>When the quests were counted down last, in real time.</summary>
    [Lasts(Until.Exit)] public static float lastUpateTaskTime;
}
