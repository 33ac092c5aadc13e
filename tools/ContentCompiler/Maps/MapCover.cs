namespace ContentCompiler.Maps;

/// <summary>Lays squares of one to three letters over all letters of a kind, so that large pieces stand among small ones.</summary>
internal static class MapCover
{
    /// <summary>Letters beyond the edge that are furnished too: the camera stays above its hero, also in a corner, in a window of 32:9 and in one of 9:16.</summary>
    public const int MarginX = 29;
    public const int MarginY = 15;

    /// <summary>The part of them that only windows beyond 21:9 show, or tall ones.</summary>
    public const int FarX = 8;
    public const int FarY = 4;

    /// <summary>How far out the small pieces go.</summary>
    private const int Fringe = 3;

    public readonly record struct Square(int X, int Y, int Size)
    {
        public float CentreX => (X + Size * 0.5f) * MapDrawing.Cell;
        public float CentreY => (Y + Size * 0.5f) * MapDrawing.Cell;
    }

    /// <summary>Left and right halves get the same squares when the map is mirrored, as far as sizes fit.</summary>
    public static List<Square> Over(MapDrawing map, Func<int, int, bool> isKind, int largest, bool beyondEdge)
    {
        int marginX = beyondEdge ? MarginX : 0;
        int marginY = beyondEdge ? MarginY : 0;
        var squares = new List<Square>();
        var taken = new HashSet<(int, int)>();
        for (int y = -marginY; y < map.Rows + marginY; y++)
        {
            for (int x = -marginX; x < map.Columns + marginX; x++)
            {
                if (taken.Contains((x, y)) || !isKind(x, y))
                    continue;
                bool isFar = x < -Fringe || y < -Fringe || x >= map.Columns + Fringe || y >= map.Rows + Fringe;
                int size = Math.Min(largest, isFar ? 3 : 2 + Chance(x, y, 5) % 2);
                while (size > 1 && !Fits(x, y, size))
                    size--;
                squares.Add(new Square(x, y, size));
                for (int i = 0; i < size * size; i++)
                    taken.Add((x + i % size, y + i / size));
            }
        }
        return squares;

        bool Fits(int x, int y, int size)
        {
            for (int i = 0; i < size * size; i++)
            {
                int atX = x + i % size;
                int atY = y + i / size;
                if (taken.Contains((atX, atY)) || !isKind(atX, atY) || atX >= map.Columns + marginX || atY >= map.Rows + marginY)
                    return false;
            }
            return true;
        }
    }

    /// <summary>A number that looks random and is the same in every build.</summary>
    public static int Chance(int x, int y, int salt)
    {
        uint mixed = (uint)(x * 374761393 + y * 668265263 + salt * 974634777);
        mixed = (mixed ^ (mixed >> 13)) * 1274126177;
        return (int)((mixed ^ (mixed >> 16)) & 0xffff);
    }
}
