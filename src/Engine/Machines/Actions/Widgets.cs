/*
 * Actions that listen to buttons, toggles and sliders, and others that set labels, pictures and
 * colours. A WidgetListener finds its widget on entry and lets the subclass attach a handler,
 * which fires sendEvent later. It doesn't call Finish, so its state stays open until an event
 * leads on. The setters look up their component in each call and skip the work without it.
 */
namespace Engine.Actions;

/// <summary>Base of actions that wait for a widget. The listener goes with the state unless it is told to stay; then it brings the machine back to this state.</summary>
public abstract class WidgetListener<T> : MachineAction where T : Component
{
    public Target target = new();

    /// <summary>Below the target; empty is the target itself.</summary>
    public Param<string> child = "";
    public MachineEvent? sendEvent;
    public bool resetOnExit = true;

    /// <summary>
    /// Stays true after an exit with resetOnExit off, so that the next entry doesn't attach a
    /// second handler.
    /// </summary>
    private bool listens;

    public override void Enter()
    {
        if (listens)
            return;
        var place = target.Value.Alive();
        if (child.Value.Length > 0)
            place = place.Alive()?.Child(child.Value);
        // Covers a missing target, child and component alike. As listens stays false, the next
        // entry tries again.
        if (place.Alive()?.Get<T>() is not { } widget)
        {
            LogError($"there is no {typeof(T).Name} at '{child.Value}'");
            return;
        }
        listens = true;
        Listen(widget);
    }

    public override void Exit()
    {
        if (!resetOnExit)
            return;
        // The handler and the flag have to go together: clearing only the flag would double the
        // handler on re-entry, and releasing only the handler would leave the next visit deaf.
        Release();
        listens = false;
    }

    protected abstract void Listen(T widget);
}

public sealed class ButtonClicked : WidgetListener<Button>
{
    protected override void Listen(Button widget) => Listen(widget.Clicked, () => Fire(sendEvent));
}

public sealed class ToggleChanged : WidgetListener<Toggle>
{
    public Param<bool> storeValue = new();

    protected override void Listen(Toggle widget) => Listen(widget.Changed, isOn =>
    {
        // The value and the event data are set before Fire, so that the state it leads to can read
        // them, for instance with ReadEventData.
        storeValue.Value = isOn;
        Machine.EventData = new EventData { Bool = isOn, Sender = widget.Object };
        Fire(sendEvent);
    });
}

public sealed class SliderChanged : WidgetListener<Slider>
{
    public Param<float> storeValue = new();

    protected override void Listen(Slider widget) => Listen(widget.Changed, value =>
    {
        storeValue.Value = value;
        // Built anew for each change, so nothing of an earlier event is left in it.
        Machine.EventData = new EventData { Float = value, Sender = widget.Object };
        Fire(sendEvent);
    });
}

public sealed class SetLabel : RepeatedAction
{
    public Target target = new();
    public Variable? text;

    protected override void Do()
    {
        // A missing variable empties the label instead of leaving the old text.
        if (target.Value.Alive()?.Get<Text>() is { } label)
            label.Value = text is null ? "" : text.Text;
    }
}

public sealed class SetPicture : MachineAction
{
    public Target target = new();
    public Param<Sprite?> sprite = new();
    public bool nativeSize;

    public override void Enter()
    {
        if (target.Value.Alive()?.Get<Image>() is { } image)
        {
            // The sprite goes first, because the native size is that of the picture shown.
            image.Sprite = sprite.Value;
            if (nativeSize)
                image.SetNativeSize();
        }
        Finish();
    }
}

public sealed class SetGraphicColor : RepeatedAction
{
    public Target target = new();
    public Param<Color> color = Color.White;

    protected override void Do()
    {
        if (target.Value.Alive()?.Get<Graphic>() is { } graphic)
            graphic.Color = color.Value;
    }
}
