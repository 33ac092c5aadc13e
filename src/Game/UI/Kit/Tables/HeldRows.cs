using System.Collections;
using rowpak;

namespace ZyQ;

/// <summary>Base of actions that read a row which a variable already holds.</summary>
public abstract class HeldRowQuery : TableAction
{
    /// <summary>As <see cref="GetDataRow"/> leaves it.</summary>
    [Authored, Kinds(VariableKind.Object)] public Variable rowDataVar;

    /// <summary>None, with a line in the log, when the variable holds no row.</summary>
    protected DataObject FindRow()
    {
        if (rowDataVar?.Raw is RowData { _data: { } row })
            return row;
        Tell("行数据对象为空！！！ ", "");
        return null;
    }
}

/// <summary>Reads several columns of a row that a variable holds.</summary>
public class GetDataValuesByRowData : HeldRowQuery
{
    [Authored] public Param<string>[] fieldNames = [];
    [Authored] public Variable[] storeValues = [];

    protected override void Do()
    {
        Clear(storeValues);
        if (FindRow() is { } row)
            StoreFields(row, fieldNames, storeValues);
    }
}

/// <summary>Reads fields of the row inside a row that a variable holds.</summary>
public class GetDataStructValuesByRowData : HeldRowQuery
{
    /// <summary>The column with the inner row.</summary>
    [Authored] public Param<string> fieldName = new();

    [Authored] public Param<string>[] structFieldNames = [];
    [Authored] public Variable[] storeValues = [];

    public override string ErrorCheck() => TableCheck.Lists(structFieldNames, storeValues, TableCheck.NoStructNames);

    protected override void Do()
    {
        Clear(storeValues);
        if (FindRow() is not { } row)
            return;
        if (GetDataValue.GetFieldInfo(fieldName.Value, row)?.GetValue(row) is DataObject inner)
            StoreFields(inner, structFieldNames, storeValues);
        else
            base.TellNoColumn(fieldName.Value);
    }

    protected override void TellNoColumn(string name) => Tell($"获取自定义结构 {fieldName.Value} 的字段 {name} 信息错误！！！ ", "");
}

/// <summary>Reads a list of rows inside a row that a variable holds, one array for each of their fields.</summary>
public class GetDataStructArrayValuesByRowData : HeldRowQuery
{
    /// <summary>The column with the list.</summary>
    [Authored] public Param<string> fieldName = new();

    [Authored] public Param<string>[] structFieldNames = [];
    [Authored, ListOf] public Variable[] storeValues = [];
    [Authored] public MachineEvent getSuccessEvent;

    /// <summary>Also when the list is empty.</summary>
    [Authored] public MachineEvent getFailedEvent;

    public override string ErrorCheck() => TableCheck.Lists(structFieldNames, storeValues);

    protected override void Do()
    {
        Clear(storeValues);
        if (FindRow() is not { } row)
            return;
        if (GetDataValue.GetFieldInfo(fieldName.Value, row) is not { } column)
            TellNoColumn(fieldName.Value);
        else if (column.GetValue(row) is IList list && StoreLists(list, column, structFieldNames, storeValues))
            Send(list.Count > 0 ? getSuccessEvent : getFailedEvent);
    }
}

/// <summary>Reads several columns of a row that another action has read into an object variable.</summary>
public class GetDataValuesByObject : TableAction
{
    [Authored, Kinds(VariableKind.Object)] public Variable dataObject;
    [Authored] public Param<string>[] fieldNames = [];
    [Authored] public Variable[] storeValues = [];

    protected override void Do()
    {
        Clear(storeValues);
        if (dataObject is not null && GetDataValue.LoadDataObject(Machine, dataObject) is DataObject row)
            StoreFields(row, fieldNames, storeValues);
    }
}

/// <summary>Reads one column of a row that another action has read into an object variable.</summary>
public class GetDataValueByObject : TableAction
{
    [Authored, Kinds(VariableKind.Object)] public Variable dataObject;
    [Authored] public Param<string> fieldName = new();
    [Authored] public Variable storeValue;

    protected override void Do()
    {
        GetDataValue.ResetVar(storeValue);
        if (dataObject is not null && GetDataValue.LoadDataObject(Machine, dataObject) is DataObject row)
            StoreField(row, fieldName.Value, storeValue);
    }
}
