using rowpak;

namespace ZyQ;

/// <summary>Base of actions that look through the main tables for rows that pass filters. The root that they name has to exist, but isn't read.</summary>
public abstract class FilterQuery : TableQuery
{
    [Authored] public Param<string>[] filterFieldNames = [];
    [Authored] public Param<FilterOperation>[] filterOpertions = [];
    [Authored] public Variable[] filterValues = [];

    /// <summary>All filters have to pass, not just one.</summary>
    [Authored] public Param<bool> isAnd = new();

    /// <summary>Rows that passed, in the order of their table.</summary>
    protected readonly List<DataObject> found = [];

    protected Type RowClass => TableCheck.RowClass("GameData", dataTableName);

    /// <summary>Fills <see cref="found"/>. False when the query has to end here, which the log says.</summary>
    protected bool FindRows(bool onlyFirst)
    {
        found.Clear();
        var data = DataManager.GameData;
        int count = data.GetDataCount(Table);
        if (count == 0)
            return true;
        if (FindFilterColumns(data.RowTypeOf(Table)) is not { } columns)
            return false;
        for (int i = 0; i < count; i++)
        {
            if (data.GetDataByIndex(Table, i) is not { } row)
            {
                Tell("遍历数据对象错误, dataObj为空！！！ ", $", 表名：{Table}, 索引：{i}");
                OnRowLost();
                return false;
            }
            if (!GetDataValuesByFieldName.IsFilter(isAnd.Value, columns, row, filterValues, filterOpertions))
                continue;
            found.Add(row);
            if (onlyFirst)
                break;
        }
        return true;
    }

    protected virtual void OnRowLost()
    {
    }

    protected override void TellNoColumn(string name) => Tell(NoColumn, $", 表名：{Table}, 字段名: {name}");

    /// <summary>What is wrong with the filters, which have to be there.</summary>
    protected string CheckFilters()
    {
        if (filterFieldNames.Length == 0)
            return "filterFieldNames 长度不能为 0！";
        if (filterValues.Length == 0)
            return "filterValues 长度不能为 0！";
        return filterOpertions.Length == 0 ? "filterOpertions 长度不能为 0！" : CheckFilterPairs();
    }

    protected string CheckFilterPairs()
    {
        if (filterFieldNames.Length != filterValues.Length || filterFieldNames.Length != filterOpertions.Length)
            return "过滤字段和过滤值数量不同！";
        for (int i = 0; i < filterValues.Length; i++)
        {
            if (filterFieldNames[i].Variable is null && filterFieldNames[i].Value.Length == 0)
                return "过滤字段不能为空！";
            if (filterValues[i] is null)
                return "过滤值不能为空！";
            if (filterOpertions[i].IsNone)
                return "过滤操作符不能为空！";
        }
        return base.ErrorCheck() ?? TableCheck.Filters(RowClass, filterFieldNames, filterOpertions, filterValues);
    }

    private DataField[] FindFilterColumns(Type rowClass)
    {
        var columns = new DataField[filterFieldNames.Length];
        for (int i = 0; i < columns.Length; i++)
        {
            columns[i] = GetDataValue.GetFieldInfo(filterFieldNames[i].Value, rowClass);
            if (columns[i] is not null)
                continue;
            Tell("获取过滤字段信息错误, filterFieldInfo 为空！！！ ", $", 表名：{Table}, 字段名: {filterFieldNames[i].Value}");
            return null;
        }
        return columns;
    }
}
