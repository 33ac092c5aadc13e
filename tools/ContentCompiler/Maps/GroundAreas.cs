namespace ContentCompiler.Maps;

/// <summary>Cells that are drawn as one picture.</summary>
internal readonly record struct GroundArea(int X, int Y, int Columns, int Rows, bool IsPlain);

/// <summary>Divides the ground into few rectangles: large parts of one colour first, then what lies between them.</summary>
/// <param name="colours">Of each cell; none where it has several.</param>
internal sealed class GroundAreas(uint?[,] colours)
{
    /// <summary>In cells, across and up.</summary>
    private const int LargestTextured = 16;

    /// <summary>How many cells a part of one colour has at least. The largest are taken before smaller ones cut them up.</summary>
    private static readonly int[] plainSizes = [64, 36, 16];

    private readonly int columns = colours.GetLength(0);
    private readonly int rows = colours.GetLength(1);
    private readonly bool[,] taken = new bool[colours.GetLength(0), colours.GetLength(1)];
    private readonly List<GroundArea> areas = [];

    /// <summary>The highest first, so that they fit well onto pages.</summary>
    public IEnumerable<GroundArea> Divide()
    {
        foreach (int least in plainSizes)
            TakePlain(least);
        foreach (var (x, y) in Free())
            Take(Grow(x, y, LargestTextured, static (_, _) => true));
        return areas.OrderByDescending(static area => area.Rows).ThenByDescending(static area => area.Columns);
    }

    private void TakePlain(int least)
    {
        foreach (var (x, y) in Free())
        {
            if (colours[x, y] is not { } colour)
                continue;
            var area = Grow(x, y, int.MaxValue, (a, b) => colours[a, b] == colour);
            if (area.Columns * area.Rows >= least)
                Take(area with { IsPlain = true });
        }
    }

    /// <summary>Cells that nobody has taken by the time they are reached.</summary>
    private IEnumerable<(int X, int Y)> Free()
    {
        for (int y = 0; y < rows; y++)
        {
            for (int x = 0; x < columns; x++)
            {
                if (!taken[x, y])
                    yield return (x, y);
            }
        }
    }

    private void Take(GroundArea area)
    {
        areas.Add(area);
        for (int x = 0; x < area.Columns; x++)
        {
            for (int y = 0; y < area.Rows; y++)
                taken[area.X + x, area.Y + y] = true;
        }
    }

    /// <summary>The largest rectangle that begins here.</summary>
    private GroundArea Grow(int x, int y, int largest, Func<int, int, bool> belongs)
    {
        var best = new GroundArea(x, y, 1, 1, false);
        int width = Math.Min(largest, columns - x);
        for (int height = 1; height <= largest && y + height <= rows; height++)
        {
            int fits = 0;
            while (fits < width && !taken[x + fits, y + height - 1] && belongs(x + fits, y + height - 1))
                fits++;
            width = fits;
            if (width == 0)
                break;
            if (width * height > best.Columns * best.Rows)
                best = new GroundArea(x, y, width, height, false);
        }
        return best;
    }
}
