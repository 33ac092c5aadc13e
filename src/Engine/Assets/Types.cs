using System.Reflection;

namespace Engine;

/// <summary>The classes that templates, screens and trees name. Each family has a register of its own, so a component and an action may share a name.</summary>
public static class Types
{
    private static readonly Dictionary<string, Type> Components = new(StringComparer.Ordinal);
    private static readonly Dictionary<string, Type> Actions = new(StringComparer.Ordinal);
    private static readonly Dictionary<string, Type> Tasks = new(StringComparer.Ordinal);
    private static readonly Dictionary<string, Type> Settings = new(StringComparer.Ordinal);
    private static readonly HashSet<Assembly> Known = [];

    static Types() => Register(typeof(Types).Assembly);

    /// <summary>Registers every component, machine action, tree task and settings class of an assembly by simple name. A doubled name is refused.</summary>
    public static void Register(Assembly assembly)
    {
        if (!Known.Add(assembly))
            return;
        foreach (var type in assembly.GetTypes())
        {
            if (type.IsAbstract || type.ContainsGenericParameters)
                continue;
            if (typeof(Component).IsAssignableFrom(type))
                Add(Components, type);
            else if (typeof(MachineAction).IsAssignableFrom(type))
                Add(Actions, type);
            else if (typeof(TreeTask).IsAssignableFrom(type))
                Add(Tasks, type);
            else if (typeof(SettingsAsset).IsAssignableFrom(type))
                Add(Settings, type);
        }
    }

    public static Type? FindComponent(string name) => Components.GetValueOrDefault(name);
    public static Type? FindAction(string name) => Actions.GetValueOrDefault(name);
    public static Type? FindTask(string name) => Tasks.GetValueOrDefault(name);
    public static Type? FindSettings(string name) => Settings.GetValueOrDefault(name);

    /// <summary>Any type of the registered assemblies, by its full name.</summary>
    public static Type? FindType(string fullName)
    {
        foreach (var assembly in Known)
        {
            if (assembly.GetType(fullName) is { } found)
                return found;
        }
        return null;
    }

    public static IEnumerable<Type> AllActions => Actions.Values;
    public static IEnumerable<Type> AllTasks => Tasks.Values;

    private static void Add(Dictionary<string, Type> register, Type type)
    {
        if (!register.TryAdd(type.Name, type))
            throw new InvalidOperationException($"two classes are called {type.Name}: {register[type.Name].FullName} and {type.FullName}");
    }
}
