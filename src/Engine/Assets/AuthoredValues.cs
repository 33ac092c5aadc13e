using System.Reflection;

namespace Engine;

/// <summary>Gives a pooled component its authored values again: numbers, texts and assets. What it refers to in its own tree stays.</summary>
public static class AuthoredValues
{
    private static readonly Dictionary<Type, Action<object, object>> Copiers = [];

    public static void Restore(Component template, Component copy) => CopierOf(template.GetType())(template, copy);

    /// <summary>Takes a millisecond once for each class, which no battle can spare.</summary>
    public static void Prepare(Type type) => CopierOf(type);

    private static Action<object, object> CopierOf(Type type)
    {
        if (!Copiers.TryGetValue(type, out var copier))
            Copiers[type] = copier = Cloner.Compile(type, static member => member.Info is FieldInfo && Cloner.IsPlain(member.Type));
        return copier;
    }
}
