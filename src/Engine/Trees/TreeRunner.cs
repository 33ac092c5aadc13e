namespace Engine;

public static class TreeManager
{
    /// <summary>Only <see cref="TreeRunner.TickOnce"/> runs trees.</summary>
    public static bool Manual { get; set; }
}

/// <summary>Runs a behaviour tree on its object. Variables survive being switched off and on; running tasks go on where they were.</summary>
public sealed class TreeRunner : Component
{
    private readonly List<TreeTask> tasks = [];
    private Dictionary<string, Shared>? variables;
    private TreeDef? tree;
    private TreeTask? root;
    private bool isTicking;

    /// <summary>Another tree starts with new variables.</summary>
    [Authored]
    public TreeDef? Tree
    {
        get => tree;
        set
        {
            if (tree == value)
                return;
            root?.BreakOff();
            tree = value;
            root = null;
            variables = null;
            HasEnded = false;
            tasks.Clear();
            if (IsLive)
                Make();
        }
    }

    [Authored]
    public bool RestartWhenComplete { get; set; } = true;

    /// <summary>The tree came to its end and is not to begin anew.</summary>
    public bool HasEnded { get; private set; }

    public string TreeName => tree is null ? "" : tree.Name;

    internal bool CanTick => IsLive && isTicking;

    /// <summary>Walks the tree until a task is running or the tree ends. A finished tree begins anew with the tick after.</summary>
    public void TickOnce()
    {
        if (!IsLive || isTicking || root is null || HasEnded)
            return;
        isTicking = true;
        var status = root.Step();
        isTicking = false;
        HasEnded = status != TaskStatus.Running && !RestartWhenComplete;
    }

    /// <summary>The tree's variable of that name and class; none when it has no such.</summary>
    public Shared<T>? Variable<T>(string name)
    {
        variables ??= tree?.MakeVariables();
        return variables?.GetValueOrDefault(name) as Shared<T>;
    }

    protected internal override void OnActivated()
    {
        if (root is null)
            Make();
        else
            Pause(false);
    }

    protected internal override void OnDeactivated() => Pause(true);

    protected internal override void OnUpdate()
    {
        if (!TreeManager.Manual)
            TickOnce();
    }

    protected internal override void OnDestroyed() => root?.BreakOff();

    private void Make()
    {
        if (tree is null)
            return;
        variables ??= tree.MakeVariables();
        root = tree.MakeTasks(this, variables, tasks);
        foreach (var task in tasks)
            Guard.Call(task.Setup, task.GetType().Name);
    }

    private void Pause(bool paused)
    {
        foreach (var task in tasks)
        {
            if (task.Status != TaskStatus.Running)
                continue;
            try
            {
                task.Pause(paused);
            }
            catch (Exception e)
            {
                Log.Error($"{task.GetType().Name}: {e}");
            }
        }
    }
}
