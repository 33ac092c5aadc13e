namespace Engine.Actions;

/// <summary>
/// Base of actions that wait for what people do with a widget. The listener goes with the state unless it is told to stay;
/// then it brings the machine back to this state.
/// </summary>
public abstract class WidgetEventAction<T> : MachineAction where T : Component
{
    public Target actingObject = new();
    public Param<bool> resetOnExit = true;

    private T? widget;
    private bool listens;

    public override void Enter()
    {
        if (listens && widget.Alive() is not null)
            return;
        Forget();
        if (actingObject.Value.Alive() is not { } target)
        {
            LogError("the target is missing");
            return;
        }
        widget = Find(target) ?? widget.Alive();
        if (widget is null)
        {
            LogError($"there is no {typeof(T).Name} on '{target.Name}'");
            return;
        }
        listens = true;
        Listen(widget);
    }

    public override void Exit()
    {
        if (resetOnExit.Value)
            Forget();
    }

    protected virtual T? Find(SceneObject target) => target.Get<T>();

    protected abstract void Listen(T found);

    private void Forget()
    {
        Release();
        listens = false;
    }
}

/// <summary>A tap on the button at a path below the target.</summary>
public sealed class ButtonOnClickChildEvent : WidgetEventAction<Button>
{
    public Param<string> childName = "";
    public MachineEvent? sendEvent;

    protected override Button? Find(SceneObject target) => target.ChildOrSelf(childName.Value)?.Get<Button>();

    protected override void Listen(Button found) => Listen(found.Clicked, () => Fire(sendEvent));
}

/// <summary>Two taps in quick succession.</summary>
public sealed class ButtonOnDBClickEvent : WidgetEventAction<Button>
{
    private const double LongestPause = 0.2;

    public MachineEvent? sendEvent;

    private double clickTime = double.NegativeInfinity;

    protected override void Listen(Button found) => Listen(found.Clicked, Count);

    private void Count()
    {
        bool isSecond = Clock.RealTime - clickTime <= LongestPause;
        clickTime = isSecond ? double.NegativeInfinity : Clock.RealTime;
        if (isSecond)
            Fire(sendEvent);
    }
}

/// <summary>Another choice of a drop-down, counted from 0.</summary>
public sealed class DropdownOnChangedEvent : WidgetEventAction<Dropdown>
{
    public MachineEvent? sendEvent;
    public Param<int> index = new();
    public Param<string> text = new();
    public Param<EngineObject?> image = new();

    protected override void Listen(Dropdown found) => Listen(found.Changed, chosen =>
    {
        var option = found.Options[chosen];
        (index.Value, text.Value, image.Value) = (chosen, option.Text, option.Picture);
        Machine.EventData = new EventData { Int = chosen, Text = option.Text, Object = option.Picture, Sender = found.Object };
        Fire(sendEvent);
    });
}
