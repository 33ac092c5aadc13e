namespace ZyQBase;

public partial class Map
{
    public static void LoadMap(string mapDataRes) => OpenFile(mapDataRes);

    /// <summary>A map that is there already stays. A damaged file leaves no map at all.</summary>
    public static bool OpenFile(string mapDataRes) => map is not null || Install(GridFile.Load(mapDataRes, hasArea: true));

    /// <summary>The same for the bytes of a grid file.</summary>
    public static bool Open(string name, byte[] data) => map is not null || Install(GridFile.Read(name, data, hasArea: true));

    private static bool Install(GridFile file)
    {
        if (file is null)
            return false;
        minX = file.minX;
        minY = file.minY;
        maxX = file.maxX;
        maxY = file.maxY;
        gridSize = file.gridSize;
        MapAvailminX = file.availMinX;
        MapAvailminY = file.availMinY;
        MapAvailmaxX = file.availMaxX;
        MapAvailmaxY = file.availMaxY;
        offsetIdxX = minX / gridSize;
        offsetIdxY = minY / gridSize;
        maxGridXCount = file.columns;
        maxGridYCount = file.rows;
        hitArray = new Hit[maxColliderCount];
        map = new Map(file);
        return true;
    }
}
