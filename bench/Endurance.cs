using System.Diagnostics;
using Engine;
using Engine.Window;
using ZyQ;

namespace Bench;

/// <summary>
/// Matches of all modes one after another in one process, with the display: `endurance --minutes 5`. The memory at the end is that
/// behind the first round of modes. `--window` draws them, too, and looks at the whole program with its pictures.
/// </summary>
public static class Endurance
{
    private const float Frame = 1f / 15;

    /// <summary>Pools and tables grow to what the fullest match needs.</summary>
    private const double Growth = 1.1;

    /// <summary>Some matches leave a little more behind until the next collection.</summary>
    private const double ProgramGrowth = 1.2;

    private static readonly GameModeType[] modes = [GameModeType.MOBA, GameModeType.Dungeon, GameModeType.AbysmDungeon, GameModeType.ForceRite];

    public static void Run(Report report, string[] words)
    {
        double minutes = double.Parse(Matches.Word(words, "--minutes", "5"));
        using var window = words.Contains("--window") ? new WindowHost("bench", waitForScreen: false) { Speed = 15 } : null;
        Action frame;
        if (window is not null)
        {
            Battles.BuildGame();
            frame = () => window.Frame();
        }
        else
        {
            var host = Battles.Open();
            frame = () => host.Frame(Frame);
        }
        void Run(double seconds)
        {
            for (double end = Clock.RealTime + seconds; Clock.RealTime < end;)
                frame();
        }
        var root = GameManager.Ins;
        root.enableMainPlayerAI = true;
        int hero = DataManager.GameData.GetHeroInfoByResId("Hero_Torvin").Id;
        var watch = Stopwatch.StartNew();
        // Each mode leaves its own screens and bars behind for the next match.
        var first = new (double Memory, double Program, int Objects)[modes.Length];
        double last = 0, program = 0, battleMinutes = 0;
        int played = 0;
        for (int match = 0; watch.Elapsed.TotalMinutes < minutes || match < 2 * modes.Length; match++)
        {
            var mode = modes[match % modes.Length];
            root.playerCount = Matches.RoomFor(mode, 5);
            if (!LocalBattle.Start(mode, hero, AIDifficultyLevel.Master, match + 1))
                throw new InvalidOperationException("the last match is still there");
            while (!LocalBattle.IsRunning)
                frame();
            while (root.isRoundProcessing)
                frame();
            int steps = BattleDigests.LastFrame;
            battleMinutes += steps / 15.0 / 60;
            Run(2);
            LocalBattle.Leave();
            Run(1);
            program = Environment.WorkingSet / 1048576.0;
            last = Memory();
            played = match % modes.Length;
            if (match < modes.Length)
                first[match] = (last, program, Objects());
            report.Value($"{match + 1} {mode}", $"{steps} steps, {last:0.0} MB held, {program:0} MB in all, {Objects()} objects, {StepFaults.Count} faults");
        }
        report.Value("minutes of battle", Math.Round(battleMinutes));
        report.Limit("memory MB", last, first[played].Memory * Growth);
        if (window is not null)
            report.Limit("program MB", program, first[played].Program * ProgramGrowth);
        report.Limit("objects", Objects(), first[played].Objects);
        report.Limit("faults", StepFaults.Count, 0);
    }

    /// <summary>What is still held, in MB.</summary>
    public static double Memory()
    {
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
        return GC.GetTotalMemory(true) / 1048576.0;
    }

    private static int Objects()
    {
        static int Count(SceneObject at) => 1 + at.Children.Sum(Count);
        return Scene.TopLevel.Sum(Count);
    }
}
