namespace Engine;

/// <summary>Where an effect has been, for as long as its particles live: those that stay behind are found along it.</summary>
internal sealed class ParticlePath
{
    private const int Room = 128;

    private readonly (double Time, Vec2 Place)[] points = new (double, Vec2)[Room];
    private int first;
    private int count;

    public void Clear() => count = 0;

    /// <summary>Points closer together than they need be for such a life replace each other.</summary>
    public void Add(double time, Vec2 place, float life)
    {
        bool dense = count > 1 && time - Point(count - 2).Time < life / (Room - 8);
        if (!dense && count == Room)
            first = (first + 1) % Room;
        else if (!dense)
            count++;
        points[(first + count - 1) % Room] = (time, place);
    }

    /// <summary>Ask in rising order of time with one cursor, which starts at 0.</summary>
    public Vec2 At(double time, double now, Vec2 place, ref int cursor)
    {
        if (count == 0)
            return place;
        while (cursor < count && Point(cursor).Time <= time)
            cursor++;
        if (cursor == 0)
            return Point(0).Place;
        var before = Point(cursor - 1);
        var after = cursor < count ? Point(cursor) : (Time: now, Place: place);
        return after.Time <= before.Time ? after.Place : Vec2.Lerp(before.Place, after.Place, (float)((time - before.Time) / (after.Time - before.Time)));
    }

    private (double Time, Vec2 Place) Point(int index) => points[(first + index) % Room];
}
