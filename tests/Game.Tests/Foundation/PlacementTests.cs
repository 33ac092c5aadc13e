using ZyQ;

namespace Game.Tests.Foundation;

public sealed class PlacementTests : IDisposable
{
    public PlacementTests()
    {
        GameLogicProcess.LogicRandom = new BattleRandom(12);
        GameLogicProcess.randomCount = 0;
        Log.Kept = true;
        Log.Take();
    }

    public void Dispose()
    {
        TextMap.Clear();
        Log.Kept = false;
    }

    [Theory]
    [InlineData(1, 0, 0)]
    [InlineData(0, 0, 90)]
    [InlineData(0, -2, -90)]
    [InlineData(-3, 0, 180)]
    public void Angles_are_signed_degrees_from_the_right(float x, float y, float angle) =>
        Assert.Equal(angle, CommonHelper.CalcAngle(x, y), 4);

    [Fact]
    public void Every_random_place_costs_its_draws()
    {
        Assert.Equal((4096, 0), (CommonHelper.RotateToDir(0f).x.RawValue, CommonHelper.RotateToDir(0f).y.RawValue));
        var centre = new FixVector2(7, 9);
        CommonHelper.RandomDir();
        Assert.Equal(1, GameLogicProcess.randomCount);
        Assert.Equal(centre, CommonHelper.RandomCirclePos(centre, (Fix64)0.9f));
        Assert.Equal(3, GameLogicProcess.randomCount);
        CommonHelper.RandomRectPos(centre, centre * 2);
        Assert.Equal(5, GameLogicProcess.randomCount);
    }

    [Fact]
    public void A_ring_without_free_ground_widens_every_twenty_tries()
    {
        var lines = TextMap.Open(60, 60);
        for (int y = 20; y < 40; y++)
            lines[y] = new string('.', 20) + new string('#', 20) + new string('.', 20);
        TextMap.Load(3, lines);
        var found = CommonHelper.RandomHaloMapValidPos(new FixVector2(90, 90), (Fix64)2, (Fix64)8);
        Assert.True(NavMap.CurrentMap.IsValid(found));
        string told = Log.Take(LogLevel.Error)[0];
        Assert.Equal("随机了 20 次还没有随机到有效范围 当前范围 2,8 扩展到 32,38", told);
    }

    [Fact]
    public void A_search_on_a_map_without_free_ground_ends_at_its_centre()
    {
        TextMap.Load(3, "####", "####");
        var centre = new FixVector2(5, 3);
        Assert.Equal(centre, CommonHelper.RandomCircleMapValidPos(centre, (Fix64)4, Fix64.One));
    }

    [Fact]
    public void A_place_by_a_wall_moves_away_from_it()
    {
        TextMap.Load(3, TextMap.Open(20, 20));
        NavMap.CurrentMap.AddGridValid(10, 5, 1);
        var centre = new FixVector2(16, 16);
        var open = new FixVector2(40, 40);
        Assert.Equal(open, CommonHelper.GetValidPosByValidRadius(open, centre, (Fix64)5));
        var moved = CommonHelper.GetValidPosByValidRadius(new FixVector2(28, 16), centre, (Fix64)5);
        Assert.True(moved.ToVector2.Near(new Vec2(23.0048828125f, 16)), moved.ToString());
    }
}
