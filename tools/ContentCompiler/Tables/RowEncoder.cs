using System.Buffers.Binary;
using System.Globalization;
using System.Text;
using TablesGenerator;
using YamlDotNet.RepresentationModel;

namespace ContentCompiler.Tables;

/// <summary>
/// Turns rows as written into rows of the file, and checks every value on the way. Columns come in the order of the
/// schema and only where they differ from their default, so equal content gives equal bytes.
/// </summary>
internal sealed class RowEncoder(Schema schema, TableKeys keys, TextSource texts, TableErrors errors, Func<string, string, bool>? exists, Func<string, string, string>? whereOthersAre)
{
    private readonly HashSet<(string File, long At, string Message)> told = [];
    private SourceRow current = null!;

    public void Encode(SourceRow row, int tag, MemoryStream output)
    {
        current = row;
        byte[] body = Body(row.Table.Schema, row.Node, "");
        Put(output, tag);
        Put(output, body.Length);
        output.Write(body);
    }

    private byte[] Body(SchemaRow row, YamlNode node, string path)
    {
        var output = new MemoryStream();
        if (node is YamlSequenceNode values)
        {
            // A nested row may be written as its bare values, in the order of its columns.
            if (values.Children.Count > row.Columns.Count)
                Slip(node, path, $"{row.Name} has only {row.Columns.Count} columns");
            foreach ((SchemaColumn column, YamlNode value) in row.Columns.Zip(values.Children))
                Column(output, column, value, path + "." + column.Name);
            foreach (SchemaColumn column in row.Columns.Skip(values.Children.Count))
                Leave(column, node, path + "." + column.Name);
            return output.ToArray();
        }
        if (node is not YamlMappingNode mapping)
        {
            Slip(node, path, $"a {row.Name} is written as {{ Column: value }}");
            return [];
        }
        var left = mapping.Children.Keys.ToHashSet();
        foreach (SchemaColumn column in row.Columns.Where(column => !column.IsNameless))
        {
            var name = new YamlScalarNode(column.Name);
            left.Remove(name);
            string place = path.Length == 0 && current.Node == node ? column.Name : path + "." + column.Name;
            if (mapping.Children.TryGetValue(name, out YamlNode? value))
                Column(output, column, value, place);
            else
                Leave(column, node, place);
        }
        foreach (YamlNode unknown in left)
            Slip(unknown, path, $"{row.Name} has no column {unknown}");
        return output.ToArray();
    }

    /// <summary>Nobody has written this column.</summary>
    private void Leave(SchemaColumn column, YamlNode node, string path)
    {
        if (column.Has("least"))
            Slip(node, path, $"needs at least {column.Marks["least"]} entries");
        if (column.Has("needed"))
            Slip(node, path, "is missing");
    }

    private void Column(MemoryStream output, SchemaColumn column, YamlNode node, string path)
    {
        if (!column.IsList)
        {
            Value(output, column, node, path, keepDefault: false);
            return;
        }
        if (node is not YamlSequenceNode list)
        {
            Slip(node, path, "is a list, written in [ ]");
            return;
        }
        CheckList(column, list, path);
        for (int i = 0; i < list.Children.Count; i++)
            Value(output, column, list.Children[i], $"{path}[{i}]", keepDefault: true);
    }

    private void Value(MemoryStream output, SchemaColumn column, YamlNode node, string path, bool keepDefault)
    {
        if (column.Kind == ColumnKind.Row)
        {
            byte[] body = Body(schema.Row(column.TypeName), node, path);
            if (body.Length == 0 && !keepDefault)
                return;
            Put(output, column.Tag);
            Put(output, body.Length);
            output.Write(body);
            return;
        }
        if (node is not YamlScalarNode { Value: { } text })
        {
            Slip(node, path, $"is one {column.TypeName}, not a list or a row");
            return;
        }
        byte[]? value = Scalar(column, node, text, path);
        if (column.Kind is ColumnKind.Int or ColumnKind.Long or ColumnKind.Float && double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out double number))
            CheckRange(column, node, number, path);
        if (value is not null && column.Has("needed") && value.All(static part => part == 0))
            Slip(node, path, "can't be empty or 0");
        if (value is null || (!keepDefault && IsDefault(column, value)))
            return;
        Put(output, column.Tag);
        output.Write(value);
    }

    private byte[]? Scalar(SchemaColumn column, YamlNode node, string text, string path)
    {
        switch (column.Kind)
        {
            case ColumnKind.Int:
                if (Int(column, node, text, path) is not { } whole)
                    return null;
                if (column.Has("goods"))
                    keys.Given.Add(whole);
                return BitConverter.GetBytes(whole);
            case ColumnKind.Long when long.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out long large):
                return BitConverter.GetBytes(large);
            case ColumnKind.Float when float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float real) && float.IsFinite(real):
                return BitConverter.GetBytes(real);
            case ColumnKind.Bool when text is "true" or "false":
                return [text == "true" ? (byte)1 : (byte)0];
            case ColumnKind.Enum when schema.Enum(column.TypeName).TryValue(text, out int member):
                return BitConverter.GetBytes(member);
            case ColumnKind.Text:
                CheckText(column, node, text, path);
                byte[] encoded = Encoding.UTF8.GetBytes(text);
                return [.. BitConverter.GetBytes(encoded.Length), .. encoded];
            case ColumnKind.Enum:
                Slip(node, path, $"'{text}' is no {column.TypeName}; there are {string.Join(", ", schema.Enum(column.TypeName).Members.Select(item => item.Key))}");
                return null;
            default:
                Slip(node, path, $"'{text}' is no {column.TypeName}");
                return null;
        }
    }

    private int? Int(SchemaColumn column, YamlNode node, string text, string path)
    {
        string? table = column.Marks.GetValueOrDefault("to");
        bool refers = table is not null || column.Has("goods");
        if (!int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int number))
        {
            if (refers && keys.TryName(table, text, out number))
                return number;
            Slip(node, path, refers ? $"there is no {table ?? "item or gear"} {text}" : $"'{text}' is no int");
            return null;
        }
        if (number == 0)
            return number;
        if (table is not null && !keys.HasId(table, number))
            Slip(node, path, $"there is no {table} {number}");
        if (column.Has("goods") && !keys.HasGoods(number))
            Slip(node, path, $"nothing that can be owned has the id {number}");
        if ((column.Has("text") || column.Has("textid")) && !texts.Has(number))
            Slip(node, path, $"there is no text {number}{texts.WhereOthersAre(number)}");
        if (column.Has("country") && !keys.HasId("CountryIconConfig", number))
            Slip(node, path, $"there is no CountryIconConfig {number}");
        if (column.Has("icon") && !keys.HasId("AccountImageConfig", number))
            Slip(node, path, $"there is no AccountImageConfig {number}");
        return number;
    }

    private void CheckRange(SchemaColumn column, YamlNode node, double number, string path)
    {
        if (number < 0 && !column.Has("signed"))
            Slip(node, path, $"{node} lies below 0");
        if (column.Marks.TryGetValue("most", out string? most) && number > double.Parse(most, CultureInfo.InvariantCulture))
            Slip(node, path, $"{node} is more than {most}");
    }

    private void CheckText(SchemaColumn column, YamlNode node, string text, string path)
    {
        if (text.Length == 0)
            return;
        string? form = column.Has("time") ? "yyyy-MM-dd HH:mm:ss" : column.Has("hour") ? "HH:mm:ss" : null;
        if (form is not null && !DateTime.TryParseExact(text, form, CultureInfo.InvariantCulture, DateTimeStyles.None, out _))
            Slip(node, path, $"'{text}' is no time; it is written as {form}");
        if (exists is not null && column.Marks.GetValueOrDefault("asset")?.Split(':') is [var kind, var folders] &&
            !folders.Split('|').Any(folder => exists(kind, folder + text)))
            Slip(node, path, $"there is no {kind} {string.Join(" or ", folders.Split('|').Select(folder => folder + text))}{whereOthersAre?.Invoke(kind, folders.Split('|')[0] + text)}");
        if (column.Marks.GetValueOrDefault("to")?.Split('.') is not [var table, var key])
            return;
        foreach (string name in text.Split(',', StringSplitOptions.TrimEntries))
        {
            if (!keys.Has(table, key, name))
                Slip(node, path, $"there is no {table} {name}");
        }
    }

    private void CheckList(SchemaColumn column, YamlSequenceNode list, string path)
    {
        if (column.Marks.TryGetValue("least", out string? least) && list.Children.Count < int.Parse(least, CultureInfo.InvariantCulture))
            Slip(list, path, $"needs at least {least} entries and has {list.Children.Count}");
        if (!column.Marks.TryGetValue("rising", out string? by))
            return;
        double before = double.NegativeInfinity;
        foreach (YamlNode entry in list.Children)
        {
            YamlNode? value = by.Length == 0 ? entry : Member(schema.Row(column.TypeName), entry, by);
            if (!double.TryParse((value as YamlScalarNode)?.Value ?? "0", NumberStyles.Float, CultureInfo.InvariantCulture, out double number))
                continue;
            if (number <= before)
                Slip(entry, path, $"{number} stands behind {before}, but the list must rise");
            before = number;
        }
    }

    private static YamlNode? Member(SchemaRow row, YamlNode node, string column) => node switch
    {
        YamlMappingNode mapping => mapping.Child(column),
        YamlSequenceNode values => values.Children.ElementAtOrDefault(row.Column(column)!.Index),
        _ => null,
    };

    private bool IsDefault(SchemaColumn column, byte[] value)
    {
        if (column.Kind == ColumnKind.Enum && column.Default.Length > 0 && schema.Enum(column.TypeName).TryValue(column.Default, out int member))
            return BinaryPrimitives.ReadInt32LittleEndian(value) == member;
        return value.All(part => part == 0);
    }

    private void Slip(YamlNode node, string path, string message)
    {
        // Rows may share it.
        if (!told.Add((current.Table.File, node.Start.Index, path + message)))
            return;
        string place = path.Length == 0 ? current.Name : $"{current.Name}.{path}";
        errors.Add(current.Table.File, node.Start, $"{place}: {message}");
    }

    private static void Put(MemoryStream output, int value) => output.Write(BitConverter.GetBytes(value));
}
