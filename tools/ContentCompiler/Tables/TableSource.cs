using Engine;
using TablesGenerator;
using YamlDotNet.Core;
using YamlDotNet.RepresentationModel;

namespace ContentCompiler.Tables;

internal static class YamlNodes
{
    public static YamlNode? Child(this YamlMappingNode node, string name) =>
        node.Children.TryGetValue(new YamlScalarNode(name), out YamlNode? child) ? child : null;
}

/// <summary>One row as written, with the name by which messages call it.</summary>
internal sealed class SourceRow(SourceTable table, YamlMappingNode node, string name)
{
    public SourceTable Table { get; } = table;

    public YamlMappingNode Node { get; } = node;

    public string Name { get; } = name;

    public YamlNode? this[string column] => Node.Child(column);

    public string? Text(string column) => (this[column] as YamlScalarNode)?.Value;

    public int Int(string column) => int.TryParse(Text(column), out int value) ? value : 0;

    /// <summary>The entries of a list column as written.</summary>
    public IReadOnlyList<string> Texts(string column) =>
        this[column] is YamlSequenceNode list ? list.Children.OfType<YamlScalarNode>().Select(entry => entry.Value ?? "").ToList() : [];

    public int Length(string column) => (this[column] as YamlSequenceNode)?.Children.Count ?? 0;

    /// <summary>Where a column stands, or the row when it isn't written.</summary>
    public Mark Place(string column) => (this[column] ?? Node).Start;
}

/// <summary>The file of one table: a list of rows, each with only the columns that differ from their default.</summary>
internal sealed class SourceTable
{
    public required SchemaTable Table { get; init; }

    public required SchemaRow Schema { get; init; }

    public required string File { get; init; }

    public List<SourceRow> Rows { get; } = [];

    /// <summary>What others seek here may stand in the part that couldn't be read.</summary>
    public bool IsWhole { get; private set; } = true;

    public static SourceTable Read(string folder, SchemaTable table, SchemaRow schema, TableErrors errors)
    {
        string file = Path.Combine(folder, "tables", table.Name + ".yaml");
        var source = new SourceTable { Table = table, Schema = schema, File = file };
        if (!System.IO.File.Exists(file))
            return source;
        using var text = new StreamReader(file);
        var parser = new Parser(text);
        try
        {
            var stream = new YamlStream();
            stream.Load(parser);
            if (stream.Documents.Count > 0)
                source.Take(stream.Documents[0].RootNode, errors);
        }
        catch (YamlException slip)
        {
            source.IsWhole = false;
            if (ContentNode.LineOfTab(System.IO.File.ReadAllText(file)) is > 0 and var tab)
                errors.Add(file, tab, 1, ContentNode.TabMessage);
            else
                errors.Add(file, slip.Start, slip.InnerException?.Message ?? slip.Message);
        }
        catch (InvalidOperationException)
        {
            // So the parser answers some brackets that never close.
            source.IsWhole = false;
            errors.Add(file, parser.Current?.End ?? Mark.Empty, "what begins here never ends");
        }
        return source;
    }

    private void Take(YamlNode root, TableErrors errors)
    {
        if (root is not YamlSequenceNode rows)
        {
            IsWhole = false;
            errors.Add(File, root.Start, $"{Table.Name} is a list of rows");
            return;
        }
        foreach (YamlNode node in rows.Children)
        {
            if (node is not YamlMappingNode row)
            {
                IsWhole = false;
                errors.Add(File, node.Start, $"{Table.Name}: a row is written as 'Column: value'");
                continue;
            }
            Merge(row);
            Rows.Add(new SourceRow(this, row, NameOf(row, Rows.Count)));
        }
    }

    /// <summary>Columns under &lt;&lt; are shared between rows; what the row itself says comes first.</summary>
    private static void Merge(YamlMappingNode row)
    {
        if (row.Child("<<") is not YamlMappingNode shared)
            return;
        row.Children.Remove(new YamlScalarNode("<<"));
        foreach ((YamlNode name, YamlNode value) in shared.Children)
        {
            if (!row.Children.ContainsKey(name))
                row.Add(name, value);
        }
    }

    private string NameOf(YamlMappingNode row, int position)
    {
        foreach (string column in Table.Keys.Reverse())
        {
            if (row.Child(column) is YamlScalarNode { Value: { Length: > 0 } key })
                return $"{Table.Name} {key}";
        }
        return $"{Table.Name} [{position}]";
    }
}
