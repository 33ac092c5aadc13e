/*
 * Loads the texts from the .txt files under texts and answers which ids exist and what each says
 * in a language. Read goes through the files; ReadFile maps a file's columns to languages by its
 * first line, and ReadLine checks and stores each line after it. Faults go to TableErrors and
 * reading goes on, though a bad first line drops the rest of its file. Once a line couldn't be
 * read, Has answers true for any id, so that nobody is told of a missing text that may stand
 * there.
 */
using System.Globalization;
using System.Text.RegularExpressions;

namespace ContentCompiler.Tables;

/// <summary>
/// The texts: one line per id with a cell for each language, cells divided by |. The first line names the languages.
/// A cell of = repeats the first language; \n is a new line.
/// </summary>
internal sealed partial class TextSource
{
    private readonly SortedDictionary<int, string[]> texts = [];
    /// <summary>
    /// Filled together with texts and so holds the same ids; a duplicate can look up the first
    /// place without a check.
    /// </summary>
    private readonly Dictionary<int, (string File, int Line)> places = [];
    private string[] languages = [];

    /// <summary>A line that can't be read may be the one that somebody asks for.</summary>
    private bool hasUnread;

    public bool Has(int id) => hasUnread || texts.ContainsKey(id);

    /// <summary>Names the file with the ids next to a missing one.</summary>
    public string WhereOthersAre(int id) =>
        places.Keys.Order().LastOrDefault(other => other < id) is > 0 and var before ? $"; {before} stands in texts/{Path.GetFileName(places[before].File)}" : "";

    public IEnumerable<(int Id, string Text)> In(string language)
    {
        // A language that wasn't given to Read yields -1 here and fails at the first text
        // enumerated. The pairs come in rising order of id, as texts is sorted.
        int column = Array.IndexOf(languages, language);
        return texts.Select(entry => (entry.Key, entry.Value[column]));
    }

    public static TextSource Read(string folder, IReadOnlyList<string> languages, TableErrors errors)
    {
        var source = new TextSource { languages = [.. languages] };
        string texts = Path.Combine(folder, "texts");
        if (!Directory.Exists(texts))
            return source;
        // GetFiles promises no order. Sorting settles which of two equal ids counts as the first
        // and is kept.
        foreach (string file in Directory.GetFiles(texts, "*.txt").Order(StringComparer.Ordinal))
            source.ReadFile(file, errors);
        return source;
    }

    private void ReadFile(string file, TableErrors errors)
    {
        int[]? order = null;
        int number = 0;
        foreach (string line in File.ReadLines(file))
        {
            number++;
            if (string.IsNullOrWhiteSpace(line) || line.StartsWith('#'))
                continue;
            string[] cells = line.Split('|', StringSplitOptions.TrimEntries);
            if (order is null)
            {
                // order[i] is the language of cell i + 1. With the languages en, de the line 'Id |
                // de | en' gives [1, 0]; sorted, this must be 0, 1, so an unknown name (-1), a
                // missing one or a repeated one is refused.
                order = cells.Skip(1).Select(name => Array.IndexOf(languages, name)).ToArray();
                if (order.Order().SequenceEqual(Enumerable.Range(0, languages.Length)))
                    continue;
                errors.Add(file, number, 1, $"the first line names the columns: Id | {string.Join(" | ", languages)}");
                hasUnread = true;
                return;
            }
            ReadLine(file, number, cells, order, errors);
        }
    }

    // Code fills {0}, {1} ... into whichever language is chosen, so all must ask for the same.
    private static string Placeholders(string text) =>
        string.Join(' ', PlaceholderForm().Matches(text).Select(match => match.Value).Distinct().Order(StringComparer.Ordinal));

    [GeneratedRegex(@"\{\d+\}")]
    private static partial Regex PlaceholderForm();

    private void ReadLine(string file, int number, string[] cells, int[] order, TableErrors errors)
    {
        // NumberStyles.None admits digits only, so '+5' and '-5' are refused like 0.
        if (!int.TryParse(cells[0], NumberStyles.None, CultureInfo.InvariantCulture, out int id) || id == 0)
        {
            errors.Add(file, number, 1, $"'{cells[0]}' is no text id");
            hasUnread = true;
            return;
        }
        if (cells.Length != order.Length + 1)
        {
            errors.Add(file, number, 1, $"text {id} has {cells.Length - 1} cells for {order.Length} languages");
            hasUnread = true;
            return;
        }
        var row = new string[languages.Length];
        for (int i = 0; i < order.Length; i++)
        {
            string cell = cells[i + 1];
            if (cell.Length == 0)
                errors.Add(file, number, 1, $"text {id} is missing in {languages[order[i]]}");
            // The = takes cells[1], the first column of this file, whichever language stands
            // there.
            row[order[i]] = (cell == "=" ? cells[1] : cell).Replace("\\n", "\n");
            if (Placeholders(row[order[i]]) != Placeholders(cells[1]))
                errors.Add(file, number, 1, $"text {id} has other placeholders in {languages[order[i]]} than in the first language");
        }
        if (texts.TryAdd(id, row))
            places.Add(id, (file, number));
        else
            errors.Add(file, number, 1, $"text {id} is there already, in line {places[id].Line} of {Path.GetFileName(places[id].File)}");
    }
}
