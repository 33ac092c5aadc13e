using ZyQ;

namespace Game.Tests.UI;

/// <summary>The screen manager with machines written out in the test, in the headless host.</summary>
internal sealed class TestScreens : IDisposable
{
    public TestScreens(string globals, params string[] machines)
    {
        App.Reset();
        UIEventSystem.CleanAllEvent();
        Host = new HeadlessHost();
        Types.Register(typeof(GameManager).Assembly);
        Globals.Merge(GlobalsDef.Build(MachineText.ParseGlobals(globals, "globals")));
        Object = SceneObject.NewUi("UIManager");
        foreach (var text in machines)
            Object.Add<Machine>().Def = MachineDef.Build(MachineText.Parse(text, "screen"));
        Manager = Object.Add<UIManager>();
        Host.Frame();
    }

    public HeadlessHost Host { get; }
    public SceneObject Object { get; }
    public UIManager Manager { get; }

    public string StateOf(string machine) => Machine.Find(Object, machine).ActiveState;

    public void Dispose()
    {
        UIEventSystem.CleanAllEvent();
        App.Reset();
    }
}
