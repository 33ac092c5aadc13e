/*
 * Holds the small value types for places, rectangles and colours, and the float helpers in Scalar
 * that they lean on for clamping and for comparing bits. All but Scalar are mutable structs:
 * assignment copies them, and their default is all zeros. Their operators work part by part and
 * clamp nothing; only the blends hold their factor to 0..1. Equality comes in several strengths:
 * Near allows a small distance, SameAs compares numbers, and SameBits wants identical bits.
 */
namespace Engine;

/// <summary>Two floats. Plain scalar code, so that sums are the same on every processor.</summary>
public struct Vec2(float x, float y)
{
    public float X = x;
    public float Y = y;

    public static Vec2 Zero => default;
    public static Vec2 One => new(1, 1);
    public static Vec2 Up => new(0, 1);
    public static Vec2 Right => new(1, 0);

    /// <summary>
    /// Saves the square root where lengths are only compared, as in Near; the limit must then be
    /// squared too.
    /// </summary>
    public readonly float SquareLength => X * X + Y * Y;
    public readonly float Length => MathF.Sqrt(X * X + Y * Y);

    /// <summary>A length of at most 1e-5 gives zero.</summary>
    public readonly Vec2 Normalised
    {
        get
        {
            float length = Length;
            // The limit also keeps a zero vector from being divided by 0, which would give
            // not-a-number.
            return length <= 1e-5f ? default : new Vec2(X / length, Y / length);
        }
    }

    public static Vec2 operator +(Vec2 a, Vec2 b) => new(a.X + b.X, a.Y + b.Y);
    public static Vec2 operator -(Vec2 a, Vec2 b) => new(a.X - b.X, a.Y - b.Y);
    public static Vec2 operator -(Vec2 a) => new(-a.X, -a.Y);
    public static Vec2 operator *(Vec2 a, float k) => new(a.X * k, a.Y * k);
    public static Vec2 operator *(float k, Vec2 a) => new(a.X * k, a.Y * k);
    public static Vec2 operator /(Vec2 a, float k) => new(a.X / k, a.Y / k);

    public static float Dot(Vec2 a, Vec2 b) => a.X * b.X + a.Y * b.Y;
    /// <summary>
    /// Positive when b lies counter-clockwise from a: (1, 0) and (0, 1) give 1, swapped they give
    /// -1, and parallel vectors give 0.
    /// </summary>
    public static float Cross(Vec2 a, Vec2 b) => a.X * b.Y - a.Y * b.X;
    public static float Distance(Vec2 a, Vec2 b) => (a - b).Length;

    /// <summary>The factor is held to 0..1.</summary>
    public static Vec2 Lerp(Vec2 a, Vec2 b, float t)
    {
        t = Scalar.Clamp01(t);
        return new Vec2(a.X + (b.X - a.X) * t, a.Y + (b.Y - a.Y) * t);
    }

    /// <summary>Closer than 0.00001.</summary>
    public readonly bool Near(Vec2 other) => (this - other).SquareLength < 1e-10f;
    /// <summary>
    /// Stricter than ==: 0 and -0 differ, while not-a-number matches itself if the bits agree.
    /// </summary>
    public readonly bool SameBits(Vec2 other) => Scalar.SameBits(X, other.X) && Scalar.SameBits(Y, other.Y);
    public override readonly string ToString() => FormattableString.Invariant($"({X}, {Y})");
}

/// <summary>Three floats; smaller z is nearer to the viewer.</summary>
public struct Vec3(float x, float y, float z = 0)
{
    public float X = x;
    public float Y = y;
    public float Z = z;

    public static Vec3 Zero => default;
    public static Vec3 One => new(1, 1, 1);

    /// <summary>The two-dimensional part.</summary>
    public readonly Vec2 XY => new(X, Y);

    public readonly float SquareLength => X * X + Y * Y + Z * Z;
    public readonly float Length => MathF.Sqrt(X * X + Y * Y + Z * Z);

    public readonly Vec3 Normalised
    {
        get
        {
            float length = Length;
            return length <= 1e-5f ? default : new Vec3(X / length, Y / length, Z / length);
        }
    }

    /// <summary>
    /// Lets a Vec2 stand wherever a Vec3 is wanted, at z 0. The way back drops z and so has to be
    /// asked for through XY.
    /// </summary>
    public static implicit operator Vec3(Vec2 v) => new(v.X, v.Y, 0);

    public static Vec3 operator +(Vec3 a, Vec3 b) => new(a.X + b.X, a.Y + b.Y, a.Z + b.Z);
    public static Vec3 operator -(Vec3 a, Vec3 b) => new(a.X - b.X, a.Y - b.Y, a.Z - b.Z);
    public static Vec3 operator -(Vec3 a) => new(-a.X, -a.Y, -a.Z);
    public static Vec3 operator *(Vec3 a, float k) => new(a.X * k, a.Y * k, a.Z * k);
    public static Vec3 operator *(float k, Vec3 a) => a * k;
    public static Vec3 operator /(Vec3 a, float k) => new(a.X / k, a.Y / k, a.Z / k);

    public static Vec3 Scale(Vec3 a, Vec3 b) => new(a.X * b.X, a.Y * b.Y, a.Z * b.Z);
    public static float Distance(Vec3 a, Vec3 b) => (a - b).Length;

    public static Vec3 Lerp(Vec3 a, Vec3 b, float t)
    {
        t = Scalar.Clamp01(t);
        return new Vec3(a.X + (b.X - a.X) * t, a.Y + (b.Y - a.Y) * t, a.Z + (b.Z - a.Z) * t);
    }

    /// <summary>
    /// The distance counts z as well, so two points at one place on the screen but at different
    /// depths aren't near.
    /// </summary>
    public readonly bool Near(Vec3 other) => (this - other).SquareLength < 1e-10f;
    public readonly bool SameBits(Vec3 other) =>
        Scalar.SameBits(X, other.X) && Scalar.SameBits(Y, other.Y) && Scalar.SameBits(Z, other.Z);
    public override readonly string ToString() => FormattableString.Invariant($"({X}, {Y}, {Z})");
}

/// <summary>A rectangle by its lower left corner and its size.</summary>
public struct Box2(float x, float y, float width, float height)
{
    public float X = x;
    public float Y = y;
    public float Width = width;
    public float Height = height;

    public readonly float XMin => X;
    public readonly float YMin => Y;
    /// <summary>
    /// Worked out from corner and size on every read, so writing X moves the whole box and writing
    /// Width moves only this edge.
    /// </summary>
    public readonly float XMax => X + Width;
    public readonly float YMax => Y + Height;
    public readonly Vec2 Centre => new(X + Width * 0.5f, Y + Height * 0.5f);
    public readonly Vec2 Size => new(Width, Height);
    public readonly Vec2 Min => new(X, Y);
    public readonly Vec2 Max => new(XMax, YMax);

    public static Box2 Around(Vec2 centre, Vec2 size) => new(centre.X - size.X * 0.5f, centre.Y - size.Y * 0.5f, size.X, size.Y);
    /// <summary>
    /// Expects the lower left corner first. Swapped corners give a negative size, and such a box
    /// contains no point.
    /// </summary>
    public static Box2 FromCorners(float x0, float y0, float x1, float y1) => new(x0, y0, x1 - x0, y1 - y0);

    /// <summary>The lower edges are in, the upper ones out.</summary>
    public readonly bool Contains(Vec2 p) => p.X >= XMin && p.X < XMax && p.Y >= YMin && p.Y < YMax;

    /// <summary>Boxes that only touch don't overlap.</summary>
    public readonly bool Overlaps(Box2 o) => o.XMax > XMin && o.XMin < XMax && o.YMax > YMin && o.YMin < YMax;

    /// <summary>Lower left, lower right, upper left, upper right.</summary>
    public readonly Box2[] Quarters()
    {
        float width = Width * 0.5f;
        float height = Height * 0.5f;
        // The dividing lines. A box (0, 0, 4, 2) is split at x 2 and y 1; as Contains leaves upper
        // edges out, a point on a dividing line belongs to the quarter right of it or above it.
        float x = X + width;
        float y = Y + height;
        return [new(X, Y, width, height), new(x, Y, width, height), new(X, y, width, height), new(x, y, width, height)];
    }

    public override readonly string ToString() => FormattableString.Invariant($"({X}, {Y}, {Width}, {Height})");
}

/// <summary>Red, green, blue and alpha, 1 being full.</summary>
public struct Color(float r, float g, float b, float a = 1)
{
    public float R = r;
    public float G = g;
    public float B = b;
    public float A = a;

    public static Color White => new(1, 1, 1);
    public static Color Black => new(0, 0, 0);
    /// <summary>
    /// Alpha is 0 here too, unlike Black, which gets the constructor's alpha of 1.
    /// </summary>
    public static Color Clear => default;

    public readonly Color WithAlpha(float a) => new(R, G, B, a);

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);
    /// <summary>
    /// Scales alpha along with the colour; WithAlpha afterwards sets it apart.
    /// </summary>
    public static Color operator *(Color a, float k) => new(a.R * k, a.G * k, a.B * k, a.A * k);
    public static Color operator +(Color a, Color b) => new(a.R + b.R, a.G + b.G, a.B + b.B, a.A + b.A);

    public static Color Lerp(Color a, Color b, float t)
    {
        t = Scalar.Clamp01(t);
        return new Color(a.R + (b.R - a.R) * t, a.G + (b.G - a.G) * t, a.B + (b.B - a.B) * t, a.A + (b.A - a.A) * t);
    }

    /// <summary>From "#rgb", "#rrggbb" or "#rrggbbaa".</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Color color)
    {
        // A failed parse leaves white, as the result is assigned only once all parts have been
        // read.
        color = White;
        if (text.Length is not (4 or 7 or 9) || text[0] != '#')
            return false;
        // Starting at 1 keeps alpha full for the forms that don't give it.
        Span<float> parts = [1, 1, 1, 1];
        int width = text.Length == 4 ? 1 : 2;
        // Three rounds for "#rgb" and "#rrggbb", four for "#rrggbbaa".
        for (int i = 0; i < (text.Length - 1) / width; i++)
        {
            if (!byte.TryParse(text.Slice(1 + i * width, width), System.Globalization.NumberStyles.AllowHexSpecifier, null, out byte value))
                return false;
            // Times 17 repeats a single hex digit: in "#f80" the 8 becomes 136, which is hex 88,
            // so the colour equals "#ff8800".
            parts[i] = (width == 1 ? value * 17 : value) / 255f;
        }
        color = new Color(parts[0], parts[1], parts[2], parts[3]);
        return true;
    }

    /// <summary>
    /// Compares numbers, not bits: 0 equals -0, and a colour with not-a-number in it isn't even the
    /// same as itself.
    /// </summary>
    public readonly bool SameAs(Color o) => R == o.R && G == o.G && B == o.B && A == o.A;
    public override readonly string ToString() => FormattableString.Invariant($"({R}, {G}, {B}, {A})");
}

/// <summary>Small float helpers with written-out rules.</summary>
public static class Scalar
{
    /// <summary>
    /// Not-a-number fails both comparisons and comes back unchanged.
    /// </summary>
    public static float Clamp01(float t) => t < 0 ? 0 : t > 1 ? 1 : t;
    /// <summary>
    /// At factor 1 this is a + (b - a), which rounding can leave a hair off b.
    /// </summary>
    public static float Lerp(float a, float b, float t) => a + (b - a) * Clamp01(t);
    public static bool SameBits(float a, float b) => BitConverter.SingleToInt32Bits(a) == BitConverter.SingleToInt32Bits(b);

    /// <summary>Truncates and holds at the ends of the type; not-a-number gives 0.</summary>
    public static int ToInt(double value) =>
        double.IsNaN(value) ? 0 : value >= int.MaxValue ? int.MaxValue : value <= int.MinValue ? int.MinValue : (int)value;

    /// <summary>Moves a value towards its target like a critically damped spring.</summary>
    public static float SmoothDamp(float value, float target, ref float velocity, float smoothTime, float dt)
    {
        // No time has passed, so the velocity stays untouched too. The caller keeps that velocity
        // between calls, one for each value it moves.
        if (dt <= 0)
            return value;
        // Keeps the division below from meeting 0.
        smoothTime = MathF.Max(0.0001f, smoothTime);
        float omega = 2f / smoothTime;
        float x = omega * dt;
        float decay = 1f / (1f + x + 0.48f * x * x + 0.235f * x * x * x);
        float change = value - target;
        float temp = (velocity + omega * change) * dt;
        velocity = (velocity - omega * temp) * decay;
        // From 0 to 10 at rest, with smoothTime 1 and dt 0.5: change and temp are both -10, so the
        // result is 10 - 20 * 0.368, about 2.63, and the velocity about 7.37.
        float result = target + (change + temp) * decay;
        // True when the step reached or passed the target from above, or passed it from below. The
        // value then stops there, and clearing the velocity keeps the next call from carrying on
        // beyond.
        if (target - value > 0 == result > target)
        {
            result = target;
            velocity = 0;
        }
        return result;
    }
}
