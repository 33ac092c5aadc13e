namespace Engine;

/// <summary>The place of an interface element: a rectangle hung on its parent's by anchors. Computed when read; there is no layout pass.</summary>
public sealed class UiRect : Transform
{
    [Authored]
    public Vec2 AnchorMin { get; set; } = new(0.5f, 0.5f);

    [Authored]
    public Vec2 AnchorMax { get; set; } = new(0.5f, 0.5f);

    [Authored]
    public Vec2 Pivot { get; set; } = new(0.5f, 0.5f);

    /// <summary>The size beyond what the anchors span.</summary>
    [Authored]
    public Vec2 SizeDelta { get; set; } = new(100, 100);

    /// <summary>The pivot's place relative to the anchors.</summary>
    [Authored]
    public Vec2 Anchored { get; set; }

    /// <summary>The rectangle in local units, around the pivot.</summary>
    public Box2 Rect => default /*shape*/;

    /// <summary>In the world: bottom left, top left, top right, bottom right.</summary>
    public void Corners(Span<Vec3> into) { /*shape*/ }

    /// <summary>A screen point in this rectangle's plane. Camera none is for overlay canvases.</summary>
    public bool ScreenToLocal(Vec2 screen, Camera? camera, out Vec2 local)
    {
        local = default;
        return default /*shape*/;
    }

    public bool ContainsScreen(Vec2 screen, Camera? camera) => default /*shape*/;
}
