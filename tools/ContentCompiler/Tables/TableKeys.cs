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

    private readonly Dictionary<string, HashSet<string>> values = new(StringComparer.Ordinal);
    private readonly Dictionary<string, string> firstKeys = new(StringComparer.Ordinal);
    private readonly Dictionary<string, Dictionary<string, int>> idsByName = new(StringComparer.Ordinal);

    public TableKeys(IEnumerable<SourceTable> tables, TableErrors errors)
    {
        foreach (SourceTable table in tables)
        {
            foreach (string column in table.Table.Keys)
                EnterColumn(table, column, errors);
            if (table.Schema.Column(NameColumn) is not null)
                EnterNames(table);
        }
    }

    public bool Has(string table, string column, string value) =>
        values.TryGetValue(table + "." + column, out HashSet<string>? known) && known.Contains(value);

    public bool HasId(string table, int id) => FirstKeys(table)?.Contains(id.ToString()) ?? false;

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
        return idsByName.TryGetValue(table, out Dictionary<string, int>? ids) && ids.TryGetValue(name, out id);
    }

    private HashSet<string>? FirstKeys(string table) => firstKeys.GetValueOrDefault(table) is { } column ? values[table + "." + column] : null;

    private void EnterColumn(SourceTable table, string column, TableErrors errors)
    {
        SchemaColumn schema = table.Schema.Column(column)!;
        var known = new HashSet<string>(StringComparer.Ordinal);
        values.Add(table.Table.Name + "." + column, known);
        firstKeys.TryAdd(table.Table.Name, column);
        foreach (SourceRow row in table.Rows)
        {
            // A row that leaves its key out has the column's default for a key.
            string value = row.Text(column) ?? (schema.Kind == ColumnKind.Text ? "" : "0");
            if (row[column] is null or YamlScalarNode && !known.Add(value))
                errors.Add(table.File, row.Place(column), $"{row.Name}.{column}: the key {value} is there already");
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
