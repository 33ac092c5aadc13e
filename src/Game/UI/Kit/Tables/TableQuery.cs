using rowpak;

namespace ZyQ;

/// <summary>Base of actions that look into a table of their own choice.</summary>
public abstract class TableQuery : TableAction
{
    /// <summary>"GameData", or "LanguageData" for texts.</summary>
    [Authored] public Param<string> dataModelName = new();

    [Authored] public Param<string> dataTableName = new();

    protected string Table => dataTableName.Value;

    /// <summary>None when there are no such tables: the query then ends quietly, without an event.</summary>
    protected DataObject Root => DataManager.FindDataClass(dataModelName.Value);

    public override string ErrorCheck() => TableCheck.Table(dataModelName, dataTableName);
}

/// <summary>Base of actions that look for one row by its id.</summary>
public abstract class RowQuery : TableQuery
{
    /// <summary>A number or a text, whatever the table's rows are known by.</summary>
    [Authored, Kinds(VariableKind.Int, VariableKind.Text)] public Variable index;

    /// <summary>Chooses between two keys, where a table has two.</summary>
    [Authored] public Param<string> idFieldName = new();

    [Authored] public MachineEvent getSuccessEvent;
    [Authored] public MachineEvent getFailedEvent;

    protected override void Do()
    {
        Empty();
        if (Root is not { } root)
            return;
        if (FindRow(root) is { } row)
        {
            if (Take(row))
                Send(getSuccessEvent);
            return;
        }
        TellNoRow();
        Send(getFailedEvent);
    }

    /// <summary>What the query writes holds nothing of an earlier one.</summary>
    protected abstract void Empty();

    /// <summary>False when a column is missing: then no event is sent.</summary>
    protected abstract bool Take(DataObject row);

    protected virtual DataObject FindRow(DataObject root) => FindById(root);

    protected DataObject FindById(DataObject root) => index?.Kind switch
    {
        VariableKind.Int => root.GetDataById(Table, index.Int, idFieldName.Value),
        VariableKind.Text => root.GetDataById(Table, index.Text, idFieldName.Value),
        _ => null,
    };

    protected virtual void TellNoRow() => Note(NoRow, $", 表名：{Table}, 索引：{index?.Text}");

    protected override void TellNoColumn(string name) => Tell(NoColumn, $", 表名：{Table}, 索引：{index?.Text}, 字段名: {name}");
}

/// <summary>Base of those that also take a row by its place.</summary>
public abstract class PlacedRowQuery : RowQuery
{
    /// <summary>The index is a place in the table, from 0, and no id.</summary>
    [Authored] public bool isIndex;

    protected override DataObject FindRow(DataObject root) =>
        isIndex && index is { Kind: VariableKind.Int } ? root.GetDataByIndex(Table, index.Int) : FindById(root);
}
