using System.Collections;
using Engine.Actions;
using rowpak;

namespace ZyQ;

/// <summary>Base of actions that read rows into variables.</summary>
public abstract class TableAction : RepeatedAction
{
    // Log readers know these beginnings.
    protected const string NoColumn = "获取字段信息错误, fieldInfo为空！！！ ";
    protected const string NoRow = "获取数据对象错误, dataObject为空！！！ ";

    /// <summary>A mistake of the screen, with the place of this action. What goes wrong in every frame is told once.</summary>
    protected void Tell(string what, string details)
    {
        string text = Compose(what, details);
        if (IsNews(text))
            Log.Error(text);
    }

    /// <summary>The same for what may well happen.</summary>
    protected void Note(string what, string details)
    {
        if (Log.IsOn(Engine.LogLevel.Info) && Compose(what, details) is var text && IsNews(text))
            Log.Info(text);
    }

    private string Compose(string what, string details) => $"{what}对象名称: {Owner.Name}, 状态名称: {StateName}, Action: {GetType().Name}{details}";

    /// <summary>A column that isn't there ends the query; what stands before it has been written.</summary>
    protected bool StoreFields(DataObject row, Param<string>[] names, Variable[] variables)
    {
        for (int i = 0; i < names.Length; i++)
        {
            if (!StoreField(row, names[i].Value, At(variables, i)))
                return false;
        }
        return true;
    }

    protected bool StoreField(DataObject row, string name, Variable variable)
    {
        if (GetDataValue.GetFieldInfo(name, row) is not { } column)
        {
            TellNoColumn(name);
            return false;
        }
        GetDataValues.StoreDataValue(Machine, column.GetValue(row), variable, row, name);
        return true;
    }

    protected virtual void TellNoColumn(string name) => Tell(NoColumn, $", 字段名: {name}");

    /// <summary>One column of many rows, each row in the slot of its place.</summary>
    protected static void StoreColumn(IList rows, DataField column, Variable array)
    {
        if (array is null)
            return;
        array.Resize(rows.Count);
        for (int i = 0; i < rows.Count; i++)
        {
            if (rows[i] is not DataObject row)
                continue;
            object value = column.GetValue(row);
            // One slot that can't hold it means that none can.
            if (!GetDataValues.SetLangCountryUserIconFieldValue(i, value, array, row, column.Name) && !array.SetSlot(i, value))
                return;
        }
    }

    /// <summary>One array for each named column of the rows in the list. False when one is missing.</summary>
    protected bool StoreLists(IList rows, DataField list, Param<string>[] names, Variable[] arrays)
    {
        if (FindColumns(names, list.ElementType) is not { } columns)
            return false;
        for (int i = 0; i < columns.Length; i++)
            StoreColumn(rows, columns[i], At(arrays, i));
        return true;
    }

    /// <summary>All columns of that class, or none when one is missing.</summary>
    protected DataField[] FindColumns(Param<string>[] names, Type rowClass)
    {
        var columns = new DataField[names.Length];
        for (int i = 0; i < names.Length; i++)
        {
            columns[i] = GetDataValue.GetFieldInfo(names[i].Value, rowClass);
            if (columns[i] is not null)
                continue;
            TellNoColumn(names[i].Value);
            return null;
        }
        return columns;
    }

    protected static void Clear(Variable[] variables)
    {
        foreach (var variable in variables)
            GetDataValue.ResetVar(variable);
    }

    protected static Variable At(Variable[] variables, int index) => index < variables.Length ? variables[index] : null;
}
