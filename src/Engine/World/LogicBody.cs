namespace Engine;

/// <summary>A convex outline around a body's place.</summary>
public abstract class Shape;

public sealed class Circle(float radius) : Shape
{
    public float Radius { get; } = radius;
}

public sealed class BoxShape(float width, float height) : Shape
{
    public float Width { get; } = width;
    public float Height { get; } = height;
}

/// <summary>3 to 16 points, convex, counter-clockwise.</summary>
public sealed class Polygon(Vec2[] points) : Shape
{
    public Vec2[] Points { get; } = points;
}

/// <summary>
/// A light record of the logic world: a place, a turn and an outline, apart from whatever is drawn.
/// It counts as missing after <see cref="Remove"/>.
/// </summary>
public class LogicBody : EngineObject
{
    public float X { get; set; }
    public float Y { get; set; }

    /// <summary>The place in 1/4096, from the rounded float.</summary>
    public long RawX => default /*shape*/;
    public long RawY => default /*shape*/;
    public void SetRaw(long x, long y) { /*shape*/ }

    public Rot Rot { get; set; } = Rot.Identity;
    public Shape? Shape { get; set; }
    public Vec2 Offset { get; set; }
    public bool CollisionOn { get; set; } = true;
    public bool Simulated { get; set; } = true;

    /// <summary>Own switch.</summary>
    public bool On { get; set; } = true;

    /// <summary>Own switch with all parents.</summary>
    public bool IsOn => default /*shape*/;

    public LogicBody? Parent => default /*shape*/;

    /// <summary>Keeps the place in the world, then moves, turns and scales with the parent. Null is the root.</summary>
    public void SetParent(LogicBody? parent) { /*shape*/ }

    public float Scale { get; set; } = 1;
    public int Layer { get; set; }

    /// <summary>Orders hits; bodies with equal keys follow <see cref="Serial"/>.</summary>
    public int SortKey { get; set; }
    public int Serial { get; }

    /// <summary>Place and offset, neither turned nor scaled.</summary>
    public Vec2 ColliderCentre => default /*shape*/;

    /// <summary>Takes over the shape, offset and switch of an authored collider.</summary>
    public void Take(Collider2D collider) { /*shape*/ }

    /// <summary>Out of the world, with all children.</summary>
    public void Remove() { /*shape*/ }
}

/// <summary>One body met by a query.</summary>
public struct Hit
{
    public LogicBody? Body;
    public float Distance;
    public Vec2 Point;
    public Vec2 Normal;
}

/// <summary>Exact questions about the bodies of the logic world, answered alike on every machine.</summary>
public static class LogicWorld
{
    /// <summary>Bodies of the mask that share a point with this one, by sort key, then serial. Never itself.</summary>
    public static int Overlap(LogicBody body, int mask, Hit[] into) => default /*shape*/;

    /// <summary>Bodies on a line, each at its entry point, nearest first.</summary>
    public static int Line(float ax, float ay, float bx, float by, int mask, Hit[] into) => default /*shape*/;

    public static void Reset() { /*shape*/ }
}

/// <summary>An outline authored on a template. On drawn objects it is data and never hit.</summary>
public abstract class Collider2D : Component
{
    [Authored]
    public Vec2 Offset { get; set; }

    public abstract Shape ToShape();
}

public sealed class CircleCollider : Collider2D
{
    [Authored]
    public float Radius { get; set; } = 0.5f;

    public override Shape ToShape() => new Circle(Radius);
}

public sealed class BoxCollider : Collider2D
{
    [Authored]
    public Vec2 Size { get; set; } = Vec2.One;

    public override Shape ToShape() => new BoxShape(Size.X, Size.Y);
}

public sealed class PolygonCollider : Collider2D
{
    [Authored]
    public Vec2[] Points { get; set; } = [];

    public override Shape ToShape() => new Polygon(Points);
}

public sealed class Body2D : Component
{
    [Authored]
    public bool Simulated { get; set; } = true;

    /// <summary>Sets the object's place; there are no contacts.</summary>
    public void MovePosition(Vec2 p) { /*shape*/ }
}
