/*
 * Provides an action that records its life and a base class for tests that run machines with it.
 * Probe adds "tag.moment" to the static Calls and then runs the deed stored in Deeds under that
 * same key. ProbedMachines empties both before each test, and Run also empties Calls once the
 * machine has started.
 */
namespace Engine.Tests;

/// <summary>Writes down what happens to it and does, in one moment of its life, what the test wants.</summary>
public sealed class Probe : MachineAction
{
    public static readonly List<string> Calls = [];
    public static readonly Dictionary<string, Action<Probe>> Deeds = new(StringComparer.Ordinal);

    public string tag = "";
    public MachineEvent? onEnter;
    public MachineEvent? alsoOnEnter;
    public MachineEvent? onUpdate;
    public MachineEvent? onExit;
    public bool stay;
    public bool updates;

    public override void Init() => Note("init");

    public override void Enter()
    {
        Note("enter");
        Send(onEnter);
        Send(alsoOnEnter);
        if (!stay && !updates)
            Finish();
        // Noted after the events and Finish, so a test can see whether their effects came before
        // Enter returned.
        Note("entered");
    }

    public override void Update()
    {
        Note("update");
        Send(onUpdate);
        if (!stay)
            Finish();
    }

    public override void Exit()
    {
        Note("exit");
        Send(onExit);
    }

    public override void Dispose() => Note("dispose");

    /// <summary>
    /// These three make the base's methods public, so that a deed can call them from outside.
    /// </summary>
    public new void Fire(MachineEvent? e) => base.Fire(e);
    public new void Finish() => base.Finish();
    public new void Hold(Action undo) => base.Hold(undo);

    private void Note(string moment)
    {
        Calls.Add($"{tag}.{moment}");
        if (Deeds.TryGetValue($"{tag}.{moment}", out var deed))
            deed(this);
    }
}

/// <summary>Runs machines whose actions write down what happens.</summary>
public abstract class ProbedMachines : IDisposable
{
    protected readonly HeadlessHost host = new();

    protected ProbedMachines()
    {
        // Must come before a machine is built, so that its text can name the action classes of
        // this assembly.
        Types.Register(typeof(ProbedMachines).Assembly);
        Probe.Calls.Clear();
        Probe.Deeds.Clear();
        Log.Kept = true;
        Log.Output = null;
        Log.Take();
    }

    public void Dispose() => App.Reset();

    protected static MachineDef Def(string text) => MachineDef.Build(ContentNode.FromBytes(MachineText.Compile(text, "Screen.txt")));

    /// <summary>A machine that has started; what it did so far is forgotten.</summary>
    protected Machine Run(string states, SceneObject? on = null)
    {
        var machine = (on ?? new SceneObject("screen")).Add<Machine>();
        machine.Def = Def("machine Screen\n" + states);
        host.Frame();
        Probe.Calls.Clear();
        return machine;
    }

    /// <summary>
    /// Replaces an earlier deed for the same moment; it runs each time that moment comes.
    /// </summary>
    protected static void On(string moment, Action<Probe> deed) => Probe.Deeds[moment] = deed;
}
