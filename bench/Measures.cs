/*
 * Links the name of each measure to the method that carries it out, and gives those methods a
 * Report to print with. PurposeOf takes its descriptions from the XML documentation beside the
 * assembly, so the summaries in the source are data here: rewording one changes what is returned.
 * Report writes each figure at once and keeps only whether a limit was exceeded.
 */
using System.Globalization;
using System.Xml.Linq;

namespace Bench;

/// <summary>Every measure by name. A measure takes the words behind its name and reports its figures.</summary>
public static class Measures
{
    /// <summary>
    /// Enumerated in ordinal order of the names, whatever the order of the lines here. A name
    /// entered twice would not throw; the later entry would replace the earlier.
    /// </summary>
    public static readonly SortedDictionary<string, Action<Report, string[]>> All = new(StringComparer.Ordinal)
    {
        ["battle"] = Matches.Battle,
        ["catch-up"] = Battles.CatchUp,
        ["characters"] = Characters.Run,
        ["diff"] = Diff.Run,
        ["digests"] = Digests.Run,
        ["endurance"] = Endurance.Run,
        ["engine"] = EngineMeasure.Run,
        ["foundation"] = Foundation.Run,
        ["eyes"] = Eyes.Run,
        ["frame"] = Window.Run,
        ["kills"] = Kills.Run,
        ["latency"] = Battles.Latency,
        ["league"] = League.Run,
        ["login"] = Logins.Run,
        ["lossy"] = Lossy.Run,
        ["machines"] = EngineMachines.Run,
        ["match"] = Battles.Frames,
        ["motion"] = Motion.Run,
        ["online"] = Online.Run,
        ["pages"] = Pages.Run,
        ["pairs"] = Pairs.Run,
        ["particles"] = Particles.Run,
        ["restless"] = Restless.Run,
        ["screens"] = Screens.Run,
        ["scripts"] = Scripts.Run,
        ["server"] = Servers.Run,
        ["skills"] = SkillsAndBuffs.Run,
        ["strangers"] = Strangers.Run,
        ["tables"] = Tables.Run,
        ["trace"] = Trace.Run,
        ["walls"] = Walls.Run,
        ["wire"] = Wire.Run,
    };

    /// <summary>
    /// Loaded once, when PurposeOf first asks, so measures can run without the XML file.
    /// </summary>
    private static readonly Lazy<Dictionary<string, string>> comments = new(static () =>
        XDocument.Load(Path.ChangeExtension(typeof(Measures).Assembly.Location, "xml")).Descendants("member")
            .ToDictionary(static member => member.Attribute("name")!.Value, static member => member.Element("summary")?.Value ?? ""));

    /// <summary>The first sentence about the measure's method, or else about its class.</summary>
    public static string PurposeOf(Action<Report, string[]> run)
    {
        string owner = run.Method.DeclaringType!.FullName!;
        // The keys are documentation ids, such as
        // "M:Bench.Matches.Battle(Bench.Report,System.String[])". Battle has no comment of its
        // own, so the one of its class is used. A measure with another signature would not match
        // the first key.
        string comment = comments.Value.GetValueOrDefault($"M:{owner}.{run.Method.Name}(Bench.Report,System.String[])") ?? comments.Value.GetValueOrDefault($"T:{owner}", "");
        // Folds line breaks and indentation into single spaces, so that a sentence ending at the
        // end of a line is found as well.
        string plain = string.Join(' ', comment.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries));
        int end = plain.IndexOf(". ", StringComparison.Ordinal);
        return end < 0 ? plain : plain[..(end + 1)];
    }
}

/// <summary>Prints one `name: value` a line, and behind a value that has a limit the limit and `ok` or `OVER`.</summary>
public sealed class Report
{
    /// <summary>
    /// Once true it stays true; later values within their limits do not clear it.
    /// </summary>
    public bool AnyOver { get; private set; }

    public void Value(string name, object value) =>
        Console.WriteLine($"{name}: {Convert.ToString(value, CultureInfo.InvariantCulture)}");

    public void Limit(string name, double value, double limit)
    {
        // A value equal to its limit is still ok; NaN counts as over, since the comparison is
        // false.
        bool ok = value <= limit;
        AnyOver |= !ok;
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{name}: {value:0.###} limit {limit:0.###} {(ok ? "ok" : "OVER")}"));
    }
}
