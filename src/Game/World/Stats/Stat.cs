/*
 * Keeps values and listeners by statID, in a separate StatValues store for string, float, int and
 * bool. Stat forwards each call to the store of the argument's type and decides whether storing or
 * telling comes first; StatValues does the lookups, calls the listeners and catches what they
 * throw. A write tells the listeners even when the value stays the same.
 */
using ZyQ;

namespace ZyQBase;

/// <summary>The values and listeners of one object on the stat board. The four kinds don't know of each other.</summary>
public class Stat
{
    private readonly StatValues<string> strDatas = new("");
    private readonly StatValues<float> floatDatas = new(0);
    private readonly StatValues<int> intDatas = new(0);
    private readonly StatValues<bool> boolDatas = new(false);

    public bool HasListeners =>
        strDatas.HasListeners || floatDatas.HasListeners || intDatas.HasListeners || boolDatas.HasListeners;

    // Numbers tell first and store then, texts and switches the other way round: listeners that read back rely on it.
    public float SetValue(int statID, int value)
    {
        // With 3 stored and 5 being set, a listener is handed 5 while GetIntValue still gives 3. A
        // value that a listener writes to the same statID is overwritten by the store that
        // follows.
        intDatas.Notify(statID, value);
        intDatas.Store(statID, value);
        return value;
    }

    public float SetValue(int statID, float value)
    {
        floatDatas.Notify(statID, value);
        floatDatas.Store(statID, value);
        return value;
    }

    public void SetValue(int statID, string value)
    {
        strDatas.Store(statID, value);
        strDatas.Notify(statID, value);
    }

    public void SetValue(int statID, bool value)
    {
        boolDatas.Store(statID, value);
        boolDatas.Notify(statID, value);
    }

    public int AddValue(int statID, int delta)
    {
        int sum = intDatas.Get(statID) + delta;
        // Adding stores before it tells, unlike setting a number: 3 plus 2 hands listeners 5, and
        // GetIntValue gives 5 as well.
        intDatas.Store(statID, sum);
        intDatas.Notify(statID, sum);
        return sum;
    }

    public float AddValue(int statID, float delta)
    {
        float sum = floatDatas.Get(statID) + delta;
        floatDatas.Store(statID, sum);
        floatDatas.Notify(statID, sum);
        return sum;
    }

    public int GetIntValue(int statID) => intDatas.Get(statID);
    public float GetFloatValue(int statID) => floatDatas.Get(statID);
    public string GetStrValue(int statID) => strDatas.Get(statID);
    public bool GetBoolValue(int statID) => boolDatas.Get(statID);

    /// <summary>Tells the present value at once.</summary>
    public void Listen(int statID, Action<int> listener) => intDatas.Listen(statID, listener);
    public void Listen(int statID, Action<float> listener) => floatDatas.Listen(statID, listener);
    public void Listen(int statID, Action<string> listener) => strDatas.Listen(statID, listener);
    public void Listen(int statID, Action<bool> listener) => boolDatas.Listen(statID, listener);

    public void Unlisten(int statID, Action<int> listener) => intDatas.Unlisten(statID, listener);
    public void Unlisten(int statID, Action<float> listener) => floatDatas.Unlisten(statID, listener);
    public void Unlisten(int statID, Action<string> listener) => strDatas.Unlisten(statID, listener);
    public void Unlisten(int statID, Action<bool> listener) => boolDatas.Unlisten(statID, listener);

    /// <summary>Forgets the values and keeps the listeners.</summary>
    public void ClearAll()
    {
        strDatas.Clear();
        floatDatas.Clear();
        intDatas.Clear();
        boolDatas.Clear();
    }
}

internal sealed class StatValues<T>(T unset)
{
    private readonly Dictionary<int, T> values = new();
    /// <summary>
    /// One combined delegate per id. Unlisten drops an entry with its last listener, so a count
    /// above zero means that someone listens; BettleField.Clear decides by it which records to
    /// keep.
    /// </summary>
    private readonly Dictionary<int, Action<T>> listeners = new();

    public bool HasListeners => listeners.Count > 0;

    public T Get(int id) => values.TryGetValue(id, out var value) ? value : unset;
    public void Store(int id, T value) => values[id] = value;
    public void Clear() => values.Clear();

    /// <summary>Who writes is mostly a battle in the middle of its step, and that goes on as elsewhere when a widget fails.</summary>
    public void Notify(int id, T value)
    {
        if (!listeners.TryGetValue(id, out var all))
            return;
        try
        {
            // Calls the listeners in the order they were added, and a throw skips those after it.
            // Delegates are immutable, so one added or removed during the call counts from the
            // next notification.
            all(value);
        }
        catch (Exception e)
        {
            StepFaults.Report("stat listener", e);
        }
    }

    public void Listen(int id, Action<T> listener)
    {
        listeners.TryGetValue(id, out var all);
        listeners[id] = all + listener;
        // Called directly and not through Notify, so only the new listener hears it, and an
        // exception reaches the caller with the listener already added.
        listener(Get(id));
    }

    public void Unlisten(int id, Action<T> listener)
    {
        if (!listeners.TryGetValue(id, out var all))
            return;
        // Takes off one match, so a listener added twice must be removed twice. The result is null
        // when none is left.
        all -= listener;
        if (all is null)
            listeners.Remove(id);
        else
            listeners[id] = all;
    }
}
