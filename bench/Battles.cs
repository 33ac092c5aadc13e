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
        GameScene.Reset();
    }

    /// <summary>The way back into a battle that has gone on for fifteen minutes: loading, then all frames behind a bar that moves.</summary>
    public static void CatchUp(Report report, string[] words)
    {
        const int frames = 13_400;
        Begin();
        var record = GameLogicProcess.battleRecord;
        GameScene.Reset();

        var host = new LiveHost();
        GameContent.Register();
        GameScene.Build();
        host.Frame();
        Rejoin(record, frames);
        var loading = (RejoinGameLoading)GameManager.Ins.gameMode.gLoading;
        while (!loading.IsResourceDone)
            host.Frame();
        double begun = host.RealTime, longest = 0;
        long allocated = GC.GetAllocatedBytesForCurrentThread();
        int drawn = 0, moved = 0;
        while (!loading.IsAllDone)
        {
            float before = loading.GetProcess();
            double start = host.RealTime;
            host.Frame();
            longest = Math.Max(longest, host.RealTime - start);
            drawn++;
            moved += loading.GetProcess() > before ? 1 : 0;
        }
        // A match is decided before fifteen minutes are over.
        int run = BattleDigests.LastFrame;
        double share = (double)frames / run;
        report.Value("frames", run);
        report.Value("heroes", ActorManager.GetPlayers().Count);
        report.Value("faults", StepFaults.Count);
        report.Value("bytes a step", (GC.GetAllocatedBytesForCurrentThread() - allocated) / run);
        report.Value("a step µs", (host.RealTime - begun) * 1e6 / run);
        report.Value("pictures meanwhile", drawn);
        report.Limit("pictures on which the bar stood still", drawn - moved, 2);
        report.Limit("longest wait for a picture ms", longest * 1000, 100);
        report.Limit($"seconds for {frames} frames", (host.RealTime - begun) * share, 3);
        GameScene.Reset();
    }

    /// <summary>As somebody who comes back to a battle that has gone on without him.</summary>
    internal static void Rejoin(Replay record, int frames)
    {
        var root = GameManager.Ins;
        root.isPracticeMode = true;
        root.practiceDifficultyLevel = record.difficulty;
        root.loginServerID = record.mainPlayerId;
        GameLogicProcess.foker = new NetFoker();
        var missed = new game.ReBattleInfo { roomNtf = record.roomData, frameCount = frames };
        missed.reFrames.AddRange(record.replayData.Take(frames).Where(static frame => frame.gCmds.Count > 0));
        root.RejoinGameMode(record.roomData, missed);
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
        GameScene.Reset();
    }

    /// <summary>The game without a match.</summary>
    public static HeadlessHost Open()
    {
        Log.Least = LogLevel.Error;
        Log.Output = null;
        var host = new HeadlessHost();
        BuildGame();
        host.Frame(Frame);
        return host;
    }

    /// <summary>On the host that has been started.</summary>
    internal static void BuildGame()
    {
        GameContent.Register();
        if (!Content.MountDefault())
            throw new InvalidOperationException("build the bench with its content first");
        GameScene.Build();
        GameScene.BuildScreens();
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

    /// <summary>Without a window, but with a clock that runs by itself.</summary>
    internal sealed class LiveHost : Host
    {
        private readonly Stopwatch watch = Stopwatch.StartNew();
        private double last;

        public LiveHost() => App.Start(this);

        public double Speed { get; init; } = 1;

        public override double RealTime => watch.Elapsed.TotalSeconds * Speed;
        public override int ScreenWidth => 1334;
        public override int ScreenHeight => 750;

        public void Frame()
        {
            double now = RealTime;
            App.Frame((float)Math.Min(now - last, 0.1));
            last = now;
        }
    }
}
