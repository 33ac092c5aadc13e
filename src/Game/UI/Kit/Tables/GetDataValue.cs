using System.Runtime.CompilerServices;
using rowpak;

namespace ZyQ;

/// <summary>Reads one column of the row with that id.</summary>
public class GetDataValue : RowQuery
{
    // Variables of screens hold engine objects only. A row that is read into one stands here under the variable's name.
    private static readonly Dictionary<string, object> globalDataObjects = new(StringComparer.Ordinal);
    private static readonly ConditionalWeakTable<Machine, Dictionary<string, object>> fsmDataObjects = new();

    [Authored] public Param<string> fieldName = new();
    [Authored] public Variable storeValue;

    /// <summary>To the empty value of its kind; an enumeration stays.</summary>
    public static void ResetVar(Variable variable) => variable?.Clear();

    /// <summary>The column of that name, or none.</summary>
    public static DataField GetFieldInfo(string fieldName, DataObject row) => GetFieldInfo(fieldName, row.GetType());

    public static DataField GetFieldInfo(string fieldName, Type rowClass) => RowTypes.FieldsOf(rowClass)?.Find(fieldName);

    public static void SaveDataObject(Machine fsm, Variable variable, object value)
    {
        if (variable.IsGlobal)
            globalDataObjects[variable.Name] = value;
        else
            fsmDataObjects.GetOrCreateValue(fsm)[variable.Name] = value;
    }

    /// <summary>None when nothing was ever read into that variable.</summary>
    public static object LoadDataObject(Machine fsm, Variable variable)
    {
        if (variable.IsGlobal)
            return globalDataObjects.GetValueOrDefault(variable.Name);
        return fsmDataObjects.TryGetValue(fsm, out var own) ? own.GetValueOrDefault(variable.Name) : null;
    }

    public override string ErrorCheck() =>
        base.ErrorCheck() ?? TableCheck.Column(TableCheck.RowClass(dataModelName, dataTableName), fieldName, storeValue);

    protected override void Empty() => ResetVar(storeValue);

    protected override bool Take(DataObject row) => fieldName.Value.Length == 0 || StoreField(row, fieldName.Value, storeValue);

    protected override void TellNoRow()
    {
    }
}
