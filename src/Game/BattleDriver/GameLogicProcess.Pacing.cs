using System.Diagnostics;

namespace ZyQ;

/// <summary>When steps run: real time decides that, and never what they compute.</summary>
public static partial class GameLogicProcess
{
    private const double LateFrameShare = 1.625;
    private const int MessagesPerDrawnFrame = 10;

    /// <summary>A login says much at once. What would take longer waits for the next drawn frame.</summary>
    private static readonly TimeSpan messageTime = TimeSpan.FromMilliseconds(1);

    public static double simulateAccumGameFrameTime;
    public static double curSimulateAccumGameFrameTime;

    /// <summary>Real time in milliseconds when the last frame was taken from the source.</summary>
    public static double lasttickFrameTime;

    /// <summary>How many frames may wait in the source before the loop catches up.</summary>
    [Lasts(Until.Exit)] public static int cacheframe = Prefs.GetInt("Smooth", 1);

    /// <summary>Real time in seconds when the last logic step ran.</summary>
    public static double lastLogicTime;

    /// <summary>Real time in seconds when the last frame was accepted; the largest value means none yet.</summary>
    public static double lastRecvFrameTime = double.MaxValue;

    /// <summary>The next frame is late. None is awaited in a pause, and a replay has its own pace.</summary>
    public static bool FrameTimeOut => isBattleRun && !IsReplaying && NowMs - lasttickFrameTime >= FRAME_TIME * LateFrameShare;

    /// <summary>Whole frames missed since the last one was taken, in seconds.</summary>
    public static float TimeOutCountFrame => FRAME_TIME * (int)((NowMs - lasttickFrameTime) / FRAME_TIME) / 1000f;

    /// <summary>Seconds that the drawn world is ahead of the last logic step. It runs evenly though frames come in drawn frames of their own.</summary>
    public static float TimeSinceStep => (float)Math.Clamp(Clock.RealTime - evenStepTime, 0, 1.5 * frameTimeFloat);

    private static double evenStepTime;

    /// <summary>The last drawn frame ended without moving the drawn objects.</summary>
    private static bool isPictureOld;

    private static double NowMs => Clock.RealTime * 1000;

    /// <summary>Network pump, once per drawn frame.</summary>
    public static void TickFoker()
    {
        SendCommand();
        if (foker is null)
        {
            ObjectPool.Tick();
        }
        else
        {
            BettleField.StatSetValue((int)StatField.BattleNetDelay, (int)foker.Ping);
            foker.Tick();
        }
        var dispatcher = ProtoCommandDispatcher.Instance;
        if (dispatcher?.CommandHandler is null)
            return;
        long began = Stopwatch.GetTimestamp();
        for (int i = 0; i < MessagesPerDrawnFrame && !dispatcher.IsMsgQueueEmpty() && (i == 0 || Stopwatch.GetElapsedTime(began) < messageTime); i++)
            Guard.Call(dispatcher.ProcessMessage, "message");
    }

    /// <summary>Battle update, once per drawn frame while a round runs.</summary>
    public static void Tick()
    {
        TickFrame(isBattleRun && GameManager.Ins.Alive() is { isRoundProcessing: true });
        ClientPreRender();
    }

    /// <summary>Runs the frames that are due, if any, then moves the drawn objects after the steps.</summary>
    public static void TickFrame(bool enableTick)
    {
        if (foker is null)
            return;
        // A replay that swallowed frames while paused would show another battle afterwards.
        var fm = IsReplaying && !isBattleRun ? null : TakeDueFrame();
        if (fm is null)
            WatchFrameTime();
        else if (!RunFrames(fm, enableTick) && !isPictureOld)
        {
            // But not twice in a row: on a slow screen frames always wait, and whoever walked would see nothing move.
            isPictureOld = true;
            return;
        }
        isPictureOld = false;
        ActorManager.UpdateRender();
        SkillManager.UpdateRender();
    }

    private static game.GameFrameNtf TakeDueFrame()
    {
        var root = GameManager.Ins.Alive();
        if (root is { simulateAccumGameFrame: true })
        {
            double now = Clock.RealTime;
            if (now - curSimulateAccumGameFrameTime <= simulateAccumGameFrameTime)
                return null;
            curSimulateAccumGameFrameTime = now;
            var range = root.simulateAccumGameFrameTimeRange;
            simulateAccumGameFrameTime = EngineRandom.Range(range.X, range.Y);
            return PopFrame();
        }
        if (NowMs - lasttickFrameTime < FRAME_TIME && foker.GetGameFrameCount() <= cacheframe)
            return null;
        var fm = PopFrame();
        if (fm is not null)
            lasttickFrameTime = NowMs;
        return fm;
    }

    /// <summary>False when the drawn frame ends here because the main player acted.</summary>
    private static bool RunFrames(game.GameFrameNtf fm, bool enableTick)
    {
        if (GameManager.Ins.Alive() is { enableMainPlayerAI: true, fastRunOverBattle: true } || foker.GetGameFrameCount() <= cacheframe)
        {
            RunFrame(fm, enableTick);
            return true;
        }
        while (true)
        {
            RunFrame(fm, enableTick);
            // Nobody waits to see what was ordered in a replay.
            if (enableTick && !IsReplaying && HasMainPlayerCommand(fm))
                return false;
            // The step may have ended the battle, and its source with it.
            fm = PopFrame();
            if (fm is null)
                return true;
            lasttickFrameTime = NowMs;
        }
    }

    private static void RunFrame(game.GameFrameNtf fm, bool enableTick)
    {
        if (enableTick && !(foker is ReplayNetFoker replay && replay.replayInfo.IsSkipped(fm.frameCount)))
        {
            TickSingleFrame(fm);
            return;
        }
        battleRecord?.Skip(fm.frameCount);
        UploadCrc();
    }

    private static void WatchFrameTime()
    {
        var root = GameManager.Ins.Alive();
        // The town sends frames only when somebody walks.
        double silence = Clock.RealTime - lastRecvFrameTime;
        if (root is not { Stage: BattleStage.Playing } || !HasLostDatagrams(silence) && silence < root.recvFrameTimeOut)
            return;
        Log.Warn("逻辑帧数据已超时!执行断线重连！");
        foker.FireSocketError();
        ForgetFrameTime();
    }

    private static void MarkFrameTime() => lastRecvFrameTime = Clock.RealTime;

    private static void ForgetFrameTime() => lastRecvFrameTime = double.MaxValue;

    private static void MarkLogicTime()
    {
        double now = Clock.RealTime;
        lastLogicTime = now;
        double expected = evenStepTime + frameTimeFloat;
        double off = now - expected;
        evenStepTime = Math.Abs(off) < frameTimeFloat ? expected + off * 0.1 : now;
    }

    private static DateTime SavedNow() => Clock.UtcNow;
}
