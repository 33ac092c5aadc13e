namespace ZyQ;

/// <summary>Asks a new player for his name, and offers one.</summary>
public class CreateRoleScreen : Component
{
    private const int Wait = 10;

    /// <summary>Names of the dice that are tried before the player hears that his is taken.</summary>
    private const int MostNames = 10;

    [Authored] public HeroFigure figure;
    [Authored] public TextField field;
    [Authored] public Button die;
    [Authored] public Button go;

    private int hero;

    /// <summary>What the dice wrote last.</summary>
    private string rolled;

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
        RollName();
        var offered = DataManager.EnableSelectHeros;
        if (offered.Count == 0)
            return;
        var next = offered[hero++ % offered.Count];
        figure.Show(next, Choices.SkinOf(next), Choices.WeaponOf(next));
        figure.Act("greet");
    }

    private string RollName()
    {
        // One drawn out to its end would only number bots.
        var names = new RandomPlayerName();
        names.AddExcludeName(field.Value);
        return field.Value = rolled = names.Name();
    }

    /// <summary>Who takes what the dice offer doesn't mind which name it is, but a name of his own is his.</summary>
    private void Create()
    {
        if (!go.Interactable)
            return;
        string name = field.Value.Trim();
        int left = name == rolled ? MostNames : 1;
        Login.CreateRole(name, Wait, () => --left > 0 ? RollName() : null);
    }
}
