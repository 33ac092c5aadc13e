namespace ZyQ;

/// <summary>Lost connections, reconnects and kicks.</summary>
public static partial class GameLogicProcess
{
    [Lasts(Until.Exit)] public static int reconnectCount;

    /// <summary>A loss that no attempt has answered yet.</summary>
    [Lasts(Until.Exit)] public static bool reconnectLost;

    /// <summary>
    /// What a lost battle connection leads to: the battle's end when its notice is among what was received, a reconnect
    /// while it is played, the main screen otherwise.
    /// </summary>
    public static void OnStartError(object sender, SocketError ex)
    {
        Log.Info("OnStartError.....");
        var root = GameManager.Ins.Alive();
        if (root is null)
            return;
        switch (root.Stage)
        {
            case BattleStage.Playing:
                if (LoseInRound(root))
                    return;
                break;
            case BattleStage.None or BattleStage.Reported:
                if (LoseOutsideRound(root))
                    return;
                break;
            case BattleStage.Loading:
                Log.Info("加载过程中（包括大退重连追帧过程中）断线，什么也不做，等待加载完成判断是否链接，如果没有连接则重新连接");
                break;
            case BattleStage.Settled:
                Log.Info("其他异常情况，终止战斗服务器连接！");
                Stop();
                break;
        }
        Log.Info("OnStartError End");
    }

    public static partial void OnConnectLost(bool reconnImmediately)
    {
        reconnectLost = true;
        if (inReconnect)
            return;
        if (isBack)
            reconnectCount = 0;
        inReconnect = true;
        GameManager.Ins.Run(ReconnectSteps(reconnImmediately));
    }

    /// <summary>False without a source.</summary>
    public static bool Reconnect(NetEventHandler handler)
    {
        if (foker is null)
            return false;
        foker.Reconnect(handler);
        return true;
    }

    public static void OnBattleServerKick(game.BattleServerKickNtf msgObj)
    {
        var root = GameManager.Ins;
        var screens = UIManager.Ins.Alive();
        string notice = $"获取 ServerKick 消息！ KickReason: {msgObj.kr}";
        switch (msgObj.kr)
        {
            case game.KickReason.kr_relogin:
                screens?.ShowHintBoxUI(HintCode.OffsiteLogin);
                break;
            case game.KickReason.kr_maintance:
                screens?.ShowServerKickReasonUI(msgObj.kr);
                break;
            case game.KickReason.kr_gm:
                screens?.ShowServerKickReasonUI(msgObj.kr);
                Login.isNormalLogin = false;
                root.StopBattle();
                Login.GotoLogin();
                break;
            case game.KickReason.kr_crc_err:
            case game.KickReason.kr_crc_up:
            case game.KickReason.kr_rpm:
                Log.Error(notice);
                if (msgObj.kr == game.KickReason.kr_crc_err)
                    Log.Error(Match.GetMatchInfoString());
                if (root.IsDungeonBattleGameMode)
                {
                    screens?.BroadcastEvent("EndGame");
                    Log.Info("地牢模式游戏结束被踢，向 PM 发送 EndGame 事件");
                }
                break;
            case game.KickReason.kr_gameover:
                Log.Info(notice);
                screens?.SendEvent(UIManager.TipsMachine, "ShowKickByGameOverHintEvent");
                root.StopBattle();
                Login.GotoMainUI();
                break;
        }
        Log.Info(notice);
    }

    /// <summary>True when the battle has ended with the server's notice.</summary>
    private static bool LoseInRound(GameManager root)
    {
        Log.Info("在战斗中（isRoundProcessing = true），处理缓存中剩余的网络消息，执行玩剩余的所有逻辑帧");
        ProcessCachedMessage();
        Tick();
        if (gameOverNtf is not null)
        {
            string how = root.isRoundProcessing ? "战斗未结束，但收到" : "战斗结束，已收到";
            if (!root.IsDungeonBattleGameMode)
                root.gameMode?.SetBattleSettleInfoFromServer();
            StopBattle();
            Log.Info($"OnStartError，{how} GameOverNtf，游戏结束！！！");
            return true;
        }
        if (root.isRoundProcessing)
        {
            Log.Info("还处于战斗过程中，启动断线重连流程！");
            OnConnectLost(true);
            return false;
        }
        Log.Info("战斗结束，发送 GameOverReq 失败，则直接退出战斗并断开 GameServer 连接，返回到主界面！");
        Match.OnExitFromBattleGotoMainUI();
        return false;
    }

    /// <inheritdoc cref="LoseInRound"/>
    private static bool LoseOutsideRound(GameManager root)
    {
        Log.Info("如果没有战斗结算（isRoundEnding = false），处理缓存中剩余的网络消息");
        // Stopping forgets nothing that is asked below, but a message may do so.
        ProcessCachedMessage();
        Stop();
        if (gameOverNtf is not null)
        {
            root.ResetMainCamera();
            root.EndRound2();
            Log.Info("OnStartError，战斗结束，已收到 GameOverNtf，游戏结束！！！");
            return true;
        }
        if (hasSendGameOverRequest)
        {
            Log.Info("已经发送 GameOverReq 但没有收到 GameOverNtf，则直接退出战斗并断开 GameServer 连接，返回到主界面！");
            Match.OnExitFromBattleGotoMainUI();
            return false;
        }
        UIManager.Ins.Alive()?.BroadcastEvent("BattleServerConnectErrorEvent");
        Login.GotoMainUI();
        return false;
    }

    private static void ProcessCachedMessage() => (foker as OnlineNetFoker)?.ProcessCachedMessage();
}
