namespace Engine;

/// <summary>A visual state machine as it was authored: shared by all that run it.</summary>
public sealed class MachineDef : EngineObject;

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

/// <summary>A state machine on a scene object. An object may carry several; their order is kept.</summary>
public sealed class Machine : Component
{
    [Authored]
    public MachineDef? Def { get; set; }

    public string MachineName => default! /*shape*/;
    public string ActiveState => default! /*shape*/;
    public bool Started => default /*shape*/;
    public bool Finished => default /*shape*/;
    public Machine? ParentMachine => default /*shape*/;

    /// <summary>Set before sending; read by the actions that the event leads to.</summary>
    public static EventData EventData;

    /// <summary>An empty name is the first machine of the object.</summary>
    public static Machine? Find(SceneObject obj, string name) => default /*shape*/;

    public void Send(string eventName) { /*shape*/ }

    /// <summary>At once, also from within an action, and also into the active state.</summary>
    public void SwitchState(string state) { /*shape*/ }

    /// <summary>To every enabled machine on active objects; with an object only there, and below it if asked.</summary>
    public static void Broadcast(string eventName, SceneObject? obj = null, bool children = false, Machine? except = null) { /*shape*/ }

    /// <summary>The machine's own variable, or the global one that it hides; none if neither is declared.</summary>
    public Variable? Variable(string name) => default /*shape*/;
}

public enum VariableKind
{
    Int,
    Float,
    Bool,
    Text,
    Enum,
    SceneObject,
    Object,
    Material,
    Texture,
    Vec2,
    Vec3,
    Box,
    Color,
    Rotation,
    Array,
}

/// <summary>A cell that machines, code and scripts share by reference.</summary>
public sealed class Variable(string name, VariableKind kind)
{
    public string Name { get; } = name;
    public VariableKind Kind { get; } = kind;
    public VariableKind ElementKind { get; init; }
    public Type? EnumType { get; init; }
    public bool IsGlobal { get; init; }

    public int Int { get; set; }
    public float Float { get; set; }
    public bool Bool { get; set; }
    public string Text { get; set; } = "";

    /// <summary>The boxed value; empty as its kind tells.</summary>
    public object? Raw => default /*shape*/;

    /// <summary>Converts where the kinds allow it; otherwise false, and the value is kept.</summary>
    public bool TrySetRaw(object? value) => default /*shape*/;

    public int Length => default /*shape*/;
    public object? Slot(int index) => default /*shape*/;
    public bool SetSlot(int index, object? value) => default /*shape*/;
    public void Resize(int length) { /*shape*/ }
}

/// <summary>Variables that every machine sees.</summary>
public static class Globals
{
    public static Variable? Find(string name) => default /*shape*/;

    /// <summary>An undeclared name drops the value.</summary>
    public static void Set(string name, object? value) { /*shape*/ }
}

/// <summary>One step of a state. Its fields are set from the machine's text and survive visits.</summary>
public abstract class MachineAction
{
    public Machine Machine { get; internal set; } = null!;

    /// <summary>The object that carries the machine.</summary>
    public SceneObject Owner => Machine.Object;

    /// <summary>Defaults, before the authored values are read.</summary>
    public virtual void Reset() { }

    /// <summary>Once for each copy.</summary>
    public virtual void Init() { }
    public virtual void Enter() { }
    public virtual void Update() { }
    public virtual void Exit() { }
    public virtual void Dispose() { }

    /// <summary>What is wrong with the authored values; shown when the machine is loaded.</summary>
    public virtual string? ErrorCheck() => null;

    protected void Finish() { /*shape*/ }
    protected void Send(string? eventName) { /*shape*/ }
}
