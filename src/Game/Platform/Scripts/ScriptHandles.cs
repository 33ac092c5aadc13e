namespace ZyQ;

/// <summary>Something that lives in Lua and is held from here.</summary>
public abstract class ScriptHandle : IDisposable
{
    private protected readonly LuaEnvironment environment;
    private protected readonly int place;
    private bool isGone;

    private protected ScriptHandle(LuaEnvironment environment, int place)
    {
        this.environment = environment;
        this.place = place;
    }

    ~ScriptHandle() => environment.ReleaseLater(place);

    internal int Place => isGone ? throw new ObjectDisposedException(GetType().Name) : place;

    public void Dispose()
    {
        if (isGone)
            return;
        isGone = true;
        environment.Release(place);
        GC.SuppressFinalize(this);
    }
}

public sealed class ScriptTable : ScriptHandle
{
    internal ScriptTable(LuaEnvironment environment, int place) : base(environment, place) { }

    /// <summary>The table's own field: what lies behind it isn't asked.</summary>
    public object this[string name] => environment.ReadField(Place, name);

    /// <summary>The values from 1 on.</summary>
    public object[] ToArray() => environment.ReadList(Place);

    /// <summary>The same, each as a value of that class.</summary>
    public T[] ToArray<T>() => Array.ConvertAll(ToArray(), static value => (T)LuaEnvironment.Convert(value, typeof(T)));
}

public sealed class ScriptFunction : ScriptHandle
{
    internal ScriptFunction(LuaEnvironment environment, int place) : base(environment, place) { }

    /// <summary>The first result. Raises what the script did.</summary>
    public object Call(params ReadOnlySpan<object> arguments) => environment.Call(Place, arguments);
}
