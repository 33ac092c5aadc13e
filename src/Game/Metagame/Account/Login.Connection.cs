namespace ZyQ;

/// <summary>The line to the game server.</summary>
public static partial class Login
{
    /// <summary>The game server's current second; 0 while there is no connection.</summary>
    public static int GameServerSeconds => IsConnectedGameServer() ? gameServerNet.ServerSeconds : 0;

    public static bool IsConnectedGameServer() => gameServerNet is not null && gameServerNet.IsConnected();

    public static void HeartBeat()
    {
        if (gameServerNet is null)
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

    [ScreenEvent(ZyQUIEvent.FinishCurTutorialStage)]
    public static void OnGuideStepReq()
    {
        if (IsConnectedGameServer())
        {
            Ask<game.GuideStepAck>(new game.GuideStepReq { guideStep = curTutorialStage }, 0, static _ => { });
            return;
        }
        tutorialReconnectGameServer = true;
        Log.Info("OnGuideStepReq 教程中 GameServer 断开连接则调用重连流程");
        GameManager.Ins.Alive()?.StartConnectGameServerCoroutine();
    }

    public static void ResetPreLevelAndPreExp()
    {
        preLevel = level;
        preExp = curExp;
    }
}
