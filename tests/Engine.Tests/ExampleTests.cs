/*
 * Compiles the example content from its source text and runs it on a headless host. Read turns a
 * path below the content folder into a ContentNode, from which MachineDef, GlobalsDef or TreeDef
 * builds what the test uses. xUnit makes a new instance for each test, so each has its own host,
 * and Dispose resets App afterwards.
 */
namespace Engine.Tests;

/// <summary>The examples that authors learn from do what they say.</summary>
public class ExampleTests : IDisposable
{
    private readonly HeadlessHost host = new();

    public void Dispose() => App.Reset();

    private static ContentNode Read(string path)
    {
        string folder = AppContext.BaseDirectory;
        // Climbs from the test binaries to the folder with the solution. Above the root
        // GetDirectoryName gives null and Path.Combine throws, so the search can't go on for ever.
        while (!File.Exists(Path.Combine(folder, "BattleClient.slnx")))
            folder = Path.GetDirectoryName(folder)!;
        var form = Array.Find(TextForm.All, f => f.Extension == Path.GetExtension(path))!;
        return ContentNode.FromBytes(form.Compile(File.ReadAllText(Path.Combine(folder, "content", path)), path));
    }

    [Fact]
    public void The_example_screen_counts_clicks()
    {
        var screen = new SceneObject("screen");
        var panel = new SceneObject("Panel");
        panel.SetParent(screen);
        var label = new SceneObject("Label");
        label.SetParent(panel);
        var text = label.Add<Text>();
        var ok = new SceneObject("Ok");
        ok.SetParent(panel);
        var button = ok.Add<Button>();
        var machine = screen.Add<Machine>();
        machine.Def = MachineDef.Build(Read("screens/Example.machine"));
        host.Frame();
        Assert.Equal("Press OK", text.Value);
        button.Clicked.Send();
        host.Run(0.3);
        Assert.Equal("Pressed 1 times", text.Value);
        // No frame runs before the assertions, so Send must have closed the panel by the time it
        // returns.
        machine.Send("CloseExample");
        Assert.False(panel.Active);
        Assert.True(machine.Finished);
    }

    [Fact]
    public void The_global_variables_can_be_read()
    {
        Globals.Merge(GlobalsDef.Build(Read("screens/Globals.globals")));
        Assert.Equal(VariableKind.Int, Globals.Find("HintCode")!.Kind);
    }

    [Fact]
    public void The_example_tree_runs()
    {
        var runner = new SceneObject("hero").Add<TreeRunner>();
        runner.Tree = TreeDef.Build(Read("trees/Example.tree"));
        runner.RestartWhenComplete = false;
        host.Frame();
        Assert.False(runner.HasEnded);
        host.Frame();
        Assert.True(runner.HasEnded);
    }
}
