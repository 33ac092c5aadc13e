namespace ZyQ;

/// <summary>Shows a screen for as long as the state lasts. It is made when first needed and kept for the next time.</summary>
public class OpenScreen : MachineAction
{
    /// <summary>The child of the machine's object that holds the screens; the object itself without one.</summary>
    private const string Holder = "Screens";

    /// <summary>The path of its template.</summary>
    [Authored] public Param<string> screen = "";

    [Authored] public Param<SceneObject> storeResult = new();

    protected SceneObject shown;

    public override void Enter()
    {
        if (shown.Alive() is null)
        {
            if (Assets.Load<Template>(screen.Value) is not { } template)
            {
                LogError($"there is no screen '{screen.Value}'");
                Finish();
                return;
            }
            shown = Assets.Instantiate(template, Owner.Child(Holder).Alive() ?? Owner);
            shown.Name = template.Name;
        }
        shown.MoveLast();
        storeResult.Value = shown;
        shown.SetActive(true);
        Finish();
    }

    public override void Exit() => shown.Alive()?.SetActive(false);
}
