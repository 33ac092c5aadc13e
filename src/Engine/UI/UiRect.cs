namespace Engine;

/// <summary>
/// The place of an interface element: a rectangle hung on its parent's by anchors.
/// It is computed when read; there is no layout pass.
/// </summary>
public sealed class UiRect : Transform
{
    private Vec2 anchorMin = new(0.5f, 0.5f);
    private Vec2 anchorMax = new(0.5f, 0.5f);
    private Vec2 pivot = new(0.5f, 0.5f);
    private Vec2 sizeDelta = new(100, 100);
    private Vec2 anchored;
    private float depth;
    private Vec2 size;

    /// <summary>0..1 of the parent's rectangle, from the lower left.</summary>
    public Vec2 AnchorMin
    {
        get => anchorMin;
        set
        {
            anchorMin = value;
            MarkPlaced();
        }
    }

    public Vec2 AnchorMax
    {
        get => anchorMax;
        set
        {
            anchorMax = value;
            MarkPlaced();
        }
    }

    public Vec2 Pivot
    {
        get => pivot;
        set
        {
            pivot = value;
            MarkPlaced();
        }
    }

    /// <summary>The size beyond what the anchors span.</summary>
    public Vec2 SizeDelta
    {
        get => sizeDelta;
        set
        {
            sizeDelta = value;
            MarkMoved();
        }
    }

    /// <summary>The pivot's place relative to the anchors.</summary>
    public Vec2 Anchored
    {
        get => anchored;
        set
        {
            anchored = value;
            MarkPlaced();
        }
    }

    public override Vec3 LocalPosition
    {
        get => PlaceInParent;
        set
        {
            var reference = AnchorPoint();
            anchored = new Vec2(value.X - reference.X, value.Y - reference.Y);
            depth = value.Z;
            MarkPlaced();
        }
    }

    /// <summary>The rectangle in local units, around the pivot.</summary>
    public Box2 Rect
    {
        get
        {
            Resolve();
            return new Box2(-size.X * pivot.X, -size.Y * pivot.Y, size.X, size.Y);
        }
    }

    protected override Vec3 PlaceInParent
    {
        get
        {
            var reference = AnchorPoint();
            return new Vec3(reference.X + anchored.X, reference.Y + anchored.Y, depth);
        }
    }

    /// <summary>In the world: bottom left, top left, top right, bottom right.</summary>
    public void Corners(Span<Vec3> into)
    {
        var rect = Rect;
        into[0] = ToWorld(new Vec3(rect.XMin, rect.YMin));
        into[1] = ToWorld(new Vec3(rect.XMin, rect.YMax));
        into[2] = ToWorld(new Vec3(rect.XMax, rect.YMax));
        into[3] = ToWorld(new Vec3(rect.XMax, rect.YMin));
    }

    /// <summary>A screen point in this rectangle's plane. No camera is for overlay canvases, where world and screen are one.</summary>
    public Vec2 ScreenToLocal(Vec2 screen, Camera? camera)
    {
        var world = camera.Alive() is { } eye ? eye.ScreenToWorld(new Vec3(screen.X, screen.Y)) : (Vec3)screen;
        return ToLocal(new Vec3(world.X, world.Y, Position.Z)).XY;
    }

    /// <summary>The edges belong to the rectangle.</summary>
    public bool ContainsScreen(Vec2 screen, Camera? camera)
    {
        var local = ScreenToLocal(screen, camera);
        var rect = Rect;
        return local.X >= rect.XMin && local.X <= rect.XMax && local.Y >= rect.YMin && local.Y <= rect.YMax;
    }

    internal override void CopyPlace(Transform other)
    {
        var rect = (UiRect)other;
        anchorMin = rect.anchorMin;
        anchorMax = rect.anchorMax;
        pivot = rect.pivot;
        sizeDelta = rect.sizeDelta;
        anchored = rect.anchored;
        depth = rect.depth;
        base.CopyPlace(other);
    }

    /// <summary>
    /// "anchor: top left" or "anchor: [x, y]" or "[minX, minY, maxX, maxY]"; "fill" spans the parent.
    /// "at" is the pivot's place, "size" the size, "margin" what a spanning side leaves free: left, bottom, right, top.
    /// </summary>
    internal void Read(ContentNode node)
    {
        node.AllowKeys("anchor", "pivot", "at", "size", "margin");
        if (node["anchor"] is { } anchor)
            (anchorMin, anchorMax) = ReadAnchor(anchor);
        if (node["pivot"] is { } pivotNode)
            pivot = ValueReader.ToVec2(pivotNode);
        if (node["at"] is { } at)
            anchored = ValueReader.ToVec2(at);
        bool spansX = anchorMin.X != anchorMax.X;
        bool spansY = anchorMin.Y != anchorMax.Y;
        if (node["size"] is { } sizeNode)
            sizeDelta = ValueReader.ToVec2(sizeNode);
        else if (node["anchor"] is not null && (spansX || spansY))
            sizeDelta = new Vec2(spansX ? 0 : sizeDelta.X, spansY ? 0 : sizeDelta.Y);
        if (node["margin"] is { } marginNode)
        {
            var m = marginNode.Kind == NodeKind.Scalar ? [marginNode.ToFloat()] : marginNode.ToFloats(4, 4);
            if (m.Length == 1)
                m = [m[0], m[0], m[0], m[0]];
            if (spansX)
            {
                sizeDelta.X = -m[0] - m[2];
                anchored.X = m[0] + sizeDelta.X * pivot.X;
            }
            if (spansY)
            {
                sizeDelta.Y = -m[1] - m[3];
                anchored.Y = m[1] + sizeDelta.Y * pivot.Y;
            }
        }
        MarkPlaced();
    }

    private static (Vec2, Vec2) ReadAnchor(ContentNode node)
    {
        if (node.Kind == NodeKind.List)
        {
            var f = node.ToFloats(2, 4);
            return f.Length switch
            {
                2 => (new Vec2(f[0], f[1]), new Vec2(f[0], f[1])),
                4 => (new Vec2(f[0], f[1]), new Vec2(f[2], f[3])),
                _ => throw node.Error("an anchor has two or four numbers"),
            };
        }
        float x0 = 0.5f, x1 = 0.5f, y0 = 0.5f, y1 = 0.5f;
        foreach (string word in node.Text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            switch (word)
            {
                case "left": x0 = x1 = 0; break;
                case "right": x0 = x1 = 1; break;
                case "bottom": y0 = y1 = 0; break;
                case "top": y0 = y1 = 1; break;
                case "centre": break;
                case "wide": (x0, x1) = (0, 1); break;
                case "high": (y0, y1) = (0, 1); break;
                case "fill": (x0, x1, y0, y1) = (0, 1, 0, 1); break;
                default: throw node.Error($"'{word}' is no anchor");
            }
        }
        return (new Vec2(x0, y0), new Vec2(x1, y1));
    }

    /// <summary>Where the anchors put the pivot, and what size they span.</summary>
    private Vec2 AnchorPoint()
    {
        if (ParentTransform is not UiRect parent)
        {
            size = sizeDelta;
            return default;
        }
        var frame = parent.Rect;
        size = new Vec2(frame.Width * (anchorMax.X - anchorMin.X) + sizeDelta.X, frame.Height * (anchorMax.Y - anchorMin.Y) + sizeDelta.Y);
        return new Vec2(
            frame.X + frame.Width * (anchorMin.X + (anchorMax.X - anchorMin.X) * pivot.X),
            frame.Y + frame.Height * (anchorMin.Y + (anchorMax.Y - anchorMin.Y) * pivot.Y));
    }
}
