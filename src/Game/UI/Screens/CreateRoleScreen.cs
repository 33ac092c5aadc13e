namespace ZyQ;

/// <summary>Asks a new player for his name, and offers one.</summary>
public class CreateRoleScreen : Component
{
    private const int Wait = 10;

    [Authored] public HeroFigure figure;
    [Authored] public TextField field;
    [Authored] public Button die;
    [Authored] public Button go;

    private int hero;

    protected override void OnStart()
    {
        die.Clicked.Add(Roll);
        go.Clicked.Add(Create);
        field.Submitted.Add(_ => Create());
    }

    protected override void OnActivated() => Roll();

    protected override void OnUpdate() => go.Interactable = Login.CanCreateRole && field.Value.Trim().Length > 0;

    /// <summary>Another name, and another hero to bear it.</summary>
    private void Roll()
    {
        // One drawn out to its end would only number bots.
        var names = new RandomPlayerName();
        names.AddExcludeName(field.Value);
        field.Value = names.Name();
        var offered = DataManager.EnableSelectHeros;
        if (offered.Count == 0)
            return;
        var next = offered[hero++ % offered.Count];
        figure.Show(next, Choices.SkinOf(next), Choices.WeaponOf(next));
        figure.Act("greet");
    }

    private void Create()
    {
        if (go.Interactable)
            UIEventSystem.DispachEvent(ZyQUIEvent.CreateRole, field.Value.Trim(), Wait);
    }
}
