/*
 * Tests behaviour trees: how tasks are walked, broken off, paused and repeated, how fields share
 * variables, and how faulty texts are refused. Step is the task in these trees; it looks up its
 * answers and deeds by tag in static tables and notes its calls there. Run builds and enables a
 * runner, Answer lays down results, and Tick plays one tick and returns the tags of the steps that
 * ticked. The tables are shared, so the constructor empties them before each test.
 */
namespace Engine.Tests;

/// <summary>
/// Gives Shared&lt;Mood&gt; a type of its own; the conversion lets a field start from a plain Mood,
/// as in Step.
/// </summary>
public sealed class SharedMood : Shared<Mood>
{
    public static implicit operator SharedMood(Mood value) => new() { Value = value };
}

/// <summary>
/// A struct whose shared fields start as null. Building a tree must fill in those the text leaves
/// out, as the test of arrays and records checks.
/// </summary>
public struct Wish
{
    public SharedMood mood;
    public Shared<float> share;
}

/// <summary>Answers what the test has laid down for its tag, and writes down its calls.</summary>
public sealed class Step : TreeAction
{
    public static readonly List<string> Calls = [];
    public static readonly Dictionary<string, Queue<TaskStatus>> Answers = [];
    /// <summary>
    /// What to do at a moment, keyed like the calls, for example "a.tick". A deed runs inside the
    /// call, so it can throw or destroy the runner there.
    /// </summary>
    public static readonly Dictionary<string, Action<Step>> Deeds = [];

    /// <summary>
    /// One character in these tests, because Tick of TreeTests keeps just the first letter of a
    /// call.
    /// </summary>
    public string tag = "";
    public Shared<float> amount = 1f;
    public SharedMood mood = Mood.Calm;
    public Wish[] wishes = [];
    public Shared<int> count = new();
    public bool quiet;

    public override void Setup() => Note("setup");
    public override void Begin() => Note("begin");

    public override TaskStatus Tick()
    {
        // Counted before the quiet check, so that the garbage test can see that its steps ran.
        count.Value++;
        if (quiet)
            return TaskStatus.Success;
        Note("tick");
        // The deed for this tick has already run in Note. Without an answer left, the step
        // succeeds, so a test lays down just the results that matter.
        return Answers.TryGetValue(tag, out var left) && left.Count > 0 ? left.Dequeue() : TaskStatus.Success;
    }

    public override void End() => Note("end");
    public override void Pause(bool paused) => Note(paused ? "pause" : "resume");

    private void Note(string moment)
    {
        // Returns before the strings are put together, which would otherwise count as garbage.
        if (quiet)
            return;
        Calls.Add($"{tag}.{moment}");
        if (Deeds.TryGetValue($"{tag}.{moment}", out var deed))
            deed(this);
    }
}

public class TreeTests : IDisposable
{
    private const TaskStatus Yes = TaskStatus.Success;
    private const TaskStatus No = TaskStatus.Failure;
    private const TaskStatus Busy = TaskStatus.Running;

    private readonly HeadlessHost host = new();

    public TreeTests()
    {
        Types.Register(typeof(TreeTests).Assembly);
        TreeKinds.Register<Mood>("mood");
        // Keeps frames from ticking the trees, so that a test decides by TickOnce when a tick
        // happens.
        TreeManager.Manual = true;
        Step.Calls.Clear();
        Step.Answers.Clear();
        Step.Deeds.Clear();
        Log.Kept = true;
        Log.Output = null;
        Log.Take();
    }

    public void Dispose() => App.Reset();

    private static TreeDef Def(string text) => TreeDef.Build(ContentNode.FromBytes(TreeText.Compile("tree Bot\n" + text, "Bot.txt")));

    private static TreeRunner Run(string text)
    {
        // Added disabled, because enabling sets the tasks up and the tree has to be there by then.
        // The calls of the setup are cleared afterwards.
        var runner = new SceneObject("hero").Add<TreeRunner>(enabled: false);
        runner.Tree = Def(text);
        runner.Enabled = true;
        Step.Calls.Clear();
        return runner;
    }

    private static void Answer(string tag, params TaskStatus[] answers) => Step.Answers[tag] = new Queue<TaskStatus>(answers);

    /// <summary>
    /// Clears the calls first, so that Step.Calls holds this one tick afterwards, with begin and
    /// end, for tests that want more than the tags.
    /// </summary>
    private static string Tick(TreeRunner runner)
    {
        Step.Calls.Clear();
        runner.TickOnce();
        return string.Join(' ', Step.Calls.Where(static c => c.EndsWith("tick", StringComparison.Ordinal)).Select(static c => c[..1]));
    }

    /// <summary>
    /// For the sequence, b is busy in the first tick, so the second goes straight on with b and
    /// ends the tree. In the third, a fails and b isn't reached; the fourth runs both. The selector
    /// mirrors this with the answers swapped. With watch=true, a is asked again in the second tick
    /// too and therefore needs one answer more.
    /// </summary>
    [Theory]
    [InlineData("Sequence", Yes, No, "a b, b, a, a b")]
    [InlineData("Selector", No, Yes, "a b, b, a, a b")]
    [InlineData("Sequence watch=true", Yes, No, "a b, a b, a, a b")]
    public void A_walk_stops_at_a_running_task_and_a_finished_tree_begins_anew_with_the_next_tick(string kind, TaskStatus on, TaskStatus stop, string expected)
    {
        var runner = Run($"  {kind}\n    Step tag=\"a\"\n    Step tag=\"b\"");
        // The second tick ends the tree, the third ends it at its first task.
        bool watches = kind.Contains("watch", StringComparison.Ordinal);
        Answer("a", watches ? [on, on, stop, on] : [on, stop, on]);
        Answer("b", Busy, on, on);
        Assert.Equal(expected, string.Join(", ", Tick(runner), Tick(runner), Tick(runner), Tick(runner)));
    }

    [Fact]
    public void A_watching_selector_breaks_off_what_ran_when_an_earlier_task_wants_its_turn()
    {
        var runner = Run("  Selector watch=true\n    Step tag=\"a\"\n    Step tag=\"b\"");
        Answer("a", No, No, Yes);
        Answer("b", Busy, Busy);
        Assert.Equal("a b", Tick(runner));
        Assert.Equal("a b", Tick(runner));
        Tick(runner);
        // In the third tick a succeeds, so b is ended without being ticked again.
        Assert.Equal(["a.begin", "a.tick", "a.end", "b.end"], Step.Calls);
    }

    /// <summary>
    /// The step "+" ticks when the decorator succeeds and "-" when it fails, which makes its answer
    /// visible. The loops take one round per tick: No, Busy, Yes under UntilSuccess needs three.
    /// Repeat counts rounds whatever their result, so Yes, No with count=2 still succeeds.
    /// </summary>
    [Theory]
    [InlineData("Inverter", new[] { Yes }, "a Failure")]
    [InlineData("Inverter", new[] { No }, "a Success")]
    [InlineData("AlwaysSucceed", new[] { No }, "a Success")]
    [InlineData("UntilSuccess", new[] { No, Busy, Yes }, "a a a Success")]
    [InlineData("UntilFailure", new[] { Yes, No }, "a a Success")]
    [InlineData("Repeat count=2", new[] { Yes, No }, "a a Success")]
    public void Decorators_change_the_answer(string decorator, TaskStatus[] answers, string expected)
    {
        var runner = Run($"  Selector\n    Sequence\n      {decorator}\n        Step tag=\"a\"\n      Step tag=\"+\"\n    Step tag=\"-\"");
        Answer("a", answers);
        string seen = "";
        for (int i = 0; i < answers.Length; i++)
            seen += Tick(runner) + " ";
        Assert.Equal(expected.Replace("Success", "+", StringComparison.Ordinal).Replace("Failure", "-", StringComparison.Ordinal), seen.Trim());
    }

    [Fact]
    public void A_parallel_runs_all_and_breaks_off_the_rest_when_one_fails()
    {
        var runner = Run("  Parallel\n    Step tag=\"a\"\n    Step tag=\"b\"\n    Step tag=\"c\"");
        Answer("a", Busy, Busy);
        Answer("b", Yes);
        Answer("c", Busy, No);
        Assert.Equal("a b c", Tick(runner));
        Tick(runner);
        // b was finished in the first tick and isn't asked again. The failure of c ends c itself,
        // then a, which was still running.
        Assert.Equal(["a.tick", "c.tick", "c.end", "a.end"], Step.Calls);
    }

    [Fact]
    public void Tasks_are_set_up_at_the_first_enabling_pause_when_off_and_keep_their_variables()
    {
        var runner = new SceneObject("hero").Add<TreeRunner>(enabled: false);
        runner.Tree = Def("  var n : int = 3\n  Step tag=\"a\" count=$n");
        // A tick on a runner that was never enabled does nothing, not even the setup.
        runner.TickOnce();
        Assert.Empty(Step.Calls);
        runner.Variable<int>("n")!.Value = 10;
        Answer("a", Busy, Busy, Yes);
        runner.Enabled = true;
        runner.TickOnce();
        host.Frame();
        runner.Enabled = false;
        runner.TickOnce();
        runner.Enabled = true;
        runner.TickOnce();
        // Coming back resumes the task where it was: no second setup or begin. The frame and the
        // tick while disabled left no trace, so n went from 10 to 12.
        Assert.Equal(["a.setup", "a.begin", "a.tick", "a.pause", "a.resume", "a.tick"], Step.Calls);
        Assert.Equal(12, runner.Variable<int>("n")!.Value);
        Assert.Null(runner.Variable<float>("n"));

        TreeManager.Manual = false;
        // With frames ticking again, the first one uses the last answer and ends the tree. The
        // second must not start it anew, so n stays at 13.
        runner.RestartWhenComplete = false;
        host.Frame();
        host.Frame();
        Assert.Equal(13, runner.Variable<int>("n")!.Value);
    }

    [Fact]
    public void Fields_lead_to_variables_in_arrays_and_records_too()
    {
        Step? task = null;
        // Laid down before Run, because the setup happens in there; it is how the test gets hold
        // of the task.
        Step.Deeds["a.setup"] = t => task = t;
        var runner = Run("""
              var x : float = 2.5
              var m : mood = Cross
              var w : Engine.Tests.Wish = { share=3 }
              Step tag="a" amount=$x mood=$m
                wishes=[{ mood=Calm share=$x }, { mood=$m }]
            """);
        // Changed after the build: the task sees 4 in amount and in wishes[0].share because they
        // are the variable itself and not a copy of 2.5. The write to wishes[1].mood below goes
        // the other way.
        runner.Variable<float>("x")!.Value = 4;
        Assert.Equal((4f, Mood.Cross, 2), (task!.amount.Value, task.mood.Value, task.wishes.Length));
        Assert.Equal((4f, Mood.Cross, 0f), (task.wishes[0].share.Value, task.wishes[1].mood.Value, task.wishes[1].share.Value));
        Assert.Equal((3f, Mood.Calm), (runner.Variable<Wish>("w")!.Value.share.Value, runner.Variable<Wish>("w")!.Value.mood.Value));
        task.wishes[1].mood.Value = Mood.Calm;
        Assert.Equal(Mood.Calm, runner.Variable<Mood>("m")!.Value);
    }

    [Fact]
    public void A_task_may_destroy_its_tree_and_a_faulty_one_fails()
    {
        var runner = Run("  Selector\n    Step tag=\"a\"\n    Step tag=\"b\"\n    Step tag=\"c\"");
        Step.Deeds["a.tick"] = static _ => throw new InvalidOperationException("broken");
        Step.Deeds["b.tick"] = static s => s.Runner.DestroyNow();
        // Needed, as a success of b would end the selector by itself. With a failure, the missing
        // c shows that the destroyed tree stopped.
        Answer("b", No);
        Assert.Equal("a b", Tick(runner));
        Assert.Contains("broken", Assert.Single(Log.Take(LogLevel.Error)));
        Assert.Equal("", Tick(runner));
    }

    [Fact]
    public void A_tick_makes_no_garbage()
    {
        var runner = Run("  var n : int\n  Selector\n    Inverter\n      Step quiet=true count=$n\n    Parallel\n      Step quiet=true count=$n\n      Repeat count=3\n        Step quiet=true count=$n");
        // Warms up before the measurement. The inverter turns its step's success into failure, so
        // the selector goes on to the parallel and both branches run in each tick.
        for (int i = 0; i < 100; i++)
            runner.TickOnce();
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 1000; i++)
            runner.TickOnce();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
        Assert.True(runner.Variable<int>("n")!.Value > 1000);
    }

    [Fact]
    public void A_subtree_stands_for_another_tree_and_shares_variables_by_name()
    {
        using var pack = new TestPack(
            ("tree", "Part", TreeText.Compile("tree Part\n  var n : int = 7\n  var own : int = 3\n  Sequence\n    Step tag=\"a\" count=$n\n    Step tag=\"b\" count=$own", "Part.tree")),
            ("tree", "Ring", TreeText.Compile("tree Ring\n  Subtree tree=\"Ring\"", "Ring.tree")));
        var runner = Run("  var n : int = 1\n  Subtree tree=\"Part\"");
        Assert.Equal("a b", Tick(runner));
        // The outer n of 1 wins over the 7 in Part and becomes 2. The variable own exists in Part
        // alone, starts at 3 and can be reached through the outer runner.
        Assert.Equal((2, 4), (runner.Variable<int>("n")!.Value, runner.Variable<int>("own")!.Value));
        Assert.Contains("no tree 'Nobody'", Assert.Throws<ContentException>(() => Def("  Subtree tree=\"Nobody\"")).Message);
        Log.Take();
        // Ring contains itself; loading has to give up with null and an error instead of nesting
        // without end.
        Assert.Null(Assets.Load<TreeDef>("Ring"));
        Assert.NotEmpty(Log.Take(LogLevel.Error));
    }

    [Theory]
    [InlineData("Stpe", 2, "Stpe")]
    [InlineData("Step taag=\"a\"", 2, "taag")]
    [InlineData("Step count=$n", 2, "'n'")]
    [InlineData("var n : float\n  Step count=$n", 3, "Int32")]
    [InlineData("var n : number\n  Step", 2, "number")]
    [InlineData("Sequence", 2, "needs tasks")]
    [InlineData("Inverter\n    Step\n    Step", 2, "exactly one")]
    [InlineData("Step\n    Step", 3, "no tasks below")]
    [InlineData("Step\n  Step", 3, "one task at its top")]
    [InlineData("Step mood=Merry", 2, "Merry")]
    public void A_tree_written_wrongly_is_refused_with_its_place(string body, int line, string said)
    {
        var error = Assert.Throws<ContentException>(() => Def("  " + body));
        Assert.Equal(("Bot.txt", line), (error.File, error.Line));
        Assert.Contains(said, error.Message);
    }
}
