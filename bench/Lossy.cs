using System.Diagnostics;
using System.Globalization;
using Protocol;
using Server;
using ZyQ;

namespace Bench;

/// <summary>
/// Battles on bad lines: `lossy --matches 100 --tables 8 --speed 4 --outage 0`. Each player is a whole client in a process of its
/// own, behind a relay that loses a tenth of all datagrams and lets the others take their time. Friends sit at tables and play
/// one battle after the other; all modes have their turn.
/// </summary>
internal static class Lossy
{
    /// <summary>Milliseconds behind its time at which a frame is too late to be played smoothly.</summary>
    public const double MostLate = 250;

    private static readonly game.GameMode[] modes = [game.GameMode.MOBA, game.GameMode.FORCERITE, game.GameMode.GANK, game.GameMode.ABYSMGANK];

    /// <summary>What somebody lived through. All processes of a machine share the clock of the arrivals.</summary>
    private sealed record Fight(string Battle, double Back, long[] Arrivals);

    public static void Run(Report report, string[] words)
    {
        if (words is ["player", ..])
        {
            LossyPlayer.Run(words);
            return;
        }
        int tables = int.Parse(Matches.Word(words, "--tables", "4"));
        int matches = Math.Max(1, int.Parse(Matches.Word(words, "--matches", "4")) / tables);
        double speed = double.Parse(Matches.Word(words, "--speed", "4"), CultureInfo.InvariantCulture);
        KcpClock.Speed = speed;
        string folder = Directory.CreateTempSubdirectory("lossy").FullName;
        var steps = new Steps();
        using var end = new CancellationTokenSource();
        List<(game.GameMode Mode, List<Fight>[] Players)> played;
        var sent = new Dictionary<Battle, List<long>>();
        using (var server = new GameServer(new ServerSettings { Folder = folder, Log = static line => Console.Error.WriteLine(line) }))
        {
            var threads = Serve(server, speed, sent, end.Token);
            string[] shared = ["--port", $"{server.Port}", "--matches", $"{matches}", "--traces", folder, .. words];
            played = [.. Enumerable.Range(0, tables).AsParallel().WithDegreeOfParallelism(tables)
                .Select(table => (modes[table % modes.Length], Play(shared, table, modes[table % modes.Length], steps)))];
            end.Cancel();
            threads.ForEach(static thread => thread.Join());
        }
        if (steps.Different == 0)
            Directory.Delete(folder, recursive: true);
        foreach (var group in played.GroupBy(static table => table.Mode))
            report.Value($"{group.Key} battles played to their end", group.Sum(static table => table.Players.Min(static fights => fights.Count)));
        var all = played.SelectMany(static table => table.Players).SelectMany(static fights => fights).ToList();
        report.Value("steps compared", steps.Compared);
        var ways = all.SelectMany(fight => Ways(fight, sent, speed)).Order().ToList();
        report.Value("frames", ways.Count);
        report.Value("median way of a frame ms", Math.Round(ways.ElementAtOrDefault(ways.Count / 2)));
        if (all.Exists(static fight => fight.Back > 0))
            report.Limit("longest way back behind a free line s", all.Max(static fight => fight.Back), 3);
        else
            report.Limit($"frames of a hundred that came later than {MostLate} ms", 100.0 * ways.Count(static way => way > MostLate) / ways.Count, 1);
        report.Limit("battles that somebody didn't see the end of", played.Sum(table => table.Players.Sum(fights => matches - fights.Count)), 0);
        report.Limit("players who saw another battle", steps.Different, 0);
    }

    /// <summary>Milliseconds that each frame was on its way to one player.</summary>
    private static IEnumerable<double> Ways(Fight fight, Dictionary<Battle, List<long>> sent, double speed) =>
        fight.Arrivals.Zip(sent.First(entry => entry.Key.Id == fight.Battle).Value)
            .Select(frame => Stopwatch.GetElapsedTime(frame.Second, frame.First).TotalMilliseconds * speed);

    /// <summary>As the program does, but by a quicker clock, and notes when each frame goes out.</summary>
    private static List<Thread> Serve(GameServer server, double speed, Dictionary<Battle, List<long>> sent, CancellationToken end)
    {
        var date = new DateTimeOffset(2026, 5, 4, 12, 0, 0, TimeSpan.Zero);
        return
        [
            Repeat(RunBattles),
            Repeat(passed => server.Update(passed, date = date.AddSeconds(passed))),
        ];

        void RunBattles(double passed)
        {
            long now = Stopwatch.GetTimestamp();
            server.UpdateBattles(passed);
            foreach (var battle in server.World.Battles.Battles)
            {
                if (!sent.TryGetValue(battle, out var times))
                    sent.Add(battle, times = []);
                while (times.Count < battle.FrameCount)
                    times.Add(now);
            }
        }

        Thread Repeat(Action<double> update)
        {
            var thread = new Thread(() =>
            {
                for (long last = Stopwatch.GetTimestamp(); !end.IsCancellationRequested; Thread.Sleep(1))
                {
                    double passed = Stopwatch.GetElapsedTime(last).TotalSeconds;
                    last = Stopwatch.GetTimestamp();
                    update(passed * speed);
                }
            }) { IsBackground = true, Priority = ThreadPriority.AboveNormal };
            thread.Start();
            return thread;
        }
    }

    /// <summary>Two friends on one side: the second one joins the room that the first has opened.</summary>
    private static List<Fight>[] Play(string[] shared, int table, game.GameMode mode, Steps steps)
    {
        var first = new Seat(["--name", $"Anna{table}", "--game", $"{(int)mode}", "--seed", $"{table * 2 + 1}", "--outage", "0", .. shared], steps);
        if (first.OpenRoom() is not { } room)
            return [first.Finish(), []];
        var second = new Seat(["--name", $"Bert{table}", "--room", room, "--seed", $"{table * 2 + 2}", .. shared], steps);
        return [first.Finish(), second.Finish()];
    }

    /// <summary>Holds what two players saw of a battle side by side, as soon as both have ended it.</summary>
    private sealed class Steps
    {
        private readonly Dictionary<string, string> waiting = [];

        public int Compared { get; private set; }

        public int Different { get; private set; }

        public void Add(string battle, string trace)
        {
            lock (waiting)
            {
                if (waiting.Remove(battle, out string? other))
                    Compare(battle, other, trace);
                else
                    waiting.Add(battle, trace);
            }
        }

        /// <summary>The dungeon ends for each of its heroes by himself, and who is behind computes several steps at once.</summary>
        private static IEnumerable<StepDigest> StepsOf(string trace) => DigestTrace.Read(File.OpenRead(trace)).SkipLast(15);

        private void Compare(string battle, string one, string other)
        {
            var difference = DigestTrace.FindFirst(StepsOf(one), StepsOf(other), out int compared);
            Compared += compared;
            if (difference is null)
            {
                File.Delete(one);
                File.Delete(other);
                return;
            }
            Different++;
            Console.Error.WriteLine($"battle {battle}, step {difference.FrameCount}: {difference.What}; {one} and {other}");
        }
    }

    /// <summary>A player's process. What it tells is read at once: with a full pipe it would stand still.</summary>
    private sealed class Seat
    {
        private readonly Process process;
        private readonly Steps steps;
        private readonly List<Fight> fights = [];
        private readonly TaskCompletionSource<string?> room = new();
        private readonly Thread reader;

        public Seat(string[] words, Steps steps)
        {
            this.steps = steps;
            process = Process.Start(Again.With(["lossy", "player", .. words]))!;
            reader = new Thread(Read);
            reader.Start();
        }

        public string? OpenRoom() => room.Task.Result;

        public List<Fight> Finish()
        {
            reader.Join();
            process.WaitForExit();
            process.Dispose();
            return fights;
        }

        private void Read()
        {
            while (process.StandardOutput.ReadLine() is { } line)
            {
                if (line.Split(' ') is ["room", var id])
                    room.SetResult(id);
                else if (line.Split(' ') is ["match", var battle, var back, var arrivals, var trace])
                {
                    fights.Add(new Fight(battle, double.Parse(back, CultureInfo.InvariantCulture), Array.ConvertAll(arrivals.Split(','), long.Parse)));
                    steps.Add(battle, trace);
                }
                else
                    Console.Error.WriteLine(line);
            }
            room.TrySetResult(null);
        }
    }
}
