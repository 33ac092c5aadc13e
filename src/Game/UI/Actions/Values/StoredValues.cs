namespace ZyQ;

/// <summary>Values that outlive the program. With a user's key, accounts on the same device don't see each other's.</summary>
public static class StoredValues
{
    public static string UserKey(string key) => $"{GameManager.Ins.Alive()?.loginServerID ?? 0}/{key}";

    /// <summary>Numbers, texts and yes or no; other kinds write nothing.</summary>
    public static void Write(string key, Variable value)
    {
        switch (value?.Kind)
        {
            case VariableKind.Int:
                Prefs.SetInt(key, value.Int);
                break;
            case VariableKind.Float:
                Prefs.SetFloat(key, value.Float);
                break;
            case VariableKind.Text:
                Prefs.SetText(key, value.Text);
                break;
            case VariableKind.Bool:
                Prefs.SetInt(key, value.Bool ? 1 : 0);
                break;
        }
    }

    public static void Read(string key, Variable into)
    {
        switch (into?.Kind)
        {
            case VariableKind.Int:
                into.Int = Prefs.GetInt(key);
                break;
            case VariableKind.Float:
                into.Float = Prefs.GetFloat(key);
                break;
            case VariableKind.Text:
                into.Text = Prefs.GetText(key);
                break;
            case VariableKind.Bool:
                into.Bool = Prefs.GetInt(key) == 1;
                break;
        }
    }
}

/// <summary>Base of actions with a key of their own choice.</summary>
public abstract class PrefsAction : MachineAction
{
    [Authored] public Param<string> key = new();

    /// <summary>For this account only.</summary>
    [Authored] public Param<bool> useUserId = new();

    protected string FullKey => useUserId.Value ? StoredValues.UserKey(key.Value) : key.Value;
}

/// <summary>Keeps a value beyond the end of the program.</summary>
public class PrefsSetKeyValue : PrefsAction
{
    [Authored, Kinds(VariableKind.Int, VariableKind.Float, VariableKind.Text, VariableKind.Bool)] public Variable setValue;

    public override void Enter()
    {
        StoredValues.Write(FullKey, setValue);
        Finish();
    }
}

/// <summary>Reads a value that was kept.</summary>
public class PrefsGetKeyValue : PrefsAction
{
    [Authored, Kinds(VariableKind.Int, VariableKind.Float, VariableKind.Text, VariableKind.Bool)] public Variable storeValue;
    [Authored] public MachineEvent hasKeyEvent;
    [Authored] public MachineEvent noKeyEvent;

    public override void Enter()
    {
        bool isThere = Prefs.Has(FullKey);
        if (isThere)
            StoredValues.Read(FullKey, storeValue);
        Send(isThere ? hasKeyEvent : noKeyEvent);
        Finish();
    }
}

public class PrefsDeleteKeyValue : PrefsAction
{
    public override void Enter()
    {
        if (key.Value.Length > 0)
            Prefs.Delete(FullKey);
        Finish();
    }
}

/// <summary>Reads a value of this account, or writes it when there is none yet: for what happens only once.</summary>
public class ReadAndWritePrefs : MachineAction
{
    [Authored] public Param<string> key = new();
    [Authored, Kinds(VariableKind.Int, VariableKind.Float, VariableKind.Text, VariableKind.Bool)] public Variable setValue;
    [Authored, Kinds(VariableKind.Int, VariableKind.Float, VariableKind.Text, VariableKind.Bool)] public Variable storeValue;
    [Authored] public Param<bool> canWrite = true;

    /// <summary>Without it nothing is read.</summary>
    [Authored] public MachineEvent hasKeyEvent;

    [Authored] public MachineEvent noKeyEvent;

    public override void Enter()
    {
        string full = StoredValues.UserKey(key.Value);
        if (!Prefs.Has(full))
        {
            if (canWrite.Value)
                StoredValues.Write(full, setValue);
            Send(noKeyEvent);
        }
        else if (hasKeyEvent is not null)
        {
            StoredValues.Read(full, storeValue);
            Send(hasKeyEvent);
        }
        Finish();
    }
}
