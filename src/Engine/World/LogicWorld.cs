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
/// Exact questions about the bodies of the logic world, answered alike on every machine.
/// A grid sorts out far pairs; it never changes the answer.
/// </summary>
public static class LogicWorld
{
    private const double CellSize = 8;
    private const int Buckets = 1024;
    private const int MostCells = 64;

    /// <summary>Room for a usual crowd is made beforehand: bodies enter new cells in every step of a battle.</summary>
    private const int UsualCrowd = 16;

    private static readonly List<Member>[] Grid = MakeGrid();

    /// <summary>Every body in the grid once, for queries that would cross most of it.</summary>
    private static readonly List<Member> Placed = new(UsualCrowd * UsualCrowd);

    /// <summary>Bodies too large for the grid.</summary>
    private static readonly List<Member> Wide = [];
    private static readonly List<LogicBody> Touched = [];
    private static readonly Comparison<Found> ByShare = static (a, b) => a.Share != b.Share ? a.Share.CompareTo(b.Share) : ByKey!(a, b);
    private static readonly Comparison<Found> ByKey = static (a, b) =>
        a.Body.SortKey != b.Body.SortKey ? a.Body.SortKey.CompareTo(b.Body.SortKey) : a.Body.Serial.CompareTo(b.Body.Serial);

    private static Found[] found = new Found[64];
    private static int foundCount;
    private static int stamp;

    /// <summary>Lists of a sealed shape are written without a look at the kind of body.</summary>
    private readonly record struct Member(LogicBody Body);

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
        stamp++;
        body.QueryStamp = stamp;
        if (Range(own.XMin, own.YMin, own.XMax, own.YMax, out int x0, out int y0, out int x1, out int y1))
        {
            for (int y = y0; y <= y1; y++)
            {
                for (int x = x0; x <= x1; x++)
                    OverlapAll(Grid[Bucket(x, y)], own, mask);
            }
        }
        else
        {
            OverlapAll(Placed, own, mask);
        }
        OverlapAll(Wide, own, mask);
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
        stamp++;
        double dx = (double)bx - ax;
        double dy = (double)by - ay;
        double length = Math.Sqrt(dx * dx + dy * dy);
        if (Range(Math.Min(ax, bx), Math.Min(ay, by), Math.Max(ax, bx), Math.Max(ay, by), out int x0, out int y0, out int x1, out int y1))
        {
            for (int y = y0; y <= y1; y++)
            {
                for (int x = x0; x <= x1; x++)
                    MeetAll(Grid[Bucket(x, y)], ax, ay, bx, by, mask);
            }
        }
        else
        {
            MeetAll(Placed, ax, ay, bx, by, mask);
        }
        MeetAll(Wide, ax, ay, bx, by, mask);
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
        foreach (var bucket in Grid)
            bucket.Clear();
        foreach (var member in Placed)
            member.Body.Cells = LogicCells.Nowhere;
        foreach (var member in Wide)
            member.Body.Cells = LogicCells.Nowhere;
        Placed.Clear();
        Wide.Clear();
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
            bool small = Range(outline.XMin, outline.YMin, outline.XMax, outline.YMax, out int x0, out int y0, out int x1, out int y1);
            var cells = small ? new LogicCells(x0, y0, x1, y1) : LogicCells.Everywhere;
            if (cells.SameAs(body.Cells))
                continue;
            if (!small)
            {
                TakeOut(body);
                Wide.Add(new Member(body));
            }
            else if (body.Cells.IsEmpty)
            {
                TakeOut(body);
                body.PlacedAt = Placed.Count;
                Placed.Add(new Member(body));
            }
            LeaveCells(body, cells);
            EnterCells(body, cells);
            body.Cells = cells;
        }
        Touched.Clear();
    }

    private static void TakeOut(LogicBody body)
    {
        if (body.Cells.SameAs(LogicCells.Everywhere))
            Remove(Wide, body);
        if (!body.Cells.IsEmpty)
        {
            var last = Placed[^1];
            Placed[body.PlacedAt] = last;
            last.Body.PlacedAt = body.PlacedAt;
            Placed.RemoveAt(Placed.Count - 1);
        }
        LeaveCells(body, LogicCells.Nowhere);
        body.Cells = LogicCells.Nowhere;
    }

    /// <summary>Out of the cells that it doesn't keep: large bodies move by a row or column of them.</summary>
    private static void LeaveCells(LogicBody body, LogicCells kept)
    {
        var cells = body.Cells;
        for (int y = cells.Y0; y <= cells.Y1; y++)
        {
            for (int x = cells.X0; x <= cells.X1; x++)
            {
                if (!kept.Has(x, y))
                    Remove(Grid[Bucket(x, y)], body);
            }
        }
    }

    private static void EnterCells(LogicBody body, LogicCells cells)
    {
        var had = body.Cells;
        for (int y = cells.Y0; y <= cells.Y1; y++)
        {
            for (int x = cells.X0; x <= cells.X1; x++)
            {
                if (!had.Has(x, y))
                    Grid[Bucket(x, y)].Add(new Member(body));
            }
        }
    }

    private static void Remove(List<Member> from, LogicBody body)
    {
        for (int i = 0; i < from.Count; i++)
        {
            if (from[i].Body != body)
                continue;
            from[i] = from[^1];
            from.RemoveAt(from.Count - 1);
            return;
        }
    }

    private static void OverlapAll(List<Member> bucket, in Outline own, int mask)
    {
        foreach (var member in bucket)
        {
            var other = member.Body;
            if (other.QueryStamp == stamp)
                continue;
            other.QueryStamp = stamp;
            ref readonly var outline = ref other.Outline;
            if (outline.XMin > own.XMax || outline.XMax < own.XMin || outline.YMin > own.YMax || outline.YMax < own.YMin)
                continue;
            if (IsSeen(other, mask) && Outline.Touch(own, outline))
                Add(new Found { Body = other });
        }
    }

    private static void MeetAll(List<Member> bucket, double ax, double ay, double bx, double by, int mask)
    {
        foreach (var member in bucket)
        {
            var other = member.Body;
            if (other.QueryStamp == stamp)
                continue;
            other.QueryStamp = stamp;
            if (IsSeen(other, mask) && other.Outline.Enter(ax, ay, bx, by, out double share, out double nx, out double ny))
                Add(new Found { Body = other, Share = share, NormalX = nx, NormalY = ny });
        }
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

    private static bool Range(double xMin, double yMin, double xMax, double yMax, out int x0, out int y0, out int x1, out int y1)
    {
        x0 = Cell(xMin);
        y0 = Cell(yMin);
        x1 = Cell(xMax);
        y1 = Cell(yMax);
        return ((long)x1 - x0 + 1) * ((long)y1 - y0 + 1) <= MostCells;
    }

    private static List<Member>[] MakeGrid()
    {
        var grid = new List<Member>[Buckets];
        for (int i = 0; i < Buckets; i++)
            grid[i] = new List<Member>(UsualCrowd);
        return grid;
    }

    private static int Cell(double v) => Scalar.ToInt(Math.Floor(v / CellSize));

    private static int Bucket(int x, int y) => (x * 73856093 ^ y * 19349663) & (Buckets - 1);
}

/// <summary>The cells of the grid that a body lies in.</summary>
internal readonly struct LogicCells(int x0, int y0, int x1, int y1)
{
    public readonly int X0 = x0;
    public readonly int Y0 = y0;
    public readonly int X1 = x1;
    public readonly int Y1 = y1;

    public static LogicCells Nowhere => new(0, 0, -1, -1);
    public static LogicCells Everywhere => new(1, 1, -1, -1);

    /// <summary>True also for a body outside the grid, whose place is <see cref="Everywhere"/>.</summary>
    public bool IsEmpty => X1 < X0;

    public bool Has(int x, int y) => x >= X0 && x <= X1 && y >= Y0 && y <= Y1;

    public bool SameAs(LogicCells o) => X0 == o.X0 && Y0 == o.Y0 && X1 == o.X1 && Y1 == o.Y1;
}
