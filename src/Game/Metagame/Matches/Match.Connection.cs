using System.Collections;

namespace ZyQ;

/// <summary>Logging in to the battle server and leaving its battle.</summary>
public static partial class Match
{
    private const int LoginWindow = 25;

    /// <summary>So long the battle server waits for all who were called.</summary>
    private const int Gathering = 30;

    public static string battleIP;
    public static int battlePort;

    /// <summary>Proves the client's place in the battle. Never log it.</summary>
    public static string token;

    /// <summary>Second of real time when the current battle login began; the largest int while none is under way.</summary>
    public static int startBattleConnectTime = int.MaxValue;

    public static bool hasReciveBattleFailedNtf;

    private static readonly EventSystem.Callback gmCommand = static _ => { };
    private static readonly EventSystem.Callback loginBattleServer = static args => OnLoginBattleServer(args, GameManager.Ins.isBattleUseKcp);
    private static readonly EventSystem.Callback startReplay = static args => GameLogicProcess.StartBattleReplay((string)args[0]);
    private static readonly EventSystem.Callback saveRecord = static args => GameLogicProcess.SaveBattleRecord((string)args[0]);

    /// <summary>Second of real time at which the last login was tried again; the first time goes without a wait.</summary>
    private static double? lastRetryTime;

    /// <summary>Second of real time when the client last set out for a battle.</summary>
    private static int calledAt = int.MinValue / 2;

    private static int NowSeconds => (int)Clock.RealTime;

    /// <summary>He is on his way to a battle that has been found, or back to his own. Whoever asked for another would lose this one.</summary>
    public static bool IsCalled => GameLogicProcess.foker is OnlineNetFoker && NowSeconds - calledAt < Gathering;

    public static void Init()
    {
        Listen(ZyQUIEvent.GMCommand, gmCommand);
        Listen(ZyQUIEvent.LoginBattleServer, loginBattleServer);
        Listen(ZyQUIEvent.StartReplay, startReplay);
        Listen(ZyQUIEvent.SaveBattleRecord, saveRecord);
    }

    public static void OnLoginBattleServer(object[] args, bool kcp)
    {
        hasReciveBattleFailedNtf = false;
        StartSource(OnConnected, kcp, datagrams => OnLoginBattleServer(args, datagrams));

        static void OnConnected(object sender, SocketError error)
        {
            Log.Info("Battle Server 连接成功 ！！！");
            var request = new game.BattleLoginReq { userId = GameManager.Ins.loginServerID, token = token };
            GameLogicProcess.SendMsg(request, "game.BattleLoginAck", static ack => OnLoginAck((game.BattleLoginAck)ack));
        }
    }

    /// <summary>Whether a login that failed may be tried again.</summary>
    public static bool IsReconnectBattleServerInConnectTimeout()
    {
        var root = GameManager.Ins;
        // Real time: the game server's clock stands still when that server is gone, too.
        bool late = startBattleConnectTime != int.MaxValue && NowSeconds - startBattleConnectTime > LoginWindow;
        // A battle that has begun is come back to, or ended, but never logged in to anew.
        if (late || hasReciveBattleFailedNtf || root.Stage != BattleStage.None)
        {
            Log.Info("Battle 连接超时 或 收到战斗无法开启通知，不再连接!!!");
            return false;
        }
        Log.Info("没有超时，并且 没有收到战斗无法开启通知，开始重新连接 Battle ......");
        return true;
    }

    public static BattleServerKnock Knock(bool kcp) => new(battleIP, battlePort, kcp);

    public static void OnExitFromBattleGotoLogin()
    {
        LeaveBattle();
        Login.GotoLogin();
    }

    /// <summary>
    /// For a battle whose verdict never came. The player can't have counted what it brought him, so the server tells his account anew;
    /// if it has no verdict either, that leads back to the battle.
    /// </summary>
    public static void OnExitFromBattleGotoMainUI()
    {
        LeaveBattle();
        Login.OnRoomLeaveReq();
        Login.RemoveMatchRoomInfo(null);
        Login.GotoMainUI();
        if (Login.IsConnectedGameServer())
            Login.LoginGameServer();
    }

    /// <param name="connect">Does all of it once more, with datagrams or without. A line that fails before the battle is at hand is tried again for a while.</param>
    private static void StartSource(NetEventHandler connected, bool kcp, Action<bool> connect)
    {
        calledAt = NowSeconds;
        // What a battle on this machine may have left: it needs no buffer, and its bots think otherwise. One that runs keeps it.
        if (GameLogicProcess.CanStart)
        {
            GameLogicProcess.cacheframe = Prefs.GetInt("Smooth", 1);
            GameManager.Ins.immediatelySendCommond = false;
            GameManager.Ins.isPracticeMode = false;
            GameManager.Ins.TakeOwnNumber();
        }
        GameLogicProcess.Start(connected, true, battleIP, battlePort, GameManager.Ins.recordBattle, null, kcp, (sender, error) => OnConnectError(connect, kcp, sender, error));
    }

    private static void BeginLogin()
    {
        startBattleConnectTime = NowSeconds;
        lastRetryTime = null;
    }

    private static void EndLogin()
    {
        startBattleConnectTime = int.MaxValue;
        lastRetryTime = null;
    }

    private static void OnLoginAck(game.BattleLoginAck ack)
    {
        EndLogin();
        if (ack.ec is game.ErrorCode.ec_battleloading or game.ErrorCode.ec_battlestarting)
        {
            // The rejoin begins on a connection of its own.
            GameLogicProcess.Stop();
            ReConnectBattleServer(battleIP, battlePort, token, GameManager.Ins.isBattleUseKcp);
            return;
        }
        if (UIManager.ProcessProtoErrorCode(ack.ec, "Battle Server 登录错误，协议：BattleLoginAck，ErrorCode :"))
        {
            Log.Info("Battle Server 登录成功 ！！！");
            Login.userBattleId = ack.battleId;
        }
        else if (ack.ec == game.ErrorCode.ec_notinbattle)
        {
            // Nobody is called there any more.
            GameLogicProcess.Stop();
            Login.GotoMainUI();
        }
    }

    private static void OnConnectError(Action<bool> connect, bool kcp, object sender, SocketError error)
    {
        if (!IsReconnectBattleServerInConnectTimeout())
        {
            GameLogicProcess.OnStartError(sender, error);
            return;
        }
        // Behind a good login the time counts from its first failure.
        if (startBattleConnectTime == int.MaxValue)
            BeginLogin();
        // Where datagrams don't get through, streams may.
        bool again = kcp && error.Code != SocketError.TimedOut;
        double wait = lastRetryTime is { } last ? last + 1 - Clock.RealTime : 0;
        if (wait <= 0)
            ConnectAgain(connect, again);
        else
            GameManager.Ins.Run(ConnectAfter((float)wait, connect, again));
    }

    private static void ConnectAgain(Action<bool> connect, bool kcp)
    {
        lastRetryTime = Clock.RealTime;
        connect(kcp);
    }

    private static IEnumerator ConnectAfter(float seconds, Action<bool> connect, bool kcp)
    {
        var failed = GameLogicProcess.foker;
        yield return Wait.Seconds(seconds);
        // Another battle may have begun meanwhile, or this one been called off.
        if (!ReferenceEquals(failed, GameLogicProcess.foker))
            yield break;
        if (IsReconnectBattleServerInConnectTimeout())
            ConnectAgain(connect, kcp);
        else
            GameLogicProcess.OnStartError(null, new SocketError(SocketError.TimedOut));
    }

    private static void LeaveBattle()
    {
        var root = GameManager.Ins;
        GameLogicProcess.Stop();
        root.isRoundProcessing = false;
        root.ResetMainCamera();
        root.InnerEndRound();
    }

    private static void Listen(ZyQUIEvent key, EventSystem.Callback callback)
    {
        // The root can be made again in one process.
        UIEventSystem.RemoveEventListen(key, callback);
        UIEventSystem.AddEventListen(key, callback);
    }
}
