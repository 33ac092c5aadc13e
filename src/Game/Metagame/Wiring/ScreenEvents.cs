using System.Reflection;

namespace ZyQ;

/// <summary>
/// The method carries out what screens ask for with this event. Its parameters are the event's arguments, in their order; one that the
/// screen leaves out needs a default. Nothing else has to be entered anywhere.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ScreenEventAttribute(ZyQUIEvent key) : Attribute
{
    public ZyQUIEvent Key => key;
}

/// <summary>Finds the marked methods of the account's classes and connects them with the screens.</summary>
public static class ScreenEvents
{
    private static readonly Type[] owners = [typeof(Login), typeof(Lobby)];

    private static readonly Dictionary<ZyQUIEvent, MethodInfo> handlers = Find();
    private static readonly Dictionary<ZyQUIEvent, EventSystem.Callback> callbacks = new();

    /// <summary>The root can be made again in one process: each request keeps its one listener.</summary>
    public static void Connect()
    {
        foreach (var (key, method) in handlers)
        {
            if (!callbacks.TryGetValue(key, out var callback))
                callbacks[key] = callback = args => Call(key, method, args);
            UIEventSystem.RemoveEventListen(key, callback);
            UIEventSystem.AddEventListen(key, callback);
        }
    }

    public static bool Hears(ZyQUIEvent key) => handlers.ContainsKey(key);

    /// <summary>What is wrong with a screen that raises this event with such arguments; null when all is well or nobody here listens.</summary>
    public static string Check(ZyQUIEvent key, Variable[] vars, Variable[] varArrays)
    {
        if (!handlers.TryGetValue(key, out var method))
            return null;
        var wanted = method.GetParameters();
        int given = vars.Length + varArrays.Length;
        if (TakesAnything(wanted))
            return null;
        if (given > wanted.Length || given < Array.FindAll(wanted, static p => !p.HasDefaultValue).Length)
            return $"{key} takes {Describe(wanted)}, not {given} values";
        for (int i = 0; i < given; i++)
        {
            bool isList = i >= vars.Length;
            if (isList != wanted[i].ParameterType.IsArray || !isList && !Fits(vars[i], wanted[i].ParameterType))
                return $"{key} takes {Describe(wanted)}; value {i + 1} is of another kind";
        }
        return null;
    }

    private static void Call(ZyQUIEvent key, MethodInfo method, object[] args)
    {
        if (TryRead(method.GetParameters(), args ?? [], out var given))
            method.Invoke(null, BindingFlags.DoNotWrapExceptions, null, given, null);
        else
            Log.Error($"{key} takes {Describe(method.GetParameters())}");
    }

    private static bool TryRead(ParameterInfo[] wanted, object[] args, out object[] given)
    {
        given = new object[wanted.Length];
        if (TakesAnything(wanted))
        {
            given[0] = args;
            return true;
        }
        if (args.Length > wanted.Length)
            return false;
        for (int i = 0; i < wanted.Length; i++)
        {
            if (i < args.Length ? !Values.TryConvert(args[i], wanted[i].ParameterType, out given[i]) : !wanted[i].HasDefaultValue)
                return false;
            if (i >= args.Length)
                given[i] = wanted[i].DefaultValue;
        }
        return true;
    }

    /// <summary>Numbers and enumerations pass for each other, and anything can be a text.</summary>
    private static bool Fits(Variable value, Type type) =>
        type == typeof(string) || value.Kind == Values.KindOf(type) || IsNumber(value.Kind) && (type == typeof(long) || Values.KindOf(type) is { } kind && IsNumber(kind));

    private static bool IsNumber(VariableKind kind) => kind is VariableKind.Int or VariableKind.Float or VariableKind.Enum;

    private static bool TakesAnything(ParameterInfo[] wanted) => wanted is [{ ParameterType: var only }] && only == typeof(object[]);

    private static string Describe(ParameterInfo[] wanted) => $"({string.Join(", ", Array.ConvertAll(wanted, static p => $"{p.ParameterType.Name} {p.Name}"))})";

    private static Dictionary<ZyQUIEvent, MethodInfo> Find()
    {
        var found = new Dictionary<ZyQUIEvent, MethodInfo>();
        foreach (var owner in owners)
        {
            foreach (var method in owner.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
            {
                if (method.GetCustomAttribute<ScreenEventAttribute>() is { } mark)
                    found.Add(mark.Key, method);
            }
        }
        return found;
    }
}
