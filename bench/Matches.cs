/*
 * Plays a battle of bots without a window and measures what one logic step costs in time and
 * allocated memory. Battle lets Begin create a headless host and Start set up content, scene and
 * local battle. From then on it feeds GameLogicProcess itself, one frame after the other, without
 * the host. The raw timings are gathered in lists and turned into figures only after the loop, so
 * that printing does not disturb them. The battle lives in static state such as GameManager.Ins,
 * which is why Battle ends with GameScene.Reset.
 */
using System.Diagnostics;
using Engine;
using ZyQ;

namespace Bench;

/// <summary>
/// A match of bots, headless: `battle --mode arena --seed 7 --steps 9000`.
/// The same seed gives the same digest in every process.
/// </summary>
public static class Matches
{
    /// <summary>
    /// Steps left out of the allocation figures; the timings include them. A battle of 500 steps or
    /// fewer prints no bytes_per_step at all.
    /// </summary>
    private const int WarmUp = 500;
    private const float Frame = 1f / 60;

    internal static readonly Dictionary<string, GameModeType> Modes = new(StringComparer.Ordinal)
    {
        ["arena"] = GameModeType.MOBA,
        ["dungeon"] = GameModeType.Dungeon,
        ["abyss"] = GameModeType.AbysmDungeon,
        ["forcerite"] = GameModeType.ForceRite,
    };

    public static void Battle(Report report, string[] words)
    {
        var mode = ModeOf(words);
        int seed = int.Parse(Word(words, "--seed", "7"));
        int steps = int.Parse(Word(words, "--steps", "9000"));
        Log.Least = words.Contains("--log") ? LogLevel.Info : LogLevel.Error;
        Begin(mode, seed, int.Parse(Word(words, "--players", "5")), words.Contains("--display"));

        long second = Stopwatch.Frequency;
        var times = new List<long>(steps);
        var bytes = new List<long>(steps);
        long begun = Stopwatch.GetTimestamp();
        while (times.Count < steps && GameManager.Ins.isRoundProcessing)
        {
            // An empty frame takes the place of the server's next one. Its number must follow the
            // count so far, which is therefore read anew for each step.
            GameLogicProcess.RecvFrame(new game.GameFrameNtf { frameCount = GameLogicProcess.ServerFrameCount + 1 });
            var frame = GameLogicProcess.PopFrame();
            // Counts this thread's allocations only. It is read before the clock starts, so the
            // reading itself is not timed.
            long held = GC.GetAllocatedBytesForCurrentThread();
            long start = Stopwatch.GetTimestamp();
            GameLogicProcess.ProcessGameFrame(frame);
            // This lies between the two readings of allocated bytes, but costs none: the list was
            // created with room for all steps.
            times.Add(Stopwatch.GetTimestamp() - start);
            bytes.Add(GC.GetAllocatedBytesForCurrentThread() - held);
        }
        double seconds = (Stopwatch.GetTimestamp() - begun) / (double)second;

        // Microseconds for ProcessGameFrame alone, whereas steps_per_second below is taken from
        // the whole loop, with receiving and bookkeeping.
        double mean = times.Average() * 1e6 / second;
        times.Sort();
        report.Value("steps", times.Count);
        report.Value("steps_per_second", Math.Round(times.Count / seconds));
        // The battle has 15 steps a second, so a mean of 100 us, or 10000 steps a second, is
        // reported as 667 times real time.
        report.Value("times_real_time", Math.Round(1e6 / mean / 15));
        report.Value("step_mean_us", Math.Round(mean, 1));
        report.Value("step_p50_us", Micros(times, 0.5));
        report.Value("step_p99_us", Micros(times, 0.99));
        report.Value("step_max_us", Micros(times, 1));
        // Skip comes before Order, because the warm-up is the first steps in time, not the
        // smallest values.
        var settled = bytes.Skip(WarmUp).Order().ToList();
        if (settled.Count > 0)
        {
            report.Value("bytes_per_step_p50", settled[settled.Count / 2]);
            report.Value("bytes_per_step_mean", Math.Round(settled.Average()));
        }
        ReportEnd(report);
        foreach (var player in ActorManager.GetPlayers())
        {
            if (words.Contains("--heroes"))
                report.Value(player.resId, $"{player.camp} hp {player.hp} kills {Stat(player, StatField.KillCount)} deaths {Stat(player, StatField.DeadCount)} at {player.LogicPos.ToVector2}");
        }
        GameScene.Reset();
    }

    internal static HeadlessHost Begin(GameModeType mode, int seed, int players, bool withDisplay = false,
        int hero = 0, AIDifficultyLevel level = AIDifficultyLevel.Master, bool isRed = false)
    {
        var host = new HeadlessHost();
        Start(mode, seed, players, withDisplay, () => host.Frame(Frame), hero, level, isRed);
        return host;
    }

    /// <summary>On the host that is there. Returns when the round begins. The local player's hero is a row of the table, counted round and round.</summary>
    internal static void Start(GameModeType mode, int seed, int players, bool withDisplay, Action frame,
        int hero = 0, AIDifficultyLevel level = AIDifficultyLevel.Master, bool isRed = false)
    {
        GameContent.Register();
        if (!Content.MountDefault())
            throw new InvalidOperationException("build the bench with its content first");
        var root = GameScene.Build();
        if (withDisplay)
            GameScene.BuildScreens();
        frame();
        root.enableMainPlayerAI = true;
        root.playerCount = RoomFor(mode, players);
        // The room's red list becomes the blue camp.
        root.isRedCamp = !isRed;
        var heroes = DataManager.GameData.HeroInfo;
        // The remainder wraps the hero's number round the table: with 10 rows, hero 12 is row 2.
        LocalBattle.Start(mode, heroes[hero % heroes.Count].Id, level, seed);
        while (!LocalBattle.IsRunning)
            frame();
    }

    /// <summary>Four teams share the abyss, with three places each.</summary>
    internal static int RoomFor(GameModeType mode, int players) => mode == GameModeType.AbysmDungeon ? Math.Min(players, Battlefields.TeamSize) : players;

    /// <summary>
    /// Names are matched exactly, case included; an unknown one throws KeyNotFoundException.
    /// </summary>
    internal static GameModeType ModeOf(string[] words) => Modes[Word(words, "--mode", "arena")];

    /// <summary>
    /// The figures by which two runs can be compared. The digest is that of the last frame, or
    /// "none" if no digest is held for it.
    /// </summary>
    internal static void ReportEnd(Report report)
    {
        report.Value("random_draws", GameLogicProcess.randomCount);
        report.Value("digest", BattleDigests.TryGet(BattleDigests.LastFrame, out var last) ? last.value.ToString("x16") : "none");
        report.Value("faults", StepFaults.Count);
        report.Value("result", Result());
    }

    /// <summary>Who has won: a camp, "draw", or "none" as long as they play.</summary>
    internal static string Result()
    {
        var root = GameManager.Ins;
        if (root.isRoundProcessing)
            return "none";
        // The result is told from the local player's side, so the winning camp has to be derived:
        // if he is Red and has not won, "Blue" is returned. Whatever is neither Draw nor Win
        // counts as his defeat.
        return root.roundResult switch
        {
            RoundResult.Draw => "draw",
            RoundResult.Win => root.mainPlayerCamp.ToString(),
            _ => root.mainPlayerCamp == Camp.Blue ? "Red" : "Blue",
        };
    }

    internal static int Stat(Player player, StatField field) => BettleField.GetIntValue(player.Object, (int)field);

    /// <summary>
    /// Expects the list in ascending order and not empty. Of 200 timings, share 0.5 takes index
    /// 100; share 1 would give 200 and is held at 199, the longest.
    /// </summary>
    private static double Micros(List<long> sorted, double share) =>
        Math.Round(sorted[Math.Min((int)(sorted.Count * share), sorted.Count - 1)] * 1e6 / Stopwatch.Frequency, 1);

    /// <summary>
    /// The word behind the first occurrence of the name, taken as it stands. If the name is missing
    /// or is the last word, the default is returned.
    /// </summary>
    internal static string Word(string[] words, string name, string otherwise)
    {
        int at = Array.IndexOf(words, name);
        return at >= 0 && at + 1 < words.Length ? words[at + 1] : otherwise;
    }
}
