namespace ZyQ;

/// <summary>Shows a screen for as long as the state lasts. It is made when first needed and kept for the next time.</summary>
public class OpenScreen : MachineAction
{
    /// <summary>The path of its template.</summary>
    [Authored] public Param<string> screen = "";

    [Authored] public Param<SceneObject> storeResult = new();

    protected SceneObject shown;

    public override void Enter()
    {
        shown = Shelf.Open(screen.Value);
        if (shown.Alive() is null)
            LogError($"there is no screen '{screen.Value}'");
        storeResult.Value = shown;
        Finish();
    }

    public override void Exit()
    {
        if (shown.Alive() is not null)
            Shelf.Close(shown);
    }

    protected ScreenShelf Shelf => ScreenShelf.Of(Owner);
}
