namespace ZyQ;

/// <summary>Hands out the frames of a record, seen by the player who made it.</summary>
public class ReplayNetFoker : NetFoker
{
    protected int origMainPlayerId;
    protected bool bFirstRun = true;
    protected bool bIsRun = true;
    protected int frameCount;
    protected ulong lastTime;
    protected ulong ticker;

    public ReplayNetFoker(Replay replay) => replayInfo = replay;

    /// <summary>All frames are out.</summary>
    public bool IsOver => frameCount >= replayInfo.replayData.Count;

    protected override bool WritesRecord => false;

    public override void Start(NetEventHandler handler, string ip, int port, NetEventHandler errhandler, bool kcp)
    {
        base.Start(handler, ip, port, errhandler, kcp);
        bFirstRun = true;
        var root = GameManager.Ins;
        var room = replayInfo.roomData;
        origMainPlayerId = root.loginServerID;
        root.loginServerID = replayInfo.mainPlayerId;
        root.isPracticeMode = replayInfo.isPractice;
        root.practiceDifficultyLevel = replayInfo.difficulty;
        // The colours of the camps hang on the kind of the mode.
        root.SetCutGameModeType(room.gameMode);
        Match.SetMatchInfoFromUserGameInfo(room.rcRed, room.rcBlue, room.rcPink, room.rcGreen);
        root.OnStartRoomNtf(room);
    }

    public override void Stop()
    {
        base.Stop();
        ShowAtPace(1);
        if (GameManager.Ins.Alive() is not { } root)
            return;
        root.loginServerID = origMainPlayerId;
        root.TakeOwnNumber();
    }

    public override void PauseFrame()
    {
        bIsRun = false;
        ShowAtPace(1);
    }

    public override void ResumeFrame()
    {
        bIsRun = true;
        bFirstRun = true;
    }

    public override void Tick()
    {
        if (GameManager.Ins.Alive()?.IsLoading() == true)
            bFirstRun = true;
        else if (bIsRun)
            Run();
    }

    public override bool Run()
    {
        float speed = GameManager.Ins.Alive()?.replaySpeed ?? 1;
        ShowAtPace(speed);
        ulong length = (ulong)GameLogicProcess.FRAME_TIME;
        ticker += (ulong)(OfflineNetFoker.Elapsed(ref bFirstRun, ref lastTime) * speed);
        if (ticker < length)
            return true;
        // At the recorded pace one frame goes out for each drawn one; faster, as many as the time asks for.
        for (ulong due = speed > 1 ? ticker / length : 1; due > 0; due--)
            HandOut();
        ticker = speed > 1 ? ticker % length : 0;
        return true;
    }

    /// <summary>What is drawn hurries along, or the heroes would lag behind their own blows. While something else has stopped the clock it stands.</summary>
    private static void ShowAtPace(float speed)
    {
        if (Clock.TimeScale > 0 && speed > 0)
            Clock.TimeScale = speed;
    }

    private void HandOut()
    {
        if (IsOver)
            return;
        AddFrame(replayInfo.replayData[frameCount++]);
        GameLogicProcess.curFrameFillAmount = (float)frameCount / replayInfo.replayData.Count;
    }
}
