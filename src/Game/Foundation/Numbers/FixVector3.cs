/*
 * Carries a third component through the same kind of componentwise Fix64 arithmetic as FixVector2.
 * Normalize rescales the instance itself and GetNormalized a copy, both by way of sqrMagnitude and
 * Fix64.Sqrt. Equality compares raw bits, without tolerance.
 */
namespace ZyQ;

public struct FixVector3 : IEquatable<FixVector3>
{
    public Fix64 x;
    public Fix64 y;
    public Fix64 z;

    public FixVector3(Fix64 x, Fix64 y, Fix64 z)
    {
        this.x = x;
        this.y = y;
        this.z = z;
    }

    public FixVector3(FixVector3 v) : this(v.x, v.y, v.z) { }

    public static FixVector3 Zero => new(Fix64.Zero, Fix64.Zero, Fix64.Zero);

    public readonly Fix64 sqrMagnitude => x * x + y * y + z * z;
    public readonly Fix64 magnitude => Fix64.Sqrt(sqrMagnitude);

    public static FixVector3 operator +(FixVector3 a, FixVector3 b) => new(a.x + b.x, a.y + b.y, a.z + b.z);
    public static FixVector3 operator -(FixVector3 a, FixVector3 b) => new(a.x - b.x, a.y - b.y, a.z - b.z);
    public static FixVector3 operator *(Fix64 d, FixVector3 a) => new(a.x * d, a.y * d, a.z * d);
    public static FixVector3 operator *(FixVector3 a, Fix64 d) => new(a.x * d, a.y * d, a.z * d);
    public static FixVector3 operator /(FixVector3 a, Fix64 d) => new(a.x / d, a.y / d, a.z / d);
    public static bool operator ==(FixVector3 a, FixVector3 b) => a.x == b.x && a.y == b.y && a.z == b.z;
    public static bool operator !=(FixVector3 a, FixVector3 b) => !(a == b);

    public static Fix64 SqrMagnitude(FixVector3 a) => a.sqrMagnitude;
    public static Fix64 Magnitude(FixVector3 a) => a.magnitude;
    public static Fix64 Distance(FixVector3 a, FixVector3 b) => (a - b).magnitude;
    /// <summary>
    /// The factor is not clamped, so values outside 0 to 1 extrapolate. Short of overflow, 0 and 1
    /// give the ends exactly; between them both products round down, so halfway between two equal
    /// ends of raw 1 gives 0.
    /// </summary>
    public static FixVector3 Lerp(FixVector3 from, FixVector3 to, Fix64 factor) => from * (1 - factor) + to * factor;

    public void Normalize()
    {
        var square = sqrMagnitude;
        if (square == Fix64.Zero)
            return;
        // One division and three products; dividing each component by the length instead can round
        // differently and so change the resulting bits.
        var inverse = 1 / Fix64.Sqrt(square);
        x *= inverse;
        y *= inverse;
        z *= inverse;
    }

    public readonly FixVector3 GetNormalized()
    {
        var copy = this;
        copy.Normalize();
        return copy;
    }

    public readonly bool Equals(FixVector3 other) => this == other;
    public override readonly bool Equals(object obj) => obj is FixVector3 other && this == other;
    public override readonly int GetHashCode() => x.Hash + y.Hash + z.Hash;
    public override readonly string ToString() => $"x:{x} y:{y} z:{z}";
}
