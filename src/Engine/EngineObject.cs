namespace Engine;

/// <summary>Base of all that the engine hands out by reference: scene objects, components, assets, table rows for screens.</summary>
public abstract class EngineObject
{
    private static int lastId;

    public int Id { get; } = System.Threading.Interlocked.Increment(ref lastId);
    public string Name { get; set; } = "";

    /// <summary>True once destroyed; the object then counts as missing. Ask through <see cref="Existence.Alive{T}"/>.</summary>
    public bool IsDestroyed { get; protected internal set; }
}

public static class Existence
{
    /// <summary>Gives null for null and for a destroyed object: <c>x.Alive()?.Y</c>, <c>x.Alive() is null</c>.</summary>
    public static T? Alive<T>(this T? x) where T : EngineObject => x is null || x.IsDestroyed ? null : x;
}
