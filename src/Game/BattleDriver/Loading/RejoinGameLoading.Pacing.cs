using System.Collections;

namespace ZyQ;

/// <summary>Loads the round, then executes the frames that the player missed.</summary>
public class RejoinGameLoading : GameLoading
{
    /// <summary>How long frames run before the progress bar may move. A pause behind each deed of the own hero would make minutes of a long battle.</summary>
    private const double SliceSeconds = 0.05;

    public bool ReDone;
    public float ReProcess;

    /// <summary>The frame that the catch-up must reach.</summary>
    public int frameCount;

    public RejoinGameLoading(int frameCount) => this.frameCount = frameCount;

    public override void StartLoading(game.StartRoomNtf ntf)
    {
        base.StartLoading(ntf);
        UIManager.Ins.Alive()?.SendEvent(GameManager.Ins.CurGameMode switch
        {
            GameModeType.Dungeon => "ShowDungeonBattleLoadingUIEvent",
            GameModeType.AbysmDungeon => "ShowAbysmDungeonBattleLoadingUI",
            _ => "ShowLoadingUIEvent",
        });
    }

    public override void OnResourceLoaded()
    {
        base.OnResourceLoaded();
        GameManager.Ins.Run(CatchUp());
    }

    public override void UpdateLoading()
    {
        base.UpdateLoading();
        if (!ReDone)
            return;
        SetAllDone();
        UIManager.Ins.Alive()?.EndOldWalk();
    }

    public override float GetProcess() => (ResProcess + ReProcess) * 0.5f;

    private IEnumerator CatchUp()
    {
        yield return Wait.NextFrame;
        GameLogicProcess.IsFillUpFrame = true;
        double sliceStart = Clock.RealTime;
        // No frame is held over a wait: a lost line executes those that are left.
        while (GameManager.Ins.isRoundProcessing && GameLogicProcess.PopFrame() is { } fm)
        {
            GameLogicProcess.ProcessGameFrame(fm);
            GameLogicProcess.lastRecvFrameTime = Clock.RealTime;
            ReProcess = GameLogicProcess.FrameCount < frameCount ? (float)GameLogicProcess.FrameCount / frameCount : 1;
            if (Clock.RealTime - sliceStart < SliceSeconds)
                continue;
            yield return Wait.NextFrame;
            sliceStart = Clock.RealTime;
        }
        GameLogicProcess.IsFillUpFrame = false;
        GameLogicProcess.IsMeFillUpFrame = false;
        ReDone = true;
        Log.Info("大退重连，追帧结束 ！！！ ");
    }
}
