/*
 * Two queries that look for the first row passing their filters, copy data out of it and report
 * through events. Do clears the variables, lets the inherited FindRows fill found, and then
 * stores: the first query one variable per column, the second one array per field of an inner
 * list. When a column is missing, Do sends neither event.
 */
using System.Collections;

namespace ZyQ;

/// <summary>Reads several columns of the first row that passes.</summary>
public class GetDataValuesByFieldFilter : FilterQuery
{
    [Authored] public Param<string>[] fieldNames = [];
    [Authored] public Variable[] storeValues = [];
    [Authored] public MachineEvent getSuccessEvent;
    [Authored] public MachineEvent getFailedEvent;

    /// <summary>
    /// Two empty lists pass here, unlike in TableCheck.Lists. StoreFields then has nothing to copy
    /// and answers true, so getSuccessEvent only tells that a row passes.
    /// </summary>
    public override string ErrorCheck() =>
        fieldNames.Length != storeValues.Length ? TableCheck.UnequalLists : CheckFilters() ?? TableCheck.Columns(RowClass, fieldNames, storeValues);

    protected override void Do()
    {
        Clear(storeValues);
        if (Root is null || !FindRows(onlyFirst: true))
            return;
        if (found.Count == 0)
            Send(getFailedEvent);
        else if (StoreFields(found[0], fieldNames, storeValues))
            Send(getSuccessEvent);
    }
}

/// <summary>Reads a list of rows inside the first row that passes, one array for each of their fields. When none passes, no event is sent.</summary>
public class GetDataStructArrayValuesByFieldFilter : FilterQuery
{
    /// <summary>The column with the list.</summary>
    [Authored] public Param<string> fieldName = new();

    [Authored] public Param<string>[] structFieldNames = [];
    [Authored, ListOf] public Variable[] storeValues = [];
    [Authored] public MachineEvent getSuccessEvent;
    [Authored] public MachineEvent getFailedEvent;

    public override string ErrorCheck() =>
        TableCheck.Lists(structFieldNames, storeValues) ?? CheckFilters() ?? TableCheck.Inner(RowClass, fieldName, isList: true, structFieldNames, storeValues);

    protected override void Do()
    {
        Clear(storeValues);
        if (Root is null || !FindRows(onlyFirst: true) || found.Count == 0)
            return;
        // A column value that isn't a list still counts as success and leaves the arrays cleared.
        // An empty list succeeds too, provided its named fields exist.
        if (GetDataValue.GetFieldInfo(fieldName.Value, found[0]) is not { } column)
            Tell("获取字段信息错误, structFieldInfo为空！！！ ", $", 表名：{Table}, 字段名: {fieldName.Value}");
        else if (column.GetValue(found[0]) is not IList list || StoreLists(list, column, structFieldNames, storeValues))
            Send(getSuccessEvent);
    }

    protected override void OnRowLost() => Send(getFailedEvent);
}
