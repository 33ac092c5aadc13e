using rowpak;

namespace ZyQ;

/// <summary>Reads several columns of a whole table, or of the rows that pass, one array for each column.</summary>
public class GetDataValuesByFieldName : FilterQuery
{
    [Authored] public Param<string>[] fieldNames = [];
    [Authored, ListOf] public Variable[] storeValues = [];

    /// <summary>Filters that don't suit the kind of their column are passed over. Without any, the answer is <paramref name="isAnd"/>.</summary>
    public static bool IsFilter(bool isAnd, DataField[] filterFields, DataObject row, Variable[] filterValues, Param<FilterOperation>[] filterOpertions)
    {
        bool result = isAnd;
        for (int i = 0; i < filterFields.Length; i++)
        {
            if (i < filterValues.Length && i < filterOpertions.Length && Passes(filterFields[i], row, filterValues[i], filterOpertions[i].Value) is { } passes)
                result = isAnd ? result && passes : result || passes;
        }
        return result;
    }

    public override string ErrorCheck() =>
        TableCheck.Lists(fieldNames, storeValues) ?? CheckFilterPairs() ?? TableCheck.Columns(RowClass, fieldNames, storeValues, inSlots: true);

    protected override void Do()
    {
        Clear(storeValues);
        if (Root is null || !(filterFieldNames.Length > 0 && filterValues.Length > 0 ? FindRows(onlyFirst: false) : FindAllRows()))
            return;
        if (found.Count == 0 || FindColumns(fieldNames, found[0].GetType()) is not { } columns)
            return;
        for (int i = 0; i < columns.Length; i++)
            StoreColumn(found, columns[i], At(storeValues, i));
    }

    private bool FindAllRows()
    {
        found.Clear();
        DataManager.GameData.IterateData(Table, (row, _) => found.Add(row));
        return true;
    }

    /// <summary>No answer when the filter says nothing about such a column.</summary>
    private static bool? Passes(DataField column, DataObject row, Variable value, FilterOperation operation)
    {
        switch (operation)
        {
            case FilterOperation.Equal:
                return IsSame(column, row, value);
            case FilterOperation.NotEqual:
                return !IsSame(column, row, value);
            case FilterOperation.Contain or FilterOperation.NotContain:
                if (column.ValueType != typeof(string))
                    return null;
                return column.GetText(row).Contains(value.Text, StringComparison.Ordinal) == (operation == FilterOperation.Contain);
        }
        int order;
        if (column.ValueType == typeof(int))
            order = column.GetInt(row).CompareTo(value.Int);
        else if (column.ValueType == typeof(float))
            order = column.GetFloat(row).CompareTo(value.Float);
        else
            return null;
        return operation switch
        {
            FilterOperation.Greater => order > 0,
            FilterOperation.Less => order < 0,
            FilterOperation.GreaterEqual => order >= 0,
            _ => order <= 0,
        };
    }

    /// <summary>By value and by kind: a number is never the same as a member of an enumeration.</summary>
    private static bool IsSame(DataField column, DataObject row, Variable value)
    {
        if (column.ValueType == typeof(int))
            return value is Variable<int> number && number.Value == column.GetInt(row);
        return value is not null && Equals(column.GetValue(row), value.Raw);
    }
}
