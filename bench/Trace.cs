using Engine;
using ZyQ;

namespace Bench;

/// <summary>
/// Plays a saved battle again and writes what each step left behind: `trace RECORD OUT`. Two machines, or two versions, that
/// made different traces of one record are told apart by `diff`.
/// </summary>
public static class Trace
{
    public static void Run(Report report, string[] words)
    {
        if (words.Length != 2)
        {
            report.Value("usage", "trace RECORD OUT, with a record from a player's folder BattleRecords");
            return;
        }
        // The game reads records of its own folder, and takes damaged ones out of it.
        string place = Directory.CreateTempSubdirectory("trace").FullName;
        Directory.CreateDirectory(Path.Combine(place, "BattleRecords"));
        File.Copy(words[0], Path.Combine(place, "BattleRecords", "record"));
        Folders.Writable = place;
        var host = Battles.Open();
        var replay = GameLogicProcess.OpenReplayFile("record");
        Directory.Delete(place, recursive: true);
        if (replay is null)
        {
            report.Limit("records that can't be read", 1, 0);
            return;
        }
        report.Value("content", replay.resourceVersion == GameManager.Ins.ResourceVersion ? "the same as when it was saved" : "another than when it was saved");
        GameManager.Ins.replaySpeed = 50;
        using (var trace = new DigestTrace(File.Create(words[1])))
        {
            BattleDigests.Trace = trace;
            GameLogicProcess.Start(null, false, "", 0, false, replay, true, null);
            // A battle that reaches its end stops its source; a record that was cut short runs out of frames.
            while (GameLogicProcess.foker is ReplayNetFoker source && !(source.IsOver && source.GetGameFrameCount() == 0))
                host.Frame();
            BattleDigests.Trace = null;
        }
        report.Value("steps", BattleDigests.LastFrame);
        report.Limit("faults", StepFaults.Count, 0);
    }
}
