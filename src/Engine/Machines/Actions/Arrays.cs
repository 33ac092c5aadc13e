/*
 * Reads, writes and reshapes lists that are held in machine variables. Repeated actions do their
 * work in Do, the others in Enter, which closes with Finish. Single slots go through Slot and
 * SetSlot after a range check, and an index out of range sends an event instead of reading or
 * writing. Whole lists are mostly read through Slots, worked on as plain arrays and stored with
 * TrySetRaw.
 */
namespace Engine.Actions;

public sealed class ArrayLength : RepeatedAction
{
    [ListOf] public Variable? array;
    public Param<int> storeResult = new();

    protected override void Do() => storeResult.Value = array?.Length ?? 0;
}

public sealed class ArrayGet : RepeatedAction
{
    [ListOf] public Variable? array;
    public Param<int> index = 0;
    public Variable? storeValue;
    public MachineEvent? outOfRange;

    protected override void Do()
    {
        // As uint a negative index becomes huge, -1 being 4294967295, so one comparison rejects
        // both ends.
        if (array is null || (uint)index.Value >= (uint)array.Length)
            Send(outOfRange);
        else
            storeValue?.TrySetRaw(array.Slot(index.Value));
    }
}

public sealed class ArraySet : RepeatedAction
{
    [ListOf] public Variable? array;
    public Param<int> index = 0;
    public Variable? value;
    public MachineEvent? outOfRange;

    /// <summary>
    /// With no value variable, null is written to the slot.
    /// </summary>
    protected override void Do()
    {
        if (array is null || (uint)index.Value >= (uint)array.Length)
            Send(outOfRange);
        else
            array.SetSlot(index.Value, value?.Raw);
    }
}

/// <summary>Gives the array so many empty slots.</summary>
public sealed class ArrayClear : MachineAction
{
    [ListOf] public Variable? array;
    public Param<int> length = 0;

    public override void Enter()
    {
        // Resize alone keeps the elements that fit, as ArrayAppend needs, so the old ones are
        // cleared first.
        array?.Clear();
        array?.Resize(length.Value);
        Finish();
    }
}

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
            // Appending [1, 2] to itself: count and first are both 2, the list grows to 4, and
            // slots 2 and 3 take slots 0 and 1. Reading stays below first, so it never meets a
            // slot just written.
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
        // Elements are compared with Equals, so equal numbers and texts match even as different
        // objects. With no second list the set is empty and nothing is left out.
        var excluded = new HashSet<object?>(excludArray.Slots());
        // ToArray finishes the reading before the result is stored, so the target may be a source
        // too.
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
        // Order goes by first appearance: [3, 1, 3, 2] becomes [3, 1, 2].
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
        // Set before the event, so that whatever answers it finds the new value. A missing list
        // counts as empty.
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
        // The lists may differ in length, so one index can fit some and miss others; each miss
        // sends the event again, and the remaining pairs are still read.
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
        // No machine, no such variable or one that is no list: nothing is stored and no event goes
        // out.
        if (storeValue is null || Machine.Find(actingObject.Value, fsmName.Value)?.Variable(variableName.Value) is not { Kind: VariableKind.Array } array)
            return;
        if ((uint)index.Value < (uint)array.Length)
            storeValue.TrySetRaw(array.Slot(index.Value));
        else
            Send(indexOutOfRange);
    }
}

/// <summary>Draws so many elements. None comes twice before all have come.</summary>
public sealed class ArrayGetRandomCountItems : RepeatedAction
{
    [ListOf] public Variable? array;
    public Param<int> count = new();
    [ListOf] public Variable? storeValue;

    protected override void Do()
    {
        if (array is null || storeValue is null)
            return;
        if (array.ElementKind != storeValue.ElementKind)
        {
            LogError($"Can only copy arrays with the same elements type. Found <{array.ElementKind}> and <{storeValue.ElementKind}>");
            return;
        }
        // A copy, since the swaps below could otherwise reorder the source list itself.
        object?[] left = [.. array.Slots()];
        // An empty source gives an empty result whatever the count, and so does a negative count.
        var drawn = new object?[left.Length == 0 ? 0 : Math.Max(0, count.Value)];
        for (int i = 0; i < drawn.Length; i++)
        {
            // Each element has been drawn once by now, so the rest are free picks that may repeat.
            if (i >= left.Length)
            {
                drawn[i] = left[EngineRandom.Range(0, left.Length)];
                continue;
            }
            // Places before i hold what is drawn already; the swap moves each new draw there, so
            // it can't come again in this loop's first pass over the list.
            int at = EngineRandom.Range(i, left.Length);
            drawn[i] = left[at];
            (left[i], left[at]) = (left[at], left[i]);
        }
        storeValue.TrySetRaw(drawn);
    }
}

/// <summary>Draws a place that is still free: one whose element is false. -1 when none is.</summary>
public sealed class GetRandomFreeChannel : RepeatedAction
{
    [ListOf(VariableKind.Bool)] public Variable? array;
    public Param<int> storeChannel = new();

    protected override void Do()
    {
        // An empty slot is free as well: [true, null, false] leaves places 1 and 2.
        int[] free = [.. Enumerable.Range(0, array?.Length ?? 0).Where(i => array!.Slot(i) is not true)];
        storeChannel.Value = free.Length > 0 ? free[EngineRandom.Range(0, free.Length)] : -1;
    }
}

internal static class ArraySlots
{
    /// <summary>Of no list there are none.</summary>
    public static object?[] Slots(this Variable? array) => array?.Raw as object?[] ?? [];
}
