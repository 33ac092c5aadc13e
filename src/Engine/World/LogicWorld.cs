namespace Engine;

/// <summary>One body met by a query.</summary>
public struct Hit
{
    public LogicBody? Body;
    public float Distance;
    public Vec2 Point;
    public Vec2 Normal;
}

/// <summary>
/// Exact questions about the bodies of the logic world, answered alike on every machine. A battle has some two hundred
/// of them, and boxes side by side in memory are looked through faster than any grid is kept up to date.
/// </summary>
public static class LogicWorld
{
    private static readonly List<LogicBody> Touched = [];
    private static readonly Comparison<Found> ByShare = static (a, b) => a.Share != b.Share ? a.Share.CompareTo(b.Share) : ByKey!(a, b);
    private static readonly Comparison<Found> ByKey = static (a, b) =>
        a.Body.SortKey != b.Body.SortKey ? a.Body.SortKey.CompareTo(b.Body.SortKey) : a.Body.Serial.CompareTo(b.Body.Serial);

    private static Found[] found = new Found[64];
    private static int foundCount;
    private static Place[] places = new Place[256];
    private static int placeCount;

    private struct Place
    {
        public double XMin, YMin, XMax, YMax;
        public LogicBody Body;
    }

    private struct Found
    {
        public LogicBody Body;
        public double Share;
        public double NormalX, NormalY;
    }

    /// <summary>Bodies of the mask that share a point with this one, by sort key, then serial. Never itself.</summary>
    public static int Overlap(LogicBody body, int mask, Hit[] into)
    {
        if (!body.IsOn)
            return 0;
        Settle();
        ref readonly var own = ref body.Outline;
        if (!own.IsSolid)
            return 0;
        foundCount = 0;
        foreach (ref readonly var place in places.AsSpan(0, placeCount))
        {
            if (place.XMin > own.XMax || place.XMax < own.XMin || place.YMin > own.YMax || place.YMax < own.YMin)
                continue;
            var other = place.Body;
            if (other != body && IsSeen(other, mask) && Outline.Touch(own, other.Outline))
                Add(new Found { Body = other });
        }
        Sort(ByKey);
        int count = Math.Min(foundCount, into.Length);
        for (int i = 0; i < count; i++)
            into[i] = new Hit { Body = found[i].Body };
        Forget();
        return count;
    }

    /// <summary>Bodies on a line, each at its entry point, nearest first. One that holds the start is met there, at distance 0.</summary>
    public static int Line(float ax, float ay, float bx, float by, int mask, Hit[] into)
    {
        Settle();
        foundCount = 0;
        double dx = (double)bx - ax;
        double dy = (double)by - ay;
        double length = Math.Sqrt(dx * dx + dy * dy);
        foreach (ref readonly var place in places.AsSpan(0, placeCount))
        {
            var other = place.Body;
            if (IsSeen(other, mask) && other.Outline.Meets(ax, ay, bx, by, out var entry))
                Add(new Found { Body = other, Share = entry.Share, NormalX = entry.NormalX, NormalY = entry.NormalY });
        }
        Sort(ByShare);
        int count = Math.Min(foundCount, into.Length);
        for (int i = 0; i < count; i++)
        {
            ref var f = ref found[i];
            double nl = Math.Sqrt(f.NormalX * f.NormalX + f.NormalY * f.NormalY);
            into[i] = new Hit
            {
                Body = f.Body,
                Distance = (float)(length * f.Share),
                Point = new Vec2((float)(ax + dx * f.Share), (float)(ay + dy * f.Share)),
                Normal = nl == 0 ? default : new Vec2((float)(f.NormalX / nl), (float)(f.NormalY / nl)),
            };
        }
        Forget();
        return count;
    }

    /// <summary>Forgets every body. Between battles and tests.</summary>
    public static void Reset()
    {
        while (placeCount > 0)
            TakeOut(places[placeCount - 1].Body);
        Touched.Clear();
    }

    internal static void Enter(LogicBody body) => Touch(body);

    internal static void Touch(LogicBody body)
    {
        if (body.IsTouched || body.IsDestroyed)
            return;
        body.IsTouched = true;
        Touched.Add(body);
    }

    internal static void Leave(LogicBody body)
    {
        TakeOut(body);
        if (body.IsTouched)
            Touched.Remove(body);
        body.IsTouched = true;
    }

    /// <summary>Moves since the last query count for this one.</summary>
    private static void Settle()
    {
        if (Touched.Count == 0)
            return;
        foreach (var body in Touched)
        {
            body.IsTouched = false;
            ref var outline = ref body.Outline;
            outline.Compute(body);
            if (!outline.IsSolid)
            {
                TakeOut(body);
                continue;
            }
            if (body.PlacedAt < 0)
            {
                if (placeCount == places.Length)
                    Array.Resize(ref places, placeCount * 2);
                body.PlacedAt = placeCount++;
            }
            places[body.PlacedAt] = new Place { XMin = outline.XMin, YMin = outline.YMin, XMax = outline.XMax, YMax = outline.YMax, Body = body };
        }
        Touched.Clear();
    }

    private static void TakeOut(LogicBody body)
    {
        if (body.PlacedAt < 0)
            return;
        ref var last = ref places[--placeCount];
        places[body.PlacedAt] = last;
        last.Body.PlacedAt = body.PlacedAt;
        last = default;
        body.PlacedAt = -1;
    }

    private static bool IsSeen(LogicBody body, int mask) =>
        (mask & 1 << (body.Layer & 31)) != 0 && body.CollisionOn && body.Simulated && body.IsOn;

    private static void Add(Found item)
    {
        if (foundCount == found.Length)
            Array.Resize(ref found, found.Length * 2);
        found[foundCount++] = item;
    }

    /// <summary>By insertion: the lists are short and often nearly in order.</summary>
    private static void Sort(Comparison<Found> order)
    {
        for (int i = 1; i < foundCount; i++)
        {
            var item = found[i];
            int at = i;
            while (at > 0 && order(found[at - 1], item) > 0)
            {
                found[at] = found[at - 1];
                at--;
            }
            found[at] = item;
        }
    }

    private static void Forget() => Array.Clear(found, 0, foundCount);
}
