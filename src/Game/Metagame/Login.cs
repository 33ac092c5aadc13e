using Protocol;
using ZyQBase;

namespace ZyQ;

/// <summary>The account between battles, as far as a battle needs it.</summary>
public static partial class Login
{
    public enum HeroRankState
    {
        None = 0,
        RankUp = 1,
        RankDown = 2,
    }

    public static OnlineNetFoker gameServerNet;
    public static bool isNormalLogin;
    public static bool tutorialReconnectGameServer;

    public static string roleName = "";
    public static int level = 1;
    public static int preLevel = 1;
    public static int curExp;
    public static int preExp;
    public static int roleIcon;
    public static int roleIconFrame;
    public static int country;
    public static int curHeroId;
    public static int curTutorialStage;
    public static int curFightCount;
    public static int curDungeonGameCount;
    public static bool IsHaveForcePass;
    public static int AchievementID;
    public static AchievementLevel achievementLevel;
    public static string userBattleId;
    public static string roomId = "0";
    public static game.RoomType roomType = game.RoomType.rt_user;
    public static UserData userData = new();
    public static SForceInfo forceinfo = new();

    /// <summary>Praise given in the current battle, by user.</summary>
    public static Dictionary<int, int> userIdAndPraiseCount = new();

    /// <summary>The game server's current second; 0 while there is no connection.</summary>
    public static int GameServerSeconds => default /*shape*/;

    public static void Init() { /*shape*/ }

    public static void Tick() { /*shape*/ }

    public static bool IsConnectedGameServer() => gameServerNet is not null && gameServerNet.IsConnected();

    public static void HeartBeat() { /*shape*/ }

    /// <summary>Runs the callback once the login has ended.</summary>
    public static System.Collections.IEnumerator ConnectGameServerCoroutine(Action callback)
    {
        yield break /*shape*/;
    }

    public static void StopGameServerConnect() { /*shape*/ }

    public static void SendGameServerMsg(IMessage msg) { /*shape*/ }

    /// <summary>False when an earlier request of this kind is still unanswered or there is no connection.</summary>
    public static bool SendGameServerMsg(IMessage msg, string serverProtoName, CommandHandlerBase.MessageHandler handler, int wait) => default /*shape*/;

    public static void GotoMainUI() { /*shape*/ }

    public static void GotoLogin() { /*shape*/ }

    public static void OnGuideStepReq(params object[] args) { /*shape*/ }

    public static void OnRoomLeaveReq(params object[] args) { /*shape*/ }

    /// <summary>Without a member the whole room is cleared.</summary>
    public static void RemoveMatchRoomInfo(MatchRoom member) { /*shape*/ }

    public static void ResetRoomAllMemberReadyState() { /*shape*/ }

    public static bool InRoom() => default /*shape*/;

    public static void ResetPreLevelAndPreExp()
    {
        preLevel = level;
        preExp = curExp;
    }

    public static void UpdateDailySeasonActiveRewardCountIndex() { /*shape*/ }

    /// <summary>Puts all state back to that of a fresh process.</summary>
    public static void Reset() { /*shape*/ }
}
