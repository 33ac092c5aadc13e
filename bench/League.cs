using System.Diagnostics;
using ZyQ;

namespace Bench;

/// <summary>
/// Many matches of bots, several processes side by side, and what became of them:
/// <code>league --mode arena --seeds 1-50 [--novices] [--skill 0] [--career 50] [--me Novice|none] [--away] [--swap] [--jobs 4] [--players 3] [--list]</code>
/// `--novices` gives the enemies of the local player the weak trees, `--skill` all the trees that the server chooses for somebody with
/// that skill, from -0.5 to 1. With `--career` each seed is a new player and so many battles of his, among the bots that his results bring.
/// `--me` gives him another tree or none, with `--away` he touches no key until the tree for those who are away takes over.
/// `--swap` plays each seed twice with the sides exchanged. The local player's hero is drawn by the seed, too.
/// </summary>
public static class League
{
    public static void Run(Report report, string[] words)
    {
        string[] seeds = Matches.Word(words, "--seeds", "1-20").Split('-');
        int first = int.Parse(seeds[0]), last = int.Parse(seeds[^1]);
        if (words.Contains("--child"))
            Play(words, first, last);
        else
            LeagueTable.Tell(report, PlayBeside(words, first, last), words.Contains("--list"));
    }

    private static void Play(string[] words, int first, int last)
    {
        var sums = new Sums();
        int battles = int.Parse(Matches.Word(words, "--career", "0"));
        double? skill = Matches.Word(words, "--skill", "") is { Length: > 0 } word ? Sums.Number(word) : null;
        for (int seed = first; seed <= last; seed++)
        {
            if (battles > 0)
                PlayCareer(words, seed, battles, sums);
            else
                new LeagueMatch(words, seed, false, sums, skill).Play();
            if (words.Contains("--swap"))
                new LeagueMatch(words, seed, true, sums, skill).Play();
        }
        sums.Print();
    }

    private static void PlayCareer(string[] words, int player, int battles, Sums sums)
    {
        var fights = new Server.Fights();
        var mode = Matches.ModeOf(words).InMessages();
        string results = "";
        for (int i = 0; i < battles; i++)
        {
            var verdict = new LeagueMatch(words, player * battles + i, i % 2 > 0, sums, fights.SkillIn(mode)).Play();
            fights.Learn(mode, verdict);
            results += verdict == Server.BattleVerdict.Win ? '+' : '-';
        }
        Sums.Print($"career|{player}|{results}");
    }

    /// <summary>The game has one world in a process, so others play for this one.</summary>
    private static List<string[]> PlayBeside(string[] words, int first, int last)
    {
        int jobs = Math.Min(int.Parse(Matches.Word(words, "--jobs", "4")), last - first + 1);
        // A few seeds at a time: matches differ in length, programs take a while to start.
        int batch = Math.Clamp((last - first + 1) / jobs / 2, 1, 10);
        int next = first;
        var results = new List<string[]>();
        Parallel.For(0, jobs, new ParallelOptions { MaxDegreeOfParallelism = jobs }, _ =>
        {
            while (Interlocked.Add(ref next, batch) - batch is var from && from <= last)
            {
                var rows = PlayElsewhere(words, from, Math.Min(from + batch - 1, last));
                lock (results)
                    results.AddRange(rows);
            }
        });
        return results;
    }

    private static List<string[]> PlayElsewhere(string[] words, int from, int to)
    {
        var others = words.Where((w, i) => w != "--seeds" && (i == 0 || words[i - 1] != "--seeds"));
        using var process = Process.Start(Again.With(["league", .. others, "--child", "--seeds", $"{from}-{to}"]))!;
        var rows = Sums.Read(process.StandardOutput.ReadToEnd());
        process.WaitForExit();
        if (process.ExitCode != 0)
            rows.Add(["error", $"seeds {from}-{to} ended with code {process.ExitCode}", "1"]);
        return rows;
    }
}
