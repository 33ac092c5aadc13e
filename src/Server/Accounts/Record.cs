using System.Reflection;

namespace Server;

/// <summary>The name under which a part is stored. It is given once and never changed, whatever becomes of the class.</summary>
[AttributeUsage(AttributeTargets.Class)]
internal sealed class StoredAttribute(string name) : Attribute
{
    public string Name => name;
}

/// <summary>Something that is remembered: a player, a guild, the server itself. Each family keeps a part of its own in it.</summary>
internal class Record(string key, Records records)
{
    private readonly Dictionary<Type, StoredPart> parts = [];

    public string Key => key;

    /// <summary>
    /// This family's part. Whatever a request changes in it is stored before its answer goes out, and taken back if the request
    /// fails: ask for it anew each time, and never keep it.
    /// </summary>
    public T Part<T>() where T : class, new()
    {
        var part = Find(typeof(T));
        records.Touch(this, part);
        return (T)part.Value;
    }

    /// <summary>The same to read only, for what is long and often asked for: nobody looks whether it has changed.</summary>
    public T Look<T>() where T : class, new() => (T)Find(typeof(T)).Value;

    public void Forget(StoredPart part) => parts.Remove(part.Value.GetType());

    private StoredPart Find(Type type)
    {
        if (!parts.TryGetValue(type, out var part))
            parts.Add(type, part = records.Load(type, this));
        return part;
    }

    public static string NameOf(Type part) =>
        part.GetCustomAttribute<StoredAttribute>()?.Name ?? throw new InvalidOperationException($"{part.Name} needs a [Stored] name");
}

internal sealed class StoredPart(object value, string name, byte[] stored)
{
    public object Value => value;
    public string Name => name;
    public byte[] Stored { get; set; } = stored;
    public bool IsTouched { get; set; }
}
