namespace ZyQ;

/// <summary>A round from the room's notice to its tear-down.</summary>
public partial class GameManager
{
    public GameMode gameMode;

    /// <summary>A battle world exists.</summary>
    [Lasts(Until.Round)] public bool isBattleRunning;

    /// <summary>The round is being played.</summary>
    public bool isRoundProcessing;

    /// <summary>The round is over and its settlement pending.</summary>
    public bool isRoundEnding;
    public RoundResult roundResult = RoundResult.Win;

    [Lasts(Until.Round)] public SceneObject map;
    [Lasts(Until.Round)] public bool isLoadMapUnderway;

    /// <summary>The last server id handed out in this round.</summary>
    [Lasts(Until.Round)] public ushort globalServerId;
    [Lasts(Until.Round)] public bool isOverTime;

    /// <summary>The map that goes is still drawn from in the frame that clears it away.</summary>
    private const int FramesUntilCleaning = 5;

    private int cleansIn;

    public void OnStartRoomNtf(game.StartRoomNtf ntf)
    {
        if (Stage == BattleStage.Playing)
        {
            Log.Warn($"a room on map {ntf.mapId} in the middle of a round: ignored");
            return;
        }
        // Whoever joined a room by its number hasn't heard yet what kind it is.
        if (ntf.gameMode != game.GameMode.LOBBY && !GameLogicProcess.IsReplaying)
            Login.roomType = ntf.isUserType ? game.RoomType.rt_user : game.RoomType.rt_match;
        Enter(NewMode(ntf.gameMode));
        gameMode?.Init(ntf, null);
    }

    public void RejoinGameMode(game.StartRoomNtf ntf, game.ReBattleInfo reBattleInfo)
    {
        ResetMainCamera();
        // What still stands is not played any more: it has lost its source.
        isRoundProcessing = false;
        Enter(ntf.gameMode switch
        {
            game.GameMode.FORCERITE => new RejoinForceRiteGameMode(),
            game.GameMode.MOBA => new RejoinMobaGameMode(),
            game.GameMode.GANK => new RejoinDungeonGameMode(),
            game.GameMode.ABYSMGANK => new RejoinAbysmDungeonGameMode(),
            _ => null,
        });
        if (gameMode is null)
            return;
        gameMode.Init(ntf, reBattleInfo);
        GameLogicProcess.FillupFrames(reBattleInfo);
    }

    /// <summary>Starts play once everything is loaded.</summary>
    public void InnerStartRound()
    {
        isBattleRunning = true;
        if (enableProfiler)
            ProfilerUtils.BeginRecord(10);
        gameMode?.InitActors();
        PlaceCamera();

        BrokenObstacleManager.Ins.Alive()?.Init();
        GrassManager.Ins.Alive()?.Init();

        if (mainPlayer.Alive() is { } me)
        {
            BettleField.StatSetValue((int)StatField.MainPlayerUseID, me.userID);
            me.InitMainPlayerMiniMapIcon();
        }
        // A source that was lost while the battle loaded has taken its player's number along.
        else if (GameLogicProcess.foker is not null)
        {
            Log.Error($"nobody in this battle is player {loginServerID}");
        }
        isRoundProcessing = true;
        isRoundEnding = false;
        GameLogicProcess.lastRecvFrameTime = double.MaxValue;
        RememberWinnings();
        UIBattle.Ins.Alive()?.Show(true);
        gameMode?.BeginRound();
        // What loading has left would otherwise be collected in the middle of the first fight.
        cleansIn = 0;
        GC.Collect();
    }

    public void EndRound(RoundResult result)
    {
        if (GameLogicProcess.gameOverNtf is null)
        {
            ComputeHonours();
            roundResult = result;
        }
        isPracticeMode = false;
        if (!isRoundProcessing)
            return;
        isRoundProcessing = false;
        ResetMainCamera();
        UIBattle.Ins.Alive()?.Show(false);
        GameLogicProcess.GameOver(result);
    }

    public void EndRound()
    {
        isRoundProcessing = false;
        ResetMainCamera();
        EndRound2();
    }

    public void EndRound2()
    {
        // The dungeon lives on behind its result: others still fight there.
        if (!IsDungeonBattleGameMode || (enableMainPlayerAI && fastRunOverBattlePureLogic))
        {
            GameLogicProcess.Stop();
            SkillManager.HideShots();
        }
        isRoundEnding = true;
        delayShowSettleTickTime = roundResult == RoundResult.Draw ? delayShowSettleDuration : 0;
        UIBattle.Ins.Alive()?.Show(false);
    }

    [Scripted]
    public void InnerEndRound()
    {
        isRoundEnding = false;
        mainPlayer.Alive()?.ForceDead();
        ClearAllStuff();
        CameraManager.UnInit();
        EndGameMode();
        StaticState.End(Until.Round);
    }

    public void EndGameMode()
    {
        var ended = gameMode;
        gameMode = null;
        ended?.End();
        TakeOwnNumber();
    }

    [Scripted]
    public void StopBattle()
    {
        GameLogicProcess.StopBattle();
        InnerEndRound();
    }

    public void ClearAllStuff()
    {
        // The camera may hang under a hero that goes now.
        if (mainCamera.Alive() is { } camera)
            camera.Object.SetParent(null);
        bts.Clear();
        DestroyMap();
        BattleEventSystem.CleanAllEvent();
        ActorManager.ClearAll();
        BettleField.Clear();
        AutoTick.Clear();
        IntervalTick.Clear();
        DisplayTimers.Clear();
        SkillManager.Clear();
        ObjectPool.CleanSpawnPool();
        if (isBattleRunning)
            cleansIn = FramesUntilCleaning;
        state.Restore(Until.Round, this);
        if (mainCamera.Alive() is not { } left)
            return;
        left.Transform.LocalRotation = Rot.Identity;
        left.Transform.LocalScale = new Vec3(1, 1, 1);
    }

    /// <summary>The grids go too when the map itself is still loading: the next round may be played elsewhere.</summary>
    public void DestroyMap()
    {
        isLoadMapUnderway = false;
        Map.Destroy();
        NavMap.Destroy();
        map.Alive()?.Destroy();
        map = null;
    }

    public ushort GetGlobalServerId() => ++globalServerId;

    [Scripted]
    public void FinishedTutorialBattleStage()
    {
        SkipCurGuideStep();
        InnerEndRound();
        Login.GotoMainUI();
    }

    [Scripted] public void SkipCurGuideStep() => Login.OnGuideStepReq();

    /// <summary>The mode before it puts back what it has changed: the view, above all. Without a new one it goes on.</summary>
    private void Enter(GameMode made)
    {
        if (made is null)
            return;
        gameMode?.End();
        gameMode = made;
    }

    private static GameMode NewMode(game.GameMode kind) => kind switch
    {
        game.GameMode.FORCERITE => new ForceRiteGameMode(),
        game.GameMode.MOBA => new MobaGameMode(),
        game.GameMode.GANK => new DungeonBattleGameMode(),
        game.GameMode.LOBBY => new LobbyGameMode(),
        game.GameMode.ABYSMGANK => new AbysmDungeonGameMode(),
        _ => null,
    };

    partial void RememberWinnings();
}
