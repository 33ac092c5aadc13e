namespace ContentCompiler.Maps;

/// <summary>The two grids of a map. Bodies are pushed out of the walls themselves; paths keep a body's width away from them.</summary>
internal sealed class MapGrids
{
    private const int LogicCell = 3;
    private const int PathCell = 10;
    private const int BodyRadius = 15;
    private const int CellsPerWord = 31;

    /// <summary>
    /// A search gives up once as many cells wait as the grid has columns and rows together, which is too few for a way
    /// across a wide map. Blocked rows above the map let it go on.
    /// </summary>
    private const int SearchRoom = 3;

    private readonly MapDrawing map;
    private readonly bool[,] free;

    public MapGrids(MapDrawing map)
    {
        this.map = map;
        free = new bool[map.Width / PathCell, map.Height / PathCell];
        for (int x = 0; x < free.GetLength(0); x++)
        {
            for (int y = 0; y < free.GetLength(1); y++)
                free[x, y] = !IsNearWall(x * PathCell, y * PathCell, PathCell, BodyRadius);
        }
    }

    public byte[] LogicFile()
    {
        const int perTile = MapDrawing.Cell / LogicCell;
        return Write(map.Width, map.Height, LogicCell, (x, y) => map.IsWall(x / perTile, y / perTile), hasArea: true);
    }

    public byte[] PathFile()
    {
        int columns = free.GetLength(0);
        int rows = free.GetLength(1);
        int allRows = (columns + rows) * SearchRoom - columns;
        return Write(map.Width, allRows * PathCell, PathCell, (x, y) => y >= rows || !free[x, y], hasArea: false);
    }

    /// <summary>Closes all ground that can't be reached from the place, so that nothing is ever strewn there.</summary>
    public void KeepReachable(float x, float y)
    {
        int columns = free.GetLength(0);
        int rows = free.GetLength(1);
        var reached = new bool[columns, rows];
        var open = new Queue<(int X, int Y)>();
        open.Enqueue(((int)x / PathCell, (int)y / PathCell));
        while (open.TryDequeue(out var at))
        {
            if ((uint)at.X >= (uint)columns || (uint)at.Y >= (uint)rows || reached[at.X, at.Y] || !free[at.X, at.Y])
                continue;
            reached[at.X, at.Y] = true;
            open.Enqueue((at.X + 1, at.Y));
            open.Enqueue((at.X - 1, at.Y));
            open.Enqueue((at.X, at.Y + 1));
            open.Enqueue((at.X, at.Y - 1));
        }
        Array.Copy(reached, free, free.Length);
    }

    public bool IsReachable(float x, float y) =>
        x >= 0 && y >= 0 && (int)x / PathCell < free.GetLength(0) && (int)y / PathCell < free.GetLength(1) && free[(int)x / PathCell, (int)y / PathCell];

    /// <summary>Whether a wall comes nearer than the distance to a square.</summary>
    public bool IsNearWall(float x, float y, float size, float distance)
    {
        int x0 = (int)MathF.Floor((x - distance) / MapDrawing.Cell);
        int y0 = (int)MathF.Floor((y - distance) / MapDrawing.Cell);
        int x1 = (int)MathF.Floor((x + size + distance) / MapDrawing.Cell);
        int y1 = (int)MathF.Floor((y + size + distance) / MapDrawing.Cell);
        for (int tileX = x0; tileX <= x1; tileX++)
        {
            for (int tileY = y0; tileY <= y1; tileY++)
            {
                if (!map.IsWall(tileX, tileY))
                    continue;
                float dx = Gap(x, x + size, tileX * MapDrawing.Cell);
                float dy = Gap(y, y + size, tileY * MapDrawing.Cell);
                if (dx * dx + dy * dy < distance * distance)
                    return true;
            }
        }
        return false;
    }

    private static float Gap(float from, float to, float tile) => MathF.Max(0, MathF.Max(tile - to, from - tile - MapDrawing.Cell));

    private static byte[] Write(int width, int height, int cell, Func<int, int, bool> isBlocked, bool hasArea)
    {
        int columns = width / cell;
        int rows = height / cell;
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        foreach (int number in new[] { 0, 0, width, height, cell })
            writer.Write(number);
        var words = new uint[1 + columns * rows / CellsPerWord];
        for (int i = 0; i < columns * rows; i++)
        {
            if (isBlocked(i % columns, i / columns))
                words[i / CellsPerWord] |= 1u << (i % CellsPerWord);
        }
        foreach (uint word in words)
            writer.Write(word);
        if (hasArea)
        {
            foreach (int number in new[] { 0, 0, width, height })
                writer.Write(number);
        }
        return stream.ToArray();
    }
}
