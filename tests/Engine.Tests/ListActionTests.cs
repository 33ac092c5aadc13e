/*
 * Runs single actions inside small machines written as text and checks what they leave behind.
 * Each test hands the text to the inherited Run, then reads the active state, the variables and
 * often the error log; Show turns a raw value into text so that numbers, lists and enums can be
 * compared in one table. Some machines wait for an event, so that the test can first set values
 * from C#. An event named in an action decides which state comes next, so the state tells which
 * way the action ended.
 */
using System.Globalization;

namespace Engine.Tests;

/// <summary>Actions that work on lists, numbers and JSON, worked through machines as authors write them.</summary>
public class ListActionTests : ActionTests
{
    /// <summary>
    /// Lists are shown slot by slot with spaces between, so an empty list gives "" and an empty
    /// slot "-". The invariant culture keeps 2.5 from becoming "2,5" on some machines.
    /// </summary>
    private static string Show(object? value) => value switch
    {
        object?[] slots => string.Join(' ', slots.Select(Show)),
        null => "-",
        _ => Convert.ToString(value, CultureInfo.InvariantCulture)!,
    };

    /// <summary>
    /// Appending a to itself must stop at the old length: 1 2 1 2. In ArrayGets index 2 lies
    /// outside a, which raises the event, yet b[2] = 2 is still stored. FloatRound takes halves to
    /// the even number, 2.5 to 2 and -3.5 to -4. PadLeft uses just the first character of "0x".
    /// FloatLerp goes half the way: 0 to 10 gives 5, and 9.9 to 10 gives 9.95 and counts as
    /// finished.
    /// </summary>
    [Theory]
    [InlineData("ArrayAppend appendToArray=$a array=$b", "a", "1 2 3 2 2")]
    [InlineData("ArrayAppend appendToArray=$a array=$a", "a", "1 2 1 2")]
    [InlineData("ArrayCopy copyToArray=$a sourceArray=$b", "a", "3 2 2")]
    [InlineData("ArrayExclude array=$b excludArray=$a storeArray=$b", "b", "3")]
    [InlineData("ArrayExclude array=$b excludArray=$none storeArray=$a", "a", "3 2 2")]
    [InlineData("ArrayUnique array=$b", "b", "3 2")]
    [InlineData("ArrayGets arrays=[$a, none, $b] storeValues=[$n, $n, $t] index=1", "t", "2")]
    [InlineData("ArrayGets arrays=[$a, $b] storeValues=[$n, $t] index=2 indexOutOfRange=Other", "t", "2")]
    [InlineData("ArrayObjectGet variableName=\"b\" storeValue=$n", "n", "3")]
    [InlineData("GetRandomFreeChannel array=[true, false, true] storeChannel=$n", "n", "1")]
    [InlineData("GetRandomFreeChannel array=[true] storeChannel=$n", "n", "-1")]
    [InlineData("ConvertEnumToInt enumVariable=$mood intVariable=$n", "n", "-1")]
    [InlineData("ConvertIntToEnum enumVariable=$mood value=1", "mood", "Cross")]
    [InlineData("ConvertIntToEnum enumVariable=$mood value=2 errorEvent=Other", "mood", "-")]
    [InlineData("FloatRound float1=2.5 storeResult=$f", "f", "2")]
    [InlineData("FloatRound float1=-3.5 storeResult=$f", "f", "-4")]
    [InlineData("PadLeft origStr=7 width=3 paddingChar=\"0x\" resultStr=$t", "t", "007")]
    [InlineData("PadLeft origStr=\"long\" width=3 resultStr=$t", "t", "long")]
    [InlineData("IntLerp toInt=3 storeResult=$n everyFrame=false", "n", "1")]
    [InlineData("FloatLerp toFloat=10 storeResult=$f lerpingEvent=Other", "f", "5")]
    [InlineData("FloatLerp toFloat=10 fromFloat=9.9 storeResult=$f finishEvent=Other", "f", "9.95")]
    [InlineData("FloatLerp storeResult=$f lerpingEvent=Other", "f", "0")]
    public void An_action_leaves_its_result(string action, string name, string expected)
    {
        var machine = Run($"""
              var a : int[] = [1, 2]
              var b : int[] = [3, 2, 2]
              var none : int[]
              var n : int
              var t : text
              var f : float
              var mood : enum Engine.Tests.Mood
              state A
                {action}
                on Other -> Other
                on FINISHED -> Done
              state Other
              state Done
            """);
        Assert.Equal(expected, Show(machine.Variable(name)!.Raw));
        // A row that names Other as an event must end there; the rest must leave through FINISHED.
        // A new row that uses the event has to contain "=Other" for this to hold.
        Assert.Equal(action.Contains("=Other", StringComparison.Ordinal) ? "Other" : "Done", machine.ActiveState);
        Assert.Empty(Log.Take(LogLevel.Error));
    }

    /// <summary>
    /// Both ends lie outside unless they are included: 5 in 5 to 10 is out by default and in with
    /// includeMinValue. Each flag opens only its own end.
    /// </summary>
    [Theory]
    [InlineData("value=5 minValue=5 maxValue=10", false)]
    [InlineData("value=5 minValue=5 maxValue=10 includeMinValue=true", true)]
    [InlineData("value=10 minValue=5 maxValue=10 includeMinValue=true", false)]
    [InlineData("value=10 minValue=5 maxValue=10 includeMaxValue=true", true)]
    [InlineData("value=11 minValue=5 maxValue=10 includeMaxValue=true", false)]
    public void The_ends_of_a_range_belong_to_it_when_told_so(string fields, bool isInside)
    {
        foreach (string action in new[] { "IntInRange", "FloatInRange" })
        {
            var machine = Run($"  var out : bool\n  state A\n    {action} {fields} inRangeEvent=In outRangeResult=$out\n    on In -> In\n  state In");
            // Outside the range no event is sent, so the machine stays in A and out becomes true;
            // inside it moves to In and out is false.
            Assert.Equal((isInside ? "In" : "A", !isInside), (machine.ActiveState, machine.Variable("out")!.Bool));
        }
    }

    /// <summary>
    /// A last of "-1" means that the final place is not checked. With endIndex=1 the loop hands out
    /// 3, then 2 together with the finished event. With startIndex=7 it begins past the end and
    /// hands out nothing.
    /// </summary>
    [Theory]
    [InlineData("", "3 2 2", "-1")]
    [InlineData("startIndex=1", "2 2", "2")]
    [InlineData("endIndex=1", "3 2", "1")]
    [InlineData("startIndex=7", "", "-1")]
    public void A_loop_hands_out_one_element_at_each_entry(string fields, string seen, string last)
    {
        // The variable place carries the position from one entry of Next to the next. Work copies
        // the item into the one-slot list, because ArrayAppend takes a list, and its FINISHED
        // leads back to Next.
        var machine = Run($"""
              var list : int[] = [3, 2, 2]
              var item : int
              var place : int = -1
              var seen : int[]
              var one : int[] = [0]
              state Next
                ArrayGetNext array=$list result=$item currentIndex=$place {fields} loopEvent=Work finishedEvent=Last
                on Work -> Work
                on Last -> Last
              state Work
                ArraySet array=$one index=0 value=$item
                ArrayAppend appendToArray=$seen array=$one
                on FINISHED -> Next
              state Last
            """);
        Assert.Equal("Last", machine.ActiveState);
        // The last element of a loop with an end comes together with its end.
        string all = fields.StartsWith("end", StringComparison.Ordinal) ? $"{Show(machine.Variable("seen")!.Raw)} {machine.Variable("item")!.Int}" : Show(machine.Variable("seen")!.Raw);
        // With endIndex=1 the final 2 never passes through Work, so seen holds only 3 and the item
        // is added to make "3 2".
        Assert.Equal(seen, all);
        if (last != "-1")
            Assert.Equal(last, Show(machine.Variable("place")!.Raw));
    }

    [Fact]
    public void Drawn_elements_come_twice_only_when_all_have_come()
    {
        var machine = Run("""
              var list : int[] = [1, 2, 3]
              var drawn : int[]
              state A
                ArrayGetRandomCountItems array=$list count=5 storeValue=$drawn
            """);
        var drawn = ((object?[])machine.Variable("drawn")!.Raw!).Cast<int>().ToArray();
        Assert.Equal(5, drawn.Length);
        // The order is random, so the first three are sorted before the comparison: they must be
        // 1, 2 and 3 with none repeated. The two that follow may be any of them.
        Assert.Equal([1, 2, 3], drawn[..3].Order());
        Assert.All(drawn[3..], static item => Assert.InRange(item, 1, 3));
    }

    [Fact]
    public void A_template_runs_for_each_element_until_one_run_lasts()
    {
        // The template writes to sum through $$, so the global is merged before any machine runs.
        Globals.Merge(GlobalsDef.Build(MachineText.ParseGlobals("var sum : int", "globals")));
        // The pack lets template("Adder") be found by name and stays open until the test ends. An
        // item of 3 sends Stay before AddNumber has run and leaves the template in B, which is no
        // end state; other items are added and reach Done.
        using var pack = new TestPack(("machine", "Adder", MachineText.Compile("""
            template Adder
              var item : int
              state A
                CompareNumbers first=$item second=3 equal=Stay
                AddNumber variable=$$sum add=$item
                on Stay -> B
                on FINISHED -> Done
              state B
              state Done end
            """, "Adder.txt")));
        var machine = Run("""
              var list : int[] = [1, 2]
              var item : int
              state A
                ArrayForeachBreak array=$list storeItem=$item template=template("Adder") { item=$item } finishEvent=All
                on All -> All
                on FINISHED -> Broken
              state All
                on Again -> A
              state Broken
            """);
        // Both runs end by themselves, so the sum is 1 + 2 = 3 and finishEvent is sent.
        Assert.Equal(("All", 3), (machine.ActiveState, Globals.Find("sum")!.Int));
        machine.Variable("list")!.TrySetRaw(new[] { 5, 3, 7 });
        machine.Send("Again");
        // 5 raises the sum to 8, then 3 makes its run last. The loop breaks off with FINISHED
        // instead of All, and 7 is never added.
        Assert.Equal(("Broken", 8), (machine.ActiveState, Globals.Find("sum")!.Int));
    }

    [Fact]
    public void One_value_goes_to_many_objects()
    {
        // The machine waits in Idle because the scene objects are made in C# and have to be in
        // rows before the action begins.
        var machine = Run("""
              var rows : sceneObject[]
              state Idle
                on Go -> A
              state A
                ArrayForeachSetProperty array=$rows targetProperty={ path="Name" value="row" } finishEvent=Done
                on Done -> Done
              state Done
            """);
        var rows = new[] { new SceneObject("a"), new SceneObject("b") };
        machine.Variable("rows")!.TrySetRaw(rows);
        machine.Send("Go");
        Assert.Equal("Done", machine.ActiveState);
        Assert.All(rows, static row => Assert.Equal("row", row.Name));
    }

    /// <summary>
    /// The kind of the variable decides what fits. For an int list 2.5 and "x" leave empty slots,
    /// and for a float list the whole number 1 does too, without an error. A single value that
    /// doesn't fit, or broken JSON, leaves n at 9 and logs an error, while ParseJsons with empty
    /// text sets n to 0. A missing key in ParseJsons doesn't keep the next key from being read.
    /// </summary>
    [Theory]
    [InlineData("ParseJson json=$json key=\"n\" storeResult=$n", "n", "7", false)]
    [InlineData("ParseJson json=$json key=\"half\" storeResult=$n", "n", "9", true)]
    [InlineData("ParseJson json=$json key=\"inner\" storeResult=$t", "t", "{\"a\": [1]}", false)]
    [InlineData("ParseJson json=$json key=\"none\" storeResult=$t", "t", "", true)]
    [InlineData("ParseJson json=\"{\" key=\"n\" storeResult=$n", "n", "9", true)]
    [InlineData("ParseArrayJson json=$json key=\"list\" storeArray=$ids", "ids", "1 - -", false)]
    [InlineData("ParseArrayJson json=$json key=\"list\" storeArray=$parts", "parts", "- 2.5 -", false)]
    [InlineData("ParseArrayJson json=$json key=\"void\" storeArray=$ids", "ids", "", false)]
    [InlineData("ParseArrayJson json=\"[4, 5]\" storeArray=$ids", "ids", "4 5", false)]
    [InlineData("ParseArrayJson json=$json storeArray=$ids", "ids", "", true)]
    [InlineData("ParseJsons json=$json keys=[\"none\", \"half\"] storeResults=[$n, $f]", "f", "0.5", true)]
    [InlineData("ParseJsons json=\"\" keys=[\"n\"] storeResults=[$n]", "n", "0", true)]
    public void Json_is_read_by_the_kind_of_the_variable(string action, string name, string expected, bool isTold)
    {
        // Two dollar signs make {{action}} the inserted part, so the single braces of the JSON
        // stay as they are.
        var machine = Run($$"""
              var json : text = "{\"n\": 7, \"half\": 0.5, \"inner\": {\"a\": [1]}, \"list\": [1, 2.5, \"x\"], \"void\": null}"
              var n : int = 9
              var f : float
              var t : text
              var ids : int[]
              var parts : float[]
              state A
                {{action}}
                on FINISHED -> Done
              state Done
            """);
        Assert.Equal(expected, Show(machine.Variable(name)!.Raw));
        // These actions finish a frame later than they store their result, so the machine is still
        // in A here. It reaches Done even when an error was logged.
        Assert.Equal("A", machine.ActiveState);
        host.Frame();
        Assert.Equal("Done", machine.ActiveState);
        // One error is logged for each failing action, not one for each key.
        Assert.Equal(isTold ? 1 : 0, Log.Take(LogLevel.Error).Count);
    }

    [Fact]
    public void An_object_hurries_to_its_goal_and_not_beyond()
    {
        var machine = Run("""
              state A
                MoveTowardsAccel targetPosition=(3, 4, 0) finishEvent=There
                on There -> There
              state There
            """);
        var first = machine.Object.Transform.Position;
        host.Run(0.1);
        Assert.Equal("A", machine.ActiveState);
        // The goal (3, 4, 0) is 5 from the origin. After 0.1 seconds the object must have covered
        // at least 0.9 of that but still be on its way.
        Assert.InRange(machine.Object.Transform.Position.Length - first.Length, 0.9f, 2);
        host.Run(0.5);
        Assert.Equal("There", machine.ActiveState);
        // At the end it may stand up to 1 short of the goal, but a length above 5 would mean that
        // it had overshot.
        Assert.InRange(machine.Object.Transform.Position.Length, 4, 5);
    }

    /// <summary>
    /// These mistakes are found from the names and kinds in the text. Nested brackets make the
    /// first argument a list, hence bool[] for value 1, and arguments are counted from 1 in the
    /// messages.
    /// </summary>
    [Theory]
    [InlineData("GetProperty path=\"Nme\"", "SceneObject has no scripted member 'Nme'")]
    [InlineData("SetProperty component=\"Text\" path=\"Value.Size\"", "Text has no scripted member 'Value.Size'")]
    [InlineData("SetProperty component=\"Image\" path=\"Color\" value=$n", "Color wants color, and this is int")]
    [InlineData("GetProperty path=\"Transform\" storeValue=$n", "Transform gives object, and int can't keep that")]
    [InlineData("CallMethod path=\"SetActive\" arguments=[[true]]", "SetActive wants bool, and this is bool[] (value 1)")]
    [InlineData("CallMethod path=\"SetActive\" arguments=[true, 1]", "SetActive takes 1 values, not 2")]
    [InlineData("CallMethod path=\"SetActive\" storeResult=$n", "SetActive gives nothing")]
    [InlineData("ArrayForeachSetProperty targetProperty={ component=\"Txt\" path=\"Value\" }", "no component is called 'Txt'")]
    [InlineData("ArrayUnique array=$n", "a list is wanted here, and this is int")]
    [InlineData("GetRandomFreeChannel array=[1]", "bool[] is wanted here, and this is int[]")]
    [InlineData("IntInRange value=$n", "Action sends no events!")]
    public void Mistakes_are_told_when_the_screen_is_loaded(string action, string mistake)
    {
        Run($"  var n : int\n  state A\n    {action}");
        string told = Log.Take(LogLevel.Error)[0];
        Assert.StartsWith("Screen.txt(4", told);
        Assert.Contains(mistake, told);
    }
}
