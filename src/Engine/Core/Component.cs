using System.Collections;

namespace Engine;

/// <summary>Set in a template, and copied when an object is cloned.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class AuthoredAttribute : Attribute;

/// <summary>Classes with a lower number are updated earlier in a drawn frame; without it the number is 0.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class UpdateOrderAttribute(int order) : Attribute
{
    public int Order { get; } = order;
}

/// <summary>A part of a scene object. Only the callbacks that a class overrides are ever called.</summary>
public abstract class Component : EngineObject
{
    private bool enabled = true;
    private SceneObject owner = null!;

    internal readonly Callbacks Callbacks;
    internal readonly int UpdateOrder;
    internal ListPlaces Places;
    internal bool WasCreated;
    internal bool IsLive;

    /// <summary>Grows with each activation: tells a holder that it was off in between.</summary>
    internal int Activations;
    internal bool WasStarted;
    internal bool StartPending;
    internal bool IsDying;
    internal Routine? FirstRoutine;
    internal Component? CopyTarget;

    protected Component()
    {
        var info = ComponentInfo.Of(GetType());
        Callbacks = info.Callbacks;
        UpdateOrder = info.Order;
        ((Span<int>)Places).Fill(-1);
    }

    public SceneObject Object
    {
        get => owner;
        internal set => owner = value;
    }

    public Transform Transform => owner.Transform;

    public override string Name
    {
        get => owner is null ? "" : owner.Name;
        set => owner.Name = value;
    }

    /// <summary>True for the engine's own components, false for the game's.</summary>
    public bool IsBuiltIn => GetType().Assembly == typeof(Component).Assembly;

    [Authored]
    public virtual bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value)
                return;
            enabled = value;
            if (owner is not null && !IsDestroyed)
                Lifecycle.Refresh(this);
        }
    }

    /// <summary>Enabled, and its object active with all ancestors.</summary>
    public bool IsActive => enabled && !IsDestroyed && owner.Active;

    public bool Active => owner.Active;
    public void SetActive(bool on) => owner.SetActive(on);

    public T? Get<T>() where T : class => owner.Get<T>();
    public T? GetInChildren<T>(bool inactive = false) where T : class => owner.GetInChildren<T>(inactive);
    public SceneObject? Child(string path) => owner.Child(path);

    /// <summary>What is wrong with the authored values; a template with such a component is refused.</summary>
    protected internal virtual string? ErrorCheck() => null;

    protected internal virtual void OnCreated() { }
    protected internal virtual void OnActivated() { }
    protected internal virtual void OnDeactivated() { }
    protected internal virtual void OnStart() { }
    protected internal virtual void OnUpdate() { }
    protected internal virtual void OnLateUpdate() { }
    protected internal virtual void OnPhysicsStep() { }
    protected internal virtual void OnDestroyed() { }
    protected internal virtual void OnQuit() { }
    protected internal virtual void OnPause(bool paused) { }
    protected internal virtual void OnFocus(bool focused) { }

    /// <summary>Starts a routine. It runs at once up to its first wait and ends with this component.</summary>
    public Routine Run(IEnumerator steps) => Routines.Start(this, steps);

    /// <summary>Calls once, after so many seconds of game time.</summary>
    public void Later(float seconds, Action action) => Routines.AddCall(this, action, seconds, -1);

    public void Repeat(float first, float every, Action action) => Routines.AddCall(this, action, first, every);

    /// <summary>Drops the waiting calls of the method with this name.</summary>
    public void Cancel(string method) => Routines.CancelCalls(this, method);

    /// <summary>Removes this component at the end of the frame.</summary>
    public void Destroy() => Lifecycle.DestroyLater(this, 0);
    public void Destroy(float seconds) => Lifecycle.DestroyLater(this, seconds);

    /// <summary>Removes this component inside the call.</summary>
    public void DestroyNow() => Lifecycle.Destroy(this);
}

[Flags]
internal enum Callbacks
{
    None = 0,
    Start = 1,
    Update = 2,
    LateUpdate = 4,
    PhysicsStep = 8,
    Quit = 16,
    Pause = 32,
    Focus = 64,
    PerFrame = Update | LateUpdate | PhysicsStep,
}

/// <summary>Where a component stands in the lists of calls, one for each of the three per frame; -1 is nowhere.</summary>
[System.Runtime.CompilerServices.InlineArray(3)]
internal struct ListPlaces
{
    private int first;
}

internal sealed class ComponentInfo
{
    private static readonly System.Collections.Concurrent.ConcurrentDictionary<Type, ComponentInfo> Known = new();

    public readonly Callbacks Callbacks;
    public readonly int Order;

    private ComponentInfo(Type type)
    {
        foreach (var (name, flag) in new[]
        {
            (nameof(Component.OnStart), Callbacks.Start),
            (nameof(Component.OnUpdate), Callbacks.Update),
            (nameof(Component.OnLateUpdate), Callbacks.LateUpdate),
            (nameof(Component.OnPhysicsStep), Callbacks.PhysicsStep),
            (nameof(Component.OnQuit), Callbacks.Quit),
            (nameof(Component.OnPause), Callbacks.Pause),
            (nameof(Component.OnFocus), Callbacks.Focus),
        })
        {
            var method = type.GetMethod(name, System.Reflection.BindingFlags.Instance | System.Reflection.BindingFlags.NonPublic | System.Reflection.BindingFlags.Public);
            if (method!.DeclaringType != typeof(Component))
                Callbacks |= flag;
        }
        if (Attribute.GetCustomAttribute(type, typeof(UpdateOrderAttribute), inherit: true) is UpdateOrderAttribute order)
            Order = order.Order;
    }

    public static ComponentInfo Of(Type type) => Known.GetOrAdd(type, static t => new ComponentInfo(t));
}
