using System.Buffers.Binary;
using ZyQ;

namespace ZyQBase;

/// <summary>
/// A grid as its file holds it: corners and cell size, a bit for each cell, and on the logic grid the playable area.
/// A file is read and checked whole before any of it counts.
/// </summary>
internal sealed class GridFile
{
    private const int CellsPerWord = 31;
    private const int HeaderLength = 5 * sizeof(int);
    private const int AreaLength = 4 * sizeof(int);

    public int minX, minY, maxX, maxY, gridSize;
    public int columns, rows;

    /// <summary>Row by row from below; true is blocked.</summary>
    public bool[] blocked;
    public int availMinX, availMinY, availMaxX, availMaxY;

    /// <summary>None, and one line in the log, when the asset is missing or damaged.</summary>
    public static GridFile Load(string mapDataRes, bool hasArea)
    {
        var asset = ResourceMgr.Instance.GetObj<MapData>(GameLogicProcess.MapFolder + mapDataRes, mapDataRes, false);
        return Read(mapDataRes, asset.Alive()?.data, hasArea);
    }

    public static GridFile Read(string name, byte[] data, bool hasArea)
    {
        var file = new GridFile();
        string fault = data is null ? "there is no such file" : file.Parse(data, hasArea);
        if (fault is null)
            return file;
        Log.Error($"no map: grid {name}: {fault}");
        return null;
    }

    private string Parse(ReadOnlySpan<byte> data, bool hasArea)
    {
        if (data.Length < HeaderLength)
            return "the file ends in its header";
        minX = Int(data, 0);
        minY = Int(data, 1);
        maxX = Int(data, 2);
        maxY = Int(data, 3);
        gridSize = Int(data, 4);
        if (gridSize <= 0)
            return $"a cell size of {gridSize}";
        long width = ((long)maxX - minX) / gridSize;
        long height = ((long)maxY - minY) / gridSize;
        if (width is < 0 or > ushort.MaxValue || height is < 0 or > ushort.MaxValue)
            return $"{width} x {height} cells";
        long words = 1 + width * height / CellsPerWord;
        long wanted = HeaderLength + words * sizeof(uint) + (hasArea ? AreaLength : 0);
        if (data.Length < wanted)
            return $"{data.Length} bytes where {wanted} are due";
        columns = (int)width;
        rows = (int)height;
        if (hasArea && ReadArea(data[(HeaderLength + (int)words * sizeof(uint))..]) is { } fault)
            return fault;
        blocked = new bool[columns * rows];
        for (int i = 0; i < blocked.Length; i++)
            blocked[i] = (Int(data, 5 + i / CellsPerWord) >> (i % CellsPerWord) & 1) != 0;
        return null;
    }

    private string ReadArea(ReadOnlySpan<byte> data)
    {
        availMinX = Int(data, 0);
        availMinY = Int(data, 1);
        availMaxX = Int(data, 2);
        availMaxY = Int(data, 3);
        bool inside = availMinX / Map.AvailCell >= 0 && availMinY / Map.AvailCell >= 0 &&
            availMaxX / Map.AvailCell <= columns && availMaxY / Map.AvailCell <= rows;
        return inside ? null : $"the playable area {availMinX},{availMinY} to {availMaxX},{availMaxY} reaches out of the grid";
    }

    private static int Int(ReadOnlySpan<byte> data, int index) => BinaryPrimitives.ReadInt32LittleEndian(data[(index * sizeof(int))..]);
}
