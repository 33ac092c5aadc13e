namespace ZyQ;

/// <summary>Darkens the screen but for one element, softly towards it. Only that element can be touched.</summary>
public class GuideMask : Graphic
{
    [Authored] public UiRect target;

    /// <summary>The hole's middle and size, on the canvas.</summary>
    protected Vec2 centerPos;
    protected Vec2 size;

    /// <summary>The width and height that the soft edge adds around the hole.</summary>
    [Authored] public Vec2 displayDeltaSize = new(50, 50);

    [Authored] public Vec2 defaultPivot = new(0.5f, 0.5f);

    [Scripted]
    public void SetTarget(UiRect target)
    {
        this.target = target;
        size = Vec2.Zero;
        MarkChanged();
    }

    /// <summary>Finds the target again, wherever it went.</summary>
    public Vec2 CalcCenterPos()
    {
        if (target.Alive() is null || CanvasOf(Object).Alive() is not { } canvas)
            return centerPos;
        var camera = canvas.EventCamera;
        var seen = camera.Alive() is null ? target.Position : camera.WorldToScreen(target.Position);
        var place = ((UiRect)canvas.Transform).ScreenToLocal(seen.XY, camera);
        var shown = target.Rect.Size;
        place += new Vec2((defaultPivot.X - target.Pivot.X) * shown.X, (defaultPivot.Y - target.Pivot.Y) * shown.Y);
        if (place.SameBits(centerPos) && shown.SameBits(size))
            return centerPos;
        (centerPos, size) = (place, shown);
        MarkChanged();
        return centerPos;
    }

    /// <summary>The target's own place lets a touch through.</summary>
    public override bool AcceptsTouch(Vec2 screen) =>
        target.Alive() is null || !target.ContainsScreen(screen, CanvasOrder.CameraOf(target.Object));

    protected override void OnLateUpdate() => CalcCenterPos();

    protected override void FillMesh(MeshBuilder mesh)
    {
        var outer = Rect.Rect;
        var soft = Box2.Around(centerPos, size + displayDeltaSize);
        Fill(mesh, Box2.FromCorners(outer.XMin, outer.YMin, soft.XMin, outer.YMax));
        Fill(mesh, Box2.FromCorners(soft.XMax, outer.YMin, outer.XMax, outer.YMax));
        Fill(mesh, Box2.FromCorners(soft.XMin, soft.YMax, soft.XMax, outer.YMax));
        Fill(mesh, Box2.FromCorners(soft.XMin, outer.YMin, soft.XMax, soft.YMin));
        FillEdge(mesh, soft, Box2.Around(centerPos, size));
    }

    private static Canvas CanvasOf(SceneObject element)
    {
        if (UIManager.Ins.Alive() is { } screens)
            return screens.canvas;
        return element.GetInParents<Canvas>().Alive() is { } near ? CanvasOrder.RootOf(near) : null;
    }

    private void Fill(MeshBuilder mesh, Box2 box) =>
        mesh.Quad(
            mesh.Vertex(new Vec2(box.XMin, box.YMin), Color),
            mesh.Vertex(new Vec2(box.XMin, box.YMax), Color),
            mesh.Vertex(new Vec2(box.XMax, box.YMax), Color),
            mesh.Vertex(new Vec2(box.XMax, box.YMin), Color));

    /// <summary>A grid of three by three between the two boxes, without its middle: dark outside, clear at the hole.</summary>
    private void FillEdge(MeshBuilder mesh, Box2 soft, Box2 hole)
    {
        ReadOnlySpan<float> x = [soft.XMin, hole.XMin, hole.XMax, soft.XMax];
        ReadOnlySpan<float> y = [soft.YMin, hole.YMin, hole.YMax, soft.YMax];
        Span<int> corners = stackalloc int[16];
        for (int i = 0; i < corners.Length; i++)
        {
            int column = i % 4, row = i / 4;
            bool isClear = column is 1 or 2 && row is 1 or 2;
            corners[i] = mesh.Vertex(new Vec2(x[column], y[row]), isClear ? Color.WithAlpha(0) : Color);
        }
        for (int row = 0; row < 3; row++)
        {
            for (int column = 0; column < 3; column++)
            {
                if (row == 1 && column == 1)
                    continue;
                int at = row * 4 + column;
                // The fold runs through the clear corner, so that the shade falls alike on both sides of it.
                if (row == column)
                    mesh.Quad(corners[at], corners[at + 4], corners[at + 5], corners[at + 1]);
                else
                    mesh.Quad(corners[at + 4], corners[at + 5], corners[at + 1], corners[at]);
            }
        }
    }
}
