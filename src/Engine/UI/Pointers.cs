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

/// <summary>Brings pointer events to the interface elements that take them.</summary>
public static class Pointers
{
    /// <summary>Off: only pointer 0 gets through.</summary>
    public static bool Multi { get; set; } = true;

    /// <summary>Pixels after which a press becomes a drag.</summary>
    public static float DragThreshold { get; set; } = 10;

    /// <summary>Where pointer 0 was last seen.</summary>
    public static Vec2 Position => default /*shape*/;

    /// <summary>The topmost graphic at a screen point that catches touches.</summary>
    public static Graphic? HitTest(Vec2 screen) => default /*shape*/;

    internal static void Dispatch(Host host)
    {
        while (host.Input.TryDequeue(out var e))
        {
            if (e.Kind is InputKind.KeyDown or InputKind.KeyUp)
                Keys.Take(e);
        }
        /*shape*/
    }

    internal static void Reset() { /*shape*/ }
}
