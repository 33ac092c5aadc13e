namespace Engine;

public enum TaskStatus
{
    Inactive,
    Failure,
    Success,
    Running,
}

/// <summary>A node of a tree. Its fields are set from the tree's text: plain ones, and <see cref="Shared{T}"/> for what tasks exchange.</summary>
public abstract class TreeTask
{
    public TreeRunner Runner { get; internal set; } = null!;
    public SceneObject Owner => Runner.Object;
    public TaskStatus Status { get; private set; }

    /// <summary>Once, when the tree is first enabled.</summary>
    public virtual void Setup() { }

    /// <summary>At each entry.</summary>
    public virtual void Begin() { }

    /// <summary>A task without its own has nothing to do and succeeds.</summary>
    public virtual TaskStatus Tick() => TaskStatus.Success;

    /// <summary>After the last tick of a visit, also when the visit is broken off.</summary>
    public virtual void End() { }

    /// <summary>For running tasks, when the tree is switched off and on.</summary>
    public virtual void Pause(bool paused) { }

    /// <summary>Defaults, before the authored values are read.</summary>
    public virtual void ResetFields() { }

    internal virtual void AddChild(TreeTask child, ContentNode place) => throw place.Error($"{GetType().Name} takes no tasks below it");

    internal virtual void CheckChildren(ContentNode place)
    {
    }

    /// <summary>One step. An error fails the task and is logged; the tree goes on.</summary>
    internal TaskStatus Step()
    {
        // A task may have switched off or destroyed its own tree: then the walk ends where it is.
        if (!Runner.CanTick)
            return TaskStatus.Running;
        try
        {
            if (Status != TaskStatus.Running)
            {
                Status = TaskStatus.Running;
                Begin();
            }
            var result = Tick();
            if (result == TaskStatus.Running)
                return result;
            // What the task's own call broke off has ended already.
            if (Status == TaskStatus.Running)
                End();
            return Status = result;
        }
        catch (Exception e)
        {
            Log.Error($"{GetType().Name} in the tree '{Runner.TreeName}' of '{Runner.Name}': {e}");
            return Status = TaskStatus.Failure;
        }
    }

    internal virtual void BreakOff()
    {
        if (Status != TaskStatus.Running)
            return;
        Status = TaskStatus.Inactive;
        try
        {
            End();
        }
        catch (Exception e)
        {
            Log.Error($"{GetType().Name}: {e}");
        }
    }
}

public abstract class TreeAction : TreeTask;

public abstract class TreeCondition : TreeTask;
