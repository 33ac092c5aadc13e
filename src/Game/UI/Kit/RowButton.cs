namespace ZyQ;

/// <summary>Makes a button of a row tell its page's machine what is wanted with the record.</summary>
public class RowButton : Component
{
    [Authored] public string eventName = "";

    /// <summary>Of the page's machine; gets the column's value before the event comes.</summary>
    [Authored] public string variable = "";

    [Authored] public string column = "";

    protected override void OnStart() => Get<Button>().Clicked.Add(Tell);

    private void Tell()
    {
        if (Object.GetInParents<RecordView>().Alive() is not { Record: { } record } || Object.GetInParents<Machine>().Alive() is not { } machine)
            return;
        Object.GetInParents<Rows>().Alive()?.Mark(record);
        if (variable.Length > 0 && GetDataValue.GetFieldInfo(column, record) is { } field)
            machine.Variable(variable)?.TrySetRaw(field.GetValue(record));
        machine.Send(eventName);
    }
}
