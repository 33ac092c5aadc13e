/*
 * Times twenty animated characters without a window, once with their quads read after the
 * animation step and once with the step alone. Run loads the clips, builds the characters and
 * hands them to Measure twice, then reports both times, in microseconds for one character in one
 * frame, against their limits.
 */
using System.Diagnostics;
using Engine;

namespace Bench;

/// <summary>What drawn characters cost a frame, seen and unseen.</summary>
internal static class Characters
{
    private const int Count = 20;
    private const int Frames = 2000;

    public static void Run(Report report, string[] words)
    {
        Content.MountDefault();
        _ = new HeadlessHost();
        var clips = Assets.Load<ClipSet>("Anim/Hero_Torvin")!;
        var all = new SkeletonAnimation[Count];
        for (int i = 0; i < Count; i++)
        {
            all[i] = new SceneObject("hero").Add<SkeletonAnimation>();
            all[i].Clips = clips;
            all[i].Play(i % 2 == 0 ? "Hero_Torvin_W_BS" : "Hero_Torvin_I_TS_M");
        }
        int pictures = 0;
        // The reading pass is the one that sets pictures; the second leaves the count as it is.
        double seen = Measure(all, read: true, ref pictures);
        double unseen = Measure(all, read: false, ref pictures);
        App.Reset();
        report.Value("pictures of a character", pictures / Count);
        report.Limit("character posed, µs", seen, 8);
        report.Limit("character out of sight, µs", unseen, 0.2);
    }

    private static double Measure(SkeletonAnimation[] all, bool read, ref int pictures)
    {
        double best = double.MaxValue;
        for (int round = 0; round < 5; round++)
        {
            long begun = Stopwatch.GetTimestamp();
            for (int frame = 0; frame < Frames; frame++)
            {
                int count = 0;
                foreach (var character in all)
                {
                    ((IAnimated)character).Advance(0.016f);
                    if (read)
                        count += character.Quads.Length;
                }
                if (read)
                    pictures = count;
            }
            // The fastest of five rounds counts, which keeps compilation and interruptions out. A
            // round of 80 ms gives 80,000 / 2,000 / 20 = 2 µs.
            best = Math.Min(best, Stopwatch.GetElapsedTime(begun).TotalMicroseconds / Frames / all.Length);
        }
        return best;
    }
}
