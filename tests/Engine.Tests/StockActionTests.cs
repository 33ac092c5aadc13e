/*
 * Runs stock actions inside small machines written as text and checks the variables, events and
 * states they lead to. Run puts the header before the text, compiles it, builds the machine on an
 * object and plays one frame, so actions that need no time are over when it returns. Tests about
 * time, buttons or templates then move the host or send events themselves. Log messages are kept,
 * so that a test can ask for errors.
 */
namespace Engine.Tests;

/// <summary>The stock actions, worked through machines as authors write them.</summary>
public class StockActionTests : IDisposable
{
    private readonly HeadlessHost host = new();

    public StockActionTests()
    {
        Types.Register(typeof(StockActionTests).Assembly);
        Log.Kept = true;
        Log.Output = null;
        // The log is static, so this drops what was kept before the test; otherwise an old error
        // would fail the check for none.
        Log.Take();
    }

    public void Dispose() => App.Reset();

    /// <summary>
    /// Goes through compiled bytes and back instead of building from the parsed text, so writing
    /// and reading the binary form are tested as well. The text needs its own indentation, since
    /// the header stands above it.
    /// </summary>
    private Machine Run(string text, SceneObject? on = null)
    {
        var machine = (on ?? new SceneObject("screen")).Add<Machine>();
        machine.Def = MachineDef.Build(ContentNode.FromBytes(MachineText.Compile("machine Screen\n" + text, "Screen.txt")));
        host.Frame();
        return machine;
    }

    /// <summary>
    /// The rows start from n = 5 and ids = [7, 8, 9]. A number loses its fraction on the way into
    /// an int (2.7 gives 2), none gives 0, and an int put into a text becomes "5". Indices count
    /// from zero, so index 1 reads 8.
    /// </summary>
    [Theory]
    [InlineData("SetVariable variable=$n value=2.7", "n", 2)]
    [InlineData("SetVariable variable=$t value=$n", "t", "5")]
    [InlineData("SetVariable variable=$n value=none", "n", 0)]
    [InlineData("AddNumber variable=$n add=-2", "n", 3)]
    [InlineData("JoinText parts=[$n, \"a\"] separator=\"-\" storeResult=$t", "t", "5-a")]
    [InlineData("FormatText format=\"{0:N0} of {1}\" values=[1234, $n] storeResult=$t", "t", "1,234 of 5")]
    [InlineData("ArrayLength array=$ids storeResult=$n", "n", 3)]
    [InlineData("ArrayGet array=$ids index=1 storeValue=$n", "n", 8)]
    [InlineData("CompareValues first=$n second=5 storeResult=$b", "b", true)]
    [InlineData("GetProperty path=\"Transform.LocalPosition.X\" storeValue=$f", "f", 4f)]
    [InlineData("GetProperty path=\"Name\" storeValue=$t", "t", "screen")]
    public void An_action_leaves_its_result_in_a_variable(string action, string name, object expected)
    {
        var screen = new SceneObject("screen");
        // The X of 4 is what the row with Transform.LocalPosition.X reads back.
        screen.Transform.LocalPosition = new Vec3(4, 0, 0);
        var machine = Run($"""
              var n : int = 5
              var f : float
              var t : text
              var b : bool
              var ids : int[] = [7, 8, 9]
              state A
                {action}
                on FINISHED -> Done
              state Done
            """, screen);
        Assert.Equal(expected, machine.Variable(name)!.Raw);
        Assert.Equal("Done", machine.ActiveState);
        Assert.Empty(Log.Take(LogLevel.Error));
    }

    /// <summary>
    /// Each row names Yes for the outcome that fits and, where there is another, No for that one.
    /// Index 3 is the first outside an array of three, and Cross is the second case, so the second
    /// event is sent.
    /// </summary>
    [Theory]
    [InlineData("CompareNumbers first=$n second=5 less=No equal=Yes greater=No")]
    [InlineData("TestBool value=true isTrue=Yes isFalse=No")]
    [InlineData("SendEventByValue variable=$mood cases=[\"Calm\", \"Cross\"] events=[No, Yes]")]
    [InlineData("ArrayGet array=$ids index=3 outOfRange=Yes")]
    [InlineData("SendEvent sendEvent=Yes")]
    public void An_action_sends_the_event_that_fits(string action)
    {
        var machine = Run($"""
              var n : int = 5
              var ids : int[] = [7, 8, 9]
              var mood : enum Engine.Tests.Mood = Cross
              state A
                {action}
                on Yes -> Right
                on No -> Wrong
              state Right
              state Wrong
            """);
        Assert.Equal("Right", machine.ActiveState);
    }

    [Fact]
    public void Waits_and_tweens_take_their_time()
    {
        var machine = Run("""
              state A
                Wait time=0.5 finishEvent=Go
                on Go -> B
              state B
                TweenPosition to=(10, 0) time=1 finishEvent=Arrived
                on Arrived -> C
              state C
            """);
        // At 0.4 s the wait of 0.5 s still holds, at 0.6 s it is over. By 1.1 s the tween has run
        // for about 0.6 of its second, and the wide range leaves room for easing. At 1.7 s it has
        // ended, and X must be exactly 10.
        host.Run(0.4);
        Assert.Equal("A", machine.ActiveState);
        host.Run(0.2);
        Assert.Equal("B", machine.ActiveState);
        host.Run(0.5);
        Assert.InRange(machine.Transform.LocalPosition.X, 5f, 9.9f);
        host.Run(0.6);
        Assert.Equal("C", machine.ActiveState);
        Assert.Equal(10f, machine.Transform.LocalPosition.X);
    }

    /// <summary>
    /// By default the action stops listening when its state is left, so a click in Away changes
    /// nothing. With resetOnExit=false that click still leads to Pressed, although Away has no
    /// transition for Click. Entering Open again makes the button work in both rows, and destroying
    /// the screen must take the listener off.
    /// </summary>
    [Theory]
    [InlineData("", "Pressed")]
    [InlineData(" resetOnExit=false", "Pressed")]
    public void A_button_is_heard_in_its_state_and_beyond_it_if_told_so(string more, string then)
    {
        var screen = new SceneObject("screen");
        var ok = new SceneObject("Ok");
        ok.SetParent(screen);
        var button = ok.Add<Button>();
        var machine = Run($"""
              state Open
                ButtonClicked child="Ok" sendEvent=Click{more}
                on Click -> Pressed
                on Away -> Away
              state Pressed
              state Away
            """, screen);
        Assert.Equal(1, button.Clicked.Count);
        machine.Send("Away");
        button.Clicked.Send();
        Assert.Equal(more.Length > 0 ? then : "Away", machine.ActiveState);
        machine.SwitchState("Open");
        button.Clicked.Send();
        Assert.Equal(then, machine.ActiveState);
        machine.Object.DestroyNow();
        Assert.Equal(0, button.Clicked.Count);
    }

    [Fact]
    public void A_template_runs_inside_a_state_with_its_own_variables_and_can_run_again()
    {
        // Mounted before the machine is built, because template("Cell") is looked up during the
        // build, as the refusals at the end show.
        using var pack = new TestPack(
            ("machine", "Cell", MachineText.Compile("""
                template Cell
                  var itemId : int
                  var mood : enum Engine.Tests.Mood
                  state A
                    AddNumber variable=$itemId add=1
                    Wait time=0.1
                    on FINISHED -> Done
                  state Done end
                """, "Cell.txt")));
        var machine = Run("""
              var id : int = 41
              state A
                RunMachine template=template("Cell") { itemId=$id mood=Cross } finishEvent=Go
                on Go -> B
              state B
                on Again -> A
            """);
        Assert.Equal("A", machine.ActiveState);
        host.Run(0.2);
        Assert.Equal("B", machine.ActiveState);
        // The template added 1 to its own itemId, which was a copy, so the outer id keeps its 41.
        Assert.Equal(41, machine.Variable("id")!.Int);
        machine.Send("Again");
        Assert.Equal("A", machine.ActiveState);
        host.Run(0.2);
        Assert.Equal("B", machine.ActiveState);
        Assert.False(machine.IsAwake);
        Assert.Equal("template(\"path\") { variable=value } is wanted here", Refuse("template=\"Cell\""));
        Assert.Contains("no variable 'item'", Refuse("template=template(\"Cell\") { item=1 }"));
        Assert.Contains("no machine 'Cel'", Refuse("template=template(\"Cel\")"));
    }

    /// <summary>
    /// Builds a machine with one faulty RunMachine line, the third of its text, and returns the
    /// message without the place before the first ": ".
    /// </summary>
    private static string Refuse(string field)
    {
        var error = Assert.Throws<ContentException>(() => MachineDef.Build(MachineText.Parse($"machine A\n  state A\n    RunMachine {field}", "A.txt")));
        Assert.Equal(3, error.Line);
        return error.Message[(error.Message.IndexOf(": ", StringComparison.Ordinal) + 2)..];
    }
}
