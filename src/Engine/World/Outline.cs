/*
 * Turns a body's shape, place, turn and scale into a world circle or ring of corners, then tells
 * whether two outlines touch and where a straight way enters one. Compute must run first, and
 * again after the body changes, since the tests read only what it stored. A Count of 0 marks a
 * circle; otherwise the tests go edge by edge through EdgeNormal. They hold only for convex
 * corners in counter-clockwise order, which makes the edge normals point outward.
 */
namespace Engine;

/// <summary>
/// A body's shape in the world, and the exact rules of touching. All in double from widened floats,
/// with sums, products, quotients and square roots in written order: every machine gives the same answer.
/// </summary>
internal struct Outline
{
    /// <summary>By its share of the way, with the direction of the edge there; both are 0 when the way begins inside.</summary>
    public readonly record struct Entry(double Share, double NormalX, double NormalY);

    /// <summary>
    /// When false, Compute stopped early and the other fields keep the values of an earlier run, so
    /// check this before any test.
    /// </summary>
    public bool IsSolid;
    public double CentreX, CentreY;

    /// <summary>Of a circle; 0 for a polygon.</summary>
    public double Radius;

    /// <summary>x and y of the corners, counter-clockwise; only the first <see cref="Count"/> pairs count.</summary>
    public double[]? Corners;
    public int Count;
    public double XMin, YMin, XMax, YMax;

    public void Compute(LogicBody body)
    {
        var shape = body.Shape;
        IsSolid = shape is not null;
        if (shape is null)
            return;
        double scale = body.FullScale;
        double size = Math.Abs(scale);
        var rot = body.Rot;
        double z = rot.Z;
        double w = rot.W;
        // The double-angle formulas for a unit quaternion about the z axis, free of trigonometric
        // calls: z = w = √0.5 gives cos 0 and sin 1, a quarter turn.
        double cos = 1 - 2 * z * z;
        double sin = 2 * w * z;
        double ox = body.Offset.X * scale;
        double oy = body.Offset.Y * scale;
        CentreX = body.X + (cos * ox - sin * oy);
        CentreY = body.Y + (sin * ox + cos * oy);
        if (shape is Circle circle)
        {
            Count = 0;
            Radius = circle.Radius * size;
            XMin = CentreX - Radius;
            XMax = CentreX + Radius;
            YMin = CentreY - Radius;
            YMax = CentreY + Radius;
            return;
        }
        Radius = 0;
        if (shape is BoxShape box)
        {
            // Absolute halves keep the corners below counter-clockwise even for a negative width
            // or height.
            double hw = Math.Abs(box.Width * size * 0.5);
            double hh = Math.Abs(box.Height * size * 0.5);
            Begin(4);
            Put(0, -hw, -hh, cos, sin);
            Put(1, hw, -hh, cos, sin);
            Put(2, hw, hh, cos, sin);
            Put(3, -hw, hh, cos, sin);
            return;
        }
        // The points take the scale with its sign: a negative one flips both axes, which is a half
        // turn and keeps the order counter-clockwise.
        var points = ((Polygon)shape).Points;
        Begin(points.Length);
        for (int i = 0; i < points.Length; i++)
            Put(i, points[i].X * scale, points[i].Y * scale, cos, sin);
    }

    public static bool Touch(in Outline a, in Outline b)
    {
        if (a.Count == 0 && b.Count == 0)
        {
            double dx = b.CentreX - a.CentreX;
            double dy = b.CentreY - a.CentreY;
            double r = a.Radius + b.Radius;
            return dx * dx + dy * dy <= r * r;
        }
        if (a.Count == 0)
            return TouchCircle(b, a.CentreX, a.CentreY, a.Radius);
        if (b.Count == 0)
            return TouchCircle(a, b.CentreX, b.CentreY, b.Radius);
        return !Separates(a, b) && !Separates(b, a);
    }

    /// <summary>Where the way from a to b enters the shape, if it does.</summary>
    public readonly bool Meets(double ax, double ay, double bx, double by, out Entry entry) =>
        Count == 0 ? CircleMeets(ax, ay, bx - ax, by - ay, out entry) : PolygonMeets(ax, ay, bx - ax, by - ay, out entry);

    /// <summary>
    /// Takes the smaller root, where the distance to the centre first equals the radius. Radius 1
    /// at the origin, from x = -3 to 1: a = 16, b = -12, c = 8, root = 16, share = (12 - 4) / 16 =
    /// 0.5, at x = -1.
    /// </summary>
    private readonly bool CircleMeets(double x, double y, double dx, double dy, out Entry entry)
    {
        entry = default;
        double fx = x - CentreX;
        double fy = y - CentreY;
        double c = fx * fx + fy * fy - Radius * Radius;
        if (c <= 0)
            return true;
        double a = dx * dx + dy * dy;
        double b = fx * dx + fy * dy;
        double root = b * b - a * c;
        if (a == 0 || b >= 0 || root < 0)
            return false;
        double share = (-b - Math.Sqrt(root)) / a;
        entry = new Entry(share, fx + dx * share, fy + dy * share);
        return share <= 1;
    }

    /// <summary>Cuts the way off at each edge: what is left of it lies inside.</summary>
    private readonly bool PolygonMeets(double x, double y, double dx, double dy, out Entry entry)
    {
        entry = default;
        double last = 1;
        for (int i = 0; i < Count; i++)
        {
            EdgeNormal(i, out double nx, out double ny, out double px, out double py);
            double away = (x - px) * nx + (y - py) * ny;
            double speed = dx * nx + dy * ny;
            if (speed == 0)
            {
                if (away > 0)
                    return false;
                continue;
            }
            // Heading inward across an edge can only raise the entry, heading outward can only
            // lower last. For a square from 0 to 2 and a way from x = -1 to 3, the left edge gives
            // 0.25 and the right 0.75.
            double share = -away / speed;
            if (speed > 0)
                last = Math.Min(last, share);
            else if (share > entry.Share)
                entry = new Entry(share, nx, ny);
            // Entering after leaving is a miss. A way that starts beyond the shape and heads off
            // gets a negative last and fails here too.
            if (entry.Share > last)
                return false;
        }
        return true;
    }

    private void Begin(int count)
    {
        if (Corners is null || Corners.Length < count * 2)
            Corners = new double[count * 2];
        Count = count;
        XMin = YMin = double.MaxValue;
        XMax = YMax = double.MinValue;
    }

    private void Put(int i, double x, double y, double cos, double sin)
    {
        double wx = CentreX + (cos * x - sin * y);
        double wy = CentreY + (sin * x + cos * y);
        Corners![i * 2] = wx;
        Corners[i * 2 + 1] = wy;
        XMin = Math.Min(XMin, wx);
        YMin = Math.Min(YMin, wy);
        XMax = Math.Max(XMax, wx);
        YMax = Math.Max(YMax, wy);
    }

    /// <summary>
    /// The edge turned a quarter clockwise and left at the edge's length: (-1, -1) to (1, -1) gives
    /// (0, -2), down and out. The callers need only signs and ratios, so no square root is taken.
    /// </summary>
    private readonly void EdgeNormal(int i, out double nx, out double ny, out double px, out double py)
    {
        int j = i + 1 == Count ? 0 : i + 1;
        px = Corners![i * 2];
        py = Corners[i * 2 + 1];
        nx = Corners[j * 2 + 1] - py;
        ny = px - Corners[j * 2];
    }

    private static bool TouchCircle(in Outline polygon, double cx, double cy, double r)
    {
        // Stays true when the centre lies outside no edge; such a circle touches even if its rim
        // reaches none of them.
        bool inside = true;
        for (int i = 0; i < polygon.Count; i++)
        {
            polygon.EdgeNormal(i, out double nx, out double ny, out double px, out double py);
            double ax = cx - px;
            double ay = cy - py;
            if (ax * nx + ay * ny > 0)
                inside = false;
            double ex = -ny;
            double ey = nx;
            double square = ex * ex + ey * ey;
            // The nearest point of the edge, held between its ends; two equal corners make square
            // 0, and the corner itself serves.
            double t = square == 0 ? 0 : Math.Clamp((ax * ex + ay * ey) / square, 0.0, 1.0);
            double dx = ax - ex * t;
            double dy = ay - ey * t;
            if (dx * dx + dy * dy <= r * r)
                return true;
        }
        return inside;
    }

    private static bool Separates(in Outline a, in Outline b)
    {
        for (int i = 0; i < a.Count; i++)
        {
            a.EdgeNormal(i, out double nx, out double ny, out double px, out double py);
            bool allOut = true;
            // Strictly above 0, so a corner on the edge's line does not count as out, and polygons
            // that share only an edge still touch.
            for (int k = 0; k < b.Count && allOut; k++)
                allOut = (b.Corners![k * 2] - px) * nx + (b.Corners[k * 2 + 1] - py) * ny > 0;
            if (allOut)
                return true;
        }
        return false;
    }
}
