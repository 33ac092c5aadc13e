namespace Engine;

/// <summary>A handle that people push along a track: what sliders and scrollbars share.</summary>
public abstract class Track : Selectable, IBeginDrag, IDrag, IEndDrag, IDragAtOnce
{
    private float grip;

    /// <summary>Grows upwards instead of to the right.</summary>
    [Authored]
    public bool Vertical { get; set; }

    [Authored]
    public UiRect? HandleRect { get; set; }

    /// <summary>How far along the handle is, 0..1.</summary>
    protected abstract float Share { get; set; }

    /// <summary>The part of the track that the handle covers.</summary>
    protected virtual float Covered => 0;

    /// <summary>Nothing to do, but a list that the track lies in would take it for its own.</summary>
    void IBeginDrag.OnBeginDrag(PointerEvent e)
    {
    }

    void IDrag.OnDrag(PointerEvent e)
    {
        if (IsPressed && IsUsable)
            Follow(e.Position);
    }

    void IEndDrag.OnEndDrag(PointerEvent e)
    {
    }

    /// <summary>A press beside the handle brings it there; one on it keeps it where it was taken.</summary>
    protected override void OnPressed(PointerEvent e)
    {
        grip = 0;
        if (HandleRect.Alive() is { } handle && handle.ContainsScreen(e.Position, CanvasOrder.CameraOf(Object)))
            grip = Along(e.Position) - (Share * (1 - Covered) + Covered * 0.5f);
        else
            Follow(e.Position);
    }

    /// <summary>Puts a part between two shares of the track, across its whole width.</summary>
    protected void Span(UiRect? part, float from, float to)
    {
        if (part.Alive() is not { } rect)
            return;
        rect.AnchorMin = Vertical ? new Vec2(rect.AnchorMin.X, from) : new Vec2(from, rect.AnchorMin.Y);
        rect.AnchorMax = Vertical ? new Vec2(rect.AnchorMax.X, to) : new Vec2(to, rect.AnchorMax.Y);
    }

    private void Follow(Vec2 screen)
    {
        float free = 1 - Covered;
        if (free > 0)
            Share = Scalar.Clamp01((Along(screen) - grip - Covered * 0.5f) / free);
    }

    private float Along(Vec2 screen)
    {
        var track = HandleRect.Alive()?.Object.Parent?.Rect ?? (UiRect)Transform;
        var local = track.ScreenToLocal(screen, CanvasOrder.CameraOf(Object));
        var rect = track.Rect;
        float length = Vertical ? rect.Height : rect.Width;
        return length <= 0 ? 0 : (Vertical ? local.Y - rect.YMin : local.X - rect.XMin) / length;
    }
}
