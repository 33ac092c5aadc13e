/*
 * Checks how machine text becomes a running machine: parsing, compiling, building, filling action
 * fields, and refusing faulty text with file and line. Def takes a text all the way to a
 * MachineDef, and Taker has fields of many kinds that the text sets by name. The later tests turn
 * to Variable and Globals, which hold the values those fields refer to. Globals and the log are
 * static, so the constructor prepares them and Dispose resets the application.
 */
namespace Engine.Tests;

/// <summary>
/// The order matters: Cross has to be 1, because Conversions expects that number when it is put
/// into an Int.
/// </summary>
public enum Mood
{
    Calm,
    Cross,
}

/// <summary>Takes a value of every form.</summary>
public sealed class Taker : MachineAction
{
    /// <summary>
    /// Overwritten by each Taker that is entered, so a test must read it before another one enters.
    /// </summary>
    public static Taker? Last;

    public Param<int> number = 5;
    public Param<float> part = new();
    public Param<string> text = new();
    public Param<string> unwritten = new();
    public Param<Vec2> place = new();
    public Param<Color> color = new();
    public Param<Mood> mood = new();
    public Target target = new();
    public Param<SceneObject?> child = new();
    public Variable? any;
    public Variable?[] several = [];
    public string[] words = [];
    /// <summary>
    /// A field that is not a Param takes a literal only; giving it a variable is refused when the
    /// text is built.
    /// </summary>
    public int plain = 3;

    public override void Enter()
    {
        Last = this;
        Finish();
    }

    /// <summary>
    /// Null means that nothing is wrong. Any text returned is logged with the place of the action
    /// in the file.
    /// </summary>
    public override string? ErrorCheck() => plain < 0 ? "plain is below zero" : null;
}

public class MachineTextTests : IDisposable
{
    private readonly HeadlessHost host = new();

    public MachineTextTests()
    {
        // Has to come before the globals are built, since their text names Mood, a type of this
        // assembly.
        Types.Register(typeof(MachineTextTests).Assembly);
        Log.Kept = true;
        Log.Output = null;
        // Called for its effect: it clears lines kept from earlier, so each test counts only its
        // own.
        Log.Take();
        Globals.Merge(GlobalsDef.Build(MachineText.ParseGlobals("var HintCode : int = 4\nvar UIEnum : enum Engine.Tests.Mood", "globals.txt")));
    }

    public void Dispose() => App.Reset();

    /// <summary>
    /// Goes through the compiled bytes and back, so each use also covers writing and reading that
    /// form.
    /// </summary>
    private static MachineDef Def(string text) => MachineDef.Build(ContentNode.FromBytes(MachineText.Compile(text, "Screen.txt")));

    [Fact]
    public void Fields_take_values_variables_and_objects()
    {
        var screen = new SceneObject("screen");
        var panel = new SceneObject("A panel");
        panel.SetParent(screen);
        var machine = screen.Add<Machine>();
        machine.Def = Def("""
            machine Screen                 # a comment
              var part : int = 3
              var ids : int[] = [1, 2]
              var mood : enum Engine.Tests.Mood = Cross
              state A
                Taker number=$$HintCode part=$part text="one # \"two\"" place=(1, 2.5)
                  color=#ff0000 mood=$mood child=@"A panel"
                  any=Engine.Tests.Mood.Cross several=[$ids, 7,
                    "x", none] words=[a, "b c"]
            """);
        host.Frame();
        var taker = Taker.Last!;
        // HintCode gives 4 and the int variable part arrives as the float 3. A # inside quotes
        // does not begin a comment, and \" stands for a quote.
        Assert.Equal((4, 3f, "one # \"two\"", 2.5f, 1f, Mood.Cross), (taker.number.Value, taker.part.Value, taker.text.Value, taker.place.Value.Y, taker.color.Value.R, taker.mood.Value));
        Assert.Same(panel, taker.child.Value);
        // The text leaves target out, so it falls back to the object that carries the machine.
        Assert.Same(screen, taker.target.Value);
        Assert.Equal(Mood.Cross, taker.any!.Raw);
        // The slot holds the machine's own variable, not a copy, while literals are wrapped in
        // variables and none gives null.
        Assert.Same(machine.Variable("ids"), taker.several[0]);
        Assert.Equal([7, "x", null], taker.several[1..].Select(static v => v?.Raw));
        Assert.Equal(["a", "b c"], taker.words);
        Assert.True(taker.unwritten.IsNone);
        Assert.False(taker.text.IsNone);
        // Writing to a Param that is bound to a variable changes the variable, here the global
        // HintCode. The unwritten Param has nothing behind it, so its write is lost.
        taker.number.Value = 9;
        taker.unwritten.Value = "dropped";
        Assert.Equal((9, ""), (Globals.Find("HintCode")!.Int, taker.unwritten.Value));

        var copy = Scene.Clone(screen);
        host.Frame();
        // The clone's machine is entered in this frame and replaces Last; its references must
        // point into the copy, not into the original.
        Assert.Same(copy.Child("A panel"), Taker.Last!.child.Value);
        Assert.NotSame(machine.Variable("part"), copy.Get<Machine>()!.Variable("part"));
    }

    [Theory]
    [InlineData("state A\n    Takre", 3, "Takre")]
    [InlineData("state A\n    Taker nmuber=1", 3, "nmuber")]
    [InlineData("state A\n    Taker number=one", 3, "one")]
    [InlineData("state A\n    Taker\n      number=$ids", 4, "ids")]
    [InlineData("state A\n    Taker number=$$Hintcode", 3, "Hintcode")]
    [InlineData("var ids : int[]\n  state A\n    Taker number=$ids", 4, "Array")]
    [InlineData("var ids : integer\n  state A", 2, "integer")]
    [InlineData("var ids : enum Mood\n  state A", 2, "Mood")]
    [InlineData("state A\n    on Go -> B", 3, "'B'")]
    [InlineData("state A\n    on Go > A", 3, "on EVENT")]
    [InlineData("local Close\n  state A\n    on Close -> A", 2, "Close")]
    [InlineData("state A\n  state A", 3, "two states")]
    [InlineData("state A\n      Taker", 3, "too deep")]
    [InlineData("state A\n   Taker", 3, "two blanks")]
    [InlineData("state A\n    Taker text=\"open", 3, "quote")]
    [InlineData("state A\n    Taker words=[a", 3, "']'")]
    [InlineData("state A\n    Taker plain=$$HintCode", 3, "variable")]
    [InlineData("on Go -> A", 1, "at least one state")]
    public void A_screen_written_wrongly_is_refused_with_its_place(string body, int line, string said)
    {
        var error = Assert.Throws<ContentException>(() => Def("machine Screen\n  " + body));
        Assert.Equal(("Screen.txt", line), (error.File, error.Line));
        Assert.Contains(said, error.Message);
    }

    [Fact]
    public void What_an_action_finds_wrong_is_logged_when_the_machine_is_loaded()
    {
        // Building alone runs ErrorCheck; no machine is made. The result is logged and not thrown,
        // so the definition still loads.
        Def("machine Screen\n  state A\n    Taker plain=-1");
        Assert.StartsWith("Screen.txt(3): plain is below zero", Assert.Single(Log.Take(LogLevel.Error)), StringComparison.Ordinal);
    }

    [Fact]
    public void Over_all_screens_an_event_that_nothing_sends_is_refused()
    {
        var a = MachineText.Parse("machine A\n  state A\n    Probe onEnter=Open\n    on ShowHint -> A\n    on FINISHED -> A", "A.txt");
        var b = MachineText.Parse("machine B\n  on Open -> B\n  state B\n    on Opne -> B", "B.txt");
        // ShowHint passes because the given list names it, and FINISHED because machines raise it
        // themselves.
        Assert.Empty(MachineText.FindUnsent([a], ["ShowHint"]));
        // Open in B is satisfied by the probe in A, so the texts have to be checked together. Only
        // the misspelt Opne is left.
        var error = Assert.Single(MachineText.FindUnsent([a, b], ["ShowHint"]));
        Assert.Equal(("B.txt", 4), (error.File, error.Line));
    }

    /// <summary>
    /// Each row holds the kind, the value put in, whether it is taken, and Raw afterwards.
    /// Fractions are cut off, so 2.9 becomes 2; text is not parsed into numbers; null counts as the
    /// empty value of Int and Text. After a refusal Raw is still the starting value of the kind.
    /// </summary>
    public static TheoryData<VariableKind, object?, bool, object?> Conversions => new()
    {
        { VariableKind.Int, 2.9f, true, 2 },
        { VariableKind.Int, Mood.Cross, true, 1 },
        { VariableKind.Int, 5L, true, 5 },
        { VariableKind.Int, "5", false, 0 },
        { VariableKind.Int, null, true, 0 },
        { VariableKind.Float, 2, true, 2f },
        { VariableKind.Bool, 1, false, false },
        { VariableKind.Text, 2.5f, true, "2.5" },
        { VariableKind.Text, null, true, "" },
        { VariableKind.Enum, Mood.Cross, true, Mood.Cross },
        { VariableKind.Enum, 1, false, null },
        { VariableKind.Object, new object(), false, null },
        { VariableKind.Array, new[] { 3, 4 }, true, new object[] { 3, 4 } },
        { VariableKind.Array, new[] { "x" }, false, Array.Empty<object>() },
    };

    [Theory]
    [MemberData(nameof(Conversions))]
    public void Boxed_values_are_converted_where_the_kinds_allow_it(VariableKind kind, object? value, bool taken, object? then)
    {
        var variable = Variable.Create("v", kind, enumType: kind == VariableKind.Enum ? typeof(Mood) : null);
        Assert.Equal(taken, variable.TrySetRaw(value));
        Assert.Equal(then, variable.Raw);
        // A refusal logs exactly one error, an accepted value none.
        Assert.Equal(taken ? 0 : 1, Log.Take(LogLevel.Error).Count);
    }

    [Fact]
    public void Arrays_keep_their_cell_and_grow_by_empty_slots()
    {
        var array = Variable.Create("a", VariableKind.Array);
        array.Resize(2);
        Assert.True(array.SetSlot(0, 5));
        Assert.False(array.SetSlot(0, "no"));
        // With two slots the valid indexes are 0 and 1; index 2 is refused and does not make the
        // array grow.
        Assert.False(array.SetSlot(2, 1));
        Assert.Equal([5, null], (object?[])array.Raw!);
        var number = Variable.Create("n", VariableKind.Int);
        number.Int = 3;
        // The empty slot gives null, which an Int takes as 0, so the 3 is replaced.
        number.TrySetRaw(array.Slot(1));
        Assert.Equal(0, number.Int);
        array.Resize(1);
        array.Resize(2);
        Assert.Null(array.Slot(1));
    }

    [Fact]
    public void Undeclared_globals_are_not_made_and_merging_keeps_values()
    {
        // Setting an undeclared name neither throws nor creates a variable.
        Globals.Set("Nobody", 3);
        Assert.Null(Globals.Find("Nobody"));
        Globals.Set("HintCode", 6);
        // HintCode is declared again without a value and keeps its 6, while New is added.
        Globals.Merge(GlobalsDef.Build(MachineText.ParseGlobals("var HintCode : int\nvar New : text", "more.txt")));
        Assert.Equal((6, true), (Globals.Find("HintCode")!.Int, Globals.Find("New")!.IsGlobal));
    }
}
