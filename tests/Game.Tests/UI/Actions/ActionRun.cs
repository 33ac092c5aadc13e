using System.Globalization;
using ZyQ;

namespace Game.Tests.UI.Actions;

/// <summary>
/// Runs one action of a screen and tells where it led and what its variables hold then. The events Good, Bad and Other lead
/// to states of that name, an end without one of them to "Done"; an action that goes on stays in "Start".
/// </summary>
internal sealed class ActionRun : IDisposable
{
    private readonly HeadlessHost host;
    private readonly SceneObject owner;
    private readonly Machine machine;

    public ActionRun(string variables, string action, HeadlessHost inside = null)
    {
        host = inside ?? new HeadlessHost();
        GameContent.Register();
        string declared = string.Concat(variables.Split(';', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries).Select(v => $"\n  var {v}"));
        string text = $"""
            machine Screen{declared}
              foreign Good Bad Other Again
              state Start
                {action}
                on Good -> Good
                on Bad -> Bad
                on Other -> Other
                on FINISHED -> Done
              state Good
                on Again -> Start
              state Bad
                on Again -> Start
              state Other
                on Again -> Start
              state Done
                on Again -> Start
            """;
        owner = SceneObject.NewUi("Screen");
        machine = owner.Add<Machine>();
        machine.Def = MachineDef.Build(MachineText.Parse(text, "Screen.machine"));
        host.Frame();
    }

    public string State => machine.ActiveState;
    public HeadlessHost Host => host;
    public SceneObject Owner => owner;

    public object this[string variable]
    {
        get => machine.Variable(variable).Raw;
        set => machine.Variable(variable).TrySetRaw(value);
    }

    /// <summary>Lists with blanks between their slots; an empty slot is a dash.</summary>
    public string Show(string variable) => Show(this[variable]);

    public void Again()
    {
        machine.Send("Again");
        host.Frame();
    }

    public void Dispose()
    {
        App.Reset();
    }

    private static string Show(object value) => value switch
    {
        object[] slots => string.Join(' ', slots.Select(Show)),
        null => "-",
        _ => Convert.ToString(value, CultureInfo.InvariantCulture),
    };
}
