using System.Diagnostics;
using Engine;
using Engine.Window;
using ZyQ;

namespace Bench;

/// <summary>
/// The real window with a battle of bots in it: `frame --mode arena`. With `--end` the match is played to its end, and
/// `--speed 20` feeds its frames faster; both show the digest that `battle` has to show too.
/// </summary>
public static class Window
{
    public static void Run(Report report, string[] words)
    {
        Log.Least = LogLevel.Error;
        bool toTheEnd = words.Contains("--end");
        double after = double.Parse(Matches.Word(words, "--after", "15"));
        double seconds = double.Parse(Matches.Word(words, "--seconds", "15"));
        using var window = new WindowHost("bench", waitForScreen: false);
        Matches.Start(Matches.ModeOf(words), int.Parse(Matches.Word(words, "--seed", "7")), int.Parse(Matches.Word(words, "--players", "5")), true, () => window.Frame());
        window.Speed = double.Parse(Matches.Word(words, "--speed", "1"));

        var times = new List<double>();
        var calls = new List<int>();
        var worked = TimeSpan.Zero;
        double begun = window.RealTime;
        while (GameManager.Ins.isRoundProcessing && (toTheEnd || window.RealTime - begun < after + seconds))
        {
            long start = Stopwatch.GetTimestamp();
            window.Frame();
            if (!toTheEnd && window.RealTime - begun < after)
                continue;
            if (times.Count == 0)
                worked = Environment.CpuUsage.TotalTime;
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            calls.Add(window.DrawCalls);
        }
        double work = (Environment.CpuUsage.TotalTime - worked).TotalMilliseconds / Math.Max(1, times.Count - 1);
        times.Sort();
        calls.Sort();
        report.Value("frames", times.Count);
        report.Value("frame_p50_ms", Math.Round(times[times.Count / 2], 2));
        report.Value("frame_p99_ms", Math.Round(times[times.Count * 99 / 100], 2));
        // Other programs lengthen a frame, but not the work that it takes.
        report.Value("frame_work_ms", Math.Round(work, 2));
        report.Value("draw_calls", calls[calls.Count / 2]);
        report.Value("steps", BattleDigests.LastFrame);
        Matches.ReportEnd(report);
        GameScene.Reset();
    }
}
