using System.Collections;
using System.Linq;
using System.Reflection;

namespace ZyQ;

/// <summary>The fields of a class as a fresh process has them, to be put back when what their <see cref="LastsAttribute"/> names is over.</summary>
public sealed class StaticState
{
    private const BindingFlags Own = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly List<StaticState> all = new();

    private static readonly Until[] never = [Until.Exit];

    private readonly List<(FieldInfo Field, Until[] Ends, object Fresh, StaticState Parts)> fields = new();

    private StaticState(Type owner, object instance)
    {
        var ends = owner.GetCustomAttribute<LastsAttribute>()?.Ends ?? never;
        foreach (var field in owner.GetFields(Own | (instance is null ? BindingFlags.Static : BindingFlags.Instance)))
        {
            if (field.IsLiteral)
                continue;
            object fresh = field.GetValue(instance);
            var parts = fresh?.GetType().IsDefined(typeof(LastsAttribute)) == true ? new StaticState(fresh.GetType(), fresh) : null;
            if (field.IsInitOnly && parts is null && !IsToBeFilled(fresh))
                continue;
            if (!field.IsInitOnly && fresh is ICollection { Count: > 0 } begun && !begun.Cast<object>().All(IsBlank))
                throw new InvalidOperationException($"{owner.Name}.{field.Name} begins with something in it, and nobody could put that back: make it readonly");
            fields.Add((field, field.GetCustomAttribute<LastsAttribute>()?.Ends ?? ends, fresh, parts));
        }
    }

    /// <summary>To be asked for in the class's static constructor: behind its field initialisers, before anything changes them.</summary>
    public static StaticState Of(Type owner)
    {
        var state = new StaticState(owner, null);
        all.Add(state);
        return state;
    }

    /// <summary>The same for one object, to be asked for in its constructor. It hears only what <see cref="Restore(Until, object)"/> tells it.</summary>
    public static StaticState OfObject(object owner) => new(owner.GetType(), owner);

    public static bool Knows(FieldInfo field) => all.Exists(state => state.fields.Exists(known => known.Field == field));

    /// <summary>Something is over, for all classes.</summary>
    public static void End(Until end)
    {
        // What is made anew may bring in another class.
        for (int i = 0; i < all.Count; i++)
            all[i].Restore(end);
    }

    /// <summary>For this class alone, or this object.</summary>
    public void Restore(Until end, object instance = null)
    {
        foreach (var (field, ends, fresh, parts) in fields)
        {
            if (parts is not null)
                parts.Restore(end, field.GetValue(instance));
            else if (ends.Length > 1 || field.IsInitOnly && fresh is Array)
                Restore((Array)field.GetValue(instance), ends, end);
            else if (!end.HasFlag(ends[0]))
                continue;
            else if (field.IsInitOnly)
                Emptying(fresh).Invoke(fresh, null);
            else
                field.SetValue(instance, Anew(fresh));
        }
    }

    private static void Restore(Array slots, Until[] ends, Until end)
    {
        for (int i = 0; i < slots.Length; i++)
        {
            if (end.HasFlag(ends[Math.Min(i, ends.Length - 1)]))
                Array.Clear(slots, i, 1);
        }
    }

    /// <summary>A collection that nobody can replace, and that begins empty.</summary>
    private static bool IsToBeFilled(object value) => value is Array slots
        ? slots.Cast<object>().All(IsBlank)
        : value is IEnumerable all && !all.Cast<object>().Any() && Emptying(value) is not null;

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
