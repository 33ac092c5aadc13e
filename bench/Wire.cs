using System.Diagnostics;
using Protocol;
using Protocol.Tests;
using Game.Tests.Net;

namespace Bench;

/// <summary>What messages cost, how soon frames arrive over a bad line, and what hostile bytes can do.</summary>
public static class Wire
{
    private const int RejoinFrames = 13_400;

    public static void Run(Report report, string[] args)
    {
        Engine.Log.Output = null;
        FirstUse(report);
        OneFrame(report);
        Rejoin(report);
        Channel(report, "with error correction", new KcpSettings(), limited: true);
        Channel(report, "without", new KcpSettings { ParityShards = 0 }, limited: false);
        Hostile(report, args.Length > 0 ? int.Parse(args[0]) : 1_000_000);
    }

    private static void FirstUse(Report report)
    {
        var watch = Stopwatch.StartNew();
        foreach (var (_, name) in MessageIds.All)
            Messages.Decode(name, Messages.Encode(Messages.Create(name)!));
        report.Value("first use of all classes, ms", watch.ElapsedMilliseconds);
    }

    private static game.GameFrameNtf FrameOf(int number, int commands)
    {
        var frame = new game.GameFrameNtf { frameCount = number };
        for (int i = 0; i < commands; i++)
        {
            var command = new game.GameCmd
            {
                userId = 100_000 + i,
                ct = game.CmdType.ct_automovestart,
                id = number,
                asmCmd = new game.AutoMoveStartCmd { dir = new game.Vector2 { x = 0.6f, y = -0.8f } },
            };
            frame.gCmds.Add(new game.GameCmdReq { data = Messages.Encode(command) });
        }
        return frame;
    }

    private static void OneFrame(Report report)
    {
        var frame = FrameOf(4711, 6);
        var stream = new MemoryStream();
        double own = double.MaxValue;
        double other = double.MaxValue;
        // In turn, so that whatever else this machine does strikes both.
        for (int round = 0; round < 12; round++)
        {
            own = Math.Min(own, Time(() => Messages.Decode<game.GameFrameNtf>(Messages.EncodeShared(frame))));
            other = Math.Min(other, Time(() =>
            {
                stream.SetLength(0);
                IndependentCodec.Model.Serialize(stream, frame);
                stream.Position = 0;
                IndependentCodec.Model.Deserialize(stream, null, typeof(game.GameFrameNtf));
            }));
        }
        report.Value("frame with 6 commands, encode and decode, us", own.ToString("0.000"));
        report.Value("the same with protobuf-net, us", other.ToString("0.000"));
        report.Limit("share of protobuf-net's time", own / other, 1 / 3.0);
    }

    private static void Rejoin(Report report)
    {
        var bodies = new byte[RejoinFrames][];
        for (int i = 0; i < RejoinFrames; i++)
            bodies[i] = Messages.Encode(FrameOf(i, 6));
        var frames = new game.GameFrameNtf[RejoinFrames];
        double best = double.MaxValue;
        long allocated = 0;
        for (int round = 0; round < 5; round++)
        {
            GC.Collect();
            long before = GC.GetAllocatedBytesForCurrentThread();
            long start = Stopwatch.GetTimestamp();
            for (int i = 0; i < RejoinFrames; i++)
                frames[i] = Messages.Decode<game.GameFrameNtf>(bodies[i]);
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            allocated = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        // A copy makes the same objects and nothing else.
        long from = GC.GetAllocatedBytesForCurrentThread();
        foreach (var frame in frames)
            frame.Clone();
        long messages = GC.GetAllocatedBytesForCurrentThread() - from;
        report.Limit($"decoding the {RejoinFrames} frames of a rejoin, ms", best, 50);
        report.Limit("bytes allocated beyond the messages", allocated - messages, 0);
    }

    private static void Channel(Report report, string kind, KcpSettings settings, bool limited)
    {
        var run = new KcpRun(settings, loss: 0.1, delay: 50, jitter: 20);
        var ways = KcpRun.Battle(run, 600);
        Array.Sort(ways);
        double late = 100.0 * ways.Count(way => way > 250) / ways.Length;
        string name = $"10 % loss, 100 ms round trip, {kind}";
        report.Value($"{name}: median, 99 of 100, longest, ms", $"{ways[ways.Length / 2]}, {ways[ways.Length * 99 / 100]}, {ways[^1]}");
        report.Value($"{name}: kB sent", run.Bytes / 1000);
        if (limited)
            report.Limit($"{name}: % of frames later than 250 ms", late, 1);
        else
            report.Value($"{name}: % of frames later than 250 ms", late.ToString("0.00"));
    }

    private static void Hostile(Report report, int count)
    {
        var watch = Stopwatch.StartNew();
        var (milliseconds, bytes) = HostileFrames.Feed(count);
        report.Value($"{count} hostile frames, s", watch.Elapsed.TotalSeconds.ToString("0.0"));
        report.Limit("longest for one hostile frame, ms", milliseconds, 1000);
        report.Limit("most memory in use meanwhile, MB", bytes / 1e6, 2 * Frame.MostBytes / 1e6);
    }

    private static double Time(Action action)
    {
        const int Times = 50_000;
        long start = Stopwatch.GetTimestamp();
        for (int i = 0; i < Times; i++)
            action();
        return Stopwatch.GetElapsedTime(start).TotalMicroseconds / Times;
    }
}
