namespace ZyQ;

/// <summary>
/// The way that the guide arrow shows, round rocks and ponds. It looks for itself: each search of the battle leaves traces that
/// the next one meets, so one more on this client would part it from the others.
/// </summary>
internal sealed class GuideWay
{
    private const int Margin = 6;
    private const int MostAhead = 40;
    private const int MarginSteps = 4;

    /// <summary>Guards walk about. As long as theirs stays as near as that to where it was, the way is the same.</summary>
    private const float Drift = 60;

    private readonly Queue<int> open = new();
    private int[] steps = [];
    private Vec2 goal;
    private int version = -1;

    /// <summary>The farthest place of the way that lies in a straight line from here; the goal itself where nothing is in between.</summary>
    public Vec2 Next(FixVector2 from, Vec2 to)
    {
        if (NavMap.CurrentMap is not { } map)
            return to;
        if ((to - goal).Length > Drift || version != Map.Version || steps.Length != map.GridCount)
            Flood(map, to);
        int cell = StartOf(map, from);
        if (cell < 0)
            return to;
        var next = to;
        for (int ahead = 0; ahead < MostAhead; ahead++)
        {
            if (steps[cell] == 1)
                return Map.CurrentMap.IsOpen(from, (FixVector2)to) ? to : next;
            cell = Downhill(map, cell);
            var place = PlaceOf(map, cell);
            if (ahead > 1 && !IsFree(map, from, place))
                break;
            next = place.ToVector2;
        }
        return next;
    }

    private void Flood(NavMap map, Vec2 to)
    {
        (goal, version) = (to, Map.Version);
        if (steps.Length != map.GridCount)
            steps = new int[map.GridCount];
        Array.Clear(steps);
        map.GetGridXY((FixVector2)to, out int x, out int y);
        for (int side = 0; side <= Margin && open.Count == 0; side++)
            Visit(map, x, y, side, 1);
        while (open.TryDequeue(out int cell))
            Visit(map, cell % NavMap.maxGridXCount, cell / NavMap.maxGridXCount, 1, steps[cell] + 1);
    }

    private void Visit(NavMap map, int x, int y, int side, int step)
    {
        for (int dx = -side; dx <= side; dx++)
        {
            for (int dy = -side; dy <= side; dy++)
            {
                if (!map.HasGrid(x + dx, y + dy) || !map.IsGridValid(x + dx, y + dy) || steps[map.GetGridIndex(x + dx, y + dy)] != 0)
                    continue;
                steps[map.GetGridIndex(x + dx, y + dy)] = step;
                open.Enqueue(map.GetGridIndex(x + dx, y + dy));
            }
        }
    }

    /// <summary>Who stands close to a wall stands on no cell of the way.</summary>
    private int StartOf(NavMap map, FixVector2 from)
    {
        map.GetGridXY(from, out int x, out int y);
        int best = -1, least = int.MaxValue;
        for (int dx = -Margin; dx <= Margin; dx++)
        {
            for (int dy = -Margin; dy <= Margin; dy++)
            {
                int away = dx * dx + dy * dy;
                if (away >= least || !map.HasGrid(x + dx, y + dy) || steps[map.GetGridIndex(x + dx, y + dy)] == 0)
                    continue;
                (best, least) = (map.GetGridIndex(x + dx, y + dy), away);
            }
        }
        return best;
    }

    private int Downhill(NavMap map, int cell)
    {
        int x = cell % NavMap.maxGridXCount, y = cell / NavMap.maxGridXCount;
        int best = cell;
        float least = float.MaxValue;
        map.GetGridXY((FixVector2)goal, out int goalX, out int goalY);
        for (int dx = -1; dx <= 1; dx++)
        {
            for (int dy = -1; dy <= 1; dy++)
            {
                if (!map.HasGrid(x + dx, y + dy) || steps[map.GetGridIndex(x + dx, y + dy)] != steps[cell] - 1)
                    continue;
                int restX = goalX - x - dx, restY = goalY - y - dy;
                float rest = restX * restX + restY * restY;
                if (rest >= least)
                    continue;
                (best, least) = (map.GetGridIndex(x + dx, y + dy), rest);
            }
        }
        return best;
    }

    private static FixVector2 PlaceOf(NavMap map, int cell) =>
        map.GetGridPos(cell % NavMap.maxGridXCount, cell / NavMap.maxGridXCount) + new FixVector2(NavMap.gridSize / 2, NavMap.gridSize / 2);

    /// <summary>Who stands close to a wall leaves its margin within a few steps, or the line leads along it or through it.</summary>
    private static bool IsFree(NavMap map, FixVector2 from, FixVector2 to)
    {
        var way = to - from;
        int count = (int)way.magnitude / NavMap.gridSize * 2;
        for (int i = 1; i <= count; i++)
        {
            if (!map.IsValid(from + way * (Fix64)((float)i / count)) && i > MarginSteps)
                return false;
        }
        return true;
    }
}
