namespace Engine;

public enum TaskStatus
{
    Inactive,
    Failure,
    Success,
    Running,
}

/// <summary>A behaviour tree as it was authored.</summary>
public sealed class TreeDef : EngineObject;

/// <summary>A variable of the tree by name, or a value written out.</summary>
public sealed class Shared<T>
{
    public Shared()
    {
    }

    public Shared(T value) => Value = value;

    public string? Name { get; internal set; }
    public T Value { get; set; } = default!;

    public static implicit operator Shared<T>(T value) => new(value);
}

public static class TreeManager
{
    /// <summary>Only <see cref="TreeRunner.TickOnce"/> runs trees.</summary>
    public static bool Manual { get; set; }
}

/// <summary>Runs a behaviour tree on its object.</summary>
public sealed class TreeRunner : Component
{
    [Authored]
    public TreeDef? Tree { get; set; }

    [Authored]
    public bool RestartWhenComplete { get; set; } = true;

    /// <summary>Walks the tree until a task is running or the tree ends.</summary>
    public void TickOnce() { /*shape*/ }

    public Shared<T>? Variable<T>(string name) => default /*shape*/;
}

/// <summary>A node of a tree.</summary>
public abstract class TreeTask
{
    public TreeRunner Runner { get; internal set; } = null!;
    public SceneObject Owner => Runner.Object;

    /// <summary>Once, when the tree is first enabled.</summary>
    public virtual void Setup() { }

    /// <summary>At each entry.</summary>
    public virtual void Begin() { }
    public virtual TaskStatus Tick() => TaskStatus.Success;
    public virtual void End() { }
    public virtual void Pause(bool paused) { }
    public virtual void ResetFields() { }
}

public abstract class TreeAction : TreeTask;

public abstract class TreeCondition : TreeTask;
