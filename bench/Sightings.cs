using Engine;
using ZyQ;

namespace Bench;

/// <summary>Where somebody has been, for how long, and what went wrong there.</summary>
internal sealed class Sightings
{
    private readonly SortedDictionary<string, double> seconds = new(StringComparer.Ordinal);
    private readonly SortedDictionary<string, int> errors = new(StringComparer.Ordinal);
    private string place = "";
    private double since;
    private double longest;
    private int changes;
    private int audits;
    private readonly List<double> memory = [];

    /// <summary>His battle went with its server. He knocks there until he gives it up, also when another server is there.</summary>
    private bool isBattleLost;

    public void Look(double now, float passed, MoodyServer? server)
    {
        string at = Place();
        seconds[at] = seconds.GetValueOrDefault(at) + passed;
        if (at != place)
        {
            (place, since) = (at, now);
            changes++;
        }
        longest = Math.Max(longest, now - since);
        isBattleLost = server is { Mood: Mood.Gone } || isBattleLost && at == "Battle";
        foreach (string line in Log.Take(LogLevel.Error))
        {
            if (!IsExpected(line))
                Add($"{at}: {line}");
        }
        foreach (string line in server?.TakeLog() ?? [])
            Add($"server: {line}");
    }

    /// <summary>Once all is said, the client holds what the server holds. During a battle the two may wait for each other.</summary>
    public void Audit(HeadlessHost host, MoodyServer server)
    {
        for (int i = 0; i < 60; i++)
        {
            server.Update(0.05);
            Thread.Sleep(1);
            host.Frame(0.05f);
        }
        if (!Login.IsConnectedGameServer() || GameManager.Ins.isBattleRunning)
            return;
        audits++;
        memory.Add(Endurance.Memory());
        foreach (string difference in server.Differences(GameManager.Ins.loginServerID))
            Add($"{Place()}: {difference}");
    }

    public void Tell(Report report, double patience)
    {
        foreach (var (name, spent) in seconds)
            report.Value("seconds in " + name, Math.Round(spent));
        report.Value("changes of screen", changes);
        report.Value("accounts compared", audits);
        if (memory.Count > 0)
            report.Value("memory MB, comparison by comparison", string.Join(' ', memory.Select(held => held.ToString("0"))));
        foreach (var (line, times) in errors)
            report.Value($"{times} x", line);
        report.Limit("longest stay in one screen, seconds", longest, patience);
        report.Limit("errors", errors.Values.Sum() + StepFaults.Count, 0);
    }

    /// <summary>The state of the main road; pages go by their own names.</summary>
    private static string Place()
    {
        if (UIManager.Ins.Alive() is not { } screens || Machine.Find(screens.Object, UIManager.MainMachine).Alive()?.ActiveState is not { Length: > 0 } state)
            return "Start";
        return state == "Page" && PageWay.Of(ScreenShelf.Of(screens.Object)).Current is { } page ? $"Page {page.UI}" : state;
    }

    private bool IsExpected(string line)
    {
        // Lines end at any time here, and he writes addresses that nobody has.
        if (line.Contains("ProcessError", StringComparison.Ordinal) || line.EndsWith("not known", StringComparison.Ordinal) || line.EndsWith("name resolution", StringComparison.Ordinal))
            return true;
        if (isBattleLost && line.Contains("LibKCP", StringComparison.Ordinal))
            return true;
        // Chance found no free place nearby, and looks farther away.
        return line.StartsWith("随机了", StringComparison.Ordinal);
    }

    private void Add(string line) => errors[line] = errors.GetValueOrDefault(line) + 1;
}
