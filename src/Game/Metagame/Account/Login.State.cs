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

    /// <summary>The game server; none before the first login and behind a lost line.</summary>
    public static OnlineNetFoker gameServerNet;

    // What the last login asked for.
    public static string gameServerIp;
    public static int gameServerPort;
    public static int waitGameServerTime;

    /// <summary>Proves who the player is. Never log it.</summary>
    public static string token;

    // Who knows the player's account: the values of loginType.
    private const int PublisherAccount = 1;
    private const int KavroAccount = 2;
    private const int SocialAccount = 3;

    public static int loginType;
    public static bool isNormalLogin;

    /// <summary>What the login has come to; whether a line stands is asked of <see cref="IsConnectedGameServer"/>.</summary>
    public static bool connectedGameServer;

    /// <summary>The server has told the player why he is done on this line, which may stand a while longer.</summary>
    public static bool isSentAway;

    public static int reconnectGSCount;
    public static bool tutorialReconnectGameServer;

    /// <summary>Runs once behind the next login, in place of the menu.</summary>
    public static Action loginAckCallback;

    // Addresses that the start-up brings.
    public static string authurl;
    public static string noticeurl;
    public static string bindurl;
    public static string remoteVersionUrl;
    public static int loginAuthServerIndex;

    /// <summary>Text and end of the last ban or mute.</summary>
    public static string content;
    public static int endTime;

    public static string roleName = "";
    public static int level = 1;
    public static int preLevel = 1;
    public static int curExp;
    public static int preExp;
    public static int gold;
    public static int diamond;
    public static int ruby;
    public static int admissionTicket;
    public static int honorIntegral;

    public static int roleIcon;
    public static int roleIconFrame;
    public static int chatBubble;
    public static int country;

    public static game.LinkInType bindPlatformType;
    public static string iphoneNumber;
    public static long createRoleTime;
    public static int renameTimes;
    public static bool CanCreateRole = true;

    public static int loginDays;
    public static int loginAccumDays;
    public static bool receiveTodayAward;

    // Bonuses count battles, or last until a second of the server's clock.
    public static int coinAddedField;
    public static int coinAddedTimeFinishSeconds;
    public static int expAddedField;
    public static int expAddedTimeFinishSeconds;

    public static bool closeFishShop;
    public static int curHeroId;
    public static int curTutorialStage;
    public static int curFightCount;
    public static int curDungeonGameCount;
    public static int lastFinishGuideStepTime;

    public static bool IsHaveForcePass;
    public static int AchievementID;
    public static AchievementLevel achievementLevel;
    public static string userBattleId;
    public static UserData userData = new();

    /// <summary>What scripts keep; emptied with each connection.</summary>
    public static Dictionary<string, object> luauserdatas = new();

    /// <summary>When the quests were counted down last, in real time.</summary>
    public static float lastUpateTaskTime;
}
