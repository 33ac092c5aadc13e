namespace ZyQ;

/// <summary>The ways back into a battle that runs: with the battle still at hand, or loading it anew.</summary>
public static partial class Match
{
    /// <summary>For a client that still holds the battle; false when no attempt could be started.</summary>
    public static bool ReConnectBattleServer() => GameLogicProcess.Reconnect(static (_, _) =>
    {
        Log.Info("小退重连成功 ！！！");
        AskForFrames(static ack => OnReconnectAck((game.ReBattleAck)ack));
    });

    /// <summary>For a client that has to load the battle anew.</summary>
    public static void ReConnectBattleServer(string ip, int port, string token, bool kcp)
    {
        battleIP = ip;
        battlePort = port;
        Match.token = token;
        StartSource(OnConnected, kcp, datagrams => ReConnectBattleServer(ip, port, token, datagrams));

        static void OnConnected(object sender, SocketError error)
        {
            Log.Info("大退重连成功 ！！！");
            AskForFrames(static ack => OnRejoinAck((game.ReBattleAck)ack));
        }
    }

    private static void AskForFrames(CommandHandlerBase.MessageHandler answered)
    {
        // The new link may fall silent before its first frame, too.
        GameLogicProcess.lastRecvFrameTime = Clock.RealTime;
        var request = new game.ReBattleReq
        {
            userId = GameManager.Ins.loginServerID,
            frameCount = GameLogicProcess.ServerFrameCount + 1,
            token = token,
        };
        bool isAnswered = false;
        GameLogicProcess.SendMsg(request, "game.ReBattleAck", ack =>
        {
            if (isAnswered)
            {
                Log.Warn("frames that nobody has asked for: ignored");
                return;
            }
            isAnswered = true;
            answered(ack);
        });
    }

    private static void OnReconnectAck(game.ReBattleAck ack)
    {
        if (ack.ec == 0 && ack.infos is not null)
        {
            Log.Info("小退重连，开始补帧。。。。");
            GameLogicProcess.FillupFrames(ack.infos);
            GameLogicProcess.SendMsg(new game.LoadFinishReq());
            UIManager.Ins.Alive()?.SendEvent("ShowBattleUIOnlyEvent");
            UIManager.Ins.Alive()?.EndOldWalk();
            Log.Info("发送 LoadReady 消息！！！");
            return;
        }
        Log.Info("小退重连，收到游戏结束 ErrorCode...... ");
        UIBattle.Ins.Alive()?.Show(false);
        OnExitFromBattleGotoMainUI();
        Log.Info("小退重连，收到游戏结束 ErrorCode ,OnExitFromBattle()！！！ ");
    }

    private static void OnRejoinAck(game.ReBattleAck ack)
    {
        EndLogin();
        var root = GameManager.Ins;
        bool accepted = UIManager.ProcessProtoErrorCode(ack.ec, "Battle Server 重登录错误，协议：ReBattleAck，ErrorCode :");
        if (!accepted || ack.infos?.roomNtf is not { } room)
        {
            GameLogicProcess.Stop();
            root.ClearAllStuff();
            Login.GotoMainUI();
            Log.Info("大退重连，游戏已经结束或其他错误, 返回主界面！！！ ");
            return;
        }
        Log.Info("大退重连，开始加载游戏对象并且补帧 。。。");
        Login.roomType = room.isUserType ? game.RoomType.rt_user : game.RoomType.rt_match;
        root.SetCutGameModeType(room.gameMode);
        SetMatchInfoFromUserGameInfo(room.rcRed, room.rcBlue, room.rcPink, room.rcGreen);
        root.RejoinGameMode(room, ack.infos);
    }
}
