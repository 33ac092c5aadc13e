namespace ZyQ;

/// <summary>How far the loading is. A state that leads back to itself by <see cref="loadingEvent"/> asks each frame until all is there.</summary>
public class StartAsyncLoading : MachineAction
{
    [Authored] public MachineEvent loadingEvent;
    [Authored] public MachineEvent finishedEvent;

    /// <summary>0 to 1; in the dungeons that of all players together.</summary>
    [Authored] public Param<float> loadingProgress = new();

    public override void Enter()
    {
        var root = GameManager.Ins;
        bool isShared = (root.IsDungeonBattleGameMode || root.IsAbysmDungeonBattleGameMode) && root.MatchPlayerAmount > 0;
        float progress = isShared ? Match.LoadedShare : root.GetLoadingProcess();
        loadingProgress.Value = progress;
        Send(progress == 1 && root.IsLoadingFinished() ? finishedEvent : loadingEvent);
        Finish();
    }
}
