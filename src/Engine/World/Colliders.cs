namespace Engine;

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

    protected internal override string? ErrorCheck() => Polygon.IsConvex(Points, out _) ? null : Polygon.Rule;
}

public sealed class Body2D : Component
{
    [Authored]
    public bool Simulated { get; set; } = true;

    /// <summary>Sets the object's place; there are no contacts.</summary>
    public void MovePosition(Vec2 p) => Transform.Position = new Vec3(p.X, p.Y, Transform.Position.Z);
}
