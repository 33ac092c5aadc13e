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

public class MachineTests : IDisposable
{
    private readonly HeadlessHost host = new();

    public MachineTests()
    {
        Types.Register(typeof(MachineTests).Assembly);
        Probe.Calls.Clear();
        Probe.Deeds.Clear();
        Log.Kept = true;
        Log.Output = null;
        Log.Take();
    }

    public void Dispose() => App.Reset();

    private static MachineDef Def(string text) => MachineDef.Build(ContentNode.FromBytes(MachineText.Compile(text, "Screen.txt")));

    /// <summary>A machine that has started; what it did so far is forgotten.</summary>
    private Machine Run(string states, SceneObject? on = null)
    {
        var machine = (on ?? new SceneObject("screen")).Add<Machine>();
        machine.Def = Def("machine Screen\n" + states);
        host.Frame();
        Probe.Calls.Clear();
        return machine;
    }

    private static void On(string moment, Action<Probe> deed) => Probe.Deeds[moment] = deed;

    [Fact]
    public void An_event_is_judged_by_the_state_first_then_by_the_machine_and_else_dropped()
    {
        var machine = Run("""
              on Go -> Everywhere
              on Back -> A
              state A
                on Go -> FromA
              state FromA
              state Everywhere
            """);
        machine.Send("Unheard");
        Assert.Equal("A", machine.ActiveState);
        machine.Send("Go");
        Assert.Equal("FromA", machine.ActiveState);
        machine.Send("Go");
        Assert.Equal("Everywhere", machine.ActiveState);
        machine.Send("go");
        Assert.Equal("Everywhere", machine.ActiveState);
    }

    [Fact]
    public void A_local_event_is_heard_only_from_the_machines_own_actions()
    {
        var machine = Run("""
              local Close
              state A
                on Open -> B
                on Close -> C
              state B
                Probe onEnter=Close stay=true
                on Close -> A
              state C
            """);
        machine.Send("Close");
        Assert.Equal("A", machine.ActiveState);
        machine.Send("Open");
        Assert.Equal("A", machine.ActiveState);
        Assert.Contains(".entered", Probe.Calls);
    }

    [Fact]
    public void Sent_while_no_action_runs_the_change_happens_before_the_call_returns()
    {
        var machine = Run("""
              state A
                Probe tag="a"
                on Go -> B
              state B
                Probe tag="b"
            """);
        machine.Send("Go");
        Assert.Equal(["a.exit", "b.enter", "b.entered"], Probe.Calls);
    }

    [Theory]
    [InlineData("onEnter=Go")]
    [InlineData("updates=true onUpdate=Go")]
    public void Sent_while_an_action_runs_the_change_waits_for_its_return_and_later_actions_are_passed_over(string how)
    {
        var machine = Run($"""
              state Idle
                on Start -> A
              state A
                Probe tag="a" {how}
                Probe tag="late" updates=true
                on Go -> B
              state B
                Probe tag="b"
            """);
        machine.Send("Start");
        bool onUpdate = how.Contains("onUpdate", StringComparison.Ordinal);
        if (onUpdate)
        {
            Assert.Equal(["a.enter", "a.entered", "late.enter", "late.entered"], Probe.Calls);
            Probe.Calls.Clear();
            host.Frame();
        }
        Assert.Equal(onUpdate ? ["a.update", "a.exit", "late.exit", "b.enter", "b.entered"] : ["a.enter", "a.entered", "a.exit", "b.enter", "b.entered"], Probe.Calls);
    }

    [Fact]
    public void An_action_is_updated_from_the_frame_after_its_entry_until_it_finishes()
    {
        var machine = new SceneObject("screen").Add<Machine>();
        machine.Def = Def("machine Screen\n  state A\n    Probe tag=\"a\" updates=true\n    Probe tag=\"b\" stay=true");
        host.Frame();
        Assert.Equal(["a.init", "b.init", "a.enter", "a.entered", "b.enter", "b.entered"], Probe.Calls);
        Probe.Calls.Clear();
        host.Frame();
        host.Frame();
        Assert.Equal(["a.update", "b.update", "b.update"], Probe.Calls);
    }

    [Fact]
    public void Of_several_events_of_one_call_the_first_that_leads_somewhere_counts()
    {
        var machine = Run("""
              state Idle
                on Start -> A
              state A
                Probe onEnter=Nowhere alsoOnEnter=Go
                on Go -> B
              state B
                on Go -> Wrong
              state Wrong
            """);
        machine.Send("Start");
        Assert.Equal("B", machine.ActiveState);

        machine = Run("""
              state Idle
                on Start -> A
              state A
                Probe onEnter=First alsoOnEnter=Second
                on First -> B
                on Second -> Wrong
              state B
                on Second -> Wrong
              state Wrong
            """);
        machine.Send("Start");
        Assert.Equal("B", machine.ActiveState);
    }

    [Fact]
    public void Events_from_outside_keep_their_turn_and_see_each_state_entered_whole()
    {
        var machine = Run("""
              on Close -> Closing
              on Open -> Opened
              state Idle
                on Start -> A
              state A
                Probe tag="a"
              state Closing
                Probe tag="hide"
                Probe tag="tidy"
              state Opened
                Probe tag="open"
            """);
        On("a.enter", static p =>
        {
            p.Machine.Send("Close");
            p.Machine.Send("Open");
        });
        machine.Send("Start");
        Assert.Equal("Opened", machine.ActiveState);
        Assert.Equal(["a.enter", "a.entered", "a.exit", "hide.enter", "hide.entered", "tidy.enter", "tidy.entered", "hide.exit", "tidy.exit", "open.enter", "open.entered"], Probe.Calls);
    }

    [Fact]
    public void Finished_is_raised_when_all_actions_are_and_nothing_else_waits()
    {
        var machine = Run("""
              state Idle
                on Start -> A
              state A
                Probe tag="a" updates=true
                Probe tag="b"
                on FINISHED -> Done
                on Other -> Other
              state Done
              state Other
            """);
        machine.Send("Start");
        Assert.Equal("A", machine.ActiveState);
        host.Frame();
        Assert.Equal("Done", machine.ActiveState);

        machine.SwitchState("Idle");
        On("a.update", static p => p.Machine.Send("Other"));
        machine.Send("Start");
        host.Frame();
        Assert.Equal("Other", machine.ActiveState);
    }

    [Fact]
    public void An_action_that_finishes_between_frames_counts_in_the_next()
    {
        Probe? waiting = null;
        On("a.enter", p => waiting = p);
        var machine = Run("""
              state A
                Probe tag="a" stay=true
                on FINISHED -> Done
              state Done
            """);
        host.Frame();
        Assert.Equal("A", machine.ActiveState);
        waiting!.Finish();
        host.Frame();
        Assert.Equal("Done", machine.ActiveState);
    }

    [Fact]
    public void Chains_run_on_within_the_frame_but_a_state_that_leads_to_itself_loops_once_a_frame()
    {
        var machine = Run("""
              state Idle
                on Start -> A
              state A
                on FINISHED -> B
              state B
                Probe tag="b" onEnter=Again
                on Again -> B
            """);
        machine.Send("Start");
        Assert.Equal(["b.enter", "b.entered"], Probe.Calls);
        host.Frame();
        host.Frame();
        Assert.Equal(3, Probe.Calls.Count(static c => c == "b.enter"));
    }

    [Fact]
    public void An_endless_chain_is_stopped_logged_and_goes_on_in_the_next_frame()
    {
        var machine = Run("""
              state Idle
                on Start -> Ping
              state Ping
                Probe tag="ping"
                on FINISHED -> Pong
              state Pong
                on FINISHED -> Ping
            """);
        machine.Send("Start");
        machine.SwitchState("Ping");
        Assert.Equal(5000, Probe.Calls.Count(static c => c == "ping.enter"));
        var line = Assert.Single(Log.Take(LogLevel.Error));
        Assert.Contains("Ping", line);
        Assert.Contains("Pong", line);
        host.Frame();
        Assert.Equal(10000, Probe.Calls.Count(static c => c == "ping.enter"));
    }

    [Fact]
    public void A_switch_from_code_is_immediate_nested_and_re_enters_the_active_state()
    {
        var machine = Run("""
              state A
                Probe tag="a" stay=true
                Probe tag="late" stay=true
              state B
                Probe tag="b"
            """);
        machine.SwitchState("A");
        Assert.Equal(["a.exit", "late.exit", "a.enter", "a.entered", "late.enter", "late.entered"], Probe.Calls);

        Probe.Calls.Clear();
        On("a.enter", static p => p.Machine.SwitchState("B"));
        machine.SwitchState("A");
        Assert.Equal(["a.exit", "late.exit", "a.enter", "a.exit", "b.enter", "b.entered", "a.entered"], Probe.Calls);
        Assert.Equal("B", machine.ActiveState);
    }

    [Fact]
    public void Switches_nested_too_deeply_are_refused()
    {
        var machine = Run("""
              state Idle
              state A
                Probe tag="a"
            """);
        On("a.enter", static p => p.Machine.SwitchState("A"));
        machine.SwitchState("A");
        Assert.Equal(16, Probe.Calls.Count(static c => c == "a.enter"));
        Assert.Contains("A", Assert.Single(Log.Take(LogLevel.Error)));
    }

    [Fact]
    public void A_listener_pulls_the_machine_back_and_its_event_is_judged_there()
    {
        Probe? listener = null;
        On("listen.enter", p => listener = p);
        var machine = Run("""
              on Away -> Away
              state Listening
                Probe tag="listen"
                on Clicked -> Hit
              state Hit
              state Away
                on Clicked -> Wrong
              state Wrong
            """);
        machine.Send("Away");
        Probe.Calls.Clear();
        listener!.Fire(MachineEvent.Of("Clicked"));
        Assert.Equal(["listen.enter", "listen.entered", "listen.exit"], Probe.Calls);
        Assert.Equal("Hit", machine.ActiveState);
    }

    [Fact]
    public void A_broadcast_reaches_enabled_machines_of_active_objects_as_they_were_at_its_start()
    {
        const string Screen = """
              state A
                on Go -> B
              state B
                Probe tag="b"
            """;
        var root = new SceneObject("root");
        var below = new SceneObject("below");
        below.SetParent(root);
        var first = Run(Screen, root);
        var second = Run(Screen, below);
        var disabled = Run(Screen, below);
        disabled.Enabled = false;
        var elsewhere = Run(Screen);
        Machine? late = null;
        On("b.enter", _ =>
        {
            if (late is null)
            {
                late = below.Add<Machine>();
                late.Def = first.Def;
                late.Start();
            }
        });
        Machine.Broadcast("Go", root, children: false);
        Assert.Equal(("B", "A"), (first.ActiveState, second.ActiveState));
        first.SwitchState("A");
        late = null;
        Machine.Broadcast("Go", root, children: true, except: first);
        Assert.Equal(("A", "B", "", "A", "A"), (first.ActiveState, second.ActiveState, disabled.ActiveState, elsewhere.ActiveState, late!.ActiveState));
        Machine.Broadcast("Go");
        Assert.Equal("B", elsewhere.ActiveState);
    }

    [Fact]
    public void Event_data_reaches_the_actions_that_the_event_leads_to()
    {
        var machine = Run("""
              var n : int
              var t : text
              state A
                Probe tag="a" stay=true
                on Go -> B
              state B
                ReadEventData intValue=$n textValue=$t
            """);
        On("a.enter", static p =>
        {
            Machine.EventData = new EventData { Int = 7, Text = "seven" };
            p.Machine.Send("Go");
            Machine.EventData = default;
        });
        machine.SwitchState("A");
        Assert.Equal((7, "seven"), (machine.Variable("n")!.Int, machine.Variable("t")!.Text));
    }

    [Theory]
    [InlineData("", "A")]
    [InlineData(" keep", "B")]
    public void A_deactivated_machine_leaves_its_state_and_begins_anew_or_where_it_was(string word, string then)
    {
        var machine = new SceneObject("screen").Add<Machine>();
        machine.Def = Def($"""
            machine Screen{word}
              state A
                on Go -> B
              state B
                Probe tag="b" stay=true
            """);
        machine.Send("Go");
        Assert.Equal("B", machine.ActiveState);
        host.Frame();
        Assert.Equal("B", machine.ActiveState);
        machine.SetActive(false);
        Assert.Equal("b.exit", Probe.Calls[^1]);
        Assert.False(machine.Started);
        machine.Send("Go");
        Assert.Equal("", machine.ActiveState);
        machine.SetActive(true);
        Assert.Equal(then, machine.ActiveState);
    }

    [Fact]
    public void A_destroyed_machine_exits_disposes_and_drops_its_listeners()
    {
        int dropped = 0;
        On("a.enter", p => p.Hold(() => dropped++));
        var machine = Run("""
              state A
                Probe tag="a" stay=true
            """);
        machine.Object.DestroyNow();
        Assert.Equal(["a.exit", "a.dispose"], Probe.Calls);
        Assert.Equal(1, dropped);
    }

    [Fact]
    public void A_faulty_action_stays_and_the_machine_lives()
    {
        On("a.enter", static _ => throw new InvalidOperationException("broken"));
        var machine = Run("""
              state A
                Probe tag="a"
                Probe tag="b"
                on FINISHED -> Wrong
                on Go -> B
              state B
              state Wrong
            """);
        string line = Assert.Single(Log.Take(LogLevel.Error));
        Assert.All(["screen", "'A'", "Probe", "broken"], part => Assert.Contains(part, line));
        host.Frame();
        Assert.Equal("A", machine.ActiveState);
        machine.Send("Go");
        Assert.Equal("B", machine.ActiveState);
    }

    [Fact]
    public void Idle_machines_leave_the_frame_and_events_make_no_garbage()
    {
        var machine = Run("""
              state A
                Probe
                on Go -> B
              state B
                on Go -> A
            """);
        machine.Send("Go");
        machine.Send("Go");
        Probe.Calls.Capacity = 10_000;
        Assert.False(machine.IsAwake);
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 1000; i++)
        {
            machine.Send("Unheard");
            machine.Send("FINISHED");
            machine.Variable("x");
        }
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    [Fact]
    public void An_end_state_finishes_the_machine_and_it_can_run_again()
    {
        var machine = Run("""
              state A
                Probe tag="a"
                on Go -> Done
              state Done end
                Probe tag="done"
            """);
        machine.Send("Go");
        Assert.Equal(["a.exit", "done.enter", "done.entered", "done.exit"], Probe.Calls);
        Assert.Equal((true, false), (machine.Finished, machine.Started));
        machine.Send("Go");
        Assert.False(machine.Started);
        machine.Start();
        Assert.Equal("A", machine.ActiveState);
    }
}
