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
}
