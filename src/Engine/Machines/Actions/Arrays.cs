namespace Engine.Actions;

/// <summary>Puts the elements of one list behind those of another.</summary>
public sealed class ArrayAppend : MachineAction
{
    [ListOf] public Variable? appendToArray;
    [ListOf] public Variable? array;

    public override void Enter()
    {
        // The two may be the same list.
        int count = array?.Length ?? 0;
        if (appendToArray is not null && count > 0)
        {
            int first = appendToArray.Length;
            appendToArray.Resize(first + count);
            for (int i = 0; i < count; i++)
                appendToArray.SetSlot(first + i, array!.Slot(i));
        }
        Finish();
    }
}

public sealed class ArrayCopy : MachineAction
{
    [ListOf] public Variable? copyToArray;
    [ListOf] public Variable? sourceArray;

    public override void Enter()
    {
        if (sourceArray is not null)
            copyToArray?.TrySetRaw(sourceArray.Raw);
        Finish();
    }
}

/// <summary>Leaves out every element that another list has.</summary>
public sealed class ArrayExclude : MachineAction
{
    [ListOf] public Variable? array;
    [ListOf] public Variable? excludArray;

    /// <summary>May be one of the two.</summary>
    [ListOf] public Variable? storeArray;

    public override void Enter()
    {
        var excluded = new HashSet<object?>(excludArray.Slots());
        storeArray?.TrySetRaw(array.Slots().Where(slot => !excluded.Contains(slot)).ToArray());
        Finish();
    }
}

/// <summary>Keeps the first of equal elements.</summary>
public sealed class ArrayUnique : MachineAction
{
    [ListOf] public Variable? array;

    public override void Enter()
    {
        array?.TrySetRaw(array.Slots().Distinct().ToArray());
        Finish();
    }
}

public sealed class ArrayIsEmpty : MachineAction
{
    [ListOf] public Variable? array;
    public MachineEvent? isEmpty;
    public MachineEvent? notEmpty;
    public Param<bool> isEmptyValue = false;

    public override void Enter()
    {
        bool nothing = array is null or { Length: 0 };
        isEmptyValue.Value = nothing;
        Send(nothing ? isEmpty : notEmpty);
        Finish();
    }
}

/// <summary>Reads the same place of several lists.</summary>
public sealed class ArrayGets : RepeatedAction
{
    [ListOf] public Variable?[] arrays = [];
    public Param<int> index = new();
    public Variable?[] storeValues = [];
    public MachineEvent? indexOutOfRange;

    protected override void Do()
    {
        for (int i = 0; i < arrays.Length && i < storeValues.Length; i++)
        {
            if (arrays[i] is not { } array || storeValues[i] is not { } store)
                continue;
            if ((uint)index.Value < (uint)array.Length)
                store.TrySetRaw(array.Slot(index.Value));
            else
                Send(indexOutOfRange);
        }
    }

    public override string? ErrorCheck()
    {
        if (arrays.Length == 0)
            return "arrays 长度不能为 0！";
        if (storeValues.Length == 0)
            return "storeValues 长度不能为 0！";
        return arrays.Length != storeValues.Length ? "arrays 和 storeValues 数量不同！" : null;
    }
}

/// <summary>Reads a list of a machine on another object.</summary>
public sealed class ArrayObjectGet : RepeatedAction
{
    public Target actingObject = new();

    /// <summary>Empty is the object's first machine.</summary>
    public Param<string> fsmName = "";

    public Param<string> variableName = new();
    public Param<int> index = new();
    public Variable? storeValue;
    public MachineEvent? indexOutOfRange;

    protected override void Do()
    {
        if (storeValue is null || Machine.Find(actingObject.Value, fsmName.Value)?.Variable(variableName.Value) is not { Kind: VariableKind.Array } array)
            return;
        if ((uint)index.Value < (uint)array.Length)
            storeValue.TrySetRaw(array.Slot(index.Value));
        else
            Send(indexOutOfRange);
    }
}

internal static class ArraySlots
{
    /// <summary>Of no list there are none.</summary>
    public static object?[] Slots(this Variable? array) => array?.Raw as object?[] ?? [];
}
