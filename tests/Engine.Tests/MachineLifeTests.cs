/*
 * Follows machines through broadcasts, deactivation, destruction, faults and end states. A test
 * hands a machine's text to Run, or sets Def by hand, and then acts on the machine or its object.
 * Probe actions record their steps in Probe.Calls as tag.step, and On attaches a handler to such a
 * step. Calls is empty when Run returns, so the lists compared hold only what came after the
 * start.
 */
namespace Engine.Tests;

/// <summary>Machines on objects that are switched off, destroyed or told something all at once.</summary>
public class MachineLifeTests : ProbedMachines
{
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
        // Entering B adds and starts one more machine while the broadcast is still running. The
        // check for null limits this to one machine until the test clears late again.
        On("b.enter", _ =>
        {
            if (late is null)
            {
                late = below.Add<Machine>();
                late.Def = first.Def;
                late.Start();
            }
        });
        // Without children only first hears Go; second, on the object below, stays in A.
        Machine.Broadcast("Go", root, children: false);
        Assert.Equal(("B", "A"), (first.ActiveState, second.ActiveState));
        first.SwitchState("A");
        late = null;
        // The machine added during the first broadcast now hears Go as well, but the one its round
        // creates must still be in A, since the receivers were settled at the start. The disabled
        // machine has no active state, hence the empty name.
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
        // The handler is attached after Run, so it misses the first entry of A and runs on the
        // SwitchState below.
        On("a.enter", static p =>
        {
            Machine.EventData = new EventData { Int = 7, Text = "seven" };
            // Sent from inside an action, Go is carried out only after the handler returns, when
            // EventData is already cleared. B can read 7 and "seven" only because the data travels
            // with the event.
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
        // No frame has run yet, so Send itself has to start the machine in A before Go can lead to
        // B. The frame that follows must not start it a second time.
        machine.Send("Go");
        Assert.Equal("B", machine.ActiveState);
        host.Frame();
        Assert.Equal("B", machine.ActiveState);
        machine.SetActive(false);
        Assert.Equal("b.exit", Probe.Calls[^1]);
        Assert.False(machine.Started);
        // An inactive machine drops the event and is not started by it, unlike the fresh machine
        // above.
        machine.Send("Go");
        Assert.Equal("", machine.ActiveState);
        // Activation enters a state at once, without a frame: A by default, or B, the state it was
        // in, when the first line of the text says keep.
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
        // Destruction leaves the state first and disposes afterwards; the callback given to Hold
        // runs exactly once along the way.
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
        // The exception is caught and becomes a single line naming the object, the state, the
        // action and the message.
        string line = Assert.Single(Log.Take(LogLevel.Error));
        Assert.All(["screen", "'A'", "Probe", "broken"], part => Assert.Contains(part, line));
        // The action that threw does not count as finished, so FINISHED is not raised and Wrong is
        // not reached, while Go is still heard.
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
        // Going to B and back visits both states before measuring, so that what is allocated on
        // first use stays out of the count.
        machine.Send("Go");
        machine.Send("Go");
        Probe.Calls.Capacity = 10_000;
        // All actions have finished, so the machine no longer asks for frames.
        Assert.False(machine.IsAwake);
        // The counter covers this thread alone and must not move by a single byte over 1000 rounds
        // of events that lead nowhere and lookups of an undeclared variable.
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
        // The end state is entered like any other, but its actions are exited within the same call
        // and the machine stops.
        Assert.Equal(["a.exit", "done.enter", "done.entered", "done.exit"], Probe.Calls);
        Assert.Equal((true, false), (machine.Finished, machine.Started));
        // A finished machine ignores events; only Start brings it back, at its first state.
        machine.Send("Go");
        Assert.False(machine.Started);
        machine.Start();
        Assert.Equal("A", machine.ActiveState);
    }
}
