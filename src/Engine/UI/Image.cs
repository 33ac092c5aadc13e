namespace Engine;

public enum FillMethod
{
    None,
    Horizontal,
    Vertical,
    Radial90,
    Radial180,
    Radial360,
}

/// <summary>A picture in a rectangle: stretched, sliced at its border, or shown in part.</summary>
public sealed class Image : Graphic
{
    private Sprite? sprite;
    private bool sliced;
    private FillMethod fillMethod;
    private int fillOrigin;
    private bool fillClockwise = true;
    private float fill = 1;
    private bool keepsShape;

    [Authored]
    public Sprite? Sprite { get => sprite; set => Change(ref sprite, value); }

    /// <summary>Keeps the sprite's border as it is and stretches the middle.</summary>
    [Authored]
    public bool Sliced { get => sliced; set => Change(ref sliced, value); }

    [Authored]
    public FillMethod FillMethod { get => fillMethod; set => Change(ref fillMethod, value); }

    /// <summary>
    /// Where the fill begins. Horizontal: 0 left, 1 right. Vertical: 0 bottom, 1 top.
    /// Quarter turn: the corner, from bottom left clockwise. Half and full turns: bottom, left, top, right for 0 to 3;
    /// a full turn counts bottom, right, top, left.
    /// </summary>
    [Authored]
    public int FillOrigin { get => fillOrigin; set => Change(ref fillOrigin, value); }

    [Authored]
    public bool FillClockwise { get => fillClockwise; set => Change(ref fillClockwise, value); }

    /// <summary>Held to 0..1.</summary>
    [Authored]
    public float Fill { get => fill; set => Change(ref fill, Scalar.Clamp01(value)); }

    /// <summary>As large as fits in with the sprite's own shape, in the middle.</summary>
    [Authored]
    public bool KeepsShape { get => keepsShape; set => Change(ref keepsShape, value); }

    public override Texture? Picture => sprite.Alive()?.Texture ?? base.Picture;

    public void SetNativeSize()
    {
        if (sprite.Alive() is { } shown)
            Rect.SizeDelta = shown.Size;
    }

    protected internal override void FillMesh(MeshBuilder mesh)
    {
        var rect = keepsShape && sprite.Alive() is { } shaped ? Fit(Rect.Rect, shaped.Size) : Rect.Rect;
        if (fillMethod == FillMethod.None || fill >= 1)
        {
            if (sliced && sprite.Alive() is { } framed && (framed.Border.Left + framed.Border.Right > 0 || framed.Border.Bottom + framed.Border.Top > 0))
                FillSliced(mesh, rect, framed);
            else
                Piece(mesh, rect, 0, 0, 1, 1);
            return;
        }
        if (fill <= 0)
            return;
        switch (fillMethod)
        {
            case FillMethod.Horizontal:
                Piece(mesh, rect, fillOrigin == 0 ? 0 : 1 - fill, 0, fillOrigin == 0 ? fill : 1, 1);
                break;
            case FillMethod.Vertical:
                Piece(mesh, rect, 0, fillOrigin == 0 ? 0 : 1 - fill, 1, fillOrigin == 0 ? fill : 1);
                break;
            default:
                FillRadial(mesh, rect);
                break;
        }
    }

    private static Box2 Fit(Box2 room, Vec2 size)
    {
        float scale = MathF.Min(room.Width / size.X, room.Height / size.Y);
        size *= scale;
        return new Box2(room.Centre.X - size.X / 2, room.Centre.Y - size.Y / 2, size.X, size.Y);
    }

    private void Piece(MeshBuilder mesh, Box2 rect, float u0, float v0, float u1, float v1)
    {
        int a = Corner(mesh, rect, u0, v0);
        int b = Corner(mesh, rect, u0, v1);
        int c = Corner(mesh, rect, u1, v1);
        int d = Corner(mesh, rect, u1, v0);
        mesh.Quad(a, b, c, d);
    }

    private int Corner(MeshBuilder mesh, Box2 rect, float u, float v) =>
        mesh.Vertex(new Vec2(rect.X + rect.Width * u, rect.Y + rect.Height * v), Color, new Vec2(u, v));

    /// <summary>A border wider than the rectangle shrinks, both sides alike.</summary>
    private void FillSliced(MeshBuilder mesh, Box2 rect, Sprite framed)
    {
        var (left, bottom, right, top) = framed.Border;
        float shrinkX = MathF.Min(1, rect.Width / MathF.Max(0.001f, left + right));
        float shrinkY = MathF.Min(1, rect.Height / MathF.Max(0.001f, bottom + top));
        ReadOnlySpan<float> x = [rect.XMin, rect.XMin + left * shrinkX, rect.XMax - right * shrinkX, rect.XMax];
        ReadOnlySpan<float> y = [rect.YMin, rect.YMin + bottom * shrinkY, rect.YMax - top * shrinkY, rect.YMax];
        ReadOnlySpan<float> u = [0, left / framed.Size.X, 1 - right / framed.Size.X, 1];
        ReadOnlySpan<float> v = [0, bottom / framed.Size.Y, 1 - top / framed.Size.Y, 1];
        int first = mesh.Mesh.VertexCount;
        for (int row = 0; row < 4; row++)
        {
            for (int column = 0; column < 4; column++)
                mesh.Vertex(new Vec2(x[column], y[row]), Color, new Vec2(u[column], v[row]));
        }
        for (int row = 0; row < 3; row++)
        {
            for (int column = 0; column < 3; column++)
            {
                if (x[column + 1] <= x[column] || y[row + 1] <= y[row])
                    continue;
                int at = first + row * 4 + column;
                mesh.Quad(at, at + 4, at + 5, at + 1);
            }
        }
    }

    /// <summary>A fan around the centre of the turn. Its corners on the edge are those of the rectangle that lie within.</summary>
    private void FillRadial(MeshBuilder mesh, Box2 rect)
    {
        // Angles count in quarters of the square's outline, clockwise from the start, so that a corner is a corner whatever the rectangle's shape.
        var (centre, start, span) = fillMethod switch
        {
            FillMethod.Radial90 => ((fillOrigin & 3) switch
            {
                0 => new Vec2(0, 0),
                1 => new Vec2(0, 1),
                2 => new Vec2(1, 1),
                _ => new Vec2(1, 0),
            }, (fillOrigin & 3) * 90f, 90f),
            FillMethod.Radial180 => ((fillOrigin & 3) switch
            {
                0 => new Vec2(0.5f, 0),
                1 => new Vec2(0, 0.5f),
                2 => new Vec2(0.5f, 1),
                _ => new Vec2(1, 0.5f),
            }, (fillOrigin & 3) * 90f - 90f, 180f),
            _ => (new Vec2(0.5f, 0.5f), (fillOrigin & 3) switch { 0 => 180f, 1 => 90f, 2 => 0f, _ => 270f }, 360f),
        };
        float from = fillClockwise ? start : start + span * (1 - fill);
        float to = fillClockwise ? start + span * fill : start + span;
        int hub = Corner(mesh, rect, centre.X, centre.Y);
        int last = Edge(mesh, rect, centre, from);
        // Between two corners of the rectangle the edge is straight, and all corners lie at multiples of 45 degrees.
        for (float corner = (MathF.Floor(from / 45) + 1) * 45; corner < to; corner += 45)
        {
            int next = Edge(mesh, rect, centre, corner);
            mesh.Triangle(hub, last, next);
            last = next;
        }
        mesh.Triangle(hub, last, Edge(mesh, rect, centre, to));
    }

    /// <summary>Where a ray from the centre leaves the picture; 0 degrees is up, and angles go clockwise.</summary>
    private int Edge(MeshBuilder mesh, Box2 rect, Vec2 centre, float degrees)
    {
        float angle = degrees * Rot.RadiansPerDegree;
        // Seen from the side's middle, half the picture is twice as high as it is wide: the ray is stretched to meet its corners at 45 degrees.
        float x = ExactMath.Sin(angle) * (centre.X == 0.5f ? 0.5f : 1);
        float y = ExactMath.Cos(angle) * (centre.Y == 0.5f ? 0.5f : 1);
        float reach = float.MaxValue;
        if (MathF.Abs(x) > 1e-6f)
            reach = MathF.Min(reach, ((x > 0 ? 1 : 0) - centre.X) / x);
        if (MathF.Abs(y) > 1e-6f)
            reach = MathF.Min(reach, ((y > 0 ? 1 : 0) - centre.Y) / y);
        return Corner(mesh, rect, Scalar.Clamp01(centre.X + x * reach), Scalar.Clamp01(centre.Y + y * reach));
    }
}
