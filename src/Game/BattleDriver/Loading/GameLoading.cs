namespace ZyQ;

/// <summary>What happens between a room's notice and its first logic step.</summary>
public partial class GameLoading
{
    /// <summary>All loads are done and the round has been started.</summary>
    public bool IsResourceDone;

    /// <summary>The flow is finished and the mode drops it.</summary>
    public bool IsAllDone;
    public float ResProcess;
    public bool loadingRes;

    public virtual void StartLoading(game.StartRoomNtf ntf)
    {
        IsResourceDone = false;
        EnterMatch(ntf.rcRed);
        EnterMatch(ntf.rcBlue);
        EnterMatch(ntf.rcPink);
        EnterMatch(ntf.rcGreen);
        GameLogicProcess.InitStartRound(ntf);
        Log.Info($"ntf.rcRed.Count:{ntf.rcRed.Count}ntf.rcBlue.Count:{ntf.rcBlue.Count}");
        Log.Info($"ntf.rcPink.Count:{ntf.rcPink.Count}ntf.rcGreen.Count:{ntf.rcGreen.Count}");

        var root = GameManager.Ins;
        var (red, blue) = Match.InClientColours(ntf.rcRed, ntf.rcBlue);
        root.PreloadPlayerSpawnPools(red, blue, ntf.rcPink, ntf.rcGreen, true);
        root.gameMode?.Preload();
        loadingRes = true;
        Login.HeartBeat();
    }

    public virtual void OnResourceLoaded()
    {
        IsResourceDone = true;
        Log.Info("资源加载成功，开始游戏！（InnerStartRound）");
        GameManager.Ins.InnerStartRound();
        if (GameLogicProcess.IsConnected())
            return;
        Log.Info("资源加载成功，BattleServer 断开连接，启动断线重连流程！");
        GameLogicProcess.OnConnectLost(false);
    }

    public virtual void UpdateLoading()
    {
        if (!loadingRes || IsResourceDone)
            return;
        // Loads that were taken in no longer count towards the mean, and a bar must not go back for it.
        ResProcess = Math.Max(ResProcess, ObjectPool.GetResourcesLoadProgress());
        Assets.Hurries = true;
        if (ObjectPool.TakeFinishedLoads() && !IsHeld)
            OnResourceLoaded();
    }

    public virtual float GetProcess() => ResProcess;

    /// <summary>How far this client alone is, where the screen shows more than that.</summary>
    public virtual float GetOwnProcess() => GetProcess();

    public void SetAllDone()
    {
        GameLogicProcess.SendMsg(new game.LoadProcessReq { process = 100 });
        GameLogicProcess.SendMsg(new game.LoadFinishReq());
        IsAllDone = true;
        if (Match.GetMatchInfo(GameManager.Ins.loginServerID) is { } me)
            me.loadingProcess = 100;
    }

    private static void EnterMatch(List<game.UserGameInfo> roster)
    {
        foreach (var info in roster)
            Match.SetMatchInfo(info);
    }
}
