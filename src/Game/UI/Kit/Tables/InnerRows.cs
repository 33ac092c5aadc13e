using System.Collections;
using rowpak;

namespace ZyQ;

/// <summary>Reads fields of the row inside another row.</summary>
public class GetDataStructValues : RowQuery
{
    /// <summary>The column with the inner row.</summary>
    [Authored] public Param<string> fieldName = new();

    [Authored] public Param<string>[] structFieldNames = [];
    [Authored] public Variable[] storeValues = [];

    public override string ErrorCheck() =>
        TableCheck.Lists(structFieldNames, storeValues, TableCheck.NoStructNames) ?? base.ErrorCheck() ??
        TableCheck.Inner(TableCheck.RowClass(dataModelName, dataTableName), fieldName, isList: false, structFieldNames, storeValues);

    /// <summary>A number is a place, unless a key is named.</summary>
    protected override DataObject FindRow(DataObject root) =>
        index is { Kind: VariableKind.Int } && idFieldName.Value.Length == 0 ? root.GetDataByIndex(Table, index.Int) : FindById(root);

    protected override void Empty() => Clear(storeValues);

    protected override bool Take(DataObject row)
    {
        if (GetDataValue.GetFieldInfo(fieldName.Value, row)?.GetValue(row) is DataObject inner)
            return StoreFields(inner, structFieldNames, storeValues);
        TellNoColumn(fieldName.Value);
        return false;
    }

    protected override void TellNoColumn(string name) => base.TellNoColumn(fieldName.Value);
}

/// <summary>Reads a list of rows inside another row, one array for each of their fields.</summary>
public class GetDataStructArrayValues : PlacedRowQuery
{
    /// <summary>The column with the list.</summary>
    [Authored] public Param<string> fieldName = new();

    [Authored] public Param<string>[] structFieldNames = [];
    [Authored, ListOf] public Variable[] storeValues = [];

    public override string ErrorCheck() =>
        TableCheck.Lists(structFieldNames, storeValues) ?? base.ErrorCheck() ??
        TableCheck.Inner(TableCheck.RowClass(dataModelName, dataTableName), fieldName, isList: true, structFieldNames, storeValues);

    protected override void Empty() => Clear(storeValues);

    protected override bool Take(DataObject row)
    {
        if (GetDataValue.GetFieldInfo(fieldName.Value, row) is { } column)
            return column.GetValue(row) is not IList list || StoreLists(list, column, structFieldNames, storeValues);
        TellNoColumn(fieldName.Value);
        return false;
    }
}
