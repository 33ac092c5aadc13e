/*
 * Runs the same battle in nine ways, or ten when DISPLAY is set, and counts those whose Mark
 * differs from that of the first way. Run hands the step count to one method per way; those within
 * this process end in RunTo, which drives frames up to the step, reads the mark and resets the
 * scene for the next way. The replay kept from the first Play feeds FromRecord and CaughtUp, so
 * the plays have to come before them. InAnotherProcess starts the program again and reads the mark
 * from its output.
 */
using System.Diagnostics;
using Engine;
using Engine.Window;
using ZyQ;

namespace Bench;

/// <summary>
/// One battle seen in every way there is: `digests --mode dungeon --seed 7 --steps 1500`. However it is drawn, and whether it is
/// played, replayed or caught up, the same step leaves the same digest and has drawn as many random numbers.
/// </summary>
public static class Digests
{
    private const int Players = 5;

    private readonly record struct Mark(ulong Digest, int Draws);

    public static void Run(Report report, string[] words)
    {
        Log.Least = LogLevel.Error;
        var mode = Matches.ModeOf(words);
        int seed = int.Parse(Matches.Word(words, "--seed", "7"));
        int steps = int.Parse(Matches.Word(words, "--steps", "1500"));
        int different = 0;
        Mark? expected = null;
        void Note(string way, Mark mark)
        {
            // The first mark noted becomes the reference: after marks X, X, Y the count of
            // different ones is 1.
            expected ??= mark;
            different += mark == expected ? 0 : 1;
            report.Value(way, $"{mark.Digest:x16} after {mark.Draws} random draws{(mark == expected ? "" : " DIFFERENT")}");
        }

        Replay? record = null;
        foreach (var (fps, display) in new[] { (15, false), (60, false), (240, false), (60, true) })
        {
            Note($"{fps} frames a second{(display ? " with the display" : "")}", Play(mode, seed, steps, fps, display, out var kept));
            record ??= kept;
        }
        Note("behind another match", Second(mode, seed, steps));
        Note("steps alone, in a process of their own", InAnotherProcess(words, steps));
        Note("the same without optimised code", InAnotherProcess(words, steps, "DOTNET_JITMinOpts"));
        Note("from the record", FromRecord(record!, steps));
        Note("caught up", CaughtUp(record!, steps));
        if (Environment.GetEnvironmentVariable("DISPLAY") is { Length: > 0 })
            Note("in a window, four times as fast", InWindow(mode, seed, steps));
        report.Limit("ways that differ", different, 0);
    }

    private static Mark Play(GameModeType mode, int seed, int steps, int fps, bool display, out Replay record)
    {
        var host = new HeadlessHost();
        Matches.Start(mode, seed, Players, display, () => host.Frame(1f / fps));
        record = GameLogicProcess.battleRecord;
        return RunTo(steps, () => host.Frame(1f / fps));
    }

    /// <summary>
    /// Another seed is played for 20 seconds and left first, so that anything a match leaves behind
    /// would show as a different mark in the next.
    /// </summary>
    private static Mark Second(GameModeType mode, int seed, int steps)
    {
        var host = new HeadlessHost();
        Matches.Start(mode, seed + 1, Players, true, () => host.Frame());
        host.Run(20);
        LocalBattle.Leave();
        host.Run(0.5);
        Matches.Start(mode, seed, Players, true, () => host.Frame());
        return RunTo(steps, () => host.Frame());
    }

    private static Mark InWindow(GameModeType mode, int seed, int steps)
    {
        using var window = new WindowHost("bench", waitForScreen: false);
        Matches.Start(mode, seed, Players, true, () => window.Frame());
        window.Speed = 4;
        return RunTo(steps, () => window.Frame());
    }

    private static Mark FromRecord(Replay record, int steps)
    {
        var host = Open();
        GameManager.Ins.replaySpeed = 8;
        GameLogicProcess.Start(null, false, "", 0, false, record, true, null);
        return RunTo(steps, () => host.Frame());
    }

    private static Mark CaughtUp(Replay record, int steps)
    {
        var host = Open();
        // The number is both the count of missed frames given to Rejoin and the goal of RunTo, so
        // it may not exceed what was recorded.
        steps = Math.Min(steps, record.replayData.Count);
        Battles.Rejoin(record, steps);
        return RunTo(steps, () => host.Frame());
    }

    private static HeadlessHost Open()
    {
        var host = new HeadlessHost();
        GameContent.Register();
        Content.MountDefault();
        var root = GameScene.Build();
        host.Frame();
        root.enableMainPlayerAI = true;
        root.playerCount = Players;
        return host;
    }

    /// <summary>Or to the end of the match, when that comes first.</summary>
    private static Mark RunTo(int step, Action frame)
    {
        // isRoundProcessing is false before the round as well as after it. Without hasBegun the
        // loop would end before the round had started.
        bool hasBegun = false;
        while (BattleDigests.LastFrame < step && (GameManager.Ins.isRoundProcessing || !hasBegun))
        {
            frame();
            hasBegun |= GameManager.Ins.isRoundProcessing;
        }
        // The digest is looked up by its step, because a frame may go past the goal: with
        // LastFrame at 1503 and a goal of 1500 it is that of 1500, and for a match over at 900
        // that of 900. Where no digest is found, the mark is zero.
        var mark = BattleDigests.TryGet(Math.Min(step, BattleDigests.LastFrame), out var digest) ? new Mark(digest.value, digest.randomCount) : default;
        GameScene.Reset();
        return mark;
    }

    private static Mark InAnotherProcess(string[] words, int steps, string? setting = null)
    {
        // An old --steps is dropped together with the word behind it, so that the count is given
        // once: --seed 7 --steps 900 becomes battle --steps 900 --seed 7.
        var start = Again.With(["battle", "--steps", steps.ToString(), .. words.Where((w, i) => w != "--steps" && (i == 0 || words[i - 1] != "--steps"))]);
        if (setting is not null)
            start.Environment[setting] = "1";
        using var process = Process.Start(start)!;
        // The output is read to its end before the wait, since a child that fills the pipe would
        // block and not exit. Lines without exactly one ": " are passed over; a name that comes
        // twice throws.
        var values = process.StandardOutput.ReadToEnd().Split('\n').Select(static line => line.Split(": ")).Where(static p => p.Length == 2).ToDictionary(static p => p[0], static p => p[1]);
        process.WaitForExit();
        return new Mark(Convert.ToUInt64(values["digest"], 16), int.Parse(values["random_draws"]));
    }
}
