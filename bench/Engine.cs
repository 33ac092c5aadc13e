/*
 * Measures parts of the engine one after another and reports each time against a limit. Run starts
 * with sprites in a real window, compared with the same quads drawn by raylib directly, and goes
 * on without a window to overlap queries, template instances, text, the machines of EngineMachines
 * and a whole battle. The parts share no objects: each sets up its own host and clears up behind
 * itself, so one can be changed without the others. Microseconds gives a mean after a warm-up,
 * while Typical picks a low value out of many samples.
 */
using System.Diagnostics;
using Engine;
using Engine.Window;
using Raylib_cs;

namespace Bench;

/// <summary>The engine's own budgets: drawing against bare calls of the drawing library, then objects, queries, screens and quiet frames.</summary>
internal static class EngineMeasure
{
    private const int Count = 5000;

    public static void Run(Report report, string[] words)
    {
        DrawSprites(report);
        Overlap(report);
        Instantiate(report);
        SetNumbers(report);
        EngineMachines.Run(report, words);
        BattleFrame(report);
    }

    private static void DrawSprites(Report report)
    {
        if (OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DISPLAY") is null && Environment.GetEnvironmentVariable("WAYLAND_DISPLAY") is null)
        {
            report.Value("sprites", "not measured, there is no display");
            return;
        }
        using var window = new WindowHost("bench", waitForScreen: false);
        var camera = new SceneObject("Camera").Add<Camera>();
        camera.Transform.Position = new Vec3(0, 0, -500);
        camera.Size = window.ScreenHeight * 0.5f;
        byte[] png = Convert.FromBase64String("iVBORw0KGgoAAAANSUhEUgAAAAQAAAAECAYAAACp8Z5+AAAAD0lEQVR4nGP4jwYYSBcAAHg8P8FY7imoAAAAAElFTkSuQmCC");
        var image = Raylib.GenImageColor(4, 4, Raylib_cs.Color.White);
        var bare = Raylib.LoadTextureFromImage(image);
        Raylib.UnloadImage(image);
        // The renderers share this one sprite and so one texture, which is what lets 5,000 of them
        // fit into the two draw calls allowed below.
        var sprite = new Sprite { Texture = Engine.Texture.FromImage(png)!, Size = new Vec2(4, 4) };
        var movers = new Engine.Transform[Count];
        for (int i = 0; i < Count; i++)
        {
            var renderer = new SceneObject("Sprite").Add<SpriteRenderer>();
            renderer.Sprite = sprite;
            movers[i] = renderer.Transform;
        }

        var own = new List<double>();
        var plain = new List<double>();
        for (int frame = 0; frame < 700; frame++)
        {
            long begun = Stopwatch.GetTimestamp();
            for (int i = 0; i < Count; i++)
                movers[i].Position = Place(i, frame);
            window.Advance();
            window.Paint();
            // The clock stops before Present, as it does before EndDrawing in the bare half, so
            // that swapping buffers counts in neither.
            double time = Stopwatch.GetElapsedTime(begun).TotalMilliseconds;
            window.Present();

            long begunPlain = Stopwatch.GetTimestamp();
            Raylib.BeginDrawing();
            Raylib.ClearBackground(Raylib_cs.Color.Black);
            for (int i = 0; i < Count; i++)
            {
                var at = Place(i, frame);
                // The scene counts from the centre with y upwards, raylib from the top left with y
                // downwards: a place of (-613, -259) is drawn at (54, 634). The origin (2, 2)
                // centres the quad of 4 by 4 there.
                Raylib.DrawTexturePro(bare, new Rectangle(0, 0, 4, 4), new Rectangle(at.X + 667, 375 - at.Y, 4, 4), new System.Numerics.Vector2(2, 2), 0, Raylib_cs.Color.White);
            }
            // Raylib gathers quads and would send the last of them only in EndDrawing, behind the
            // clock; this brings that work into the measured time.
            Rlgl.DrawRenderBatchActive();
            double plainTime = Stopwatch.GetElapsedTime(begunPlain).TotalMilliseconds;
            Raylib.EndDrawing();
            // The first 300 frames are warm-up. The other 400 give the samples for both lists.
            if (frame < 300)
                continue;
            own.Add(time);
            plain.Add(plainTime);
        }
        report.Value("sprites ms", Typical(own).ToString("0.000"));
        report.Value("sprites by bare calls ms", Typical(plain).ToString("0.000"));
        report.Limit("sprites ratio", Typical(own) / Typical(plain), 1.25);
        report.Limit("sprites draw calls", window.DrawCalls, 2);
        Raylib.UnloadTexture(bare);
    }

    /// <summary>
    /// Both halves of the comparison use these places, so they draw the same picture. Sprite 1 in
    /// frame 0 is at (37 - 650, 91 - 350) = (-613, -259); the frame adds a drift of up to 49 and 29
    /// that then starts over.
    /// </summary>
    private static Vec3 Place(int i, int frame) => new(i * 37 % 1300 - 650 + frame % 50, i * 91 % 700 - 350 + frame % 30);

    /// <summary>A body among 100 moving and 1,000 still ones.</summary>
    private static void Overlap(Report report)
    {
        _ = new HeadlessHost();
        var bodies = new LogicBody[1100];
        for (int i = 0; i < bodies.Length; i++)
        {
            bodies[i] = new LogicBody { Layer = 1 };
            bodies[i].Shape = i < 100 ? new Circle(2) : new BoxShape(4, 4);
            // Multiplying by a large prime and taking the rest scatters the bodies over 300 by 300
            // cells, the same way in each run: body 1 lands in cell (119, 29).
            bodies[i].SetRaw((i * 7919 % 300) * 4096L, (i * 104729 % 300) * 4096L);
            bodies[i].CollisionOn = true;
        }
        var hits = new Hit[300];
        int step = 0;
        report.Limit("overlap us", Microseconds(100_000, i =>
        {
            var body = bodies[i % 100];
            if (i % 100 == 0)
                step++;
            // The step changes after 100 calls, when the moving bodies have had their turn, so a
            // body goes left by 0.25 in one step and back in the next and stays near its cell.
            body.X += step % 2 == 0 ? 0.25f : -0.25f;
            LogicWorld.Overlap(body, 2, hits);
        }), 5);
        App.Reset();
    }

    private static void Instantiate(Report report)
    {
        _ = new HeadlessHost();
        // Nine children and the root make the ten objects that the limit speaks of.
        var children = string.Concat(Enumerable.Range(0, 9).Select(static i => $"\n  - {{ name: Part{i}, at: [{i}, 0], components: [ SpriteRenderer: {{ order: {i} }} ] }}"));
        var template = Template.Build(ContentNode.ParseYaml("name: Ten\nchildren:" + children, "Ten.yaml"));
        var made = new SceneObject[200];
        var times = new List<double>();
        for (int round = 0; round < 200; round++)
        {
            long begun = Stopwatch.GetTimestamp();
            for (int i = 0; i < made.Length; i++)
                made[i] = Assets.Instantiate(template);
            times.Add(Stopwatch.GetElapsedTime(begun).TotalMicroseconds / made.Length);
            // Destroyed after the clock was read, so that removal is not counted and the next
            // round does not start with a fuller scene.
            foreach (var one in made)
                one.DestroyNow();
        }
        report.Limit("instance of ten objects us", Typical(times), 20);
        App.Reset();
    }

    /// <summary>A label whose number changes in every frame, set anew each time.</summary>
    private static void SetNumbers(Report report)
    {
        _ = new HeadlessHost();
        var label = SceneObject.NewUi("Label").Add<Text>();
        // The strings are made beforehand, so that formatting numbers is not part of the measured
        // time.
        string[] numbers = [.. Enumerable.Range(0, 1000).Select(static i => (i * 7).ToString())];
        report.Limit("changed number us", Microseconds(200_000, i =>
        {
            label.Value = numbers[i % 1000];
            _ = label.PreferredWidth;
        }), 1);
        App.Reset();
    }

    /// <summary>A frame of a battle with its whole display; every fourth takes a step of the logic too.</summary>
    private static void BattleFrame(Report report)
    {
        Log.Least = LogLevel.Error;
        var host = Matches.Begin(ZyQ.GameModeType.MOBA, seed: 7, players: 5, withDisplay: true);
        host.Run(20);
        var times = new List<double>();
        for (int i = 0; i < 2000; i++)
        {
            long begun = Stopwatch.GetTimestamp();
            host.Frame();
            times.Add(Stopwatch.GetElapsedTime(begun).TotalMilliseconds);
        }
        // The mean, not Typical: with a logic step in one frame of four, the lower quarter would
        // show only frames without one.
        report.Limit("frame with the battle's display ms", times.Average(), 0.3);
        ZyQ.GameScene.Reset();
    }

    /// <summary>
    /// A quarter of the calls runs first without the clock, with the index from 0, and then starts
    /// over at 0. For 100,000 calls that is 25,000 of warm-up.
    /// </summary>
    private static double Microseconds(int times, Action<int> action)
    {
        for (int i = 0; i < times / 4; i++)
            action(i);
        long begun = Stopwatch.GetTimestamp();
        for (int i = 0; i < times; i++)
            action(i);
        return Stopwatch.GetElapsedTime(begun).TotalMicroseconds / times;
    }

    /// <summary>The lower quarter: what other programs take from the machine would only blur the ratio.</summary>
    private static double Typical(List<double> values)
    {
        // Sorts the caller's list in place and needs at least one value. Of 400 samples it returns
        // the one at index 100.
        values.Sort();
        return values[values.Count / 4];
    }
}
