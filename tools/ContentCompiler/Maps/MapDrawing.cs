using Engine;

namespace ContentCompiler.Maps;

/// <summary>The letters of a map.</summary>
internal static class Tile
{
    public const char Open = '.';
    public const char Path = ',';
    public const char Rock = '#';
    public const char Tree = 'T';
    public const char Pool = '~';
    public const char Bush = '"';

    /// <summary>A wall that somebody draws by hand, as a picture that stands there.</summary>
    public const char Built = 'x';

    /// <summary>Small: there from the start. Large: comes and goes in the course of the battle.</summary>
    public const string Obstacles = "cumsCUMS";

    /// <summary>Where the tables place something.</summary>
    public const string Places = "BGFAWIPHO";

    public const string All = ".,#T~\"x" + Obstacles + Places;

    public static bool IsWall(char tile) => tile is Rock or Tree or Pool or Built;
}

/// <summary>A map as it is drawn, its mirrored parts filled in. Rows count from below.</summary>
internal sealed class MapDrawing
{
    /// <summary>World units of a letter.</summary>
    public const int Cell = 30;

    private readonly char[,] tiles;
    private readonly int[] lines;

    private MapDrawing(ContentNode node, char[,] tiles, int[] lines)
    {
        Node = node;
        this.tiles = tiles;
        this.lines = lines;
    }

    public ContentNode Node { get; }
    public string Name => Node.GetText("template");
    public string GridName => Node.GetText("grids");
    public int Columns => tiles.GetLength(0);
    public int Rows => tiles.GetLength(1);
    public int Width => Columns * Cell;
    public int Height => Rows * Cell;

    /// <summary>Beyond its edge a map is wall.</summary>
    public char this[int x, int y] => (uint)x < (uint)Columns && (uint)y < (uint)Rows ? tiles[x, y] : Tile.Rock;

    public bool IsWall(int x, int y) => Tile.IsWall(this[x, y]);

    public ContentException Error(int y, string message) => new(Node.File, lines[Math.Clamp(y, 0, lines.Length - 1)], message);

    public static MapDrawing Read(ContentNode node)
    {
        node.AllowKeys("template", "grids", "picture", "id", "mode", "size", "mirror", "art", "tint", "edge", "skills", "lies", "stands", "tiles");
        foreach (string key in new[] { "template", "grids", "art", "size", "tiles" })
        {
            if (node[key] is null)
                throw node.Error($"'{key}' is missing");
        }
        var size = node["size"]!.ToFloats(2, 2);
        int columns = (int)size[0] / Cell;
        int rows = (int)size[1] / Cell;
        if (columns * Cell != size[0] || rows * Cell != size[1] || columns < 1 || rows < 1)
            throw node["size"]!.Error($"a map is as wide and high as whole letters of {Cell} units");
        var (acrossX, acrossY) = node.GetText("mirror", "none") switch
        {
            "none" => (false, false),
            "right" => (true, false),
            "corners" => (true, true),
            var other => throw node["mirror"]!.Error($"'{other}' is none of none, right, corners"),
        };
        int drawnColumns = acrossX ? (columns + 1) / 2 : columns;
        int drawnRows = acrossY ? (rows + 1) / 2 : rows;
        var text = node["tiles"]!;
        string[] drawn = text.Text.TrimEnd().Split('\n');
        if (drawn.Length != drawnRows)
            throw text.Error($"{drawn.Length} lines are drawn where {drawnRows} are due");

        var tiles = new char[columns, rows];
        var lines = new int[rows];
        for (int y = 0; y < rows; y++)
        {
            int fromTop = acrossY ? Math.Min(y, rows - 1 - y) : rows - 1 - y;
            string row = drawn[fromTop].TrimEnd('\r');
            lines[y] = text.Line + 1 + fromTop;
            if (row.Length != drawnColumns)
                throw new ContentException(node.File, lines[y], $"{row.Length} letters are drawn where {drawnColumns} are due");
            for (int x = 0; x < columns; x++)
            {
                char tile = row[acrossX ? Math.Min(x, columns - 1 - x) : x];
                if (!Tile.All.Contains(tile))
                    throw new ContentException(node.File, lines[y], $"'{tile}' means nothing on a map");
                tiles[x, y] = tile;
            }
        }
        return new MapDrawing(node, tiles, lines);
    }
}
