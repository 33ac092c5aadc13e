namespace ZyQ;

/// <summary>A loading that raises its screen, and is over as soon as the round has started.</summary>
public abstract class ScreenGameLoading : GameLoading
{
    protected abstract string ScreenEvent { get; }

    public override void StartLoading(game.StartRoomNtf ntf)
    {
        base.StartLoading(ntf);
        ShowScreen();
    }

    public override void UpdateLoading()
    {
        base.UpdateLoading();
        if (IsResourceDone)
            SetAllDone();
    }

    public override float GetOwnProcess() => ResProcess;

    protected void ShowScreen() => UIManager.Ins.Alive()?.SendEvent(ScreenEvent);

    /// <summary>The mean over all players of the match, 0 to 1.</summary>
    protected static float GetMatchProcess()
    {
        int sum = 0;
        int count = 0;
        Add(Match.RedPlayerMatchInfoList, ref sum, ref count);
        Add(Match.BluePlayerMatchInfoList, ref sum, ref count);
        Add(Match.PinkPlayerMatchInfoList, ref sum, ref count);
        Add(Match.GreenPlayerMatchInfoList, ref sum, ref count);
        return count == 0 ? 0 : (float)sum / count / 100;
    }

    private static void Add(List<MatchInfo> players, ref int sum, ref int count)
    {
        foreach (var player in players)
            sum += player.loadingProcess;
        count += players.Count;
    }
}
