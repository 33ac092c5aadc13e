using rowpak;

namespace ZyQ;

/// <summary>Reads several columns of the row with that id.</summary>
public class GetDataValues : RowQuery
{
    [Authored] public Param<string>[] fieldNames = [];
    [Authored] public Variable[] storeValues = [];

    /// <summary>Where the column holds the id of a text, a country or a player's image, the variable gets that text or picture. False when it holds none.</summary>
    public static bool SetLangCountryUserIconFieldValue(object value, Variable variable, DataObject row, string fieldName)
    {
        if (!TryShow(value, row, fieldName, out string shown))
            return false;
        variable.TrySetRaw(shown);
        return true;
    }

    public static bool SetLangCountryUserIconFieldValue(int slot, object value, Variable array, DataObject row, string fieldName)
    {
        if (!TryShow(value, row, fieldName, out string shown))
            return false;
        array.SetSlot(slot, shown);
        return true;
    }

    /// <summary>Writes a column's value as screens want it: a row is kept aside for an object variable, ids become what they stand for, lists fill arrays.</summary>
    public static void StoreDataValue(Machine fsm, object value, Variable variable, DataObject row, string fieldName)
    {
        if (variable is null)
            return;
        if (variable.Kind == VariableKind.Object)
            GetDataValue.SaveDataObject(fsm, variable, value);
        else if (SetLangCountryUserIconFieldValue(value, variable, row, fieldName))
            return;
        else if (variable.Kind == VariableKind.Array)
            GetDataArrayValues.SetArrayData(value, variable, row, fieldName);
        else
            variable.TrySetRaw(value);
    }

    public override string ErrorCheck() =>
        TableCheck.Lists(fieldNames, storeValues) ?? base.ErrorCheck() ?? TableCheck.Columns(TableCheck.RowClass(dataModelName, dataTableName), fieldNames, storeValues);

    protected override void Empty() => Clear(storeValues);

    protected override bool Take(DataObject row) => StoreFields(row, fieldNames, storeValues);

    protected override void TellNoRow()
    {
    }

    private static bool TryShow(object value, DataObject row, string fieldName, out string shown)
    {
        shown = null;
        if (value is not int id)
            return false;
        if (row.IsFieldLangText(fieldName))
            shown = Lang.Text(id);
        else if (row.IsFieldCountryIcon(fieldName))
            shown = DataManager.GetCountryIconRes(id);
        else if (row.IsFieldUserIcon(fieldName))
            shown = DataManager.GetUserIconRes(id);
        else
            return false;
        return true;
    }
}
