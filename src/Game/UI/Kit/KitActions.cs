namespace ZyQ;

/// <summary>Shows the rows of a list anew: all of its table, or those whose keys an array holds.</summary>
public class ShowRows : MachineAction
{
    [Authored] public Target target = new();

    /// <summary>Ids as the filtering actions give them.</summary>
    [Authored] public Variable keys;

    public override void Enter()
    {
        if (target.Value.Alive()?.Get<Rows>().Alive() is not { } rows)
            LogError("there is no list of rows");
        else if (keys is null)
            rows.Refresh();
        else
            rows.Show(Listed());
        Finish();
    }

    private IEnumerable<object> Listed()
    {
        for (int i = 0; i < keys.Length; i++)
            yield return keys.Slot(i);
    }
}

/// <summary>Shows one record: the objects below the target that bear names of columns show them.</summary>
public class ShowRecord : MachineAction
{
    [Authored] public Target target = new();
    [Authored] public Param<string> table = "";

    /// <summary>A number or a text, as the table has it. None shows the first record.</summary>
    [Authored] public Variable key;

    /// <summary>There is no such record.</summary>
    [Authored] public MachineEvent failed;

    public override void Enter()
    {
        var data = DataManager.GameData;
        var record = key?.Raw switch
        {
            null => data.GetDataByIndex(table.Value, 0),
            string id => data.GetDataById(table.Value, id, null),
            _ => data.GetDataById(table.Value, key.Int, null),
        };
        if (record is null)
            Send(failed);
        else if (target.Value.Alive() is { } place)
            (place.Get<RecordView>().Alive() ?? place.Add<RecordView>()).Show(record);
        Finish();
    }
}
