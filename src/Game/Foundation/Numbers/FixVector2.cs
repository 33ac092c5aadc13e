/*
 * Pairs two Fix64 components, with operators that work on each component alone, so rounding and
 * wrapping are those of Fix64. Lengths start from sqrMagnitude, which magnitude, Distance and
 * Normalize pass on to Fix64.Sqrt. The struct is mutable: Normalize changes the instance it is
 * called on, while normalized and GetNormalized leave it alone and return a changed copy.
 */
namespace ZyQ;

/// <summary>A place, direction or offset of the battle. Lengths never pass through floating point.</summary>
public struct FixVector2 : IEquatable<FixVector2>
{
    public static readonly FixVector2 zero = new(Fix64.Zero, Fix64.Zero);

    public Fix64 x;
    public Fix64 y;

    public FixVector2(Fix64 x, Fix64 y)
    {
        this.x = x;
        this.y = y;
    }

    public FixVector2(Fix64 x, int y) : this(x, (Fix64)y) { }
    public FixVector2(int x, int y) : this((Fix64)x, (Fix64)y) { }
    public FixVector2(float x, float y) : this((Fix64)x, (Fix64)y) { }
    public FixVector2(FixVector2 v) : this(v.x, v.y) { }
    public FixVector2(Vec3 v) : this(v.X, v.Y) { }
    public FixVector2(Vec2 v) : this(v.X, v.Y) { }

    public static FixVector2 Zero => new(Fix64.Zero, Fix64.Zero);

    public readonly Vec2 ToVector2 => new((float)x, (float)y);
    public readonly Vec3 ToVector3 => new((float)x, (float)y, 0);
    public readonly FixVector3 ToFixVector3 => new(x, y, Fix64.Zero);

    /// <summary>
    /// Each square is cut to 12 places, so a component shorter than 1/64 adds nothing: raw 63
    /// squared is 3969, which shifts to 0. From about 741455 up, a component's square wraps.
    /// </summary>
    public readonly Fix64 sqrMagnitude => x * x + y * y;
    public readonly Fix64 magnitude => Fix64.Sqrt(sqrMagnitude);

    public readonly FixVector2 normalized
    {
        get
        {
            var copy = this;
            copy.Normalize();
            return copy;
        }
    }

    public static explicit operator FixVector2(Vec3 v) => new(v);
    public static explicit operator FixVector2(Vec2 v) => new(v);

    public static FixVector2 operator +(FixVector2 a, FixVector2 b) => new(a.x + b.x, a.y + b.y);
    public static FixVector2 operator -(FixVector2 a, FixVector2 b) => new(a.x - b.x, a.y - b.y);
    public static FixVector2 operator -(FixVector2 a, int n) => new(a.x - n, a.y - n);
    public static FixVector2 operator -(FixVector2 a) => new(-a.x, -a.y);
    public static FixVector2 operator *(Fix64 d, FixVector2 a) => new(a.x * d, a.y * d);
    public static FixVector2 operator *(FixVector2 a, Fix64 d) => new(a.x * d, a.y * d);
    public static FixVector2 operator *(FixVector2 a, float f) => a * (Fix64)f;
    public static FixVector2 operator *(FixVector2 a, int n) => a * (Fix64)n;
    public static FixVector2 operator /(FixVector2 a, Fix64 d) => new(a.x / d, a.y / d);
    public static FixVector2 operator /(FixVector2 a, float f) => a / (Fix64)f;
    public static FixVector2 operator /(FixVector2 a, int n) => a / (Fix64)n;
    public static bool operator ==(FixVector2 a, FixVector2 b) => a.x == b.x && a.y == b.y;
    public static bool operator !=(FixVector2 a, FixVector2 b) => !(a == b);

    public static Fix64 SqrMagnitude(FixVector2 a) => a.sqrMagnitude;
    public static Fix64 Magnitude(FixVector2 a) => a.magnitude;
    public static Fix64 Distance(FixVector2 a, FixVector2 b) => (a - b).magnitude;

    /// <summary>Multiplies by the truncated reciprocal, so long vectors come out a little shorter than 1.</summary>
    public void Normalize()
    {
        var square = sqrMagnitude;
        // Also true for vectors too short to square, which stay as they are; without this exit the
        // division would log an error and turn them to zero.
        if (square == Fix64.Zero)
            return;
        // For (3, 4) the length is 5 and the reciprocal raw 819 instead of 819.2, giving raw 2457
        // and 3276. Past a length of 4096 the reciprocal is zero, and so is the result.
        var inverse = 1 / Fix64.Sqrt(square);
        x *= inverse;
        y *= inverse;
    }

    public readonly FixVector2 GetNormalized() => normalized;

    public readonly bool Equals(FixVector2 other) => this == other;
    public override readonly bool Equals(object obj) => obj is FixVector2 other && this == other;
    /// <summary>
    /// A plain sum, so (1, 2) and (2, 1) share a hash; equal vectors always do.
    /// </summary>
    public override readonly int GetHashCode() => x.Hash + y.Hash;
    public override readonly string ToString() => $"x:{x} y:{y}";
}
