using System.Collections;
using System.Linq;
using System.Reflection;

namespace ZyQ;

/// <summary>The fields of a class marked <see cref="LastsAttribute"/> as a fresh process has them, to be put back when their time is over.</summary>
internal sealed class StaticState
{
    private const BindingFlags Own = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly List<StaticState> all = new();

    private readonly List<(FieldInfo Field, Until End, object Fresh, StaticState Parts)> fields = new();

    private StaticState(Type owner, object instance)
    {
        var end = owner.GetCustomAttribute<LastsAttribute>()?.End ?? Until.Exit;
        foreach (var field in owner.GetFields(Own | (instance is null ? BindingFlags.Static : BindingFlags.Instance)))
        {
            if (field.IsLiteral)
                continue;
            object fresh = field.GetValue(instance);
            if (field.IsInitOnly && !IsToBeFilled(fresh))
                continue;
            if (!field.IsInitOnly && fresh is ICollection { Count: > 0 } begun && !begun.Cast<object>().All(IsBlank))
                throw new InvalidOperationException($"{owner.Name}.{field.Name} begins with something in it, and nobody could put that back: make it readonly");
            var parts = fresh?.GetType().IsDefined(typeof(LastsAttribute)) == true ? new StaticState(fresh.GetType(), fresh) : null;
            fields.Add((field, field.GetCustomAttribute<LastsAttribute>()?.End ?? end, fresh, parts));
        }
    }

    /// <summary>To be asked for in the class's static constructor: behind its field initialisers, before anything changes them.</summary>
    public static StaticState Of(Type owner)
    {
        var state = new StaticState(owner, null);
        all.Add(state);
        return state;
    }

    /// <summary>Something is over, for all classes.</summary>
    public static void End(Until end)
    {
        // What is made anew may bring in another class.
        for (int i = 0; i < all.Count; i++)
            all[i].Restore(end);
    }

    /// <summary>For this class alone.</summary>
    public void Restore(Until end) => Restore(end, null);

    private void Restore(Until end, object instance)
    {
        foreach (var (field, until, fresh, parts) in fields)
        {
            if (parts is not null)
                parts.Restore(end, field.GetValue(instance));
            else if (!end.HasFlag(until))
                continue;
            else if (field.IsInitOnly)
                Emptying(fresh).Invoke(fresh, null);
            else
                field.SetValue(instance, Anew(fresh));
        }
    }

    /// <summary>A collection that nobody can replace, and that begins empty.</summary>
    private static bool IsToBeFilled(object value) => value is IEnumerable all && !all.Cast<object>().Any() && Emptying(value) is not null;

    private static bool IsBlank(object item) => item is null || item is ValueType && item.Equals(Activator.CreateInstance(item.GetType()));

    private static MethodInfo Emptying(object collection) => collection.GetType().GetMethod("Clear", Type.EmptyTypes);

    /// <summary>
    /// Collections begin empty, and records as their constructor leaves them. They are new ones: whoever still holds the old one changes
    /// what was.
    /// </summary>
    private static object Anew(object fresh) => fresh switch
    {
        null or string or ValueType or Delegate => fresh,
        Array array => Array.CreateInstance(array.GetType().GetElementType(), array.Length),
        _ => Activator.CreateInstance(fresh.GetType()),
    };
}
