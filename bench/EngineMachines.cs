/*
 * Measures what machines, behaviour trees, animators and widgets add to a frame or cost per call,
 * in time and in allocated bytes. For sleeping objects the cost is a difference: FrameTime is
 * taken before they exist and again with 2,000 of them, so the first reading has to come before
 * the objects are made. Calls are timed by Time, ChangeTime and MakingTime, which keep their
 * fastest round, and Garbage counts the bytes. Run keeps the last of its idle machines and sends
 * the events to that one.
 */
using System.Diagnostics;
using Engine;

namespace Bench;

/// <summary>What screens and bots cost while nothing, or little, happens.</summary>
public static class EngineMachines
{
    private const int Sleepers = 2000;
    private const int Rounds = 200_000;

    public static void Run(Report report, string[] args)
    {
        var host = new HeadlessHost();
        double empty = FrameTime(host);
        var def = MachineDef.Build(MachineText.Parse("""
            machine Idle
              var n : int
              state A
                SetVariable variable=$n value=1
                on Go -> B
              state B
                on Go -> A
            """, "Idle.machine"));
        Machine machine = null!;
        for (int i = 0; i < Sleepers; i++)
        {
            machine = new SceneObject("screen").Add<Machine>();
            machine.Def = def;
        }
        // One frame runs before the measurement, so that whatever the new machines do in their
        // first frame is not taken for idle cost. The limit of 0.5 ns then allows 2,000 machines
        // 1,000 ns a frame together.
        host.Frame();
        // Timings of empty frames waver by some nanoseconds; a machine that were called at all would cost more than this limit.
        report.Limit("idle machine, ns a frame", Math.Max(0, FrameTime(host) - empty) / Sleepers, 0.5);

        // The name is known to other screens, so that the machine really has to judge it.
        _ = MachineEvent.Of("Unmatched");
        report.Limit("event without a match, us", Time(() => machine.Send("Unmatched")), 0.2);
        report.Value("event that changes the state, us", ChangeTime(host, machine));
        report.Limit("bytes an event without a match", Garbage(() => machine.Send("Unmatched")), 0);

        // Two actions ten times over make the twenty. The empty line at the end of the repeated
        // text gives it a line break; without it one copy would run into the next.
        var cell = MachineDef.Build(MachineText.Parse("machine Cell\n  var n : int\n  state A\n" + string.Concat(Enumerable.Repeat("""
                FormatText format="{0} of {1}" values=[$n, 5] storeResult=none
                SetGraphicColor color=#ff8800 everyFrame=true

            """, 10)), "Cell.machine"));
        report.Value("making a machine of twenty actions, us", MakingTime(cell));

        // The Inverter turns the success of its sequence into a failure, so the Selector goes on
        // to the second sequence and a tick passes through both branches.
        var runner = new SceneObject("hero").Add<TreeRunner>();
        runner.Tree = TreeDef.Build(TreeText.Parse("""
            tree Bot
              Selector
                Inverter
                  Sequence
                    Succeed
                    Succeed
                    Succeed
                Sequence
                  Succeed
                  Succeed
            """, "Bot.tree"));
        report.Value("tick of a tree of ten tasks, us", Time(runner.TickOnce));
        report.Limit("bytes a tick", Garbage(runner.TickOnce), 0);
        MeasureSleepers(report);
        App.Reset();
    }

    /// <summary>Animators at the end of their state, and widgets that were moved out of sight.</summary>
    private static void MeasureSleepers(Report report)
    {
        var host = new HeadlessHost();
        double empty = FrameTime(host);
        var def = AnimatorDef.Read(ContentNode.ParseYaml("states: { Pop: { length: 0.1, tracks: { .scale: { 0: 0.5, 1: 1 } } } }", "Pop.yaml"));
        for (int i = 0; i < Sleepers; i++)
            new SceneObject("sleeper").Add<Animator>().Def = def;
        // The state lasts 0.1 seconds, so after 0.2 the animators have reached its end and the
        // measurement sees them at rest.
        host.Run(0.2);
        report.Limit("sleeping animator, ns a frame", Math.Max(0, FrameTime(host) - empty) / Sleepers, 0.5);

        host = new HeadlessHost();
        var canvas = SceneObject.NewUi("Canvas");
        canvas.Add<Canvas>();
        // The canvas is there before this reading, so that its own cost is subtracted and only the
        // widgets remain.
        empty = FrameTime(host);
        for (int i = 0; i < Sleepers; i++)
        {
            var widget = SceneObject.NewUi("widget", canvas);
            widget.Add<Image>();
            widget.Add<Button>();
            widget.Rect!.Anchored = new Vec2(-10000, -10000);
        }
        host.Frame();
        report.Limit("hidden widget, ns a frame", Math.Max(0, FrameTime(host) - empty) / Sleepers, 0.5);
    }

    /// <summary>
    /// Nanoseconds for one frame, from the fastest of 20 rounds of 1,000. Interruptions only make a
    /// round longer, so the minimum is steadier than a mean, which matters when two such readings
    /// are subtracted.
    /// </summary>
    private static double FrameTime(HeadlessHost host)
    {
        double best = double.MaxValue;
        for (int round = 0; round < 20; round++)
        {
            long begun = Stopwatch.GetTimestamp();
            for (int i = 0; i < 1000; i++)
                host.Frame();
            best = Math.Min(best, Stopwatch.GetElapsedTime(begun).TotalNanoseconds / 1000);
        }
        return best;
    }

    /// <summary>With frames between, since a machine may enter only so many states in one.</summary>
    private static double ChangeTime(HeadlessHost host, Machine machine)
    {
        // Go leads from A to B and from B to A, so each send finds a match, and 5,000 of them end
        // in the state they began in.
        double best = double.MaxValue;
        for (int round = 0; round < 50; round++)
        {
            host.Frame();
            long begun = Stopwatch.GetTimestamp();
            for (int i = 0; i < 5000; i++)
                machine.Send("Go");
            best = Math.Min(best, Stopwatch.GetElapsedTime(begun).TotalMicroseconds / 5000);
        }
        return Math.Round(best, 3);
    }

    private static double MakingTime(MachineDef def)
    {
        double best = double.MaxValue;
        for (int round = 0; round < 50; round++)
        {
            // The objects are made before the clock starts and destroyed after it was read. Start
            // is called by hand, so its cost is counted without running a frame.
            var places = new SceneObject[200];
            for (int i = 0; i < places.Length; i++)
                places[i] = new SceneObject("cell");
            long begun = Stopwatch.GetTimestamp();
            foreach (var place in places)
            {
                var machine = place.Add<Machine>();
                machine.Def = def;
                machine.Start();
            }
            best = Math.Min(best, Stopwatch.GetElapsedTime(begun).TotalMicroseconds / places.Length);
            foreach (var place in places)
                place.DestroyNow();
        }
        return Math.Round(best, 3);
    }

    /// <summary>
    /// Microseconds for one call, with the cost of calling the delegate included. The early rounds
    /// serve as warm-up, since only the fastest of five counts; three decimals keep whole
    /// nanoseconds.
    /// </summary>
    private static double Time(Action action)
    {
        double best = double.MaxValue;
        for (int round = 0; round < 5; round++)
        {
            long begun = Stopwatch.GetTimestamp();
            for (int i = 0; i < Rounds; i++)
                action();
            best = Math.Min(best, Stopwatch.GetElapsedTime(begun).TotalMicroseconds / Rounds);
        }
        return Math.Round(best, 3);
    }

    private static double Garbage(Action action)
    {
        // Called once before counting, so that what is allocated only the first time is left out.
        // The counter covers this thread alone, and dividing by 1000.0 keeps rare garbage visible:
        // 24 bytes in one call of the thousand give 0.024, already above a limit of 0.
        action();
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 1000; i++)
            action();
        return (GC.GetAllocatedBytesForCurrentThread() - before) / 1000.0;
    }
}
