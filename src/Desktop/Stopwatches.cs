/*
 * Runs the window's frames without waiting between them and prints their cost. Frames before
 * options.After only warm the program up; those after it are timed twice, once after the logic and
 * once after presenting. Sorting the times gives medians and extremes, while processor time and
 * garbage come from differences between readings.
 */
using System.Diagnostics;
using System.Globalization;
using Engine;
using Engine.Window;

namespace Desktop;

/// <summary>Lets a scene run as fast as it can and says what its frames cost.</summary>
internal static class Stopwatches
{
    public static int Run(WindowHost window, Options options)
    {
        // Room is taken beforehand, so that growing the lists does not count as garbage of the
        // frames.
        var logic = new List<double>(100_000);
        var whole = new List<double>(100_000);
        var worked = TimeSpan.Zero;
        long garbage = 0;
        while (Clock.GameTime < options.After + options.Measure)
        {
            long begun = Stopwatch.GetTimestamp();
            window.Advance();
            double advanced = Stopwatch.GetElapsedTime(begun).TotalMilliseconds;
            window.Paint();
            window.Present();
            if (Clock.GameTime < options.After)
                continue;
            // The first measured frame has already done its work when these readings are taken.
            // The processor time therefore covers one frame fewer, and is divided by the count
            // less one.
            if (whole.Count == 0)
            {
                worked = Environment.CpuUsage.TotalTime;
                garbage = GC.GetAllocatedBytesForCurrentThread();
            }
            logic.Add(advanced);
            whole.Add(Stopwatch.GetElapsedTime(begun).TotalMilliseconds);
        }
        // Other programs lengthen a frame, but not the work that it takes.
        double work = (Environment.CpuUsage.TotalTime - worked).TotalMilliseconds / Math.Max(1, whole.Count - 1);
        garbage = GC.GetAllocatedBytesForCurrentThread() - garbage;
        logic.Sort();
        whole.Sort();
        Print("frames", whole.Count);
        Print("frame ms, median", whole[whole.Count / 2]);
        // With 200 frames this is entry 198 of the sorted times, so one slow frame does not decide
        // it.
        Print("frame ms, 99 of 100", whole[whole.Count * 99 / 100]);
        Print("frame ms, longest", whole[^1]);
        Print("processor ms a frame, all cores", work);
        Print("without drawing ms, median", logic[logic.Count / 2]);
        Print("without drawing ms, 99 of 100", logic[logic.Count * 99 / 100]);
        Print("without drawing ms, longest", logic[^1]);
        Print("garbage bytes a frame", (double)garbage / whole.Count);
        Print("draw calls", window.DrawCalls);
        return 0;
    }

    private static void Print(string name, double value) =>
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{name}: {value:0.##}"));
}
