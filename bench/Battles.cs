using System.Diagnostics;
using Engine;
using ZyQ;

namespace Bench;

/// <summary>A match of the real game without a window.</summary>
public static class Battles
{
    private const float Frame = 1f / 60;

    /// <summary>A pixel of the reference screen, in world units.</summary>
    private const float Pixel = 0.7f;

    /// <summary>From the pressed key to the first drawn step of a standing hero, at every phase of the logic clock.</summary>
    public static void Latency(Report report, string[] words)
    {
        var host = Begin();
        host.Run(1, Frame);
        var me = GameManager.Ins.mainPlayer;
        var waits = new List<double>();
        for (int i = 0; i < 200; i++)
        {
            var key = i % 2 == 0 ? Key.W : Key.S;
            // Frames of uneven length move the press through all phases.
            host.Frame(Frame * (0.5f + i % 17 / 17f));
            var before = me.Transform.Position;
            double pressed = host.RealTime;
            host.KeyDown(key);
            do
            {
                host.Frame(Frame);
            }
            while ((me.Transform.Position - before).Length < Pixel && host.RealTime - pressed < 2);
            waits.Add((host.RealTime - pressed) * 1000);
            host.Run(0.2, Frame);
            host.KeyUp(key);
            host.Run(0.5, Frame);
        }
        waits.Sort();
        report.Value("median ms", waits[waits.Count / 2]);
        report.Limit("95 of 100 below ms", waits[waits.Count * 95 / 100], 100);
        Matches.End();
    }

    /// <summary>Fifteen minutes of missed frames, played as fast as they go.</summary>
    public static void CatchUp(Report report, string[] words)
    {
        const int frames = 13_400;
        Begin();
        for (int i = 0; i < frames; i++)
            GameLogicProcess.RecvFrame(new game.GameFrameNtf { frameCount = GameLogicProcess.ServerFrameCount + 1 });
        GameLogicProcess.IsFillUpFrame = true;
        long allocated = GC.GetAllocatedBytesForCurrentThread();
        var watch = Stopwatch.StartNew();
        double slowest = 0;
        int run = 0;
        while (GameLogicProcess.PopFrame() is { } frame && GameManager.Ins.isRoundProcessing)
        {
            double start = watch.Elapsed.TotalMilliseconds;
            GameLogicProcess.ProcessGameFrame(frame);
            slowest = Math.Max(slowest, watch.Elapsed.TotalMilliseconds - start);
            run++;
        }
        double seconds = watch.Elapsed.TotalSeconds;
        report.Value("frames", run);
        report.Value("heroes", ActorManager.GetPlayers().Count);
        report.Value("faults", StepFaults.Count);
        report.Value("bytes a step", (GC.GetAllocatedBytesForCurrentThread() - allocated) / Math.Max(run, 1));
        report.Value("slowest step ms", slowest);
        report.Value("a step µs", seconds * 1e6 / Math.Max(run, 1));
        report.Limit("seconds", seconds, 3);
        Matches.End();
    }

    /// <summary>What a drawn frame of a running match costs without the drawing itself.</summary>
    public static void Frames(Report report, string[] words)
    {
        const int frames = 3600;
        var host = Begin();
        host.Run(10, Frame);
        long allocated = GC.GetAllocatedBytesForCurrentThread();
        var watch = Stopwatch.StartNew();
        double slowest = 0;
        for (int i = 0; i < frames; i++)
        {
            double start = watch.Elapsed.TotalMilliseconds;
            host.Frame(Frame);
            slowest = Math.Max(slowest, watch.Elapsed.TotalMilliseconds - start);
        }
        report.Value("a drawn frame µs", watch.Elapsed.TotalMilliseconds * 1000 / frames);
        report.Value("slowest ms", slowest);
        report.Value("bytes a drawn frame", (GC.GetAllocatedBytesForCurrentThread() - allocated) / frames);
        report.Value("faults", StepFaults.Count);
        Matches.End();
    }

    /// <summary>The game without a match.</summary>
    public static HeadlessHost Open()
    {
        Log.Least = LogLevel.Error;
        Log.Output = null;
        var host = new HeadlessHost();
        GameContent.Register();
        if (!Content.MountDefault())
            throw new InvalidOperationException("build the bench with its content first");
        GameScene.Build();
        GameScene.BuildScreens().Object.Add<KeyControls>();
        host.Frame(Frame);
        return host;
    }

    internal static HeadlessHost Begin()
    {
        var host = Open();
        int hero = DataManager.GameData.GetHeroInfoByResId("Hero_Torvin").Id;
        LocalBattle.Start(GameModeType.MOBA, hero, AIDifficultyLevel.Master, 7);
        while (!LocalBattle.IsRunning)
            host.Frame(Frame);
        return host;
    }
}
