using rowpak;

namespace ZyQ;

/// <summary>Reads several columns of the row at that place, counted from 0.</summary>
public class GetDataValuesByIndex : TableQuery
{
    [Authored] public Param<int> index = new();
    [Authored] public Param<string>[] fieldNames = [];
    [Authored] public Variable[] storeValues = [];

    public override string ErrorCheck() =>
        base.ErrorCheck() ?? TableCheck.Columns(TableCheck.RowClass(dataModelName, dataTableName), fieldNames, storeValues);

    protected override void Do()
    {
        Clear(storeValues);
        if (Root is not { } root || root.GetDataCount(Table) == 0)
            return;
        if (root.GetDataByIndex(Table, index.Value) is { } row)
            StoreFields(row, fieldNames, storeValues);
        else
            Tell(NoRow, $", 表名：{Table}, 索引：{index.Value}");
    }

    protected override void TellNoColumn(string name) => Tell(NoColumn, $", 表名：{Table}, 索引：{index.Value}, 字段名: {name}");
}

/// <summary>Reads several columns of many rows. Ids without a row are left out, so the arrays can be shorter than the ids.</summary>
public class GetDataValuesByKeys : TableQuery
{
    [Authored, ListOf(VariableKind.Int, VariableKind.Text)] public Variable indices;

    /// <summary>Chooses between two keys, where a table has two.</summary>
    [Authored] public Param<string> idFieldName = new();

    [Authored] public Param<string>[] fieldNames = [];

    /// <summary>One array for each column.</summary>
    [Authored, ListOf] public Variable[] storeValueArray = [];

    private readonly List<DataObject> rows = [];
    private object asked;

    public override string ErrorCheck() =>
        TableCheck.Lists(fieldNames, storeValueArray) ?? base.ErrorCheck() ?? TableCheck.Columns(TableCheck.RowClass(dataModelName, dataTableName), fieldNames, storeValueArray, inSlots: true);

    protected override void Do()
    {
        Clear(storeValueArray);
        if (Root is not { } root || indices is null)
            return;
        FindRows(root);
        if (rows.Count > 0 && FindColumns(fieldNames, rows[0].GetType()) is { } columns)
        {
            for (int i = 0; i < columns.Length; i++)
                StoreColumn(rows, columns[i], At(storeValueArray, i));
        }
        rows.Clear();
    }

    private void FindRows(DataObject root)
    {
        for (int i = 0; i < indices.Length; i++)
        {
            object key = indices.Slot(i);
            var row = key switch
            {
                int id => root.GetDataById(Table, id, idFieldName.Value),
                string id => root.GetDataById(Table, id, idFieldName.Value),
                // Slots that an array grew by hold no number yet, which is 0.
                null when indices.ElementKind == VariableKind.Int => root.GetDataById(Table, 0, idFieldName.Value),
                _ => null,
            };
            if (row is null)
                continue;
            if (rows.Count == 0)
                asked = key;
            rows.Add(row);
        }
    }

    protected override void TellNoColumn(string name) => Tell(NoColumn, $", 表名：{Table}, 索引：{asked}, 字段名: {name}");
}
