using System.Linq;
using ZyQ;

namespace ZyQBase;

// Searches share their tables, and nodes keep the places that earlier searches gave them: that is part of the rules.
public partial class PathAgent
{
    private const int PathLength = 500;
    private const int PathGrowth = 100;
    private const int LeastPath = 3;

    /// <summary>How far from a wall paths keep at most.</summary>
    private const int WidestMargin = 90;

    /// <summary>As near as that a corner hardly stands between.</summary>
    private const int Beside = WidestMargin / 2;

    /// <summary>Between two walls near each other no path leads, for this long at most.</summary>
    private const int LongestStrip = 500;

    /// <summary>By cell number; none where the map was blocked when it was loaded.</summary>
    private static NodeItem[] allNodes;
    private static OpenSet openSet;
    private static CloseSet closeSet;

    /// <summary>How far all cells lie from one, the nearest first.</summary>
    private static FixVector2[] around;

    /// <summary>The spare path that agents swap with their own.</summary>
    private static NodeItem[] smoothPath;
    private static int smoothPathCount;

    /// <summary>Makes what all searches share, from the grid just loaded.</summary>
    public static void BuildTables(NavMap map)
    {
        allNodes = new NodeItem[map.GridCount];
        for (int x = 0; x < NavMap.maxGridXCount; x++)
        {
            for (int y = 0; y < NavMap.maxGridYCount; y++)
            {
                if (map.IsGridValid(x, y))
                    allNodes[map.GetGridIndex(x, y)] = new NodeItem((ushort)x, (ushort)y);
            }
        }
        openSet = new OpenSet(500, 500);
        closeSet = new CloseSet(NavMap.maxGridXCount, NavMap.maxGridYCount);
        smoothPath = new NodeItem[PathLength];
        smoothPathCount = 0;
        int reach = LongestStrip / NavMap.gridSize;
        var steps = Enumerable.Range(-reach, 2 * reach + 1).Select(static step => step * NavMap.gridSize).ToArray();
        around = [.. steps.SelectMany(x => steps, static (x, y) => new FixVector2(x, y)).OrderBy(static offset => offset.sqrMagnitude)];
    }

    public static void DropTables()
    {
        allNodes = null;
        openSet = null;
        closeSet = null;
        smoothPath = null;
        around = null;
        smoothPathCount = 0;
    }

    /// <summary>Always true; the path is in the agent, and there is none when it is empty.</summary>
    public bool FindingPath(FixVector2 s, FixVector2 e)
    {
        primeGoal = e;
        if (pathCount > 0 && path[0].pos == s && path[pathCount - 1].pos == e)
            return true;
        pathCount = 0;
        curPathNodeIdx = 0;
        smoothPathCount = 0;
        var map = NavMap.CurrentMap;
        if (map is null)
            return true;
        var asked = e;
        e = WalkableBeside(map, e, s);
        if (!map.GetGridXY(s, out int x, out int y))
            return true;
        if (allNodes[map.GetGridIndex(x, y)] is not null)
            Connect(map, s, e);
        else if (!Connect(map, WalkableBeside(map, s, e), e) && IsWorthAPath(s, asked))
            ConnectFromAround(map, s, e);
        return true;
    }

    private bool Connect(NavMap map, FixVector2 s, FixVector2 e)
    {
        var startNode = NodeAt(map, s);
        if (startNode is null)
            return false;
        startNode.Build(s);
        var endNode = NodeAt(map, e);
        if (endNode is null)
            return false;
        endNode.Build(e);
        if (startNode == endNode)
            return false;
        Search(map, startNode, endNode);
        openSet.Clear();
        closeSet.Clear();
        return pathCount > 0;
    }

    /// <summary>
    /// On the straight way the first free place can lie right beside the goal, or in a pocket. Then the nearest one that leads
    /// there does, looked for from cell to cell outwards.
    /// </summary>
    private void ConnectFromAround(NavMap map, FixVector2 place, FixVector2 goal)
    {
        for (int away = 0; away <= WidestMargin; away += NavMap.gridSize)
        {
            if (Nearest(map, place, away) is { } start && Connect(map, start, goal))
                return;
        }
    }

    private static bool IsWorthAPath(FixVector2 from, FixVector2 to)
    {
        var way = to - from;
        return Fix64Tools.Max(Fix64.Abs(way.x), Fix64.Abs(way.y)) >= LeastPath * NavMap.gridSize;
    }

    /// <summary>Along the rim of the map the straight way meets no walkable cell at all; the way to the middle does.</summary>
    private static FixVector2 WalkableOnTheWay(NavMap map, FixVector2 from, FixVector2 place)
    {
        var found = map.GetCloserEdgePoint(from, place);
        return map.IsValid(found) ? found : map.GetCloserEdgePoint(Map.CurrentMap.Center, place);
    }

    /// <summary>
    /// For a start or a goal close to a wall, where no path leads: behind the wall, or round a corner, is no place to begin or to
    /// end. Inside a wall nobody stands, and its far side is as good as the near one.
    /// </summary>
    private static FixVector2 WalkableBeside(NavMap map, FixVector2 place, FixVector2 other)
    {
        var found = WalkableOnTheWay(map, other, place);
        if (found == place || Map.CurrentMap is not { } walls || !walls.IsValid(place))
            return found;
        bool isBeside = (found - place).sqrMagnitude < (Fix64)(Beside * Beside) && walls.IsOpen(place, found);
        return isBeside ? found : Nearest(map, place) ?? Nearest(map, place, reach: LongestStrip) ?? found;
    }

    private static FixVector2? Nearest(NavMap map, FixVector2 place, int leastAway = 0, int reach = WidestMargin)
    {
        var least = (Fix64)(leastAway * leastAway);
        var corner = (Fix64)(2 * reach * reach);
        foreach (var offset in around)
        {
            if (offset.sqrMagnitude > corner)
                break;
            if (Fix64Tools.Max(Fix64.Abs(offset.x), Fix64.Abs(offset.y)) <= reach && offset.sqrMagnitude >= least
                && map.IsValid(place + offset) && Map.CurrentMap.IsOpen(place, place + offset))
                return place + offset;
        }
        return null;
    }

    /// <summary>Squared, for cost and guess alike.</summary>
    public Fix64 getDistanceNodes(NodeItem a, NodeItem b) => (a.pos - b.pos).sqrMagnitude;

    public void generatePath(NodeItem startNode, NodeItem endNode)
    {
        if (endNode is null)
            return;
        pathCount = 0;
        for (var node = endNode; node != startNode; node = node.parent)
        {
            if (pathCount == path.Length)
                ExpandPath();
            path[pathCount++] = node;
        }
        // One or two steps are not worth a path: whoever is that near walks straight.
        if (pathCount >= LeastPath)
        {
            // Agents swap arrays of different lengths.
            if (smoothPath.Length < pathCount)
                smoothPath = new NodeItem[path.Length];
            smoothPathCount = 0;
            for (int i = pathCount - 1; i >= 0; i--)
                smoothPath[smoothPathCount++] = path[i];
        }
        (path, smoothPath) = (smoothPath, path);
        pathCount = smoothPathCount;
    }

    private static NodeItem NodeAt(NavMap map, FixVector2 pos) =>
        map.GetGridXY(pos, out int x, out int y) ? allNodes[map.GetGridIndex(x, y)] : null;

    private void Search(NavMap map, NodeItem startNode, NodeItem endNode)
    {
        int mostWaiting = map.FurthestWay;
        float begun = Now;
        openSet.Add(startNode);
        while (openSet.Count > 0)
        {
            if (openSet.Count >= mostWaiting)
            {
                WarnOfFailure(begun);
                return;
            }
            int index = openSet.FindNext();
            var node = openSet.Get(index);
            openSet.RemoveAt(index);
            closeSet.Add(node);
            if (node == endNode)
            {
                generatePath(startNode, endNode);
                return;
            }
            Expand(map, node, endNode);
        }
    }

    private void Expand(NavMap map, NodeItem from, NodeItem endNode)
    {
        var walls = Map.CurrentMap;
        for (int x = from.x - 1; x <= from.x + 1; x++)
        {
            for (int y = from.y - 1; y <= from.y + 1; y++)
            {
                if (x == from.x && y == from.y || !map.HasGrid(x, y) || !map.IsGridValid(x, y))
                    continue;
                int index = map.GetGridIndex(x, y);
                if (closeSet.Contains(index))
                    continue;
                var next = allNodes[index];
                // Who waits already has passed this test.
                if (next is null || !next.inOpenSet && walls is not null && !walls.IsValid(next.pos))
                    continue;
                var cost = from.gCost + getDistanceNodes(from, next);
                if (next.inOpenSet && cost >= next.gCost)
                    continue;
                next.gCost = cost;
                next.hCost = getDistanceNodes(next, endNode);
                next.parent = from;
                if (next.inOpenSet)
                    openSet.Update(next);
                else
                    openSet.Add(next);
            }
        }
    }

    private void ExpandPath()
    {
        Array.Resize(ref path, path.Length + PathGrowth);
        if (smoothPath.Length < path.Length)
            smoothPath = new NodeItem[path.Length];
        Log.Info("path expand!");
    }
}
