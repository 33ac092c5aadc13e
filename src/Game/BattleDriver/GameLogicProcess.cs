using Protocol;

namespace ZyQ;

/// <summary>The lockstep driver: it executes numbered frames in strict order, one logic step a frame.</summary>
[Lasts(Until.Battle)]
public static partial class GameLogicProcess
{
    private static readonly StaticState state;

    /// <summary>Behind the initialisers of all fields, whichever file they stand in.</summary>
    static GameLogicProcess() => state = StaticState.Of(typeof(GameLogicProcess));

    public static bool isOnline;

    /// <summary>The behaviour trees tick by hand in this battle.</summary>
    public static bool isSetBehaviorManulTick;
    public static bool enableAllAITrees;

    /// <summary>False while the battle is paused.</summary>
    public static bool isBattleRun = true;

    /// <summary>A frame broke the sequence; all others are refused until the next start.</summary>
    public static bool isFrameOutOfSync;

    /// <summary>Set while missed frames are executed after a rejoin.</summary>
    public static bool IsFillUpFrame;
    public static bool IsMeFillUpFrame;

    /// <summary>Logic steps between two sync reports; 0 sends none.</summary>
    public static int UPLOAD_CRC = 1;

    [Lasts(Until.Exit)] public static NetFoker foker;

    [Lasts(Until.Exit)] public static bool inReconnect;

    /// <summary>
    /// False from an attempt until the server has answered it with frames. A server that lets clients in only to drop them
    /// again must not win them endless attempts.
    /// </summary>
    private static bool isBack = true;

    public static partial int FrameCount => foker is null ? 0 : foker.FrameCount;
    public static int ServerFrameCount => foker is null ? 0 : foker.ServerFrameCount;
    public static bool IsOfflineNetFoker => foker is null or OfflineNetFoker;

    /// <summary>This client may be ready, but the server has sent no frame yet: others still load.</summary>
    public static bool IsAwaitingOthers => foker is OnlineNetFoker { FrameCount: 0 };

    internal static partial string MapFolder => GameManager.Ins.Alive()?.poolConfigs.MapPath;

    internal static partial bool NeedsAssets =>
        GameManager.Ins.Alive() is { } root && (root.IsLoading() || root.isRoundProcessing || root.isRoundEnding) || IsConnected() || inReconnect;

    public static bool IsConnected() => foker is not null && foker.IsConnected();

    /// <summary>No battle's source is connected. The town gives way.</summary>
    public static bool CanStart => foker is null or LobbyNetFoker || !IsConnected();

    /// <summary>Refused while <see cref="CanStart"/> says so.</summary>
    public static void Start(
        NetEventHandler handler,
        bool online,
        string ip,
        int port,
        bool record,
        Replay replay,
        bool kcp,
        NetEventHandler errhandler)
    {
        if (!CanStart)
        {
            Log.Info("GameLogicProcess.Start()，foker 不为空，直接返回！！！");
            return;
        }
        // With its source alone gone, the town's round would pass for one of the battle.
        if (foker is LobbyNetFoker)
            GameManager.Ins.Alive()?.StopBattle();
        Stop();
        StaticState.End(Until.Battle);
        isOnline = online;
        IsReplaying = replay is not null;
        if (replay is not null)
            foker = new ReplayNetFoker(replay);
        else
            foker = online ? new OnlineNetFoker() : new OfflineNetFoker();
        if (replay is null && record)
            foker.replayInfo = battleRecord = new Replay();
        if (online)
            foker.RegistServerPingAckHandle(false);
        foker.Start(handler, ip, port, errhandler, kcp);
    }

    public static void StartLobby()
    {
        if (IsConnected())
        {
            Log.Info("GameLogicProcess.StartLobby()，foker 不为空，直接返回！！！");
            return;
        }
        Stop();
        StaticState.End(Until.Battle);
        foker = new LobbyNetFoker();
        foker.Start(null, "", 0, null, true);
    }

    public static void Stop()
    {
        if (foker is not null)
        {
            Log.Info("主动断开 Battle Server 连接！！！");
            var old = foker;
            foker = null;
            old.Stop();
        }
        // There is no battle left to come back to.
        EndKnock();
        logiclogger?.Dispose();
        logiclogger = null;
        ResetBehaviorManulTickEnableFlag();
    }

    public static void StopBattle()
    {
        Stop();
        var root = GameManager.Ins.Alive();
        if (root is null)
            return;
        root.isRoundEnding = false;
        root.isRoundProcessing = false;
        root.ResetMainCamera();
        root.EndRound2();
    }

    public static void InitStartRound(game.StartRoomNtf roomData)
    {
        var root = GameManager.Ins.Alive();
        root?.ClearAllStuff();
        ResetPrediction();
        hasSendGameOverRequest = false;
        gameOverNtf = null;
        ResetCommands();
        isFrameOutOfSync = false;

        randomCount = 0;
        LogicRandom = new BattleRandom(randomSeed);
        BattleDigests.Clear();

        // A room without a frame length would make local sources produce frames without end.
        if (roomData.frameTime > 0)
            FRAME_TIME = roomData.frameTime;
        frameTimeFloat = FRAME_TIME / 1000f;
        UPLOAD_CRC = roomData.uploadCrc;
        ForgetFrameTime();
        if (root is { enableLog: true })
            OpenLogicLog(root.loginServerID);

        if (battleRecord is null || foker?.replayInfo != battleRecord)
            return;
        battleRecord.version = root?.Version ?? 0;
        battleRecord.buildVersion = root?.BuildVersion ?? "";
        battleRecord.resourceVersion = root?.ResourceVersion ?? "";
        battleRecord.mainPlayerId = root?.loginServerID ?? 0;
        battleRecord.roomData = roomData;
    }

    public static void PauseBattleFrame()
    {
        isBattleRun = false;
        foker?.PauseFrame();
    }

    public static void ResumeBattleFrame()
    {
        isBattleRun = true;
        foker?.ResumeFrame();
    }

    public static void ResetBehaviorManulTickEnableFlag()
    {
        isSetBehaviorManulTick = false;
        enableAllAITrees = false;
    }

    public static void SendMsg(IMessage msg) => foker?.SendMsg(msg);

    /// <summary>Sends the message; the handler takes the answer that comes under the given full name.</summary>
    public static void SendMsg(IMessage msg, string serverProtoName, CommandHandlerBase.MessageHandler handler) =>
        foker?.SendMsg(msg, serverProtoName, answer =>
        {
            if (IsHeard)
                handler(answer);
        });

    public static partial void OnConnectLost(bool reconnImmediately);

    private static partial void EndKnock();

    /// <summary>Whether a server that hasn't sent a frame for so many seconds is reached by streams alone.</summary>
    private static partial bool HasLostDatagrams(double silence);

    /// <summary>Puts all state back to that of a fresh process.</summary>
    public static void Reset()
    {
        Stop();
        state.Restore(Until.Exit);
        ResetCommands();
        cacheframe = Prefs.GetInt("Smooth", 1);
        StepFaults.Clear();
        BattleDigests.Clear();
    }
}
