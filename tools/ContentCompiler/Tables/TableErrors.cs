using YamlDotNet.Core;

namespace ContentCompiler.Tables;

/// <summary>Collects slips, one line each: file with line and column, then the row and the column of the table.</summary>
internal sealed class TableErrors(ICollection<string> lines)
{
    public int Count { get; private set; }

    public bool Say(string words) => lines.Any(line => line.Contains(words, StringComparison.Ordinal));

    public void Add(string file, Mark place, string message) => Add(file, place.Line, place.Column, message);

    public void Add(string file, long line, long column, string message)
    {
        Count++;
        lines.Add($"{file}({line},{column}): error: {message}");
    }
}
