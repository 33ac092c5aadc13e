/*
 * Makes random draws from lists in variables: several elements at once, or the place of one free
 * slot.
 */
namespace Engine.Actions;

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
        // Drawing swaps elements about, so it works on a copy and leaves the source in order.
        object?[] left = [.. array.Slots()];
        var drawn = new object?[left.Length == 0 ? 0 : Math.Max(0, count.Value)];
        for (int i = 0; i < drawn.Length; i++)
        {
            // With 3 elements and a count of 5, the first 3 draws use up the list and the last 2
            // may repeat any of it.
            if (i >= left.Length)
            {
                drawn[i] = left[EngineRandom.Range(0, left.Length)];
                continue;
            }
            // Undrawn elements stand from i on; the swap puts the pick at i, and the next round
            // starts behind it.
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
        // null counts as free too, since only true is taken.
        int[] free = [.. Enumerable.Range(0, array?.Length ?? 0).Where(i => array!.Slot(i) is not true)];
        storeChannel.Value = free.Length > 0 ? free[EngineRandom.Range(0, free.Length)] : -1;
    }
}
