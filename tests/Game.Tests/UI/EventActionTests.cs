/*
 * Runs small state machines, written as text, and checks the actions that raise events, wait for
 * them or measure time. Each test builds a TestScreens from its scripts, listens to or raises
 * events on the static UIEventSystem or BattleEventSystem, and drives the machine with SendEvent
 * or a key. The outcome is read from StateOf, from a machine variable or from what a listener
 * wrote down. Transitions written at machine level are used from whatever state the machine is in,
 * while those indented under a state need that state to be active; several tests rest on this
 * difference.
 */
using ZyQ;

namespace Game.Tests.UI;

public class EventActionTests
{
    /// <summary>
    /// The handler gets one flat array: the entries of vars as written, then each entry of
    /// varArrays as a single element. Here that is 7, "Torvin" and the whole array 1, 2, 3.
    /// </summary>
    [Fact]
    public void Variables_arrive_in_the_order_of_the_handler()
    {
        // Stays null when the event isn't raised, so the comparison at the end fails in that case
        // too.
        object[] got = null;
        using var screens = new TestScreens("", """
            machine FSM
              var count : int = 7
              var name : text = "Torvin"
              var ids : int[] = [1, 2, 3]
              on Go -> Raise
              state Idle
              state Raise
                DispatchEvent uiEvent=RoomCreate vars=[$count, $name] varArrays=[$ids]
            """);
        UIEventSystem.AddEventListen(ZyQUIEvent.RoomCreate, args => got = args);
        screens.Manager.SendEvent("Go");
        Assert.Equal([7, "Torvin", new[] { 1, 2, 3 }], got);
    }

    [Fact]
    public void A_delayed_event_is_raised_once_for_each_visit()
    {
        int raised = 0;
        using var screens = new TestScreens("", """
            machine FSM
              on Go -> Raise
              on Stop -> Idle
              state Idle
              state Raise
                DispatchEvent uiEvent=RoomCreate delay=0.5
            """);
        UIEventSystem.AddEventListen(ZyQUIEvent.RoomCreate, _ => raised++);
        // With a delay of 0.5 the count must still be the old one after 0.4 and one higher after
        // 1.4. The long second wait would also show an event that is raised repeatedly during one
        // visit.
        for (int visit = 1; visit <= 2; visit++)
        {
            screens.Manager.SendEvent("Go");
            screens.Host.Run(0.4);
            Assert.Equal(visit - 1, raised);
            screens.Host.Run(1);
            Assert.Equal(visit, raised);
            // Going back to Idle makes the next Go a new entry into Raise, which has to start the
            // delay afresh.
            screens.Manager.SendEvent("Stop");
        }
    }

    /// <summary>
    /// The reply comes either while the request is still being dispatched, or later, when the
    /// machine has already gone to Elsewhere.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_reply_brings_the_screen_back_to_where_it_asked(bool atOnce)
    {
        // Made is handled inside Ask alone. A reply that arrives in Elsewhere can therefore lead
        // to Room just if the machine is first brought back to Ask.
        using var screens = new TestScreens("", """
            machine FSM
              on Go -> Ask
              on Away -> Elsewhere
              state Idle
              state Ask
                DispatchEventEx dispatchEvent=RoomCreate listenEvent=RoomCreateSuccess sendEvent=Made
                on Made -> Room
              state Elsewhere
              state Room
            """);
        UIEventSystem.AddEventListen(ZyQUIEvent.RoomCreate, _ =>
        {
            // This reply is raised from within the dispatch of RoomCreate, so the action must be
            // listening before it sends its request.
            if (atOnce)
                UIEventSystem.DispachEvent(ZyQUIEvent.RoomCreateSuccess);
        });
        screens.Manager.SendEvent("Go");
        if (!atOnce)
        {
            screens.Manager.SendEvent("Away");
            UIEventSystem.DispachEvent(ZyQUIEvent.RoomCreateSuccess);
        }
        Assert.Equal("Room", screens.StateOf("FSM"));
        // One request is good for one reply: the second reply must not pull the machine out of
        // Elsewhere.
        screens.Manager.SendEvent("Away");
        UIEventSystem.DispachEvent(ZyQUIEvent.RoomCreateSuccess);
        Assert.Equal("Elsewhere", screens.StateOf("FSM"));
    }

    [Fact]
    public void Who_asks_again_hears_the_reply_though_another_asked_meanwhile()
    {
        // The lines keep two spaces of indentation, because the closing quotes stand two columns
        // further left. That lets them follow a "machine" line as its body.
        const string Asks = """
              on Go -> Ask
              state Idle
              state Ask
                DispatchEventEx dispatchEvent=RoomCreate listenEvent=RoomCreateSuccess sendEvent=Made
                on Made -> Room
              state Room
            """;
        using var screens = new TestScreens("", "machine FSM\n" + Asks, "machine TipsFSM\n" + Asks);
        // FSM asks, TipsFSM asks, and FSM asks again while it is still in Ask. The reply must go
        // to the latest asker, so FSM reaches Room and TipsFSM stays in Ask.
        foreach (string machine in new[] { "FSM", "TipsFSM", "FSM" })
            screens.Manager.SendEvent(machine, "Go");
        UIEventSystem.DispachEvent(ZyQUIEvent.RoomCreateSuccess);
        Assert.Equal(("Room", "Ask"), (screens.StateOf("FSM"), screens.StateOf("TipsFSM")));
    }

    [Fact]
    public void A_lasting_listener_hears_the_next_battle_too()
    {
        // FINISHED takes the machine out of Listen at once, so the event is heard from Elsewhere.
        // With resetOnExit=false the listener must outlive its state and lead back to where Heard
        // is handled.
        using var screens = new TestScreens("", """
            machine FSM
              on Go -> Listen
              state Idle
              state Listen
                ListenGameEvent gameEvent=120 sendEvent=Heard resetOnExit=false
                on Heard -> Reaction
                on FINISHED -> Elsewhere
              state Elsewhere
              state Reaction
            """);
        for (int battle = 0; battle < 2; battle++)
        {
            screens.Manager.SendEvent("Go");
            Assert.Equal("Elsewhere", screens.StateOf("FSM"));
            BattleEventSystem.DispachEvent(120);
            Assert.Equal("Reaction", screens.StateOf("FSM"));
            // The second round starts after this clean-up and from Reaction. It passes if entering
            // Listen registers the listener again, even though it was registered in the battle
            // before.
            BattleEventSystem.CleanAllEvent();
        }
    }

    [Fact]
    public void Back_closes_the_panel_opened_last_before_it_reaches_the_screen()
    {
        // The machine watches the same Escape key as the panels, so a press that a panel uses up
        // must not reach GetKeyDown.
        using var screens = new TestScreens("", """
            machine FSM
              state Idle
                GetKeyDown key=Escape sendEvent=Back
                on Back -> Left
              state Left
            """);
        var closed = new List<string>();
        foreach (string name in new[] { "A", "B" })
        {
            var panel = SceneObject.NewUi(name, screens.Object);
            panel.Add<Button>().Clicked.Add(() =>
            {
                // Hiding the panel takes it out of the line, so the next press goes to the one
                // opened before it.
                closed.Add(name);
                panel.SetActive(false);
            });
            panel.Add<OnKeyDownEscape>();
        }
        // The first press closes B, the second A, and the third finds no open panel and moves the
        // machine to Left. The check at the top of each round proves that the earlier presses
        // didn't reach the machine.
        for (int press = 0; press < 3; press++)
        {
            Assert.Equal("Idle", screens.StateOf("FSM"));
            screens.Host.Key(Key.Escape);
            screens.Host.Frame();
        }
        Assert.Equal(["B", "A"], closed);
        Assert.Equal("Left", screens.StateOf("FSM"));
    }

    [Fact]
    public void A_timer_counts_the_time_outside_of_its_state()
    {
        using var screens = new TestScreens("", """
            machine FSM
              var passed : int
              on Go -> Count
              on Away -> Idle
              state Idle
              state Count
                Timer timerSeconds=1 deltaSeconds=$passed
            """);
        screens.Manager.SendEvent("Go");
        screens.Host.Run(0.1);
        screens.Manager.SendEvent("Away");
        screens.Host.Run(5.4);
        screens.Manager.SendEvent("Go");
        screens.Host.Run(0.1);
        // From the first entry to the end 0.1 + 5.4 + 0.1 = 5.6 seconds pass, which an int holds
        // as 5. Counting just the time inside Count would give 0.2 and so 0.
        Assert.Equal(5, Machine.Find(screens.Object, "FSM").Variable("passed").Int);
    }
}
