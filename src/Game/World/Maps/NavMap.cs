using ZyQ;

namespace ZyQBase;

/// <summary>The navigation grid: where paths lead and things are strewn.</summary>
public partial class NavMap
{
    public static int minX;
    public static int minY;
    public static int maxX = 3000;
    public static int maxY = 3000;
    public static int gridSize = 3;

    /// <summary>A cell's diagonal in whole units.</summary>
    public static int gridRadius;
    public static int offsetIdxX;
    public static int offsetIdxY;
    public static FixVector2 origPoint;
    public static int maxGridXCount;
    public static int maxGridYCount;

    private static NavMap map;

    public readonly Grid[,] grids;

    private NavMap(Grid[,] grids) => this.grids = grids;

    public struct Grid
    {
        /// <summary>0 is walkable. Obstacles raise and lower it; it wraps.</summary>
        public byte valid;
    }

    /// <summary>None between rounds.</summary>
    public static NavMap CurrentMap => map;

    public int GridCount => maxGridXCount * maxGridYCount;

    /// <summary>How many cells a path search may hold open.</summary>
    public int FurthestWay => maxGridXCount + maxGridYCount;

    public static void Destroy()
    {
        PathAgent.DropTables();
        map = null;
    }

    public bool IsValid(FixVector2 pos) => GetGridXY(pos, out int x, out int y) && IsGridValid(x, y);

    public bool HasGrid(int idxX, int idxY) => idxX >= 0 && idxX < maxGridXCount && idxY >= 0 && idxY < maxGridYCount;

    public bool GetGridXY(FixVector2 pos, out int idxX, out int idxY)
    {
        idxX = (int)pos.x / gridSize - offsetIdxX;
        idxY = (int)pos.y / gridSize - offsetIdxY;
        return HasGrid(idxX, idxY);
    }

    public bool IsGridValid(int idxX, int idxY) => grids[idxX, idxY].valid == 0;

    /// <summary>For places known to lie in the grid.</summary>
    public bool IsGridValid(FixVector2 pos, out int idxX, out int idxY)
    {
        GetGridXY(pos, out idxX, out idxY);
        return IsGridValid(idxX, idxY);
    }

    public void AddGridValid(int idxX, int idxY, byte valid) => grids[idxX, idxY].valid += valid;
    public void SubGridValid(int idxX, int idxY, byte valid) => grids[idxX, idxY].valid -= valid;

    public int GetGridIndex(int idxX, int idxY) => idxX + idxY * maxGridXCount;

    /// <summary>The cell's lower left corner.</summary>
    public FixVector2 GetGridPos(int idxX, int idxY) => origPoint + new FixVector2(idxX * gridSize, idxY * gridSize);

    /// <summary>The first walkable place on the way from the point to where one stands; the last one tried when there is none.</summary>
    public FixVector2 GetCloserEdgePoint(FixVector2 curPos, FixVector2 point)
    {
        if (curPos == point || IsValid(point))
            return point;
        var step = (curPos - point).normalized * gridRadius;
        bool wasInside = false;
        for (int i = GridCount; i > 0; i--)
        {
            point += step;
            if (IsValid(point))
                return point;
            bool isInside = GetGridXY(point, out _, out _);
            // A straight way that has left the grid never comes back.
            if (wasInside && !isInside)
                return point + step * (i - 1);
            wasInside = isInside;
        }
        return point;
    }
}
