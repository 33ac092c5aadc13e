using System.Collections;

namespace rowpak;

/// <summary>How a root reaches one table by name. The list is fetched anew each time, since a store may put another in its place.</summary>
public sealed class TableAccess(Type rowType, Func<TableRoot, IList> rows)
{
    public Type RowType { get; } = rowType;

    public Func<TableRoot, IList> Rows { get; } = rows;

    public Func<TableRoot, int, DataObject?>? ById { get; init; }

    /// <summary>Name of the key column that <see cref="BySecondId"/> serves; any other name asks for the first key.</summary>
    public string? SecondKey { get; init; }

    public Func<TableRoot, int, DataObject?>? BySecondId { get; init; }

    public Func<TableRoot, string, DataObject?>? ByText { get; init; }
}

/// <summary>What all table roots share: look-ups over a key index, and access by a table's name.</summary>
public abstract class TableRoot : DataObject
{
    public readonly Logger TableLogger = new();

    private readonly HashSet<string> repeatsTold = new(StringComparer.Ordinal);

    /// <summary>Told once for each key column whose key a store was given twice.</summary>
    public event Action<string>? KeyRepeated;

    protected abstract Dictionary<string, TableAccess> Tables { get; }

    public IEnumerable<string> TableNames => Tables.Keys;

    /// <summary>The row class of a table, or none for a name that no table has.</summary>
    public Type? RowTypeOf(string? dataName) => Access(dataName)?.RowType;

    public override void IterateData(string? dataName, Action<DataObject, int> iterator)
    {
        if (Access(dataName) is not { } table)
            return;
        for (int i = 0; i < table.Rows(this).Count; i++)
            iterator((DataObject)table.Rows(this)[i]!, i);
    }

    public override int GetDataCount(string? dataName) => Access(dataName)?.Rows(this).Count ?? 0;

    public override DataObject? GetDataByIndex(string? dataName, int index)
    {
        IList? rows = Access(dataName)?.Rows(this);
        return rows is null || (uint)index >= (uint)rows.Count ? null : (DataObject?)rows[index];
    }

    public override DataObject? GetDataById(string? dataName, int id, string? idFieldName)
    {
        if (Access(dataName) is not { ById: not null } table)
            return null;
        bool second = table.SecondKey is not null && table.SecondKey == idFieldName;
        return second ? table.BySecondId!(this, id) : table.ById(this, id);
    }

    public override DataObject? GetDataById(string? dataName, string? id, string? idFieldName) =>
        id is null ? null : Access(dataName)?.ByText?.Invoke(this, id);

    protected TRow? Find<TKey, TRow>(Dictionary<TKey, TRow> index, TKey key, TRow? def, string missLine)
        where TKey : notnull
        where TRow : DataObject
    {
        if (key is not null && index.TryGetValue(key, out TRow? row))
            return row;
        if (def is null && TableLogger.HasTargets)
            TableLogger.ErrorLine(missLine, key);
        return def;
    }

    protected static void AddKey<TKey, TRow>(Dictionary<TKey, TRow> index, TKey key, TRow row, string column)
        where TKey : notnull
    {
        if (!index.TryAdd(key, row))
            throw new InvalidDataException($"{column} repeats the key {key}");
    }

    /// <summary>Enters a row of a store. A key that the server sends twice stays with the row that had it first.</summary>
    protected void EnterKey<TKey, TRow>(Dictionary<TKey, TRow> index, TKey key, TRow row, string column)
        where TKey : notnull
        where TRow : DataObject
    {
        if (!index.TryAdd(key, row) && !ReferenceEquals(index[key], row))
            TellRepeat(column, key);
    }

    protected static void LeaveKey<TKey, TRow>(Dictionary<TKey, TRow> index, TKey key, TRow row)
        where TKey : notnull
        where TRow : DataObject
    {
        if (index.TryGetValue(key, out TRow? held) && ReferenceEquals(held, row))
            index.Remove(key);
    }

    protected void TellRepeat<TKey>(string column, TKey key)
    {
        if (repeatsTold.Add(column))
            KeyRepeated?.Invoke($"{column} repeats the key {key}; the first row keeps it");
    }

    private TableAccess? Access(string? dataName) => dataName is null ? null : Tables.GetValueOrDefault(dataName);
}
