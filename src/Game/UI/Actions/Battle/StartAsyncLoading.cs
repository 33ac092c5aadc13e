using System.Linq;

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
        float progress = GetProgress(GameManager.Ins);
        loadingProgress.Value = progress;
        Send(progress == 1 && GameManager.Ins.IsLoadingFinished() ? finishedEvent : loadingEvent);
        Finish();
    }

    private static float GetProgress(GameManager root)
    {
        if (!root.IsDungeonBattleGameMode && !root.IsAbysmDungeonBattleGameMode)
            return root.GetLoadingProcess();
        var players = Match.RedPlayerMatchInfoList.Concat(Match.BluePlayerMatchInfoList).Concat(Match.PinkPlayerMatchInfoList).Concat(Match.GreenPlayerMatchInfoList).ToList();
        return players.Count > 0 ? players.Sum(static player => player.loadingProcess) / (players.Count * 100f) : root.GetLoadingProcess();
    }
}
