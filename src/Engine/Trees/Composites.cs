namespace Engine;

/// <summary>A task that runs others. None of these draws random numbers.</summary>
public abstract class TreeComposite : TreeTask
{
    private readonly List<TreeTask> children = [];

    protected IReadOnlyList<TreeTask> Children => children;

    internal override void AddChild(TreeTask child, ContentNode place) => children.Add(child);

    internal override void CheckChildren(ContentNode place)
    {
        if (children.Count == 0)
            throw place.Error($"{GetType().Name} needs tasks below it");
    }

    internal override void BreakOff()
    {
        foreach (var child in children)
            child.BreakOff();
        base.BreakOff();
    }

    protected static TaskStatus Run(TreeTask child) => child.Step();
    protected static void Break(TreeTask child) => child.BreakOff();
}

/// <summary>Shared by the two that walk their children in order and stop at one kind of answer.</summary>
public abstract class TreeWalk : TreeComposite
{
    private int current;

    /// <summary>Asks from the first child again at each tick; when an earlier one decides, the later one that was running is broken off.</summary>
    public bool watch;

    private protected abstract TaskStatus GoesOnWith { get; }

    public override void Begin() => current = 0;

    public override TaskStatus Tick()
    {
        int before = current;
        for (int i = watch ? 0 : current; i < Children.Count; i++)
        {
            var status = Run(Children[i]);
            if (status == GoesOnWith)
                continue;
            if (i < before)
                Break(Children[before]);
            current = i;
            return status;
        }
        return GoesOnWith;
    }
}

/// <summary>One after the other until one fails.</summary>
public sealed class Sequence : TreeWalk
{
    private protected override TaskStatus GoesOnWith => TaskStatus.Success;
}

/// <summary>One after the other until one succeeds.</summary>
public sealed class Selector : TreeWalk
{
    private protected override TaskStatus GoesOnWith => TaskStatus.Failure;
}

/// <summary>All at once. Fails with the first that fails, which breaks off the others; succeeds when all have.</summary>
public sealed class Parallel : TreeComposite
{
    private bool[] done = [];

    public override void Setup() => done = new bool[Children.Count];

    public override void Begin() => Array.Clear(done);

    public override TaskStatus Tick()
    {
        bool all = true;
        for (int i = 0; i < done.Length; i++)
        {
            if (done[i])
                continue;
            var status = Run(Children[i]);
            if (status == TaskStatus.Failure)
            {
                foreach (var child in Children)
                    Break(child);
                return status;
            }
            done[i] = status == TaskStatus.Success;
            all &= done[i];
        }
        return all ? TaskStatus.Success : TaskStatus.Running;
    }
}

/// <summary>A task with exactly one below it, whose answer it changes.</summary>
public abstract class TreeDecorator : TreeComposite
{
    internal override void CheckChildren(ContentNode place)
    {
        if (Children.Count != 1)
            throw place.Error($"{GetType().Name} needs exactly one task below it");
    }

    public override TaskStatus Tick() => Run(Children[0]) is var status && status == TaskStatus.Running ? status : Decide(status);

    protected abstract TaskStatus Decide(TaskStatus status);
}

public sealed class Inverter : TreeDecorator
{
    protected override TaskStatus Decide(TaskStatus status) => status == TaskStatus.Success ? TaskStatus.Failure : TaskStatus.Success;
}

public sealed class AlwaysSucceed : TreeDecorator
{
    protected override TaskStatus Decide(TaskStatus status) => TaskStatus.Success;
}

/// <summary>Another tree in this place, for what several trees do alike.</summary>
public sealed class Subtree : TreeDecorator
{
    /// <summary>Its path, like `AI/Parts/Fight`.</summary>
    public string tree = "";

    protected override TaskStatus Decide(TaskStatus status) => status;
}

/// <summary>Tries once a tick until the task succeeds.</summary>
public sealed class UntilSuccess : TreeDecorator
{
    protected override TaskStatus Decide(TaskStatus status) => status == TaskStatus.Success ? status : TaskStatus.Running;
}

/// <summary>Runs the task once a tick until it fails, and then succeeds.</summary>
public sealed class UntilFailure : TreeDecorator
{
    protected override TaskStatus Decide(TaskStatus status) => status == TaskStatus.Failure ? TaskStatus.Success : TaskStatus.Running;
}

/// <summary>Runs the task so many times, once a tick at most; 0 is without end.</summary>
public sealed class Repeat : TreeDecorator
{
    public Shared<int> count = 0;
    private int done;

    public override void Begin() => done = 0;

    protected override TaskStatus Decide(TaskStatus status) => ++done == count.Value ? TaskStatus.Success : TaskStatus.Running;
}

/// <summary>Does nothing, with success: an end for branches that have nothing else to do.</summary>
public sealed class Succeed : TreeAction;
