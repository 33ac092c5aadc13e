namespace Engine.Actions;

/// <summary>
/// Base of actions that hand out one thing at each entry of their state: the screen works on it and comes back by its
/// <see cref="loopEvent"/>. Behind the last one they begin anew.
/// </summary>
public abstract class LoopAction : MachineAction
{
    /// <summary>Begins anew at the next entry, and is false again then.</summary>
    public Param<bool> reset = new();

    public Param<int> startIndex = new();

    /// <summary>The last one, when it is above 0.</summary>
    public Param<int> endIndex = new();

    public MachineEvent? loopEvent;
    public MachineEvent? finishedEvent;
    public Param<int> currentIndex = new();

    private int nextItemIndex;

    protected abstract int Count { get; }

    public override void Enter()
    {
        if (reset.Value)
        {
            reset.Value = false;
            nextItemIndex = 0;
        }
        if (nextItemIndex == 0 && startIndex.Value > 0)
            nextItemIndex = startIndex.Value;
        if (nextItemIndex >= Count)
        {
            End(finishedEvent);
            return;
        }
        HandOut(nextItemIndex);
        if (endIndex.Value > 0 && nextItemIndex >= endIndex.Value)
        {
            End(finishedEvent);
            return;
        }
        nextItemIndex++;
        Send(loopEvent);
        Finish();
    }

    protected virtual void HandOut(int index) => currentIndex.Value = index;

    private void End(MachineEvent? e)
    {
        nextItemIndex = 0;
        Send(e);
        Finish();
    }
}

/// <summary>The next element of a list at each entry of the state.</summary>
public sealed class ArrayGetNext : LoopAction
{
    [ListOf] public Variable? array;
    public Variable? result;

    /// <summary>The element doesn't fit the result.</summary>
    public MachineEvent? failureEvent;

    protected override int Count => array?.Length ?? 0;

    protected override void HandOut(int index)
    {
        if (result is null)
            return;
        base.HandOut(index);
        if (!result.TrySetRaw(array!.Slot(index)))
            Send(failureEvent);
    }
}

/// <summary>The next number below a count at each entry of the state.</summary>
public sealed class ForLoop : LoopAction
{
    public Param<int> loopCount = new();

    protected override int Count => loopCount.Value;
}

/// <summary>A member that gets a value: { component="Text" path="Value" value=$x }.</summary>
public sealed class PropertySetter
{
    /// <summary>The component's class; empty is the object.</summary>
    public string component = "";

    public string path = "";
    public Variable? value;

    internal void Apply(SceneObject to) => Members.Set(component.Length == 0 ? to : to.Get(component), path, value?.Raw);
}

/// <summary>Sets the same member of every object in a list.</summary>
public sealed class ArrayForeachSetProperty : MachineAction
{
    [ListOf(VariableKind.SceneObject, VariableKind.Object)] public Variable? array;
    public PropertySetter targetProperty = new();
    public MachineEvent? finishEvent;

    public override void Enter()
    {
        if (array is not null)
        {
            for (int i = 0; i < array.Length; i++)
                SetOn(array.Slot(i), i);
            Send(finishEvent);
        }
        Finish();
    }

    public override string? ErrorCheck() => MemberAction.FindMistake(targetProperty.component, targetProperty.path, out _);

    private void SetOn(object? element, int index)
    {
        if (element is SceneObject found)
            targetProperty.Apply(found);
        else
            LogError($"element {index} is no scene object");
    }
}

/// <summary>Runs a template for each element of a list, as long as every run ends at once. The first that lasts breaks the loop, without an event.</summary>
public sealed class ArrayForeachBreak : SubMachineAction
{
    [ListOf] public Variable? array;

    /// <summary>Gets the element before each run; the template reads it through its values.</summary>
    public Variable? storeItem;

    public MachineTemplate? template;
    public MachineEvent? finishEvent;

    private int currentIndex;

    public override void Init()
    {
        if (array is not null)
            MakeSub(template);
    }

    public override void Enter()
    {
        if (Sub is not null && RunAll())
            Send(finishEvent);
        Finish();
    }

    private bool RunAll()
    {
        for (currentIndex = 0; currentIndex < array!.Length; currentIndex++)
        {
            storeItem?.TrySetRaw(array.Slot(currentIndex));
            ApplyOverrides();
            Sub!.Enable();
            Sub.Start();
            if (!Sub.Finished)
                return false;
        }
        return true;
    }
}
