using System.Diagnostics;
using Engine;
using ZyQ;
using ZyQBase;

namespace Bench;

/// <summary>The floor of the battle: fixed-point numbers beside plain ones, paths, and standing among walls.</summary>
internal static class Foundation
{
    private const int Numbers = 1024;

    private static long sink;
    private static double plainSink;

    public static void Run(Report report, string[] words)
    {
        GameContent.Register();
        Arithmetic(report);
        LoadField();
        Paths(report);
        Standing(report);
        ArenaPaths(report);
        Map.Destroy();
        NavMap.Destroy();
    }

    private static void Arithmetic(Report report)
    {
        var fix = new Fix64[Numbers];
        var plain = new double[Numbers];
        for (int i = 0; i < Numbers; i++)
        {
            fix[i] = Fix64.FromRaw(4096 + i * 7919 % 900000);
            plain[i] = (double)fix[i];
        }
        Compare(report, "multiply", () =>
        {
            long sum = 0;
            for (int i = 1; i < fix.Length; i++)
                sum += (fix[i] * fix[i - 1]).RawValue;
            sink = sum;
        }, () =>
        {
            double sum = 0;
            for (int i = 1; i < plain.Length; i++)
                sum += plain[i] * plain[i - 1];
            plainSink = sum;
        });
        Compare(report, "divide", () =>
        {
            long sum = 0;
            for (int i = 1; i < fix.Length; i++)
                sum += (fix[i] / fix[i - 1]).RawValue;
            sink = sum;
        }, () =>
        {
            double sum = 0;
            for (int i = 1; i < plain.Length; i++)
                sum += plain[i] / plain[i - 1];
            plainSink = sum;
        });
        Compare(report, "square root", () =>
        {
            long sum = 0;
            for (int i = 1; i < fix.Length; i++)
                sum += Fix64.Sqrt(fix[i]).RawValue;
            sink = sum;
        }, () =>
        {
            double sum = 0;
            for (int i = 1; i < plain.Length; i++)
                sum += Math.Sqrt(plain[i]);
            plainSink = sum;
        });
        Compare(report, "normalise", () =>
        {
            long sum = 0;
            for (int i = 1; i < fix.Length; i++)
                sum += new FixVector2(fix[i], fix[i - 1]).normalized.x.RawValue;
            sink = sum;
        }, () =>
        {
            double sum = 0;
            for (int i = 1; i < plain.Length; i++)
                sum += plain[i] / Math.Sqrt(plain[i] * plain[i] + plain[i - 1] * plain[i - 1]);
            plainSink = sum;
        });
    }

    /// <summary>80 by 80 cells with a few walls between, and above the paths' grid the room that battle maps give to long searches.</summary>
    private static void LoadField()
    {
        Map.Destroy();
        NavMap.Destroy();
        Map.Open("bench", Grid(hasArea: true));
        NavMap.Open("bench", Grid(hasArea: false));
    }

    private static byte[] Grid(bool hasArea)
    {
        const int side = 80;
        int rows = hasArea ? side : side * 5;
        var words = new uint[1 + side * rows / 31];
        for (int i = 0; i < side * rows; i++)
        {
            int x = i % side;
            int y = i / side;
            if (y >= side || x % 20 == 10 && y % 16 is > 4 and < 10)
                words[i / 31] |= 1u << (i % 31);
        }
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        foreach (int number in new[] { 0, 0, side * 3, rows * 3, 3 })
            writer.Write(number);
        foreach (uint word in words)
            writer.Write(word);
        if (hasArea)
        {
            foreach (int number in new[] { 0, 0, side * 3, side * 3 })
                writer.Write(number);
        }
        return stream.ToArray();
    }

    private static void Paths(Report report)
    {
        var agent = new PathAgent();
        int found = 0;
        int tried = 0;
        double time = Time(() =>
        {
            for (int i = 0; i < 40; i++)
            {
                agent.position = new FixVector2(8 + i % 7 * 3, 40 + i * 3);
                found += agent.SetDestination(new FixVector2(232 - i % 5 * 3, 60 + i * 2)) ? 1 : 0;
                tried++;
            }
        }, out long bytes) / 40;
        report.Value("paths found", $"{100.0 * found / tried:0}%");
        report.Limit("path us", time / 1000, 50);
        report.Limit("path bytes", bytes, 0);
    }

    /// <summary>Ways from a base to everywhere on the arena, the longest ones of the game.</summary>
    private static void ArenaPaths(Report report)
    {
        Content.MountDefault();
        Map.Destroy();
        NavMap.Destroy();
        if (Assets.Load<MapData>("Map/Grid_Arena") is not { } walls || Assets.Load<MapData>("Map/Grid_Arena_Nav") is not { } ground)
        {
            report.Value("arena", "there is no such map");
            return;
        }
        Map.Open("arena", walls.data);
        NavMap.Open("arena", ground.data);
        var agent = new PathAgent();
        var times = new List<double>();
        int failed = 0;
        for (int round = 0; round < 3; round++)
        {
            times.Clear();
            for (int i = 0; i < 1500; i++)
            {
                var goal = new FixVector2(60 + i * 97 % 2580, 60 + i * 61 % 1380);
                if (!NavMap.CurrentMap.IsValid(goal))
                    continue;
                agent.position = new FixVector2(210, 750);
                long begun = Stopwatch.GetTimestamp();
                bool found = agent.SetDestination(goal);
                times.Add(Stopwatch.GetElapsedTime(begun).TotalMicroseconds);
                failed += !found && FixVector2.Distance(goal, agent.position) > 60 ? 1 : 0;
            }
        }
        times.Sort();
        report.Limit("arena paths not found", failed, 0);
        report.Value("arena path us, median", times[times.Count / 2].ToString("0.0", System.Globalization.CultureInfo.InvariantCulture));
        report.Value("arena path us, 99 of 100", times[times.Count * 99 / 100].ToString("0.0", System.Globalization.CultureInfo.InvariantCulture));
    }

    private static void Standing(Report report)
    {
        var body = new ActorCollider();
        body.Build(15);
        var result = new Hit();
        double time = Time(() =>
        {
            for (int i = 0; i < Numbers; i++)
            {
                bool outside = false;
                var middle = FixVector2.zero;
                var at = new FixVector2(20 + i * 7 % 200, 20 + i * 13 % 200);
                sink += Map.CurrentMap.CheckAverageCollision(at, body, ref result, out _, ref outside, ref middle) ? 1 : 0;
            }
        }, out long bytes) / Numbers;
        report.Limit("stand test ns", time, 100);
        report.Limit("stand test bytes", bytes, 0);
    }

    private static void Compare(Report report, string name, Action fix, Action plain)
    {
        double own = Time(fix, out long bytes) / Numbers;
        double other = Time(plain, out _) / Numbers;
        report.Value($"{name} ns", own.ToString("0.00", System.Globalization.CultureInfo.InvariantCulture));
        report.Value($"{name} ratio to double", (own / other).ToString("0.0", System.Globalization.CultureInfo.InvariantCulture));
        report.Limit($"{name} bytes", bytes, 0);
    }

    /// <summary>Nanoseconds of a run that nobody disturbed, once it is warm, and what such a run allocates.</summary>
    private static double Time(Action run, out long bytes)
    {
        var times = new double[200];
        // The runtime compiles what runs often a second time, in the background.
        for (int round = 0; round < 4; round++)
        {
            for (int i = 0; i < 200; i++)
                run();
            Thread.Sleep(120);
        }
        long before = GC.GetAllocatedBytesForCurrentThread();
        run();
        bytes = GC.GetAllocatedBytesForCurrentThread() - before;
        for (int i = 0; i < times.Length; i++)
        {
            long begun = Stopwatch.GetTimestamp();
            run();
            times[i] = Stopwatch.GetElapsedTime(begun).TotalNanoseconds;
        }
        Array.Sort(times);
        return times[times.Length / 4];
    }
}
