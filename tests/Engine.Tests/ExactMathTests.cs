/*
 * Compares ExactMath with the double results of System.Math over swept inputs, through
 * AssertClose, and then pins a few exact values, among them the results for NaN and for input
 * outside the domain.
 */
namespace Engine.Tests;

public class ExactMathTests
{
    [Fact]
    public void Results_are_the_nearest_floats_or_their_neighbours()
    {
        for (float a = -20; a < 20; a += 0.0137f)
        {
            AssertClose(Math.Sin(a), ExactMath.Sin(a));
            AssertClose(Math.Cos(a), ExactMath.Cos(a));
            AssertClose(Math.Atan2(a, 1.7f), ExactMath.Atan2(a, 1.7f));
            AssertClose(Math.Atan2(1.7f, a), ExactMath.Atan2(1.7f, a));
        }
        for (float x = -1; x <= 1; x += 0.00137f)
            AssertClose(Math.Acos(x), ExactMath.Acos(x));
    }

    [Fact]
    public void Worked_values()
    {
        Assert.Equal(90f, ExactMath.Acos(0) * 57.29578f);
        Assert.Equal(0f, ExactMath.Sin(float.NaN));
        Assert.Equal(0f, ExactMath.Acos(2));
        var turned = Rot.AboutZ(90) * new Vec3(1, 0);
        // The casts cut toward zero, so 4095 pins Y just below 1, not at 1.
        Assert.Equal((0L, 4095L), ((long)(turned.X * 4096), (long)(turned.Y * 4096)));
        turned = Rot.AboutZ(30) * new Vec3(1, 0);
        Assert.Equal((3547L, 2048L), ((long)(turned.X * 4096), (long)(turned.Y * 4096)));
    }

    /// <summary>
    /// Neighbouring floats differ by at most about 1.2e-7 of their value; the added 1e-12 leaves
    /// some room where the expected value is close to 0.
    /// </summary>
    private static void AssertClose(double expected, float actual) =>
        Assert.True(Math.Abs(expected - actual) <= Math.Abs(expected) * 1.2e-7 + 1e-12, $"{expected} and {actual}");
}
