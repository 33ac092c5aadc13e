using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>Base of all that the engine hands out by reference: scene objects, components, logic bodies, assets, table rows held by screens.</summary>
public abstract class EngineObject
{
    private static int lastId;

    /// <summary>Unique in the process, and readable after destruction.</summary>
    public int Id { get; } = Interlocked.Increment(ref lastId);

    public virtual string Name { get; set; } = "";

    /// <summary>True once destroyed; the object then counts as missing. Ask through <see cref="Existence.Alive{T}"/>.</summary>
    public bool IsDestroyed { get; protected internal set; }

    public override string ToString() => $"{Name} ({GetType().Name})";
}

public static class Existence
{
    /// <summary>Gives null for null and for a destroyed object: <c>x.Alive()?.Y</c>, <c>x.Alive() is null</c>.</summary>
    public static T? Alive<T>(this T? x) where T : EngineObject => x is null || x.IsDestroyed ? null : x;

    /// <summary>For values whose type is not known: null and destroyed engine objects don't exist.</summary>
    public static bool Exists([NotNullWhen(true)] object? value) => value is EngineObject o ? !o.IsDestroyed : value is not null;
}
