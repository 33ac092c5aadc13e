/*
 * Builds, combines and applies rotations held as four floats. Sines, cosines and angles come from
 * ExactMath, so equal input gives equal bits. Angles enter in degrees through AboutZ or FromEuler
 * and leave through ToEuler; the two products chain rotations and turn vectors. Inverse and the
 * vector product count on unit length, which the constructor and the products don't enforce:
 * Normalised restores it, and Slerp ends with it.
 */
namespace Engine;

/// <summary>A rotation as a unit quaternion.</summary>
public struct Rot(float x, float y, float z, float w)
{
    public const float DegreesPerRadian = 57.29578f;
    public const float RadiansPerDegree = 0.017453292f;

    public float X = x;
    public float Y = y;
    public float Z = z;
    public float W = w;

    /// <summary>
    /// Not the same as default, which is all zeros: that leaves a vector as it is but turns a
    /// product of rotations into zeros.
    /// </summary>
    public static Rot Identity => new(0, 0, 0, 1);

    /// <summary>A turn about the viewing axis, counter-clockwise.</summary>
    public static Rot AboutZ(float degrees)
    {
        float half = degrees * RadiansPerDegree * 0.5f;
        return new Rot(0, 0, ExactMath.Sin(half), ExactMath.Cos(half));
    }

    /// <summary>Degrees about the three axes, applied in the order z, x, y.</summary>
    public static Rot FromEuler(Vec3 degrees)
    {
        // A plain turn about z needs one sine and cosine and no products.
        if (degrees.X == 0 && degrees.Y == 0)
            return AboutZ(degrees.Z);
        float hx = degrees.X * RadiansPerDegree * 0.5f;
        float hy = degrees.Y * RadiansPerDegree * 0.5f;
        float hz = degrees.Z * RadiansPerDegree * 0.5f;
        var x = new Rot(ExactMath.Sin(hx), 0, 0, ExactMath.Cos(hx));
        var y = new Rot(0, ExactMath.Sin(hy), 0, ExactMath.Cos(hy));
        var z = new Rot(0, 0, ExactMath.Sin(hz), ExactMath.Cos(hz));
        // The right-hand factor acts first, so this order is what makes it z, then x, then y.
        return y * x * z;
    }

    /// <summary>Degrees about the three axes, each 0 to 360.</summary>
    public readonly Vec3 ToEuler()
    {
        float sinX = 2 * (W * X - Y * Z);
        float x, y, z;
        // Within about 0.26 degrees of straight up or down, y and z turn about the same axis and
        // can't be told apart: y takes the whole turn and z is 0.
        if (MathF.Abs(sinX) > 0.99999f)
        {
            x = sinX > 0 ? 90 : -90;
            y = ExactMath.Atan2(2 * (W * Y - X * Z), 1 - 2 * (Y * Y + Z * Z)) * DegreesPerRadian;
            z = 0;
        }
        else
        {
            // The arcsine by way of the arccosine: 0.5 gives 90 - 60 = 30.
            x = 90 - ExactMath.Acos(sinX) * DegreesPerRadian;
            y = ExactMath.Atan2(2 * (W * Y + X * Z), 1 - 2 * (X * X + Y * Y)) * DegreesPerRadian;
            z = ExactMath.Atan2(2 * (W * Z + X * Y), 1 - 2 * (X * X + Z * Z)) * DegreesPerRadian;
        }
        return new Vec3(Positive(x), Positive(y), Positive(z));
    }

    public readonly Rot Inverse => new(-X, -Y, -Z, W);

    public readonly Rot Normalised
    {
        get
        {
            float length = MathF.Sqrt(X * X + Y * Y + Z * Z + W * W);
            return length <= 1e-5f ? Identity : new Rot(X / length, Y / length, Z / length, W / length);
        }
    }

    public static Rot operator *(Rot a, Rot b) => new(
        a.W * b.X + a.X * b.W + a.Y * b.Z - a.Z * b.Y,
        a.W * b.Y + a.Y * b.W + a.Z * b.X - a.X * b.Z,
        a.W * b.Z + a.Z * b.W + a.X * b.Y - a.Y * b.X,
        a.W * b.W - a.X * b.X - a.Y * b.Y - a.Z * b.Z);

    public static Vec3 operator *(Rot q, Vec3 v)
    {
        // The quaternion written out as a matrix. AboutZ(90) has Z and W near 0.7071, so zz and wz
        // are 1 and (1, 0, 0) becomes (0, 1, 0).
        float x2 = q.X * 2, y2 = q.Y * 2, z2 = q.Z * 2;
        float xx = q.X * x2, yy = q.Y * y2, zz = q.Z * z2;
        float xy = q.X * y2, xz = q.X * z2, yz = q.Y * z2;
        float wx = q.W * x2, wy = q.W * y2, wz = q.W * z2;
        return new Vec3(
            (1 - (yy + zz)) * v.X + (xy - wz) * v.Y + (xz + wy) * v.Z,
            (xy + wz) * v.X + (1 - (xx + zz)) * v.Y + (yz - wx) * v.Z,
            (xz - wy) * v.X + (yz + wx) * v.Y + (1 - (xx + yy)) * v.Z);
    }

    /// <summary>The factor is held to 0..1.</summary>
    public static Rot Slerp(Rot a, Rot b, float t)
    {
        t = Scalar.Clamp01(t);
        float dot = a.X * b.X + a.Y * b.Y + a.Z * b.Z + a.W * b.W;
        // A quaternion and its negative are the same rotation; flipping one takes the shorter way
        // round.
        if (dot < 0)
        {
            b = new Rot(-b.X, -b.Y, -b.Z, -b.W);
            dot = -dot;
        }
        float ka = 1 - t;
        float kb = t;
        // Nearly equal rotations keep the plain weights, as the sine to divide by goes to 0.
        if (dot < 0.9995f)
        {
            float angle = ExactMath.Acos(dot);
            float sin = ExactMath.Sin(angle);
            ka = ExactMath.Sin((1 - t) * angle) / sin;
            kb = ExactMath.Sin(t * angle) / sin;
        }
        return new Rot(a.X * ka + b.X * kb, a.Y * ka + b.Y * kb, a.Z * ka + b.Z * kb, a.W * ka + b.W * kb).Normalised;
    }

    public readonly bool SameBits(Rot o) =>
        Scalar.SameBits(X, o.X) && Scalar.SameBits(Y, o.Y) && Scalar.SameBits(Z, o.Z) && Scalar.SameBits(W, o.W);

    public override readonly string ToString() => FormattableString.Invariant($"({X}, {Y}, {Z}, {W})");

    /// <summary>
    /// Shifts by one turn at most, enough for the -180 to 180 that ToEuler passes: -90 becomes 270.
    /// </summary>
    private static float Positive(float degrees) => degrees < 0 ? degrees + 360 : degrees >= 360 ? degrees - 360 : degrees;
}
