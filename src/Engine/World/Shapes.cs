/*
 * Holds a body's shape sizes before scale and turn, for Outline to place in the world, with
 * polygon points checked when made and kept counter-clockwise, the order that Outline's outward
 * edge normals rely on.
 */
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

/// <summary>3 to 16 points, convex. Clockwise ones are turned round.</summary>
public sealed class Polygon : Shape
{
    public const int MostPoints = 16;

    internal const string Rule = "an outline has 3 to 16 points and is convex";

    public Polygon(Vec2[] points)
    {
        if (!IsConvex(points, out bool clockwise))
            throw new ArgumentException(Rule);
        // Cloned before the reversal, so the caller's array keeps its order and later changes to
        // it do not get past the check.
        Points = (Vec2[])points.Clone();
        if (clockwise)
            Array.Reverse(Points);
    }

    public Vec2[] Points { get; }

    public static bool IsConvex(Vec2[] points, out bool clockwise)
    {
        clockwise = false;
        if (points.Length is < 3 or > MostPoints)
            return false;
        int left = 0;
        int right = 0;
        double turned = 0;
        for (int i = 0; i < points.Length; i++)
        {
            var a = points[i];
            var b = points[(i + 1) % points.Length];
            var c = points[(i + 2) % points.Length];
            double cross = ((double)b.X - a.X) * ((double)c.Y - b.Y) - ((double)b.Y - a.Y) * ((double)c.X - b.X);
            double dot = ((double)b.X - a.X) * ((double)c.X - b.X) + ((double)b.Y - a.Y) * ((double)c.Y - b.Y);
            // A cross of 0, as at a point along a straight edge, counts for neither side and is
            // allowed; if all are 0, the outline is refused.
            if (cross > 0)
                left++;
            else if (cross < 0)
                right++;
            // Adds up the signed turns: one round makes 2π, about 6.28, and a five-pointed star
            // 4π, about 12.57, so a limit of 7 parts them.
            turned += ExactMath.Atan2((float)cross, (float)dot);
        }
        clockwise = right > 0;
        // A star turns one way as well, but more than once.
        return (left == 0) != (right == 0) && Math.Abs(turned) < 7;
    }
}
