namespace Engine;

/// <summary>
/// Trigonometry that gives the same bits everywhere: fixed range reduction and series in double
/// from sums, products, quotients and square roots, rounded to float once at the end.
/// </summary>
public static class ExactMath
{
    private const double Pi = 3.14159265358979323846;
    private const double HalfPi = Pi / 2;
    private const double HalfPiTail = 6.123233995736766e-17;

    public static float Sin(float angle) => Wave(angle, 0);

    public static float Cos(float angle) => Wave(angle, 1);

    /// <summary>Arguments beyond -1 and 1 count as these; not-a-number gives 0.</summary>
    public static float Acos(float x)
    {
        if (float.IsNaN(x))
            return 0;
        double v = Math.Clamp((double)x, -1.0, 1.0);
        return (float)Angle(Math.Sqrt((1 - v) * (1 + v)), v);
    }

    public static float Atan2(float y, float x) => !float.IsFinite(x) || !float.IsFinite(y) ? 0 : (float)Angle(y, x);

    private static float Wave(float angle, int quarter)
    {
        if (!float.IsFinite(angle) || MathF.Abs(angle) > 1e9f)
            return 0;
        double x = angle;
        double turns = Math.Floor(x / HalfPi + 0.5);
        double r = x - turns * HalfPi - turns * HalfPiTail;
        int q = (int)((long)turns + quarter & 3);
        double value = (q & 1) == 0 ? SinSeries(r) : CosSeries(r);
        return (float)(q < 2 ? value : -value);
    }

    private static double SinSeries(double x)
    {
        double s = x * x;
        return x * (1 - s / 6 * (1 - s / 20 * (1 - s / 42 * (1 - s / 72 * (1 - s / 110 * (1 - s / 156 * (1 - s / 210)))))));
    }

    private static double CosSeries(double x)
    {
        double s = x * x;
        return 1 - s / 2 * (1 - s / 12 * (1 - s / 30 * (1 - s / 56 * (1 - s / 90 * (1 - s / 132 * (1 - s / 182 * (1 - s / 240)))))));
    }

    private static double Angle(double y, double x)
    {
        if (x == 0 && y == 0)
            return 0;
        double ax = Math.Abs(x);
        double ay = Math.Abs(y);
        double a = ay <= ax ? Atan(ay / ax) : HalfPi - Atan(ax / ay);
        if (x < 0)
            a = Pi - a;
        return y < 0 ? -a : a;
    }

    /// <summary>For 0..1. Three halvings bring the argument under 0.1, where the series is short.</summary>
    private static double Atan(double x)
    {
        x /= 1 + Math.Sqrt(1 + x * x);
        x /= 1 + Math.Sqrt(1 + x * x);
        x /= 1 + Math.Sqrt(1 + x * x);
        double s = x * x;
        double sum = 0;
        for (int k = 17; k >= 1; k -= 2)
            sum = 1.0 / k - s * sum;
        return 8 * x * sum;
    }
}
