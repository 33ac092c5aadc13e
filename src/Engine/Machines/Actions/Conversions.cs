namespace Engine.Actions;

/// <summary>The number of a member of an enumeration; -1 when the variable holds none.</summary>
public sealed class ConvertEnumToInt : RepeatedAction
{
    [Kinds(VariableKind.Enum)] public Variable? enumVariable;
    public Param<int> intVariable = new();

    protected override void Do() => intVariable.Value = enumVariable?.Raw is null ? -1 : enumVariable.Int;
}

/// <summary>The member of that number. One that the enumeration lacks raises the event, but not twice in a row.</summary>
public sealed class ConvertIntToEnum : RepeatedAction
{
    public Param<int> value = new();
    [Kinds(VariableKind.Enum)] public Variable? enumVariable;
    public MachineEvent? errorEvent;

    private int lastError;

    protected override void Do()
    {
        if (enumVariable?.EnumType is { } type && Values.TryConvert(value.Value, type, out object? member))
        {
            enumVariable.TrySetRaw(member);
            return;
        }
        if (value.Value == lastError)
            return;
        lastError = value.Value;
        Send(errorEvent);
    }
}
