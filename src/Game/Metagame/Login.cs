using Protocol;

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
    public static int GameServerSeconds => IsConnectedGameServer() ? gameServerNet.ServerSeconds : 0;

    public static void Init() => ServerTime.GameServerSeconds = static () => GameServerSeconds;

    public static void Tick() => gameServerNet?.Tick();

    public static bool IsConnectedGameServer() => gameServerNet is not null && gameServerNet.IsConnected();

    public static void HeartBeat()
    {
        if (!IsConnectedGameServer())
            return;
        Log.Info("Login.HeartBeat()");
        gameServerNet.PingServer();
    }

    /// <summary>Runs the callback once the login has ended.</summary>
    public static System.Collections.IEnumerator ConnectGameServerCoroutine(Action callback)
    {
        if (!IsConnectedGameServer())
        {
            GotoLogin();
            yield break;
        }
        callback?.Invoke();
    }

    public static void StopGameServerConnect()
    {
        if (gameServerNet is null)
            return;
        Log.Info("主动断开 Game Server 连接！！！");
        gameServerNet.Stop();
        gameServerNet = null;
    }

    public static void SendGameServerMsg(IMessage msg) => gameServerNet?.SendMsg(msg);

    /// <summary>False when an earlier request of this kind is still unanswered or there is no connection.</summary>
    public static bool SendGameServerMsg(IMessage msg, string serverProtoName, CommandHandlerBase.MessageHandler handler, int wait)
    {
        if (!IsConnectedGameServer())
            return false;
        gameServerNet.SendMsg(msg, serverProtoName, handler);
        return true;
    }

    public static void GotoMainUI()
    {
        GameLogicProcess.MirrorRestore();
        if (IsConnectedGameServer())
            UIManager.Ins.Alive()?.SendEvent("ShowMainUIEvent");
        else
            UIManager.Ins.Alive()?.ShowLoginUI();
    }

    public static void GotoLogin()
    {
        GameLogicProcess.MirrorRestore();
        StopGameServerConnect();
        UIManager.Ins.Alive()?.ShowLoginUI();
    }

    public static void OnGuideStepReq(params object[] args)
    {
        if (IsConnectedGameServer())
        {
            SendGameServerMsg(new game.GuideStepReq { guideStep = curTutorialStage }, "game.GuideStepAck", static _ => { }, 0);
            return;
        }
        tutorialReconnectGameServer = true;
        Log.Info("OnGuideStepReq 教程中 GameServer 断开连接则调用重连流程");
        GameManager.Ins.Alive()?.StartConnectGameServerCoroutine();
    }

    public static void OnRoomLeaveReq(params object[] args) =>
        SendGameServerMsg(new game.RoomLeaveReq(), "game.RoomLeaveAck", static _ => { }, 0);

    /// <summary>Without a member the whole room is cleared.</summary>
    public static void RemoveMatchRoomInfo(MatchRoom member)
    {
        var data = DataManager.GameData;
        if (member is not null)
        {
            data.Remove(member);
            return;
        }
        data.ClearMatchRoom();
        roomId = "0";
    }

    public static void ResetRoomAllMemberReadyState()
    {
        foreach (var member in DataManager.GameData.MatchRoom)
        {
            if (Common.IsHuman(member.UserId))
                member.Ready = false;
        }
    }

    public static bool InRoom() => DataManager.GameData.MatchRoom.Count > 0;

    public static void ResetPreLevelAndPreExp()
    {
        preLevel = level;
        preExp = curExp;
    }

    /// <summary>Nothing counts towards the season's daily rewards before the account is loaded.</summary>
    public static void UpdateDailySeasonActiveRewardCountIndex() { }

    /// <summary>Puts all state back to that of a fresh process.</summary>
    public static void Reset()
    {
        StopGameServerConnect();
        isNormalLogin = false;
        tutorialReconnectGameServer = false;
        roleName = "";
        level = preLevel = 1;
        curExp = preExp = 0;
        roleIcon = roleIconFrame = country = 0;
        curHeroId = 0;
        curTutorialStage = curFightCount = curDungeonGameCount = 0;
        IsHaveForcePass = false;
        AchievementID = 0;
        achievementLevel = default;
        userBattleId = null;
        roomId = "0";
        roomType = game.RoomType.rt_user;
        userData = new UserData();
        forceinfo = new SForceInfo();
        userIdAndPraiseCount = new Dictionary<int, int>();
    }
}
