using System.Collections;

namespace ZyQ;

/// <summary>The line to the game server: how it is made, lost, and made again.</summary>
public static partial class Login
{
    /// <summary>Counts what the player himself has decided since, so that a way back that waits can tell whether it is still wanted.</summary>
    [Lasts(Until.Exit)] private static int decisions;

    /// <summary>The game server's current second; 0 while there is no connection.</summary>
    public static int GameServerSeconds => IsConnectedGameServer() ? gameServerNet.ServerSeconds : 0;

    /// <summary>Seconds until the rankings are made anew; 0 while there is no connection.</summary>
    public static int RankToNextHourTime
    {
        get
        {
            int interval = DataManager.Constant.Ranking_Refresh;
            if (!IsConnectedGameServer() || interval <= 0)
                return 0;
            return gameServerNet.serverTime.NextHourSeconds(interval - gameServerNet.serverTime.Date(GameServerSeconds, 0).Hour % interval);
        }
    }

    [ScreenEvent(ZyQUIEvent.LoginGameServer)]
    public static void OnLoginGameServer(string address, int port, int wait = 10)
    {
        decisions++;
        (gameServerIp, gameServerPort, waitGameServerTime) = (address, port, wait);
        gameServerNet ??= new OnlineNetFoker();
        ConnectGameServer(null);
    }

    /// <summary>Needs a source: there is none before the first login and behind a lost line.</summary>
    public static void ConnectGameServer(Action callback)
    {
        if (gameServerNet is null)
            return;
        loginAckCallback = callback;
        isSentAway = false;
        gameServerNet.Start(OnGameServerConnected, gameServerIp, gameServerPort, OnGameServerError, false);
    }

    /// <summary>The way back behind a lost line; the callback runs once the login has ended.</summary>
    public static IEnumerator ConnectGameServerCoroutine(Action loginAckCallback)
    {
        Log.Info("开始异步连接 Game Server...");
        if (string.IsNullOrEmpty(gameServerIp))
        {
            GotoLogin();
            yield break;
        }
        int wait = GameManager.Ins.ReconnectGameServerWaitTime;
        if (GameManager.Ins.CanGotoMainUI())
            UIManager.Ins.Alive()?.ShowWaitReconnectUI(wait);
        int before = decisions;
        yield return Wait.Seconds(wait);
        if (before != decisions)
            yield break;
        gameServerNet ??= new OnlineNetFoker();
        ConnectGameServer(loginAckCallback);
    }

    public static void StopGameServerConnect()
    {
        connectedGameServer = false;
        if (gameServerNet is null)
            return;
        Log.Info("主动断开 Game Server 连接！！！");
        gameServerNet.Stop();
        gameServerNet = null;
        // Nobody looks for others any more.
        UIManager.Ins.Alive()?.BroadcastEvent("RoomStopMatchEvent");
    }

    public static partial void GotoMainUI()
    {
        GameLogicProcess.MirrorRestore();
        if (IsConnectedGameServer())
            UIManager.Ins.Alive()?.SendEvent("ShowMainUIEvent");
        else
            UIManager.Ins.Alive()?.ShowLoginUI();
    }

    public static void GotoLogin()
    {
        decisions++;
        GameLogicProcess.MirrorRestore();
        StopGameServerConnect();
        UIManager.Ins.Alive()?.ShowLoginUI();
    }

    /// <summary>Kept for screens and scripts: the way back begins by itself.</summary>
    public static void StartReconnect() { }

    public static void ResetPreLevelAndPreExp()
    {
        preLevel = level;
        preExp = curExp;
    }

    private static void OnGameServerConnected(object sender, SocketError error)
    {
        // What was asked on the old line will never be answered.
        ClearLuaUserData();
        Begin(Until.Line);
        connectedGameServer = true;
        isLineLost = false;
        gameServerNet.RegistServerPingAckHandle(true);
        ServerTime.lastRecvPingAckTime = 0;
        AskForRole();
    }

    private static void OnGameServerError(object sender, SocketError error)
    {
        // What the server said before is heard before: it may be why the line ends.
        gameServerNet?.ProcessCachedMessage();
        // The login page has taken it up once more by itself, and shows what came of it.
        bool isKnown = isSentAway || waitGameServerTime == 0 && !connectedGameServer;
        isLineLost |= connectedGameServer && !isSentAway;
        GameLogicProcess.Stop();
        StopGameServerConnect();
        if (UIManager.Ins.Alive() is not { } screens)
            return;
        screens.CloseWaitNetEvent();
        screens.CloseWaitReconnectEvent();
        // Who was sent away knows why. But a battle that ended with the line needs a box that leads out of it.
        if (!isKnown || GameManager.Ins.isRoundProcessing && Common_Tips.Tips.Alive() is null)
            screens.ShowHintBoxUI(HintCode.NetUnstable);
    }
}
