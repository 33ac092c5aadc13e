using Protocol;

namespace ZyQ;

/// <summary>One logic step, in its fixed order.</summary>
public static partial class GameLogicProcess
{
    private static readonly List<game.GameCmd> frameCmds = new();
    private static game.GameFrameNtf decodedFrame;

    private static readonly Action tickActors = ActorManager.Tick;
    private static readonly Action tickSkills = SkillManager.Tick;
    private static readonly Action tickTimers = TickTimers;
    private static readonly Action tickHud = TickHud;
    private static readonly Action tickPools = ObjectPool.Tick;
    private static readonly Action tickTrees = TickTrees;
    private static readonly Action tickMode = TickMode;
    private static readonly Action writeLog = WriteLogicLog;

    /// <summary>The step of a frame, and what the display takes from it. Runs for each frame that <see cref="TickFrame"/> finds due.</summary>
    public static void TickSingleFrame(game.GameFrameNtf fm)
    {
        mainPlayerFirstMoveCmdInCurFrame = false;
        var root = GameManager.Ins.Alive();
        if (root is not null && root.enableMainPlayerAI && root.fastRunOverBattlePureLogic)
        {
            while (root.isRoundProcessing)
            {
                ProcessGameFrame(fm);
                foker?.CountFrame();
            }
        }
        else
        {
            ProcessGameFrame(fm);
        }
        ActorManager.CheckInMainPlayerView();
        if (root?.mainPlayer.Alive() is { } me && me.HasLogicObject())
            mainPlayerTargetRenderPos = me.LogicPos;
        if (isBattleRun && root is not null && root.playerMoveSmooth)
            MarkLogicTime();
        UIBattle.Ins.Alive()?.ShowHP(true);
    }

    /// <summary>The step itself: all that the battle is. Nothing else may change it.</summary>
    public static void ProcessGameFrame(game.GameFrameNtf fm)
    {
        if (fm is null)
            return;
        int frame = FrameCount;
        foreach (var cmd in DecodeCommands(fm))
            Apply(cmd);
        RunStage(tickActors, "actors");
        RunStage(tickSkills, "skills");
        RunStage(tickTimers, "timers");
        RunStage(tickHud, "heads-up display");
        RunStage(tickPools, "pools");
        RunStage(tickTrees, "trees");
        RunStage(tickMode, "mode");
        if (frame > 0)
            BattleDigests.TakeStep(frame);
        if (GameManager.Ins.Alive() is { enableLog: true })
            RunStage(writeLog, "log");
        if (UPLOAD_CRC > 0)
            UploadCrc();
    }

    /// <summary>The frame's commands, decoded once. What doesn't decode is left out, on every client alike.</summary>
    private static List<game.GameCmd> DecodeCommands(game.GameFrameNtf fm)
    {
        if (ReferenceEquals(fm, decodedFrame))
            return frameCmds;
        frameCmds.Clear();
        decodedFrame = fm;
        foreach (var sent in fm.gCmds)
        {
            try
            {
                frameCmds.Add(GameCmdSerializer.Deserialize(sent.data));
            }
            catch (WireException e)
            {
                Log.Warn($"frame {fm.frameCount} holds a broken command: {e.Message}");
            }
        }
        return frameCmds;
    }

    private static bool HasMainPlayerCommand(game.GameFrameNtf fm)
    {
        var me = GameManager.Ins.Alive()?.mainPlayer.Alive();
        if (me is null)
            return false;
        foreach (var cmd in DecodeCommands(fm))
        {
            if (cmd.userId == me.userID)
                return true;
        }
        return false;
    }

    private static void Apply(game.GameCmd cmd)
    {
        try
        {
            PorcessPlayerCmd(cmd);
        }
        catch (Exception e)
        {
            StepFaults.Report("command", e);
        }
    }

    private static void RunStage(Action stage, string name)
    {
        try
        {
            stage();
        }
        catch (Exception e)
        {
            StepFaults.Report(name, e);
        }
    }

    private static void TickTimers()
    {
        float step = (float)GameTime.deltaTime;
        AutoTick.TickAll(step);
        IntervalTick.TickAll(step);
    }

    private static void TickHud()
    {
        DisplayTimers.TickAll((float)GameTime.deltaTime);
        UIBattle.Ins.Alive()?.Tick();
    }

    private static void TickMode() => GameManager.Ins.Alive()?.gameMode?.Tick();

    private static void TickTrees()
    {
        if (!isSetBehaviorManulTick)
        {
            TreeManager.Manual = true;
            isSetBehaviorManulTick = true;
        }
        if (!enableAllAITrees)
        {
            GameManager.Ins.Alive()?.EnableAllAITrees();
            enableAllAITrees = true;
        }
        // A third of the trees each step.
        int remainder = FrameCount % 3;
        var trees = GameManager.bts;
        for (int i = remainder == 0 ? 2 : remainder - 1; i < trees.Count; i += 3)
            trees[i].Alive()?.TickOnce();
    }
}
