/*
 * Converts between plain numbers and Fix64 and does the arithmetic on the raw long, which counts
 * steps of 1/4096. Operators with a plain operand first convert it to Fix64 and then hand over to
 * the form that takes two of them, so the rounding of the conversion comes before that of the
 * operation. Sums and comparisons use the raw values as they are, while products and quotients
 * shift by FRACTIONAL_PLACES to keep the scale.
 */
namespace ZyQ;

public readonly partial struct Fix64
{
    /// <summary>
    /// An int picks the constructor that shifts; a long passed there would be taken as raw bits.
    /// </summary>
    public static explicit operator Fix64(int value) => new(value);
    public static explicit operator Fix64(long value) => FromRaw(value << FRACTIONAL_PLACES);

    /// <summary>
    /// Saturates at the int range and otherwise truncates towards zero: 0.1f times 4096 is 409.6
    /// and gives raw 409.
    /// </summary>
    public static explicit operator Fix64(float value)
    {
        if (value >= 2147483648f)
            return MaxValue;
        if (value <= -2147483648f)
            return MinValue;
        return FromRaw((long)(value * ONE));
    }

    public static explicit operator Fix64(double value) => FromRaw((long)(value * ONE));

    /// <summary>
    /// A float carries 24 significant bits, so from 4096 up the lowest raw bits can be rounded
    /// away.
    /// </summary>
    public static explicit operator float(Fix64 x) => x.m_rawValue * (1f / ONE);

    /// <summary>Passes through single precision, so above 4096 it can come out one higher than the floor.</summary>
    public static explicit operator int(Fix64 x) => (int)(float)x;

    /// <summary>A floor: -0.5 gives -1, unlike the way to int.</summary>
    public static explicit operator long(Fix64 x) => x.m_rawValue >> FRACTIONAL_PLACES;

    public static explicit operator double(Fix64 x) => x.m_rawValue * (1.0 / ONE);

    public static Fix64 operator +(Fix64 x, Fix64 y) => FromRaw(x.m_rawValue + y.m_rawValue);
    public static Fix64 operator +(Fix64 x, int n) => x + (Fix64)n;
    public static Fix64 operator +(int n, Fix64 x) => (Fix64)n + x;
    public static Fix64 operator +(Fix64 x, float f) => x + (Fix64)f;
    public static Fix64 operator +(float f, Fix64 x) => (Fix64)f + x;
    public static Fix64 operator +(Fix64 x, double d) => x + (Fix64)d;
    public static Fix64 operator +(double d, Fix64 x) => (Fix64)d + x;

    public static Fix64 operator -(Fix64 x) => FromRaw(-x.m_rawValue);
    public static Fix64 operator -(Fix64 x, Fix64 y) => FromRaw(x.m_rawValue - y.m_rawValue);
    public static Fix64 operator -(Fix64 x, int n) => x - (Fix64)n;
    public static Fix64 operator -(int n, Fix64 x) => (Fix64)n - x;
    public static Fix64 operator -(Fix64 x, float f) => x - (Fix64)f;
    public static Fix64 operator -(float f, Fix64 x) => (Fix64)f - x;
    public static Fix64 operator -(Fix64 x, double d) => x - (Fix64)d;
    public static Fix64 operator -(double d, Fix64 x) => (Fix64)d - x;

    /// <summary>
    /// The raw product carries 24 fractional places and the shift drops 12, rounding down even
    /// below zero: raw -1 times raw 1 gives raw -1. It wraps before the shift, once the true
    /// product reaches 2^39.
    /// </summary>
    public static Fix64 operator *(Fix64 x, Fix64 y) => FromRaw((x.m_rawValue * y.m_rawValue) >> FRACTIONAL_PLACES);
    public static Fix64 operator *(Fix64 x, int n) => x * (Fix64)n;
    public static Fix64 operator *(int n, Fix64 x) => (Fix64)n * x;
    public static Fix64 operator *(Fix64 x, float f) => x * (Fix64)f;
    public static Fix64 operator *(float f, Fix64 x) => (Fix64)f * x;
    public static Fix64 operator *(Fix64 x, double d) => x * (Fix64)d;
    public static Fix64 operator *(double d, Fix64 x) => (Fix64)d * x;

    public static Fix64 operator /(Fix64 x, Fix64 y)
    {
        // Shifted first so that the quotient keeps its 12 places: 1 / 3 becomes 16777216 / 12288,
        // raw 1365. The division truncates towards zero, so -1 / 3 gives raw -1365, where a
        // product would round down.
        long dividend = x.m_rawValue << FRACTIONAL_PLACES;
        // Division by zero does not throw: it is logged and the caller goes on with Zero.
        if (y.m_rawValue == 0)
        {
            Log.Error($"{x.m_rawValue} 0 除数不能为0");
            return Zero;
        }
        // The least long divided by -1 would fault instead of wrapping.
        return FromRaw(y.m_rawValue == -1 ? -dividend : dividend / y.m_rawValue);
    }

    public static Fix64 operator /(Fix64 x, int n) => x / (Fix64)n;
    public static Fix64 operator /(int n, Fix64 x) => (Fix64)n / x;
    /// <summary>
    /// A divisor nearer to zero than 1/4096 converts to zero and takes the logged path above.
    /// </summary>
    public static Fix64 operator /(Fix64 x, float f) => x / (Fix64)f;
    public static Fix64 operator /(float f, Fix64 x) => (Fix64)f / x;
    public static Fix64 operator /(Fix64 x, double d) => x / (Fix64)d;
    public static Fix64 operator /(double d, Fix64 x) => (Fix64)d / x;

    public static bool operator ==(Fix64 x, Fix64 y) => x.m_rawValue == y.m_rawValue;
    public static bool operator !=(Fix64 x, Fix64 y) => x.m_rawValue != y.m_rawValue;

    public static bool operator <(Fix64 x, Fix64 y) => x.m_rawValue < y.m_rawValue;
    public static bool operator >(Fix64 x, Fix64 y) => x.m_rawValue > y.m_rawValue;
    public static bool operator <=(Fix64 x, Fix64 y) => x.m_rawValue <= y.m_rawValue;
    public static bool operator >=(Fix64 x, Fix64 y) => x.m_rawValue >= y.m_rawValue;

    /// <summary>
    /// The float is truncated to a raw step before comparing, so raw 409 does not count as below
    /// 0.1f.
    /// </summary>
    public static bool operator <(Fix64 x, float f) => x < (Fix64)f;
    public static bool operator >(Fix64 x, float f) => x > (Fix64)f;
    public static bool operator <=(Fix64 x, float f) => x <= (Fix64)f;
    public static bool operator >=(Fix64 x, float f) => x >= (Fix64)f;

    public static bool operator <(Fix64 x, int n) => x < (Fix64)n;
    public static bool operator >(Fix64 x, int n) => x > (Fix64)n;
    public static bool operator <=(Fix64 x, int n) => x <= (Fix64)n;
    public static bool operator >=(Fix64 x, int n) => x >= (Fix64)n;

    public static bool operator <(Fix64 x, ushort n) => x < (Fix64)(int)n;
    public static bool operator >(Fix64 x, ushort n) => x > (Fix64)(int)n;
    public static bool operator <(ushort n, Fix64 x) => (Fix64)(int)n < x;
    public static bool operator >(ushort n, Fix64 x) => (Fix64)(int)n > x;
}
