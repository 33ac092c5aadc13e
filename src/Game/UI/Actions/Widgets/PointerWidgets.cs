using Engine.Actions;

namespace ZyQ;

/// <summary>A button that is held, let go, or left with the finger down.</summary>
public class OnButtonPressedEvent : WidgetEventAction<OnButtonPressed>
{
    [Authored] public MachineEvent onDownEvent;
    [Authored] public MachineEvent onUpEvent;
    [Authored] public MachineEvent onExitEvent;

    protected override void Listen(OnButtonPressed found)
    {
        Listen(found.OnDownEvent, () => Fire(onDownEvent));
        Listen(found.OnUpEvent, () => Fire(onUpEvent));
        Listen(found.OnExitEvent, () => Fire(onExitEvent));
    }
}

/// <summary>An item of a carousel came to rest in the middle.</summary>
public class OnCircleSelectEvent : WidgetEventAction<CircleSelector>
{
    [Authored] public MachineEvent sendEvent;
    [Authored] public Param<SceneObject> storeObject = new();

    protected override void Listen(CircleSelector found) => Listen(found.OnSelect, item =>
    {
        storeObject.Value = item;
        Fire(sendEvent);
    });
}

/// <summary>Base of actions that fill a carousel.</summary>
public abstract class CircleSelectorAction : MachineAction
{
    [Authored] public Target actingObject = new();

    public override void Enter()
    {
        if (actingObject.Value.Alive()?.Get<CircleSelector>().Alive() is { } selector)
            Change(selector);
        else
            LogHint("there is no CircleSelector");
        Finish();
    }

    protected abstract void Change(CircleSelector selector);
}

public class AddCircleSelectorItem : CircleSelectorAction
{
    [Authored] public Param<SceneObject> circleSelectorItem = new();

    protected override void Change(CircleSelector selector) => selector.AddItem(circleSelectorItem.Value);
}

public class ClearCircleSelectorItems : CircleSelectorAction
{
    protected override void Change(CircleSelector selector) => selector.Clear();
}

/// <summary>A picture for each name, found behind the path.</summary>
public class GenerateCircleSelectorItems : CircleSelectorAction
{
    [Authored] public Param<string> path = "";
    [Authored, ListOf(VariableKind.Text)] public Variable names;

    protected override void Change(CircleSelector selector) => selector.GenerateItems(path.Value, names?.Texts() ?? []);
}
