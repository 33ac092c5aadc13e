using ZyQ;

namespace Game.Tests.Foundation;

public sealed class Fix64Tests : IDisposable
{
    public Fix64Tests()
    {
        Log.Kept = true;
        Log.Take();
    }

    public void Dispose() => Log.Kept = false;

    private static Fix64 Raw(long raw) => Fix64.FromRaw(raw);

    [Theory]
    [InlineData(0.1f, 409)]
    [InlineData(-0.1f, -409)]
    [InlineData(2147483648f, 8796093018112)]
    [InlineData(3e9f, 8796093018112)]
    [InlineData(-2147483648f, -8796093022208)]
    [InlineData(2147483520f, 2147483520L * 4096)]
    public void Floats_are_cut_towards_zero_and_held_at_the_ends(float value, long raw) =>
        Assert.Equal(raw, ((Fix64)value).RawValue);

    [Theory]
    [InlineData(-2048, 0, -1)]
    [InlineData(16781311, 4097, 4096)]
    public void Whole_numbers_differ_by_the_way_they_are_made(long raw, int asInt, long asLong)
    {
        Assert.Equal(asInt, (int)Raw(raw));
        Assert.Equal(asLong, (long)Raw(raw));
    }

    [Fact]
    public void Products_are_floored_quotients_cut_and_both_wrap()
    {
        Assert.Equal(-1, (Raw(-1) * Raw(1)).RawValue);
        Assert.Equal(0, (Raw(1) * Raw(1)).RawValue);
        Assert.Equal(0, (Raw(-1) / 2).RawValue);
        Assert.Equal(-(1L << 51), (Raw(1L << 50) * 2).RawValue);
        Assert.Equal(-(1L << 51), (Raw(1L << 50) * (Fix64)2).RawValue);
        Assert.Equal(long.MinValue, (Raw(1L << 51) / Raw(-1)).RawValue);
        Assert.Equal(1L << 43, (-Fix64.MinValue).RawValue);
    }

    [Fact]
    public void Division_by_nothing_is_logged_and_gives_zero()
    {
        foreach (var quotient in new[] { (Fix64)5 / Fix64.Zero, (Fix64)5 / 0, (Fix64)5 / 0.0002f, 5 / Fix64.Zero })
            Assert.Equal(Fix64.Zero, quotient);
        Assert.Equal(Enumerable.Repeat("20480 0 除数不能为0", 4), Log.Take(LogLevel.Error));
    }

    [Theory]
    [InlineData(-4096, 0)]
    [InlineData(0, 0)]
    [InlineData(4096, 4096)]
    [InlineData(8192, 5792)]
    [InlineData(16384, 8192)]
    [InlineData(9 * 4096, 3 * 4096)]
    [InlineData(4096000, 129526)]
    [InlineData(409600000000, 40960000)]
    public void Square_roots_are_their_steps(long raw, long root) => Assert.Equal(root, Fix64.Sqrt(Raw(raw)).RawValue);

    [Fact]
    public void The_short_way_to_a_square_root_ends_at_the_same_bits()
    {
        long raw = 1;
        for (int i = 0; i < 20000; i++)
        {
            long root = (4096 + raw) >> 1;
            for (int step = raw <= 409600 ? 8 : raw <= 4096000 ? 12 : 16; step > 0; step--)
                root = ((raw << 12) / root + root) >> 1;
            Assert.Equal(root, Fix64.Sqrt(Raw(raw)).RawValue);
            raw = i < 15000 ? raw + 1 : raw + raw / 90 + i;
            if (raw >= 1L << 51)
                break;
        }
    }

    [Theory]
    [InlineData(4096, "1")]
    [InlineData(6144, "1.5")]
    [InlineData(1, "0.000244140625")]
    [InlineData(-2048, "-0.5")]
    [InlineData(409, "0.099853515625")]
    public void Texts_are_exact(long raw, string text) => Assert.Equal(text, Raw(raw).ToString());

    [Theory]
    [InlineData(3 * 4096, 4 * 4096, 2457, 3276)]
    [InlineData(4096, 4096, 2896, 2896)]
    [InlineData(100 * 4096, 0, 4000, 0)]
    [InlineData(64, 0, 4096, 0)]
    [InlineData(63, 63, 63, 63)]
    public void Unit_vectors_come_from_the_cut_reciprocal(long x, long y, long unitX, long unitY)
    {
        var unit = new FixVector2(Raw(x), Raw(y)).normalized;
        Assert.Equal((unitX, unitY), (unit.x.RawValue, unit.y.RawValue));
    }

    [Fact]
    public void A_length_that_wraps_gives_no_direction_and_one_line()
    {
        var unit = new FixVector2(Raw(3_100_000_000), Fix64.Zero).normalized;
        Assert.Equal(FixVector2.zero, unit);
        Assert.Single(Log.Take(LogLevel.Error));
    }

    /// <summary>The sum of many mixed operations, written down once: another runtime or build that differs by a bit shows here.</summary>
    [Fact]
    public void A_long_calculation_ends_at_the_same_bits_everywhere()
    {
        var at = new FixVector2(1200.37f, 750.11f);
        var way = new FixVector2(0.6f, 0.8f);
        long sum = 0;
        for (int i = 1; i <= 20000; i++)
        {
            way = (way + ZyQBase.CommonHelper.RotateToDir(i * 7 % 360) * (Fix64)0.3f).normalized;
            at += way * (Fix64)0.067f * (100 + i % 37);
            var fraction = FixVector2.Distance(at, way) / (3 + i % 11);
            sum = unchecked(sum * 31 + at.x.RawValue + at.y.RawValue * 7 + fraction.RawValue);
        }
        Assert.Equal(5008980971611967255, sum);
    }
}
