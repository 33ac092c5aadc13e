using TablesGenerator;
using YamlDotNet.RepresentationModel;
using ZyQ;

namespace ContentCompiler.Tables;

/// <summary>The keys of all rows, so that one table can refer to another by number or by name.</summary>
internal sealed class TableKeys
{
    private const string NameColumn = "ResId";
    private static readonly string[] ownable = ["HeroInfo", "SkinInfo", "WeaponInfo", "HeadWearInfo", "ForceInfo", "ItemInfo"];

    /// <summary>Gold, diamonds and the season's currency, which need no row.</summary>
    private static readonly int[] currencies = [MoneyIds.Gold, MoneyIds.Diamond, MoneyIds.Original];

    /// <summary>By table and column: each key, and the line where it stands.</summary>
    private readonly Dictionary<string, Dictionary<string, long>> values = new(StringComparer.Ordinal);
    private readonly Dictionary<string, string> firstKeys = new(StringComparer.Ordinal);
    private readonly Dictionary<string, Dictionary<string, int>> idsByName = new(StringComparer.Ordinal);

    /// <summary>Tables with a mistake that hides rows. Nobody can say what they lack.</summary>
    private readonly HashSet<string> unread;

    public TableKeys(IReadOnlyCollection<SourceTable> tables, TableErrors errors)
    {
        unread = tables.Where(static table => !table.IsWhole).Select(static table => table.Table.Name).ToHashSet(StringComparer.Ordinal);
        foreach (SourceTable table in tables.Where(static table => table.Schema.Column(NameColumn) is not null))
            EnterNames(table);
        foreach (SourceTable table in tables)
        {
            foreach (string column in table.Table.Keys)
                EnterColumn(table, column, errors);
        }
    }

    /// <summary>All that is sold, won or given anywhere. The encoder enters it.</summary>
    public HashSet<int> Given { get; } = [];

    public bool Has(string table, string column, string value) =>
        unread.Contains(table) || values.TryGetValue(table + "." + column, out Dictionary<string, long>? known) && known.ContainsKey(value);

    public bool HasId(string table, int id) => unread.Contains(table) || firstKeys.GetValueOrDefault(table) is { } column && Has(table, column, id.ToString());

    public bool HasGoods(int id) => currencies.Contains(id) || ownable.Any(table => HasId(table, id));

    /// <summary>The key of the row with that name; for goods any table will do.</summary>
    public bool TryName(string? table, string name, out int id)
    {
        id = 0;
        if (table is null)
        {
            foreach (string one in ownable)
            {
                if (TryName(one, name, out id))
                    return true;
            }
            return false;
        }
        if (unread.Contains(table))
        {
            // Any but 0, which is nobody.
            id = -1;
            return true;
        }
        return idsByName.TryGetValue(table, out Dictionary<string, int>? ids) && ids.TryGetValue(name, out id);
    }

    private void EnterColumn(SourceTable table, string column, TableErrors errors)
    {
        SchemaColumn schema = table.Schema.Column(column)!;
        var known = new Dictionary<string, long>(StringComparer.Ordinal);
        values.Add(table.Table.Name + "." + column, known);
        firstKeys.TryAdd(table.Table.Name, column);
        foreach (SourceRow row in table.Rows)
        {
            // A row that leaves its key out has the column's default for a key.
            string value = row.Text(column) ?? (schema.Kind == ColumnKind.Text ? "" : "0");
            // The key of another table may be written as its name.
            string key = schema.Marks.GetValueOrDefault("to") is { } other && idsByName.ContainsKey(other) && !unread.Contains(other) && TryName(other, value, out int id) ? id.ToString() : value;
            if (row[column] is null or YamlScalarNode && !known.TryAdd(key, row.Place(column).Line))
                errors.Add(table.File, row.Place(column), $"{row.Name}.{column}: the key {value} is there already, in line {known[key]}");
        }
    }

    private void EnterNames(SourceTable table)
    {
        var ids = new Dictionary<string, int>(StringComparer.Ordinal);
        idsByName.Add(table.Table.Name, ids);
        foreach (SourceRow row in table.Rows)
        {
            if (row.Text(NameColumn) is { Length: > 0 } name)
                ids.TryAdd(name, row.Int(table.Table.Keys.FirstOrDefault() ?? "Id"));
        }
    }
}
