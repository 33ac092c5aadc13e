using System.Globalization;

namespace Bench;

/// <summary>
/// Figures that add up under names like "hero|Hero_Vesk". One process prints them, with other rows between them, and another reads
/// them out of all that was printed.
/// </summary>
internal sealed class Sums
{
    private const string Mark = "sum|";

    private readonly Dictionary<string, double[]> all = new(StringComparer.Ordinal);

    public void Add(string name, params ReadOnlySpan<double> values)
    {
        if (!all.TryGetValue(name, out var sums))
            all.Add(name, sums = new double[values.Length]);
        for (int i = 0; i < values.Length; i++)
            sums[i] += values[i];
    }

    public void Print()
    {
        foreach (var (name, sums) in all)
            Print($"{name}|{string.Join('|', sums.Select(static sum => sum.ToString(CultureInfo.InvariantCulture)))}");
    }

    public static void Print(string row) => Console.WriteLine(Mark + row);

    public static List<string[]> Read(string printed) =>
        printed.Split('\n').Where(static line => line.StartsWith(Mark, StringComparison.Ordinal)).Select(static line => line.Trim().Split('|')[1..]).ToList();

    /// <summary>Adds up the rows of that kind which share their next names.</summary>
    public static IEnumerable<(string Name, double[] Sums)> Of(List<string[]> rows, string kind, int names)
    {
        foreach (var group in rows.Where(row => row[0] == kind).GroupBy(row => string.Join('|', row[1..(1 + names)])).OrderBy(static group => group.Key, StringComparer.Ordinal))
        {
            var sums = new double[group.First().Length - 1 - names];
            foreach (string[] row in group)
            {
                for (int i = 0; i < sums.Length; i++)
                    sums[i] += Number(row[1 + names + i]);
            }
            yield return (group.Key, sums);
        }
    }

    public static double Number(string text) => double.Parse(text, CultureInfo.InvariantCulture);
}
