/*
 * Pins down the order in which a machine judges events and changes state. Each test writes a small
 * machine as text, lets Run enter its first state, drives it by Send, SwitchState or host.Frame,
 * and compares ActiveState or the steps in Probe.Calls. A probe's enter and entered steps enclose
 * its handlers and the events it raises on entry, so whatever is listed between them happened
 * while the action was running. Many machines begin in an empty Idle state, which keeps the entry
 * of A out of Run and inside the recorded part.
 */
namespace Engine.Tests;

/// <summary>Which events lead where, and when.</summary>
public class MachineTests : ProbedMachines
{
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
        // Both the state and the machine have a way for Go, and the state's wins. FromA has none,
        // so the next Go falls through to the machine's.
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
        // Heard from outside, Close would lead from A to C.
        machine.Send("Close");
        Assert.Equal("A", machine.ActiveState);
        // Open leads to B, whose probe raises Close itself and so returns to A within this call.
        machine.Send("Open");
        Assert.Equal("A", machine.ActiveState);
        // A is also what a machine deaf to Open would show, so the recorded step of the untagged
        // probe proves that B was entered.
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
        // No frame runs between Send and this check.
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
        // Raised on entry, Go keeps late from being entered, and so late gets no exit either.
        // Raised in an update, it skips late.update, but late was entered before and must be
        // exited.
        Assert.Equal(onUpdate ? ["a.update", "a.exit", "late.exit", "b.enter", "b.entered"] : ["a.enter", "a.entered", "a.exit", "b.enter", "b.entered"], Probe.Calls);
    }

    [Fact]
    public void An_action_is_updated_from_the_frame_after_its_entry_until_it_finishes()
    {
        var machine = new SceneObject("screen").Add<Machine>();
        // Set up by hand instead of by Run, so that the init steps and the first entry stay in the
        // list. Both probes are initialised before either is entered.
        machine.Def = Def("machine Screen\n  state A\n    Probe tag=\"a\" updates=true\n    Probe tag=\"b\" stay=true");
        host.Frame();
        Assert.Equal(["a.init", "b.init", "a.enter", "a.entered", "b.enter", "b.entered"], Probe.Calls);
        Probe.Calls.Clear();
        host.Frame();
        host.Frame();
        // The frame of the entry brings no update. With updates=true the probe finishes in its
        // first update and drops out; with stay=true it is updated in both frames.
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
        // Nowhere has no transition, so Go counts and leads to B. Go is then used up; judged again
        // in B, it would lead to Wrong.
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
        // First wins and Second is discarded, not kept for B. Judged in either state, Second would
        // lead to Wrong.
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
        // Events given to Send are queued, unlike the several events an action raises in one call,
        // of which one counts. Close is carried out first, and Open is judged only after both hide
        // and tidy have been entered.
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
        // At this point b is finished, but a finishes only in its first update, so FINISHED has to
        // wait for the frame.
        machine.Send("Start");
        Assert.Equal("A", machine.ActiveState);
        host.Frame();
        Assert.Equal("Done", machine.ActiveState);

        machine.SwitchState("Idle");
        // Now a sends Other in the same update in which it finishes. The waiting event goes first,
        // so the machine ends in Other and not in Done.
        On("a.update", static p => p.Machine.Send("Other"));
        machine.Send("Start");
        host.Frame();
        Assert.Equal("Other", machine.ActiveState);
    }

    [Fact]
    public void An_action_that_finishes_between_frames_counts_in_the_next()
    {
        Probe? waiting = null;
        // Attached before Run, because A is entered during Run and the probe has to be caught
        // there.
        On("a.enter", p => waiting = p);
        var machine = Run("""
              state A
                Probe tag="a" stay=true
                on FINISHED -> Done
              state Done
            """);
        host.Frame();
        Assert.Equal("A", machine.ActiveState);
        // Finish is called outside any frame; the following frame is the one by which FINISHED
        // must have led to Done.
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
        // Idle, A and B are passed in one call, since A has no actions and finishes at once. Again
        // leads from B to B and is held back until the next frame, so two frames make three
        // entries in all.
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
        // This sets the endless chain going a second time within the same frame. The two calls
        // together come to 5000 entries of Ping and one logged line, so the limit belongs to the
        // frame and not to each call.
        machine.SwitchState("Ping");
        Assert.Equal(5000, Probe.Calls.Count(static c => c == "ping.enter"));
        var line = Assert.Single(Log.Take(LogLevel.Error));
        Assert.Contains("Ping", line);
        Assert.Contains("Pong", line);
        // A new frame brings a new allowance, and the chain goes on for another 5000 entries of
        // Ping.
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
        // Switching to the state that is already active is a full exit and entry, not a no-op.
        machine.SwitchState("A");
        Assert.Equal(["a.exit", "late.exit", "a.enter", "a.entered", "late.enter", "late.entered"], Probe.Calls);

        Probe.Calls.Clear();
        On("a.enter", static p => p.Machine.SwitchState("B"));
        machine.SwitchState("A");
        // Unlike Send, SwitchState does not wait for the running action. The nested switch exits a
        // and enters B while a is still in its entry, so a.entered comes last. After the first two
        // exits late does not appear again, as it was not yet entered the second time.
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
        // Each entry switches to A again from within itself. The sixteenth nested switch still
        // enters, and the next is refused with one logged line; unlimited nesting would overflow
        // the stack and end the process.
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
        // The machine is in Away when the listener of Listening fires. It enters Listening again
        // first, so Clicked leads to Hit; judged in Away it would lead to Wrong.
        listener!.Fire(MachineEvent.Of("Clicked"));
        Assert.Equal(["listen.enter", "listen.entered", "listen.exit"], Probe.Calls);
        Assert.Equal("Hit", machine.ActiveState);
    }
}
