using System.Globalization;

namespace ZyQ;

/// <summary>
/// The number of the battle: 64 bits, 12 of them behind the point. Sums and products wrap, since every client
/// has to come out at the same bits, even for nonsense.
/// </summary>
public readonly partial struct Fix64 : IEquatable<Fix64>, IComparable<Fix64>
{
    public const int FRACTIONAL_PLACES = 12;
    public const long ONE = 1L << FRACTIONAL_PLACES;

    /// <summary>Below it the steps of a square root always arrive.</summary>
    private const long NearSquare = 1L << 37;

    /// <summary>From here on they wrap.</summary>
    private const long WrappingSquare = 1L << 51;

    public static readonly Fix64 One = FromRaw(ONE);
    public static readonly Fix64 Zero = FromRaw(0);
    public static readonly Fix64 MaxValue = FromRaw(int.MaxValue * ONE);
    public static readonly Fix64 MinValue = FromRaw(int.MinValue * ONE);

    private readonly long m_rawValue;

    public Fix64(long rawValue) => m_rawValue = rawValue;
    public Fix64(int value) => m_rawValue = (long)value << FRACTIONAL_PLACES;

    public long RawValue => m_rawValue;

    /// <summary>The same in every process, unlike the platform's own hashes.</summary>
    internal int Hash => (int)m_rawValue ^ (int)(m_rawValue >> 32);

    public static Fix64 FromRaw(long rawValue) => new(rawValue);

    public static Fix64 Abs(Fix64 x) => x.m_rawValue >= 0 ? x : -x;

    /// <summary>
    /// A fixed number of steps, never a test for convergence: the steps are the result. Where they are known to arrive at
    /// the whole root, the processor finds it faster.
    /// </summary>
    public static Fix64 Sqrt(Fix64 x)
    {
        long raw = x.m_rawValue;
        if (raw <= 0)
            return Zero;
        long dividend = raw << FRACTIONAL_PLACES;
        if (raw < NearSquare)
        {
            long whole = (long)Math.Sqrt(dividend);
            // One below a square the steps swing between two roots.
            if ((whole + 1) * (whole + 1) != dividend + 1)
                return FromRaw(whole);
        }
        return SqrtBySteps(x, dividend);
    }

    private static Fix64 SqrtBySteps(Fix64 x, long dividend)
    {
        long raw = x.m_rawValue;
        int steps = raw <= 100 * ONE ? 8 : raw <= 1000 * ONE ? 12 : 16;
        long root = (ONE + raw) >> 1;
        if (raw >= WrappingSquare)
            return SqrtOfHuge(x, root, steps);
        for (int i = 0; i < steps; i++)
            root = (dividend / root + root) >> 1;
        return FromRaw(root);
    }

    private static Fix64 SqrtOfHuge(Fix64 x, long root, int steps)
    {
        for (int i = 0; i < steps; i++)
            root = ((x / FromRaw(root)).m_rawValue + root) >> 1;
        if (root < 0)
            throw new ArithmeticException("Overflow");
        return FromRaw(root);
    }

    public int CompareTo(Fix64 other) => m_rawValue < other.m_rawValue ? -1 : m_rawValue > other.m_rawValue ? 1 : 0;
    public bool Equals(Fix64 other) => m_rawValue == other.m_rawValue;
    public override bool Equals(object obj) => obj is Fix64 other && Equals(other);
    public override int GetHashCode() => Hash;
    public override string ToString() => (m_rawValue / (decimal)ONE).ToString("0.############", CultureInfo.InvariantCulture);
}
