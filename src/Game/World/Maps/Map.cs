using ZyQ;

namespace ZyQBase;

/// <summary>The logic grid: where a body may stand.</summary>
public partial class Map
{
    public const int maxColliderCount = 300;

    /// <summary>The playable area counts in cells of this size, whatever the grid's own is.</summary>
    internal const int AvailCell = 3;

    /// <summary>Shared by the queries of one step.</summary>
    public static Hit[] hitArray;

    public static int minX;
    public static int minY;
    public static int maxX = 3000;
    public static int maxY = 3000;
    public static int MapAvailminX;
    public static int MapAvailminY;
    public static int MapAvailmaxX = 3000;
    public static int MapAvailmaxY = 3000;
    public static int gridSize = 3;
    public static int offsetIdxX;
    public static int offsetIdxY;
    public static int maxGridXCount;
    public static int maxGridYCount;

    private static Map map;

    public readonly Grid[,] grids;

    private Map(GridFile file)
    {
        Version++;
        grids = new Grid[file.columns, file.rows];
        walls = new WallBits(file.columns, file.rows);
        for (int y = 0; y < file.rows; y++)
        {
            for (int x = 0; x < file.columns; x++)
            {
                if (!file.blocked[x + y * file.columns])
                    continue;
                grids[x, y].valid = 1;
                MarkWall(x, y);
            }
        }
    }

    /// <summary>None between rounds.</summary>
    public static Map CurrentMap => map;

    /// <summary>Another one with every grid and every change of a cell.</summary>
    public static int Version { get; private set; }

    public FixVector2 Center => new(maxX / 2, maxY / 2);

    public static void Destroy()
    {
        map = null;
        hitArray = null;
    }

    public bool IsValid(FixVector2 pos)
    {
        CellOf(pos, out int x, out int y);
        return HasGrid(x, y) && IsGridValid(x, y);
    }

    /// <summary>Whether no wall stands on the straight way.</summary>
    public bool IsOpen(FixVector2 from, FixVector2 to)
    {
        var way = to - from;
        var step = way.normalized * gridSize;
        for (int i = (int)way.magnitude / gridSize; i > 0; i--)
        {
            from += step;
            if (!IsValid(from))
                return false;
        }
        return true;
    }

    /// <summary>Whether the cell lies in the playable area, whose bounds count cells of 3 whatever the cell size.</summary>
    public bool HasGrid(int idxX, int idxY) =>
        idxX >= MapAvailminX / AvailCell && idxY >= MapAvailminY / AvailCell &&
        idxX < MapAvailmaxX / AvailCell && idxY < MapAvailmaxY / AvailCell;

    public bool GetGridXY(Vec2 pos, out int idxX, out int idxY)
    {
        idxX = (int)pos.X / gridSize - offsetIdxX;
        idxY = (int)pos.Y / gridSize - offsetIdxY;
        return HasGrid(idxX, idxY);
    }

    public bool IsGridValid(int idxX, int idxY) => grids[idxX, idxY].valid == 0;
    public bool IsGridInValid(int idxX, int idxY) => grids[idxX, idxY].valid != 0;

    public void AddGridValid(int idxX, int idxY, byte valid)
    {
        grids[idxX, idxY].valid += valid;
        MarkWall(idxX, idxY);
    }

    public void SubGridValid(int idxX, int idxY, byte valid)
    {
        grids[idxX, idxY].valid -= valid;
        MarkWall(idxX, idxY);
    }

    /// <summary>From the place's cell towards the middle cell.</summary>
    public FixVector2 CenterNormalized(FixVector2 pos)
    {
        CellOf(pos, out int x, out int y);
        return FromMiddle(x, y).normalized;
    }

    private static FixVector2 FromMiddle(int x, int y) => new FixVector2(maxGridXCount / 2, maxGridYCount / 2) - new FixVector2(x, y);

    private static void CellOf(FixVector2 pos, out int x, out int y)
    {
        x = (int)pos.x / gridSize - offsetIdxX;
        y = (int)pos.y / gridSize - offsetIdxY;
    }
}
