/*
 * Reads list columns of one row into array variables, one column or several. Both actions go
 * through the static SetArrayData, which finds the column by name and hands its value to the
 * overload that fills the array. A missing column makes Take tell of it and return false.
 */
using System.Collections;
using rowpak;

namespace ZyQ;

/// <summary>Reads one column that holds a list.</summary>
public class GetDataArrayValue : PlacedRowQuery
{
    [Authored] public Param<string> fieldName = new();
    [Authored, ListOf] public Variable storeValue;

    public override string ErrorCheck() =>
        base.ErrorCheck() ?? TableCheck.Column(TableCheck.RowClass(dataModelName, dataTableName), fieldName, storeValue);

    protected override void Empty() => GetDataValue.ResetVar(storeValue);

    protected override bool Take(DataObject row)
    {
        // True means that the column exists, not that something was stored: a value that is no
        // list passes as well.
        if (GetDataArrayValues.SetArrayData(row, fieldName.Value, storeValue))
            return true;
        TellNoColumn(fieldName.Value);
        return false;
    }
}

/// <summary>Reads several columns that hold lists.</summary>
public class GetDataArrayValues : PlacedRowQuery
{
    [Authored] public Param<string>[] fieldNames = [];
    [Authored, ListOf] public Variable[] storeValues = [];

    /// <summary>False when the row has no such column.</summary>
    public static bool SetArrayData(DataObject row, string fieldName, Variable array)
    {
        if (GetDataValue.GetFieldInfo(fieldName, row) is not { } column)
            return false;
        SetArrayData(column.GetValue(row), array, row, fieldName);
        return true;
    }

    /// <summary>A list fills the array, ids among it as what they stand for. Anything else leaves it as it is.</summary>
    public static void SetArrayData(object value, Variable array, DataObject row, string fieldName)
    {
        if (array is null || value is not IList list)
            return;
        // Ids are translated when the column is marked as text, country or user icon and holds
        // whole numbers; other lists go in unchanged.
        if (list is not List<int> ids || !(row.IsFieldLangText(fieldName) || row.IsFieldCountryIcon(fieldName) || row.IsFieldUserIcon(fieldName)))
        {
            array.TrySetRaw(list);
            return;
        }
        // Sized first, as the loop writes by index: three ids need places 0 to 2, and an empty
        // list leaves an empty array.
        array.Resize(ids.Count);
        for (int i = 0; i < ids.Count; i++)
            GetDataValues.SetLangCountryUserIconFieldValue(i, ids[i], array, row, fieldName);
    }

    public override string ErrorCheck() =>
        base.ErrorCheck() ?? TableCheck.Columns(TableCheck.RowClass(dataModelName, dataTableName), fieldNames, storeValues);

    protected override void Empty() => Clear(storeValues);

    protected override bool Take(DataObject row)
    {
        // Name i belongs to variable i. The first missing column ends the loop: with the second of
        // three missing, the first is already stored and the third isn't read.
        for (int i = 0; i < fieldNames.Length; i++)
        {
            if (SetArrayData(row, fieldNames[i].Value, At(storeValues, i)))
                continue;
            Tell("获取字段数据错误！", $", 表名：{Table}, 索引：{index?.Text}, 字段名: {fieldNames[i].Value}");
            return false;
        }
        return true;
    }
}
