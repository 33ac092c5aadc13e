namespace Engine;

/// <summary>What a camera can see. The drawing side walks the active ones.</summary>
public abstract class Renderer : Component
{
    internal static readonly List<Renderer> Live = [];
    private int place = -1;

    /// <summary>Higher is drawn later; equal orders by depth, then by age.</summary>
    [Authored]
    public int Order { get; set; }

    /// <summary>Every active renderer, in no order. For the drawing side.</summary>
    public static IReadOnlyList<Renderer> All => Live;

    protected internal override void OnActivated()
    {
        place = Live.Count;
        Live.Add(this);
    }

    protected internal override void OnDeactivated()
    {
        if (place < 0)
            return;
        var last = Live[^1];
        Live[place] = last;
        last.place = place;
        Live.RemoveAt(Live.Count - 1);
        place = -1;
    }
}

public sealed class SpriteRenderer : Renderer
{
    [Authored]
    public Sprite? Sprite { get; set; }

    [Authored]
    public Color Color { get; set; } = Color.White;

    /// <summary>Stretched to this size; zero is the sprite's own.</summary>
    [Authored]
    public Vec2 Size { get; set; }

    [Authored]
    public Material? Material { get; set; }
}

public sealed class MeshRenderer : Renderer
{
    [Authored]
    public List<Material> Materials { get; set; } = [];

    public Mesh? Mesh { get; set; }
}

/// <summary>All below it are ordered as one.</summary>
public sealed class SortingGroup : Component
{
    /// <summary>Without any, nobody looks for them.</summary>
    internal static int LiveCount { get; private set; }

    [Authored]
    public int Order { get; set; }

    protected internal override void OnActivated() => LiveCount++;
    protected internal override void OnDeactivated() => LiveCount--;
}

/// <summary>Surfaces for this frame only.</summary>
public static class Draw
{
    public readonly record struct Item(Mesh Mesh, Vec3 Position, Rot Rotation, Vec3 Scale, Material Material, int Layer);

    /// <summary>Taken and emptied by the drawing side after each frame.</summary>
    public static List<Item> Items { get; } = [];

    public static void Mesh(Mesh mesh, Vec3 position, Rot rotation, Vec3 scale, Material material, int layer) =>
        Items.Add(new Item(mesh, position, rotation, scale, material, layer));
}

/// <summary>Lines for developers. Nothing is kept unless switched on.</summary>
public static class DebugDraw
{
    public readonly record struct Segment(Vec2 From, Vec2 To, Color Color);

    public static bool On { get; set; }
    public static List<Segment> Segments { get; } = [];

    public static void Line(Vec2 from, Vec2 to, Color color)
    {
        if (On)
            Segments.Add(new Segment(from, to, color));
    }

    public static void Box(Box2 box, Color color)
    {
        if (!On)
            return;
        Line(box.Min, new Vec2(box.XMax, box.YMin), color);
        Line(new Vec2(box.XMax, box.YMin), box.Max, color);
        Line(box.Max, new Vec2(box.XMin, box.YMax), color);
        Line(new Vec2(box.XMin, box.YMax), box.Min, color);
    }
}

/// <summary>Looks straight at the world; smaller z is nearer.</summary>
public sealed class Camera : Component
{
    private static readonly List<Camera> Live = [];

    /// <summary>Half of what the window's shorter side shows, in world units: a tall window sees as far to the sides as a wide one up and down.</summary>
    [Authored]
    public float Size { get; set; } = 5;

    [Authored]
    public Color Background { get; set; } = Color.Black;

    /// <summary>Cameras with a higher number draw over the others.</summary>
    [Authored]
    public int Depth { get; set; }

    /// <summary>Layers that it sees.</summary>
    [Authored]
    public int Mask { get; set; } = -1;

    public static IReadOnlyList<Camera> All => Live;

    /// <summary>The first active one.</summary>
    public static Camera? Main => Live.Count > 0 ? Live[0] : null;

    public float Aspect => App.Host is { ScreenHeight: > 0 } host ? (float)host.ScreenWidth / host.ScreenHeight : 16f / 9;

    /// <summary>Half of what is seen, in world units.</summary>
    public Vec2 Reach => new(Size * MathF.Max(1, Aspect), Size / MathF.Min(1, Aspect));

    protected internal override void OnActivated() => Live.Add(this);
    protected internal override void OnDeactivated() => Live.Remove(this);

    /// <summary>0..1 from the lower left; z is the distance in front of the camera.</summary>
    public Vec3 WorldToViewport(Vec3 world)
    {
        var local = Transform.Rotation.Inverse * (world - Transform.Position);
        return new Vec3(local.X / Reach.X * 0.5f + 0.5f, local.Y / Reach.Y * 0.5f + 0.5f, local.Z);
    }

    public Vec3 ViewportToWorld(Vec3 viewport)
    {
        var local = new Vec3((viewport.X - 0.5f) * 2 * Reach.X, (viewport.Y - 0.5f) * 2 * Reach.Y, viewport.Z);
        return Transform.Position + Transform.Rotation * local;
    }

    public Vec3 WorldToScreen(Vec3 world)
    {
        var v = WorldToViewport(world);
        return new Vec3(v.X * Screen.Width, v.Y * Screen.Height, v.Z);
    }

    public Vec3 ScreenToWorld(Vec3 screen) =>
        ViewportToWorld(new Vec3(screen.X / Screen.Width, screen.Y / Screen.Height, screen.Z));
}
