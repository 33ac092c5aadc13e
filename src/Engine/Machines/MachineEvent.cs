namespace Engine;

/// <summary>The name of an event, one object for each spelling, so that machines compare references.</summary>
public sealed class MachineEvent
{
    private static readonly Dictionary<string, MachineEvent> Known = new(StringComparer.Ordinal);

    /// <summary>Raised by the machine itself when all actions of a state are finished.</summary>
    public static readonly MachineEvent Finished = Of("FINISHED");

    private MachineEvent(string name) => Name = name;

    public string Name { get; }

    public static MachineEvent Of(string name)
    {
        if (!Known.TryGetValue(name, out var known))
            Known[name] = known = new MachineEvent(name);
        return known;
    }

    /// <summary>None for a name that no machine and no code has mentioned: nobody can hear it.</summary>
    public static MachineEvent? Find(string? name) => name is null ? null : Known.GetValueOrDefault(name);

    public override string ToString() => Name;
}

/// <summary>Data that travels with an event, set before it is sent.</summary>
public struct EventData
{
    public int Int;
    public float Float;
    public bool Bool;
    public string? Text;
    public object? Object;
    public SceneObject? Sender;
}
