/*
 * Plays one battle on a headless host, 60 drawn frames a second, and measures how far things are
 * drawn to move from frame to frame. Run lets the local hero walk by keys, turn and dash, and then
 * watches all units for two minutes. The parts share the battle and their order matters: Everybody
 * hands the local hero to the AI, after which he could no longer be tested by keys alone. Tell
 * turns each list of steps into mean, deviation and extremes.
 */
using Engine;
using ZyQ;

namespace Bench;

/// <summary>
/// How evenly heroes and units move on the screen: `motion`. A unit that walks straight should be drawn equally far on in every
/// drawn frame, though the battle has only one step for four of them.
/// </summary>
public static class Motion
{
    private const float Frame = 1f / 60;

    /// <summary>Frames in a row that count as one straight walk.</summary>
    private const int Straight = 20;

    public static void Run(Report report, string[] words)
    {
        var host = Battles.Begin();
        // One second of battle before anything is measured.
        host.Run(1, Frame);
        OwnHero(report, host, words.Contains("--log"));
        Turn(report, host);
        Dash(report, host, words.Contains("--log"));
        Everybody(report, host);
        report.Value("faults", StepFaults.Count);
        GameScene.Reset();
    }

    /// <summary>
    /// Walks in each of four directions for a second and then watches a second of standing still.
    /// Steps are measured along the key's direction, so a negative one means that he was drawn
    /// sliding back.
    /// </summary>
    private static void OwnHero(Report report, HeadlessHost host, bool log)
    {
        var me = GameManager.Ins.mainPlayer;
        var camera = GameManager.Ins.mainCamera.Transform;
        var steps = new List<float>();
        var onScreen = new List<float>();
        float slidBack = 0, slidOn = 0;
        foreach (var (key, way) in new[] { (Key.W, new Vec2(0, 1)), (Key.S, new Vec2(0, -1)), (Key.A, new Vec2(-1, 0)), (Key.D, new Vec2(1, 0)) })
        {
            host.KeyDown(key);
            // Half a second to get going, so that the start does not spoil the evenness.
            host.Run(0.5, Frame);
            var (last, lastOnScreen) = (me.Transform.Position, me.Transform.Position - camera.Position);
            for (int i = 0; i < 60; i++)
            {
                host.Frame(Frame);
                var (now, nowOnScreen) = (me.Transform.Position, me.Transform.Position - camera.Position);
                steps.Add(Vec2.Dot((now - last).XY, way));
                // Movement relative to the camera: it stays 0 as long as the camera follows him
                // exactly, even if both move unevenly.
                onScreen.Add((nowOnScreen - lastOnScreen).XY.Length);
                if (log)
                    Console.WriteLine(FormattableString.Invariant($"{key} {steps[^1]:0.00} {onScreen[^1]:0.00}"));
                (last, lastOnScreen) = (now, nowOnScreen);
            }
            host.KeyUp(key);
            for (int i = 0; i < 60; i++)
            {
                host.Frame(Frame);
                float step = Vec2.Dot((me.Transform.Position - last).XY, way);
                // Starts from 0 and keeps the smallest, so it holds the worst single step
                // backwards, or 0 if there was none.
                slidBack = MathF.Min(slidBack, step);
                // The first 15 frames, a quarter of a second, are allowed for stopping; movement
                // in either direction after that is added up.
                slidOn += i >= 15 ? MathF.Abs(step) : 0;
                if (log)
                    Console.WriteLine(FormattableString.Invariant($"{key} released {step:0.00}"));
                last = me.Transform.Position;
            }
        }
        Tell(report, "own hero", steps);
        report.Value("own hero against the camera, most units a frame", onScreen.Max());
        report.Value("own hero after the stop, backwards at most", -slidBack);
        report.Value("own hero after a quarter of a second, still moved", slidOn);
    }

    /// <summary>From the key to the drawn heading, while he walks.</summary>
    private static void Turn(Report report, HeadlessHost host)
    {
        // The name of the current animation stands for the drawn heading: when it changes, the
        // turn has become visible.
        var body = GameManager.Ins.mainPlayer.BoneAnim;
        int most = 0;
        var keys = new[] { Key.W, Key.A, Key.S, Key.D };
        for (int i = 0; i < 40; i++)
        {
            string before = body.Current!.Name;
            // Releases the key of the round before: round 5 lets go of W and presses A. The last
            // round, 39, leaves D pressed, which is why D is released after the loop.
            host.KeyUp(keys[(i + 3) % 4]);
            host.KeyDown(keys[i % 4]);
            int frames = 0;
            // Gives up after 60 frames, so a turn that never shows is reported as 60 and exceeds
            // the limit of 2.
            while (body.Current!.Name == before && frames < 60)
            {
                host.Frame(Frame);
                frames++;
            }
            most = Math.Max(most, frames);
            // The pause grows from 0.3 to 0.69 seconds, so that the keys do not always fall at the
            // same point between two steps of the battle.
            host.Run(0.3 + i * 0.01, Frame);
        }
        host.KeyUp(Key.D);
        host.Run(1, Frame);
        report.Limit("frames until he is drawn turned", most, 2);
    }

    /// <summary>The longest step backwards tells whether the hero is drawn beyond the end of his dash.</summary>
    private static void Dash(Report report, HeadlessHost host, bool log)
    {
        var me = GameManager.Ins.mainPlayer;
        var steps = new List<float>();
        float slidBack = 0;
        me.ClearAllSkillCD();
        // Taken before the dash and kept, so all steps are measured along the direction in which
        // it began.
        var way = me.GetDirVector().ToVector2;
        me.UseSkill("Torvin_Charge", FixVector2.zero, me.GetDirVector(), null);
        // One and a half seconds, to see also what follows the dash. Steps backwards count in all
        // these frames, the evenness only while he is dashing forwards.
        for (int i = 0; i < 90; i++)
        {
            var last = me.Transform.Position;
            host.Frame(Frame);
            float step = Vec2.Dot((me.Transform.Position - last).XY, way);
            if (me.IsDashing() && step > 0)
                steps.Add(step);
            slidBack = MathF.Min(slidBack, step);
            if (log)
                Console.WriteLine(FormattableString.Invariant($"dash {me.IsDashing()} {step:0.00}"));
        }
        Tell(report, "dash", steps);
        report.Value("dash, backwards at most", -slidBack);
    }

    /// <summary>Whoever walks straight in view, as bots, guards, followers and monsters do.</summary>
    private static void Everybody(Report report, HeadlessHost host)
    {
        // Without keys he would stand still, so the AI plays him as well.
        GameManager.Ins.AddAIComponent(GameManager.Ins.mainPlayer, GameManager.managedAIAsset).Enabled = true;
        // The steps of each unit's present straight walk, its place in the last frame, and the
        // collected step lengths by type name.
        var ways = new Dictionary<PlayerBase, List<Vec2>>();
        var drawn = new Dictionary<PlayerBase, Vec2>();
        var straight = new SortedDictionary<string, List<float>>(StringComparer.Ordinal);
        float furthest = 0;
        for (int i = 0; i < 7200; i++)
        {
            host.Frame(Frame);
            foreach (var unit in Units())
            {
                var now = unit.Transform.Position.XY;
                // Must be read before the new place is stored. A unit just seen or just returned
                // has no earlier place, so its jump is not taken for a step.
                bool wasDrawn = drawn.TryGetValue(unit, out var before);
                // Who has fallen lies far away until he returns.
                if (unit.IsAlive)
                    drawn[unit] = now;
                else
                    drawn.Remove(unit);
                if (!ways.TryGetValue(unit, out var run))
                    ways[unit] = run = [];
                if (!wasDrawn || !unit.IsAlive || !unit.isInMainPlayerView || !(unit.IsWalking() || unit.IsPathFinding()))
                {
                    run.Clear();
                    continue;
                }
                var step = now - before;
                // Taken before the test for straightness, so steps round corners count here too.
                furthest = MathF.Max(furthest, step.Length);
                // Compares with the first step of the walk, not the previous one, so that a gentle
                // curve ends it too once it has turned by about 5.7 degrees. The step that breaks
                // the walk begins the next.
                if (run.Count > 0 && Vec2.Dot(step.Normalised, run[0].Normalised) < 0.995f)
                    run.Clear();
                run.Add(step);
                if (run.Count < Straight)
                    continue;
                string kind = unit.GetType().Name;
                if (!straight.TryGetValue(kind, out var list))
                    straight[kind] = list = [];
                // Of 20 steps the first 10 are dropped, as the unit may still be getting under
                // way, and then counting begins anew. A straight walk of 60 frames thus yields 30
                // lengths.
                foreach (var part in run.Skip(Straight / 2))
                    list.Add(part.Length);
                run.Clear();
            }
        }
        // A type of unit that never walked straight long enough has no list and prints nothing.
        foreach (var (kind, list) in straight)
            Tell(report, kind, list);
        report.Value("longest drawn step of anybody who walks", furthest);
    }

    private static IEnumerable<PlayerBase> Units() =>
        ActorManager.players.Cast<PlayerBase>().Concat(ActorManager.npcs).Concat(ActorManager.wildMonsters).Concat(ActorManager.defenders);

    /// <summary>The deviation is that of a frame's step from the mean, as a share of it.</summary>
    private static void Tell(Report report, string who, List<float> steps)
    {
        // The list must not be empty, or Average throws. Steps of 1 and 3 have a mean of 2 and a
        // deviation of 0.5; a perfectly even walk has 0.
        float mean = steps.Average();
        double deviation = Math.Sqrt(steps.Average(step => Math.Pow(step - mean, 2))) / mean;
        report.Value($"{who}, frames", steps.Count);
        report.Value($"{who}, units a frame", Math.Round(mean, 3));
        report.Value($"{who}, deviation", Math.Round(deviation, 3));
        report.Value($"{who}, least and most", FormattableString.Invariant($"{steps.Min():0.00} {steps.Max():0.00}"));
    }
}
