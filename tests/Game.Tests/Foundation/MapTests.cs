using ZyQ;

namespace Game.Tests.Foundation;

public sealed class MapTests : IDisposable
{
    public void Dispose()
    {
        TextMap.Clear();
        Log.Kept = false;
    }

    [Fact]
    public void Cells_run_on_from_row_to_row_through_words_of_31()
    {
        var lines = new string[7];
        for (int y = 0; y < 7; y++)
            lines[6 - y] = string.Concat(Enumerable.Range(0, 13).Select(x => (x * 5 + y * 3) % 4 == 0 ? '#' : '.'));
        TextMap.Load(3, lines);
        for (int y = 0; y < 7; y++)
        {
            for (int x = 0; x < 13; x++)
            {
                Assert.Equal((x * 5 + y * 3) % 4 != 0, Map.CurrentMap.IsGridValid(x, y));
                Assert.Equal((x * 5 + y * 3) % 4 != 0, NavMap.CurrentMap.IsGridValid(x, y));
            }
        }
    }

    public static readonly TheoryData<string, Action<byte[]>, int> Faults = new()
    {
        { "cut in the cells", _ => { }, 24 },
        { "cut in the area", _ => { }, 30 },
        { "empty", _ => { }, 0 },
        { "no cell size", b => b[16] = 0, 999 },
        { "negative size", b => b[11] = 0x80, 999 },
        { "huge size", b => b[10] = 0x7f, 999 },
        { "an area outside", b => b[^8] = 200, 999 },
    };

    [Theory]
    [MemberData(nameof(Faults))]
    public void A_damaged_file_gives_no_map_and_one_line(string what, Action<byte[]> damage, int length)
    {
        TextMap.Clear();
        Log.Kept = true;
        Log.Take();
        byte[] good = TextMap.Bytes(3, true, TextMap.Open(8, 8));
        byte[] bad = good.Take(length).ToArray();
        damage(bad);
        Assert.False(Map.Open(what, bad));
        Assert.Null(Map.CurrentMap);
        Assert.Contains(what, Assert.Single(Log.Take(LogLevel.Error)));
        Assert.True(Map.Open("good", good));
    }

    [Fact]
    public void Counters_wrap_and_walls_stay_walls()
    {
        TextMap.Load(3, "#..", "...");
        var map = Map.CurrentMap;
        map.SubGridValid(1, 1, 1);
        Assert.Equal(255, map.grids[1, 1].valid);
        Assert.False(map.IsValid(new FixVector2(4, 4)));
        map.AddGridValid(1, 1, 1);
        Assert.True(map.IsValid(new FixVector2(4, 4)));
        map.AddGridValid(0, 1, 1);
        map.SubGridValid(0, 1, 1);
        Assert.True(map.IsGridInValid(0, 1));
        Assert.True(map.IsValid(new FixVector2(-2.9f, 0)));
        Assert.False(map.IsValid(new FixVector2(-3, 0)));
    }

    [Fact]
    public void Footprints_list_the_cells_of_a_circle_with_the_way_out()
    {
        TextMap.Load(3, TextMap.Open(9, 9));
        var small = new ActorCollider();
        small.Build(2);
        Assert.Equal((0, 0), (small.offsetX.Single(), small.offsetY.Single()));
        Assert.Equal(1.4142f, small.distances[0], 4);

        var body = new ActorCollider();
        body.Build(3);
        Assert.Equal([0, 1, 0], body.offsetX);
        Assert.Equal([1, 0, 0], body.offsetY);
        Assert.Equal([3f, 3f, 0f], body.distances);
        Assert.True(body.normals[0].SameBits(new Vec2(0, -1)) || body.normals[0].Near(new Vec2(0, -1)));
        Assert.True(body.normals[1].Near(new Vec2(-1, 0)));
    }

    /// <summary>Rows of bits are only a faster road: the sums must be those of going through the cells one by one.</summary>
    [Theory]
    [InlineData(3)]
    [InlineData(7.5f)]
    [InlineData(15)]
    [InlineData(60)]
    public void The_quick_stand_test_gives_the_bits_of_the_plain_one(float radius)
    {
        var lines = new string[50];
        for (int y = 0; y < 50; y++)
            lines[49 - y] = string.Concat(Enumerable.Range(0, 80).Select(x => (x * x + y * 7) % 11 < 3 ? '#' : '.'));
        TextMap.Load(3, lines);
        Map.CurrentMap.SubGridValid(20, 20, 4);
        var body = new ActorCollider();
        body.Build(radius);
        for (int i = 0; i < 500; i++)
        {
            var pos = new FixVector2(i * 37 % 260 - 9, i * 53 % 170 - 9);
            var (hit, normal, distance, all) = Plain(pos, body);
            var result = new Hit();
            bool outside = false;
            var middle = FixVector2.zero;
            Assert.Equal(hit, Map.CurrentMap.CheckAverageCollision(pos, body, ref result, out bool allHit, ref outside, ref middle));
            Assert.Equal(all, allHit);
            Assert.True(normal.SameBits(result.Normal) && Scalar.SameBits(distance, result.Distance), $"at {pos}");
            Assert.Equal(outside, middle != FixVector2.zero);
        }
    }

    private static (bool, Vec2, float, bool) Plain(FixVector2 pos, ActorCollider body)
    {
        var map = Map.CurrentMap;
        var normal = Vec2.Zero;
        float distance = 0;
        int count = 0;
        if (map.GetGridXY(pos.ToVector2, out int x, out int y))
        {
            for (int i = 0; i < body.GridCount; i++)
            {
                int cellX = x + body.offsetX[i];
                int cellY = y + body.offsetY[i];
                if (!map.HasGrid(cellX, cellY) || map.grids[cellX, cellY].valid == 0)
                    continue;
                distance += body.distances[i];
                normal += body.normals[i];
                count++;
            }
        }
        return count == 0 ? (false, normal, distance, false) : (true, (normal / count).Normalised, distance / count, count == body.GridCount);
    }

    [Fact]
    public void The_nearer_edge_is_the_first_free_place_on_the_way()
    {
        TextMap.Load(3, "..........", "...####...", "..........");
        var map = NavMap.CurrentMap;
        var wall = new FixVector2(13, 4);
        Assert.Equal(wall, map.GetCloserEdgePoint(wall, wall));
        var edge = map.GetCloserEdgePoint(new FixVector2(1, 4), wall);
        Assert.True(map.IsValid(edge));
        Assert.Equal(5, (int)edge.x);
    }

    [Fact]
    public void A_blocked_place_moves_to_the_first_free_one_towards_the_middle()
    {
        TextMap.Load(3, "...........", "...........", "##.........", "##.........", "...........");
        var start = new FixVector2(1.3f, 4.7f);
        var found = CommonHelper.FindMapValidPos(start);

        var step = Map.CurrentMap.CenterNormalized(start) * (Fix64)0.001f;
        var slow = start;
        while (!Map.CurrentMap.IsValid(slow))
            slow += step;
        Assert.Equal(slow, found);
        Assert.Equal(found, CommonHelper.FindMapValidPos(found));

        TextMap.Load(3, "#####", "#####", "#####");
        Assert.Equal(Map.CurrentMap.Center, CommonHelper.FindMapValidPos(new FixVector2(1, 1)));
    }

    /// <summary>Such a place still counts as one of the outermost cell, and the way from there may lead along the rim.</summary>
    [Fact]
    public void A_place_just_beside_the_map_finds_in()
    {
        TextMap.Load(3, [.. Enumerable.Repeat(".....", 38), "#....", "#...."]);
        var start = new FixVector2(-1, 1);
        var found = CommonHelper.FindMapValidPos(start);
        Assert.NotEqual(Map.CurrentMap.Center, found);
        Assert.Equal((-1, 6), ((int)found.x, (int)found.y));
    }
}
