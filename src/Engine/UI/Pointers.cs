namespace Engine;

/// <summary>What a pointer did. The object is used again for the next event: keep values, not the event.</summary>
public sealed class PointerEvent
{
    public int Id { get; internal set; }

    /// <summary>Screen pixels, origin bottom left.</summary>
    public Vec2 Position { get; internal set; }
    public Vec2 PressPosition { get; internal set; }

    /// <summary>Since the last event.</summary>
    public Vec2 Delta { get; internal set; }

    /// <summary>The graphic under the pointer when it went down.</summary>
    public SceneObject? Pressed { get; internal set; }
    public bool Dragging { get; internal set; }
}

public interface IPointerDown { void OnPointerDown(PointerEvent e); }
public interface IPointerUp { void OnPointerUp(PointerEvent e); }
public interface IPointerClick { void OnPointerClick(PointerEvent e); }
public interface IPointerEnter { void OnPointerEnter(PointerEvent e); }
public interface IPointerExit { void OnPointerExit(PointerEvent e); }
public interface IBeginDrag { void OnBeginDrag(PointerEvent e); }
public interface IDrag { void OnDrag(PointerEvent e); }
public interface IEndDrag { void OnEndDrag(PointerEvent e); }
public interface IScroll { void OnScroll(PointerEvent e, float lines); }

/// <summary>Marks takers of drags that follow from the first pixel on, like the handle of a slider.</summary>
public interface IDragAtOnce;

/// <summary>
/// Brings pointer events to the interface elements that take them. Each kind goes to the nearest element,
/// from the touched graphic upwards, that takes it. A pressed element keeps its pointer until it goes up.
/// </summary>
public static class Pointers
{
    private static readonly List<Pointer> Known = [];

    /// <summary>Off: only pointer 0 gets through. Pointers that are down then still end what they began.</summary>
    public static bool Multi { get; set; } = true;

    /// <summary>Pixels after which a press becomes a drag.</summary>
    public static float DragThreshold { get; set; } = 10;

    /// <summary>Where pointer 0 was last seen.</summary>
    public static Vec2 Position => PositionOf(0);

    public static Vec2 PositionOf(int pointer) => Find(pointer)?.Event.Position ?? default;

    public static bool IsDown(int pointer) => Find(pointer) is { Down: true };

    /// <summary>The topmost graphic at a screen point that catches touches.</summary>
    public static Graphic? HitTest(Vec2 screen) => TouchSearch.Find(screen);

    internal static void Dispatch(Host host)
    {
        for (int left = host.Input.Count; left > 0 && host.Input.TryDequeue(out var e); left--)
        {
            if (TextField.Takes(e))
                continue;
            if (e.Kind is InputKind.KeyDown or InputKind.KeyUp)
                Keys.Latch(e);
            else if (e.Kind != InputKind.Text)
                Take(e);
        }
    }

    /// <summary>Enters what something other than a finger does, such as a key that moves a widget. It works at once.</summary>
    public static void Feed(InputEvent e) => Take(e);

    internal static void Reset()
    {
        Known.Clear();
        TextField.Reset();
        Multi = true;
        DragThreshold = 10;
    }

    private static void Take(InputEvent e)
    {
        var pointer = Find(e.Pointer);
        if (!Multi && e.Pointer != 0 && pointer is not { Down: true })
            return;
        if (pointer is null)
        {
            pointer = new Pointer(e.Pointer, new Vec2(e.X, e.Y));
            Known.Add(pointer);
        }
        switch (e.Kind)
        {
            case InputKind.Move:
                pointer.Move(new Vec2(e.X, e.Y));
                break;
            case InputKind.Down:
                pointer.Press(new Vec2(e.X, e.Y));
                break;
            case InputKind.Up:
                pointer.Release(new Vec2(e.X, e.Y));
                break;
            case InputKind.Wheel:
                pointer.Turn(e.Y);
                break;
        }
    }

    private static Pointer? Find(int id)
    {
        foreach (var pointer in Known)
        {
            if (pointer.Event.Id == id)
                return pointer;
        }
        return null;
    }
}

/// <summary>One finger, or the mouse: what it holds and what it is over.</summary>
internal sealed class Pointer
{
    private readonly PointerTakers<IPointerDown> down = new(static (t, e) => t.OnPointerDown(e));
    private readonly PointerTakers<IPointerUp> up = new(static (t, e) => t.OnPointerUp(e));
    private readonly PointerTakers<IPointerClick> click = new(static (t, e) => t.OnPointerClick(e));
    private readonly PointerTakers<IPointerEnter> enter = new(static (t, e) => t.OnPointerEnter(e));
    private readonly PointerTakers<IPointerExit> exit = new(static (t, e) => t.OnPointerExit(e));
    private readonly PointerTakers<IBeginDrag> beginDrag = new(static (t, e) => t.OnBeginDrag(e));
    private readonly PointerTakers<IDrag> drag = new(static (t, e) => t.OnDrag(e));
    private readonly PointerTakers<IEndDrag> endDrag = new(static (t, e) => t.OnEndDrag(e));
    private readonly PointerTakers<IScroll> scroll;
    private float turned;

    public Pointer(int id, Vec2 at)
    {
        Event = new PointerEvent { Id = id, Position = at };
        scroll = new PointerTakers<IScroll>((t, e) => t.OnScroll(e, turned));
    }

    public PointerEvent Event { get; }
    public bool Down { get; private set; }

    public void Move(Vec2 to)
    {
        Follow(to);
        Hover(Pointers.HitTest(to).Alive()?.Object);
        if (!Down)
            return;
        if (!Event.Dragging)
        {
            float threshold = drag.Has<IDragAtOnce>() ? 0 : Pointers.DragThreshold;
            float away = (to - Event.PressPosition).Length;
            if (away == 0 || away < threshold)
                return;
            Event.Dragging = true;
            beginDrag.Send(Event);
        }
        if (Event.Delta.X != 0 || Event.Delta.Y != 0)
            drag.Send(Event);
    }

    public void Press(Vec2 at)
    {
        if (Down)
            End(null);
        Follow(at);
        var hit = Pointers.HitTest(at).Alive()?.Object;
        Hover(hit);
        TextField.Touched(hit);
        Down = true;
        Event.PressPosition = at;
        Event.Pressed = hit;
        Event.Dragging = false;
        // All are found before the first call, so that a press that opens something keeps to what it touched.
        down.Find(hit);
        up.Find(hit);
        click.Find(hit);
        beginDrag.Find(hit);
        drag.Find(hit);
        endDrag.Find(hit);
        down.Send(Event);
    }

    public void Release(Vec2 at)
    {
        Follow(at);
        var hit = Pointers.HitTest(at).Alive()?.Object;
        if (Down)
            End(hit);
        // A finger is gone when it goes up; the mouse stays where it is.
        Hover(Event.Id == 0 ? hit : null);
    }

    public void Turn(float lines)
    {
        turned = lines;
        scroll.Find(Pointers.HitTest(Event.Position).Alive()?.Object);
        scroll.Send(Event);
        scroll.Clear();
    }

    private void End(SceneObject? over)
    {
        Down = false;
        up.Send(Event);
        if (click.Owner is not null && PointerTakers<IPointerClick>.Nearest(over) == click.Owner)
            click.Send(Event);
        if (Event.Dragging)
            endDrag.Send(Event);
        Event.Dragging = false;
        Event.Pressed = null;
        down.Clear();
        up.Clear();
        click.Clear();
        beginDrag.Clear();
        drag.Clear();
        endDrag.Clear();
    }

    private void Follow(Vec2 to)
    {
        Event.Delta = to - Event.Position;
        Event.Position = to;
    }

    private void Hover(SceneObject? over)
    {
        if (exit.Owner != PointerTakers<IPointerExit>.Nearest(over) || !exit.IsIntact)
        {
            exit.Send(Event);
            exit.Find(over);
        }
        if (enter.Owner != PointerTakers<IPointerEnter>.Nearest(over) || !enter.IsIntact)
        {
            enter.Find(over);
            enter.Send(Event);
        }
    }
}
