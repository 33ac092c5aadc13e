/*
 * Keeps listeners in an array that is replaced, not altered, by Add, Remove and Clear, so a Send
 * under way finishes with the array it began with.
 */
namespace Engine;

/// <summary>Listeners, called in the order of adding. Those added or removed during a call count from the next one on.</summary>
public sealed class Signal
{
    private Action[] listeners = [];

    public int Count => listeners.Length;
    public void Add(Action listener) => listeners = [.. listeners, listener];
    public void Remove(Action listener)
    {
        // Delegates are equal by target and method, so a method can be named anew to remove it.
        // One added twice needs two removals, the latest going first.
        int at = Array.LastIndexOf(listeners, listener);
        if (at >= 0)
            listeners = [.. listeners[..at], .. listeners[(at + 1)..]];
    }

    public void Clear() => listeners = [];

    public void Send()
    {
        foreach (var listener in listeners)
            Guard.Call(listener, "listener");
    }
}

public sealed class Signal<T>
{
    private Action<T>[] listeners = [];

    public int Count => listeners.Length;
    public void Add(Action<T> listener) => listeners = [.. listeners, listener];
    public void Remove(Action<T> listener)
    {
        int at = Array.LastIndexOf(listeners, listener);
        if (at >= 0)
            listeners = [.. listeners[..at], .. listeners[(at + 1)..]];
    }

    public void Clear() => listeners = [];

    public void Send(T value)
    {
        foreach (var listener in listeners)
        {
            // Caught for each listener, so that one that throws is logged and the rest still get
            // the value.
            try
            {
                listener(value);
            }
            catch (Exception e)
            {
                Log.Error($"listener: {e}");
            }
        }
    }
}
