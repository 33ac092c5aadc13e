namespace Engine.Tests;

/// <summary>Actions are tried as authors write them: in the one state of a machine on a screen.</summary>
public abstract class ActionTests : IDisposable
{
    protected readonly HeadlessHost host = new();
    protected readonly SceneObject screen;

    /// <param name="panel">What the screen shows, as a template; nothing if left out.</param>
    protected ActionTests(string? panel = null)
    {
        Types.Register(typeof(ActionTests).Assembly);
        screen = panel is null ? new SceneObject("screen") : TestScreen.Show(panel);
        Log.Kept = true;
        Log.Output = null;
        Log.Take();
    }

    public void Dispose()
    {
        Log.Kept = false;
        App.Reset();
    }

    protected Machine Run(string text)
    {
        var machine = screen.Add<Machine>();
        machine.Def = MachineDef.Build(ContentNode.FromBytes(MachineText.Compile("machine Screen\n" + text, "Screen.txt")));
        host.Frame();
        return machine;
    }
}
