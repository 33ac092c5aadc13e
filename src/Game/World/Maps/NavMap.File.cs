using ZyQ;

namespace ZyQBase;

public partial class NavMap
{
    public static void LoadMap(string mapDataRes) => OpenFile(mapDataRes);

    /// <summary>A grid that is there already stays. A damaged file leaves no grid at all.</summary>
    public static bool OpenFile(string mapDataRes) => map is not null || Install(GridFile.Load(mapDataRes, hasArea: false));

    /// <summary>The same for the bytes of a grid file.</summary>
    public static bool Open(string name, byte[] data) => map is not null || Install(GridFile.Read(name, data, hasArea: false));

    private static bool Install(GridFile file)
    {
        if (file is null)
            return false;
        minX = file.minX;
        minY = file.minY;
        maxX = file.maxX;
        maxY = file.maxY;
        gridSize = file.gridSize;
        gridRadius = (int)MathF.Sqrt(gridSize * gridSize * 2);
        offsetIdxX = minX / gridSize;
        offsetIdxY = minY / gridSize;
        origPoint = new FixVector2(minX, minY);
        maxGridXCount = file.columns;
        maxGridYCount = file.rows;
        var grids = new Grid[file.columns, file.rows];
        for (int y = 0; y < file.rows; y++)
        {
            for (int x = 0; x < file.columns; x++)
                grids[x, y].valid = file.blocked[x + y * file.columns] ? (byte)1 : (byte)0;
        }
        map = new NavMap(grids);
        PathAgent.BuildTables(map);
        return true;
    }
}
