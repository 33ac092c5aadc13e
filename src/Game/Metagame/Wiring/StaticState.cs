using System.Reflection;

namespace ZyQ;

/// <summary>The static fields of a class as a fresh process has them, so that they can be put back without a list of them.</summary>
internal sealed class StaticState
{
    private readonly List<(FieldInfo Field, object Fresh)> fields = new();

    /// <summary>To be taken behind the class's field initialisers, before anything changes them.</summary>
    public StaticState(Type owner)
    {
        foreach (var field in owner.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
        {
            if (!field.IsLiteral && !field.IsInitOnly && field.FieldType != typeof(StaticState))
                fields.Add((field, field.GetValue(null)));
        }
    }

    public void Restore()
    {
        foreach (var (field, fresh) in fields)
            field.SetValue(null, Anew(fresh));
    }

    /// <summary>Collections begin empty, and records as their constructor leaves them.</summary>
    private static object Anew(object fresh) => fresh switch
    {
        null or string or ValueType or Delegate => fresh,
        Array array => Array.CreateInstance(array.GetType().GetElementType(), array.Length),
        _ => Activator.CreateInstance(fresh.GetType()),
    };
}
