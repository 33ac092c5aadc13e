/*
 * Turns the rows of all matches into the league's report. The first field of a row names its kind:
 * match and career rows are read one by one, while the others go through Sums.Of, which adds up
 * rows with the same name, the number passed telling how many fields form that name. Tell leads
 * through the parts in order, and the positions it and its helpers read must agree with what
 * LeagueMatch writes.
 */
using static System.FormattableString;

namespace Bench;

/// <summary>What the matches of a league come to: who wins, how long it takes, and how strong each hero and skill is.</summary>
internal static class LeagueTable
{
    private const double EarlyMinutes = 5, LateMinutes = 10;

    public static void Tell(Report report, List<string[]> rows, bool listsMatches)
    {
        var matches = rows.Where(static row => row[0] == "match").OrderBy(static row => int.Parse(row[1])).ToList();
        if (listsMatches)
        {
            foreach (string[] match in matches)
                Console.WriteLine(string.Join("  ", match[1..]));
        }
        TellCareers(report, rows);
        report.Value("matches", matches.Count);
        // The parts below divide by the number of matches or pick from their lengths, so they need
        // at least one. Careers and errors are told even without any.
        if (matches.Count > 0)
        {
            TellMatches(report, rows, matches);
            TellHeroes(rows);
            TellSkills(rows, matches.Count);
        }
        var errors = Sums.Of(rows, "error", 1).ToList();
        report.Value("\nerror lines", errors.Sum(static row => row.Sums[0]));
        foreach (var (text, sums) in errors)
            Console.WriteLine(Invariant($"  {sums[0]} × {text}"));
    }

    private static void TellCareers(Report report, List<string[]> rows)
    {
        foreach (string[] career in rows.Where(static row => row[0] == "career").OrderBy(static row => int.Parse(row[1])))
        {
            string results = career[2];
            // Splitting at the wins leaves the runs between them: "+--+-" gives "", "--" and "-",
            // so 2. Any sign but a plus lengthens a run.
            int longest = results.Split('+').Max(static run => run.Length);
            report.Value($"player {career[1]}", Invariant($"{results}  won {100.0 * results.Count(static c => c == '+') / results.Length:0} of 100, lost {longest} in a row"));
        }
    }

    private static void TellMatches(Report report, List<string[]> rows, List<string[]> matches)
    {
        foreach (var side in matches.GroupBy(static match => match[3]).OrderBy(static side => side.Key, StringComparer.Ordinal))
            report.Value($"won by {side.Key}", side.Count());
        report.Value("won by the local player's side", matches.Count(static match => match[3] == match[2]));
        foreach (var end in matches.GroupBy(static match => match[4]).OrderBy(static end => end.Key, StringComparer.Ordinal))
            report.Value($"result {end.Key}", end.Count());
        foreach (var (place, sums) in Sums.Of(rows, "place", 1))
            report.Value($"local player's place {place}", sums[0]);
        // Must be sorted, since the quantiles below are picked by position.
        var minutes = matches.Select(static match => Sums.Number(match[5]) / 60).Order().ToList();
        double[] shares = [0, 0.25, 0.5, 0.75, 1];
        // The position is rounded down, without a mean of neighbours: of ten matches these are the
        // 1st, 3rd, 5th, 7th and 10th.
        report.Value("minutes (least, quarter, half, three quarters, most)",
            string.Join(' ', shares.Select(share => Invariant($"{minutes[(int)((minutes.Count - 1) * share)]:0.0}"))));
        report.Value("over before five minutes, of 100", Invariant($"{100.0 * minutes.Count(static length => length < EarlyMinutes) / minutes.Count:0.0}"));
        report.Value("not over after ten minutes, of 100", Invariant($"{100.0 * minutes.Count(static length => length > LateMinutes) / minutes.Count:0.0}"));
        // The first sum counts only matches in which the side did any harm, so the means leave out
        // the rest.
        foreach (var (_, sums) in Sums.Of(rows, "share", 0))
            report.Value("local player's share of his side's harm and kills, of 100", Invariant($"{100 * sums[1] / sums[0]:0} {100 * sums[2] / sums[0]:0}"));
        report.Value("kills a match", Invariant($"{matches.Average(static match => Sums.Number(match[6])):0.0}"));
    }

    private static void TellHeroes(List<string[]> rows)
    {
        Console.WriteLine("\nhero           played   won %   kills  deaths  dealt/min healed/min turns/min crowded %");
        foreach (var (hero, sums) in Sums.Of(rows, "hero", 1))
        {
            // These are minutes alive, not minutes played, so that a hero's rates don't sink
            // because he lay dead: 3000 dealt in 600 living seconds is 300 a minute.
            double played = sums[0], minutes = sums[6] / 60;
            // Each crowded look stands for the third of a second until the next: 90 looks are 30
            // seconds, and of 600 seconds alive that makes 5 percent.
            Console.WriteLine(
                Invariant($"{hero,-14} {played,6:0} {sums[1] * 100 / played,7:0.0} {sums[2] / played,7:0.0} {sums[3] / played,7:0.0}") +
                Invariant($" {sums[4] / minutes,10:0} {sums[5] / minutes,10:0} {sums[7] / minutes,9:0.0} {sums[8] * LeagueMatch.SecondsBetweenLooks / sums[6] * 100,9:0.0}"));
        }
    }

    private static void TellSkills(List<string[]> rows, int matches)
    {
        Console.WriteLine("\nskill                       uses/match  damage/match: heroes buildings others");
        // Keyed by skill and target together, as in "skill|heroes". Damage comes from all
        // attackers that OnHit books, uses from players only, so a skill can have damage without a
        // use.
        var damage = Sums.Of(rows, "damage", 2).ToDictionary(static row => row.Name, row => row.Sums[0] / matches);
        var uses = Sums.Of(rows, "use", 1).ToDictionary(static row => row.Name, row => row.Sums[0] / matches);
        // The union also lists skills found on one side only, "(buffs)" for instance; what is
        // missing counts as 0.
        foreach (string skill in uses.Keys.Union(damage.Keys.Select(static name => name.Split('|')[0])).Order(StringComparer.Ordinal))
        {
            double Of(string target) => damage.GetValueOrDefault($"{skill}|{target}");
            Console.WriteLine(Invariant($"{skill,-28} {uses.GetValueOrDefault(skill),9:0.0} {Of("heroes"),21:0} {Of("buildings"),9:0} {Of("others"),6:0}"));
        }
    }
}
