/*
 * Checks the static LogicWorld by building a few LogicBody objects and comparing what Overlap and
 * Line write into a shared hits array. Body makes a body, which takes part in queries as soon as
 * it exists. The int a query returns says how many entries of hits are valid; the rest may be left
 * from earlier queries.
 */
namespace Engine.Tests;

public class LogicWorldTests : IDisposable
{
    private readonly Hit[] hits = new Hit[300];

    /// <summary>
    /// The world is static and xunit makes a new instance for each test, so resetting here and in
    /// Dispose keeps bodies of one test out of the next.
    /// </summary>
    public LogicWorldTests() => LogicWorld.Reset();
    public void Dispose() => LogicWorld.Reset();

    private static LogicBody Body(Shape shape, float x, float y, int key = 0, float degrees = 0) =>
        new() { Shape = shape, X = x, Y = y, SortKey = key, Rot = Rot.AboutZ(degrees) };

    [Fact]
    public void The_raw_place_is_that_of_the_rounded_float()
    {
        var body = new LogicBody();
        // Above 2^24 a float holds only even whole numbers, so 20,480,001 becomes 20,480,000,
        // while -4097 fits exactly.
        body.SetRaw(20_480_001, -4097);
        Assert.Equal(20_480_000, body.RawX);
        Assert.Equal(-4097, body.RawY);
    }

    [Theory]
    [InlineData(3.0f, 0f, true)]
    [InlineData(3.001f, 0f, false)]
    [InlineData(2.2f, 2.2f, false)]
    public void Touching_counts(float x, float y, bool touches)
    {
        // The radii add up to 3, so a distance of exactly 3 touches. At (2.2, 2.2) each axis is
        // below 3 but the distance is about 3.11, so comparing bounding boxes alone would answer
        // wrongly.
        var circle = Body(new Circle(2), 0, 0);
        Body(new Circle(1), x, y);
        Assert.Equal(touches ? 1 : 0, LogicWorld.Overlap(circle, -1, hits));
    }

    [Fact]
    public void Bodies_that_are_off_see_and_are_seen_by_nobody()
    {
        var parent = new LogicBody();
        var body = Body(new BoxShape(2, 2), 0, 0);
        var other = Body(new BoxShape(2, 2), 1, 1);
        body.SetParent(parent);
        Assert.Equal(1, LogicWorld.Overlap(other, -1, hits));
        // Switching off the parent silences the child in both directions, as the one found and as
        // the one asking.
        parent.On = false;
        Assert.Equal(0, LogicWorld.Overlap(other, -1, hits));
        Assert.Equal(0, LogicWorld.Overlap(body, -1, hits));
        parent.On = true;
        body.Layer = 3;
        // The mask has one bit per layer; 1 << 2 lacks the bit of layer 3.
        Assert.Equal(0, LogicWorld.Overlap(other, 1 << 2, hits));
        parent.X = 50;
        Assert.Equal(0, LogicWorld.Overlap(other, -1, hits));
        parent.Remove();
        Assert.Null(body.Alive());
    }

    /// <summary>The grid must answer like a walk over all pairs.</summary>
    [Fact]
    public void Near_and_far_bodies_give_the_same_set_as_all_pairs()
    {
        var random = new Random(7);
        var bodies = new List<LogicBody>();
        for (int i = 0; i < 400; i++)
        {
            Shape shape = (i % 3) switch
            {
                0 => new Circle(0.5f + random.NextSingle() * 4),
                1 => new BoxShape(1 + random.NextSingle() * 9, 1 + random.NextSingle() * 3),
                _ => new Polygon([new Vec2(-2, -1), new Vec2(3, 0), new Vec2(0, 4)]),
            };
            bodies.Add(Body(shape, random.NextSingle() * 120 - 60, random.NextSingle() * 120 - 60, random.Next(50), random.Next(360)));
        }
        for (int round = 0; round < 3; round++)
        {
            foreach (var body in bodies)
            {
                int count = LogicWorld.Overlap(body, -1, hits);
                // With 400 bodies and only 50 sort keys, ties are certain, and Serial settles
                // them.
                var expected = bodies.Where(o => o != body && Outline.Touch(body.Outline, o.Outline)).OrderBy(o => o.SortKey).ThenBy(o => o.Serial);
                Assert.Equal(expected, hits.Take(count).Select(h => h.Body!));
            }
            // Moving the bodies between rounds makes the next queries depend on the grid following
            // changes of X.
            foreach (var body in bodies)
                body.X += random.NextSingle() * 30 - 15;
        }
    }

    [Fact]
    public void A_line_meets_each_body_once_and_the_nearest_first()
    {
        var far = Body(new BoxShape(2, 2), 10, 0, key: 1);
        var near = Body(new Circle(1), 5, 0, key: 2);
        var around = Body(new BoxShape(4, 4), 0, 0, key: 3);
        Body(new Circle(1), 5, 3);
        // The line starts inside around, hence distance 0; it meets near at 5 - 1 = 4 and far at
        // 10 - 1 = 9. The sort keys run the other way, so order by key would fail, and the circle
        // at (5, 3) reaches down only to y = 2.
        int count = LogicWorld.Line(0, 0, 20, 0, -1, hits);
        Assert.Equal([around, near, far], hits.Take(count).Select(h => h.Body!));
        Assert.Equal([0f, 4f, 9f], hits.Take(count).Select(h => h.Distance));
        Assert.Equal(-1f, hits[1].Normal.X);
    }

    [Fact]
    public void Outlines_that_are_not_convex_are_refused()
    {
        Assert.Throws<ArgumentException>(() => new Polygon([new Vec2(0, 0), new Vec2(4, 0), new Vec2(1, 1), new Vec2(0, 4)]));
        Assert.Throws<ArgumentException>(() => new Polygon([new Vec2(0, 0), new Vec2(4, 0)]));
    }
}
