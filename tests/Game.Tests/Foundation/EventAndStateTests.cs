/*
 * Checks three building blocks without a battle: the event table, the state machine and the board
 * of values. Listeners and states write into the shared list of calls, so a test can compare the
 * exact order in which they ran. The board is static, and its test therefore clears it at the end.
 */
using ZyQ;

namespace Game.Tests.Foundation;

public sealed class EventAndStateTests
{
    private readonly List<string> calls = new();

    private void Hear(object[] p) => calls.Add("heard " + p[0]);

    [Fact]
    public void Listeners_are_known_by_target_and_function_and_leave_one_at_a_time()
    {
        var events = new EventSystem();
        events.AddEventListen(7, Hear);
        // A second entry for the same listener is kept. The removal below takes one of the two
        // away, so the first dispatch is heard once. It matches although the delegate is a new
        // object, because target and method are equal.
        events.AddEventListen(7, Hear);
        events.RemoveEventListen(7, new EventSystem.Callback(Hear));
        events.DispachEvent(7, 1);
        events.RemoveEventListen(7, Hear);
        events.DispachEvent(7, 2);
        Assert.Equal(["heard 1"], calls);
        Assert.False(events.HasEventListen(7));
    }

    [Fact]
    public void A_dispatch_keeps_to_the_listeners_it_began_with()
    {
        var events = new EventSystem();
        // Changes the list in the middle of a dispatch: "second" is still called for "a", and
        // Hear, added meanwhile, first hears "b".
        void Once(object[] p)
        {
            calls.Add("once");
            events.RemoveEventListen(0, Once);
            events.AddEventListen(0, Hear);
        }
        events.AddEventListen(0, Once);
        events.AddEventListen(0, _ => calls.Add("second"));
        events.DispachEvent(0, "a");
        events.DispachEvent(0, "b");
        Assert.Equal(["once", "second", "second", "heard b"], calls);
    }

    /// <summary>
    /// Valid keys run from 0 to MaxEventCount - 1.
    /// </summary>
    [Theory]
    [InlineData(-1)]
    [InlineData((int)ZyQUIEvent.MaxEventCount)]
    public void Keys_outside_the_table_fail(int key) =>
        Assert.Throws<IndexOutOfRangeException>(() => new EventSystem().AddEventListen(key, Hear));

    private sealed class Named(List<string> calls) : FSMState<string>
    {
        public override void Enter(string go) => calls.Add($"{go} enters {id}");
        public override void Enter(string go, object[] p) => calls.Add($"{go} enters {id} with {p[0]}");
        public override void Exit(string go) => calls.Add($"{go} leaves {id}");
    }

    [Fact]
    public void Only_declared_changes_of_state_happen()
    {
        var machine = new FSM<string>();
        machine.BindObject("A");
        var idle = machine.RegistState("Idle", new Named(calls));
        var walk = machine.RegistState("Walk", new Named(calls));
        // A name can be registered once; the second attempt gives null and the first state stays.
        Assert.Null(machine.RegistState("Walk", new Named(calls)));
        Assert.True(idle.AddTransition(walk));
        Assert.False(idle.AddTransition(walk));
        Assert.True(walk.AddTransition(walk));
        machine.SetDefaultState(idle);

        // Unknown states and undeclared changes are refused without any Enter or Exit. Walk may
        // follow itself because that change was declared, and then it is left and entered anew.
        Assert.False(machine.ChangeState("Fly"));
        Assert.True(machine.ChangeState("Walk"));
        Assert.False(machine.ChangeState("Idle"));
        Assert.True(machine.ChangeState("Walk", [3]));
        Assert.Equal(["A enters Idle", "A leaves Idle", "A enters Walk", "A leaves Walk", "A enters Walk with 3"], calls);
    }

    [Fact]
    public void The_board_tells_numbers_before_it_stores_them_and_sums_after()
    {
        var go = new SceneObject();
        int seen = -1;
        // The listener reads the board while it is being called, which shows whether the new value
        // is already stored. It is also called on registration, hence 0 instead of -1.
        BettleField.ListenStatChange(go, 3, (int _) => seen = BettleField.GetIntValue(go, 3));
        Assert.Equal(0, seen);
        BettleField.StatSetValue(go, 3, 5);
        // Setting tells the listener first, so he still reads the old 0. Adding stores 5 + 2
        // first, so he reads 7.
        Assert.Equal(0, seen);
        BettleField.StatAddValue(go, 3, 2);
        Assert.Equal(7, seen);

        // A text under the same key does not disturb the number.
        BettleField.StatSetValue(go, 3, "text");
        Assert.Equal(7, BettleField.GetIntValue(go, 3));

        // Clearing drops the values but keeps the listeners, so the next sum is still heard.
        BettleField.Clear();
        Assert.Equal(0, BettleField.GetIntValue(go, 3));
        BettleField.StatAddValue(go, 3, 1);
        Assert.Equal(1, seen);

        // A value set for a destroyed object ends up under the key without an owner.
        go.DestroyNow();
        BettleField.StatSetValue(go, 15, 60);
        Assert.Equal(60, BettleField.GetIntValue(15));
        BettleField.Clear();
    }
}
