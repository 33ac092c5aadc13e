using rowpak;

namespace ZyQ;

/// <summary>Finds a row and keeps it in an object variable, for the actions that end in ByRowData.</summary>
public class GetDataRow : PlacedRowQuery
{
    [Authored, Kinds(VariableKind.Object)] public Variable storeValue;

    protected override void Empty() => GetDataValue.ResetVar(storeValue);

    protected override bool Take(DataObject row)
    {
        storeValue?.TrySetRaw(Hold(row));
        return true;
    }

    internal static RowData Hold(DataObject row) => new() { _data = row, _type = row.GetType() };

    protected override void TellNoRow()
    {
    }
}

/// <summary>How many rows a table has.</summary>
public class GetDataRowCount : MachineAction
{
    /// <summary>"GameData", or "LanguageData" for texts.</summary>
    [Authored] public Param<string> dataModelName = new();

    [Authored] public Param<string> dataTableName = new();
    [Authored] public Param<int> rowCount = new();

    public override void Enter()
    {
        if (DataManager.FindDataClass(dataModelName.Value) is { } root)
            rowCount.Value = root.GetDataCount(dataTableName.Value);
        Finish();
    }

    public override string ErrorCheck() => TableCheck.Table(dataModelName, dataTableName);
}
