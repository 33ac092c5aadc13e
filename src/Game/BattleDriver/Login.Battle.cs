using Protocol;

namespace ZyQ;

/// <summary>What a battle and its display ask of the account: who plays, his line to the game server, and what happens there.</summary>
public static partial class Login
{
    /// <summary>The game server; none before the first login and behind a lost line.</summary>
    [Lasts(Until.Exit)] public static OnlineNetFoker gameServerNet;

    [Lasts(Until.AnotherPlayer)] public static string roleName = "";
    [Lasts(Until.AnotherPlayer)] public static int roleIcon;
    [Lasts(Until.AnotherPlayer)] public static int roleIconFrame;
    [Lasts(Until.AnotherPlayer)] public static int country;
    [Lasts(Until.AnotherPlayer)] public static int curHeroId;
    public static bool IsHaveForcePass;
    public static int AchievementID;
    public static AchievementLevel achievementLevel;

    /// <summary>A battle asks for it that goes on while the line is lost and found.</summary>
    [Lasts(Until.AnotherPlayer)] public static game.RoomType roomType = game.RoomType.rt_user;

    /// <summary>For a server that says nothing of the guide, the root has set it so that it is over.</summary>
    [Lasts(Until.Exit)] public static int curTutorialStage;

    /// <summary>Praise given in the current battle, by user.</summary>
    [Lasts(Until.Exit)] public static Dictionary<int, int> userIdAndPraiseCount = new();

    internal static partial int AbysmScore { get; }

    public static bool IsConnectedGameServer() => gameServerNet is not null && gameServerNet.IsConnected();

    public static void HeartBeat()
    {
        if (gameServerNet is null)
            return;
        Log.Info("Login.HeartBeat()");
        gameServerNet.PingServer();
    }

    /// <summary>Without an answer.</summary>
    public static void SendGameServerMsg(IMessage msg) => gameServerNet?.SendMsg(msg);

    public static partial void GotoMainUI();

    public static partial void OnGuideStepReq();

    public static partial void ResetRoomAllMemberReadyState();

    public static partial void TranslateMail();

    public static partial void OpenFriendSetDateTimeStr();

    public static partial void Reset();

    internal static partial void CountFight();

    internal static partial void CountDungeonGame();
}
