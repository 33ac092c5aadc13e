/*
 * Draws the same window with fifty particle systems switched off and on in turn, and reports the
 * difference as their cost. Run sets up the scene and alternates the two states twelve times, so
 * that a slow spell of the machine can touch both lists of times. Draw fills a list with frame
 * times, and Undisturbed boils it down to one number. Reading the quads is timed apart, without
 * drawing.
 */
using System.Diagnostics;
using Engine;
using Engine.Window;

namespace Bench;

/// <summary>What fifty effects at once add to a frame, from the time to the pixels on the screen.</summary>
internal static class Particles
{
    private const int Systems = 50;
    private const int FramesInTurn = 60;
    private const int Turns = 12;

    /// <summary>As in a fight: hits, dust and trails outnumber the great spells.</summary>
    private static readonly string[] Effects =
    [
        "HitSpark", "DustPuff", "ArrowTrail", "HitMagic", "HitSpark", "Heal",
        "DustPuff", "FireBurst", "HitSpark", "ArrowTrail", "FrostBurst", "HitSpark",
    ];

    public static void Run(Report report, string[] words)
    {
        Content.MountDefault();
        // With a wait for the screen, the times would show its refresh rate and not the work.
        using var window = new WindowHost("bench", waitForScreen: false);
        var camera = new SceneObject("Camera").Add<Camera>();
        camera.Transform.Position = new Vec3(0, 0, -500);
        camera.Size = 260;
        var all = new SceneObject("Effects");
        var systems = new ParticleSystem[Systems];
        for (int i = 0; i < Systems; i++)
        {
            // Twelve names over fifty systems make 17 hit sparks but only four fire bursts.
            systems[i] = new SceneObject(Effects[i % Effects.Length]).Add<ParticleSystem>();
            systems[i].Object.SetParent(all);
            // Ten columns and five rows: system 0 stands at (-380, -190), system 49 at (385, 190).
            systems[i].Transform.Position = new Vec3(i % 10 * 85 - 380, i / 10 * 95 - 190);
            systems[i].Def = Assets.Load<ParticleDef>(Effects[i % Effects.Length])
                ?? throw new InvalidDataException("there is no content beside the program; the build makes it");
        }

        var quiet = new List<double>();
        var busy = new List<double>();
        double reading = 0;
        long particles = 0;
        for (int turn = 0; turn < Turns; turn++)
        {
            all.SetActive(false);
            Draw(window, systems, quiet);
            all.SetActive(true);
            Draw(window, systems, busy);
            foreach (var system in systems)
                particles += system.ParticleCount;
            long begun = Stopwatch.GetTimestamp();
            for (int i = 0; i < 100; i++)
            {
                foreach (var system in systems)
                    _ = system.Quads;
            }
            reading += Stopwatch.GetElapsedTime(begun).TotalMilliseconds / 100;
        }
        report.Value("particles at once", particles / Turns);
        report.Value("particles worked out ms", Math.Round(reading / Turns, 3));
        report.Value("empty frame ms", Math.Round(Undisturbed(quiet), 3));
        report.Limit("fifty effects ms", Undisturbed(busy) - Undisturbed(quiet), 2);
    }

    /// <summary>The mean of the quickest quarter: other programs on the machine only ever make a frame slower.</summary>
    private static double Undisturbed(List<double> frames)
    {
        // Sorts the caller's list in place. Each list holds 600 times by then (12 turns of 50 kept
        // frames), so 150 are averaged.
        frames.Sort();
        return frames.Take(frames.Count / 4).Average();
    }

    private static void Draw(WindowHost window, ParticleSystem[] systems, List<double> times)
    {
        for (int frame = 0; frame < FramesInTurn; frame++)
        {
            // Six or seven systems restart in each frame, so each one begins anew every eighth
            // frame. This comes before the clock starts.
            for (int i = frame % 8; i < systems.Length; i += 8)
                systems[i].Play();
            long begun = Stopwatch.GetTimestamp();
            window.Advance();
            window.Paint();
            window.Present();
            // The first frames after a change settle caches and threads.
            if (frame >= 10)
                times.Add(Stopwatch.GetElapsedTime(begun).TotalMilliseconds);
        }
    }
}
