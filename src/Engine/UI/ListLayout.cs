namespace Engine;

/// <summary>Puts its active children in a row, a column or a grid. It looks for changes once a frame while it is seen.</summary>
public sealed class ListLayout : Component
{
    private static readonly List<UiRect> Cells = [];

    private int arranged;
    private float[] padding = [0, 0, 0, 0];

    /// <summary>Lines run downwards instead of to the right.</summary>
    [Authored]
    public bool Vertical { get; set; } = true;

    [Authored]
    public Vec2 Spacing { get; set; }

    /// <summary>Cells in a line before the next begins; 0 is one line.</summary>
    [Authored]
    public int PerLine { get; set; }

    /// <summary>The size of a cell; zero keeps each child's own.</summary>
    [Authored]
    public Vec2 Cell { get; set; }

    [Authored]
    public TextAlign Align { get; set; } = TextAlign.TopLeft;

    /// <summary>Left, bottom, right, top.</summary>
    [Authored]
    public float[] Padding
    {
        get => padding;
        set => padding = value is { Length: 4 } ? value : throw new ArgumentException("padding has four sides");
    }

    /// <summary>Takes the size of what it holds, on sides that don't span the parent.</summary>
    [Authored]
    public bool Fit { get; set; }

    /// <summary>Puts all in place now, for who reads places in the same frame.</summary>
    public void Arrange()
    {
        var own = (UiRect)Transform;
        CollectCells();
        var whole = Measure();
        var (left, bottom, right, top) = (Padding[0], Padding[1], Padding[2], Padding[3]);
        if (Fit)
        {
            own.SizeDelta = new Vec2(
                own.AnchorMin.X == own.AnchorMax.X ? whole.X + left + right : own.SizeDelta.X,
                own.AnchorMin.Y == own.AnchorMax.Y ? whole.Y + bottom + top : own.SizeDelta.Y);
        }
        var size = own.Rect.Size;
        float x = left + (size.X - left - right - whole.X) * ((int)Align % 3 * 0.5f);
        float y = top + (size.Y - top - bottom - whole.Y) * ((int)Align / 3 * 0.5f);
        int perLine = PerLine > 0 ? PerLine : Math.Max(1, Cells.Count);
        for (int first = 0; first < Cells.Count; first += perLine)
        {
            int end = Math.Min(first + perLine, Cells.Count);
            float thickness = 0;
            float along = 0;
            for (int i = first; i < end; i++)
            {
                var cell = SizeOf(Cells[i]);
                Put(Cells[i], cell, Vertical ? new Vec2(x, y + along) : new Vec2(x + along, y));
                along += Vertical ? cell.Y + Spacing.Y : cell.X + Spacing.X;
                thickness = MathF.Max(thickness, Vertical ? cell.X : cell.Y);
            }
            if (Vertical)
                x += thickness + Spacing.X;
            else
                y += thickness + Spacing.Y;
        }
        arranged = Fingerprint();
        Cells.Clear();
    }

    protected internal override void OnActivated() => Arrange();

    protected internal override void OnLateUpdate()
    {
        CollectCells();
        if (Fingerprint() != arranged)
            Arrange();
        Cells.Clear();
    }

    private void CollectCells()
    {
        Cells.Clear();
        foreach (var child in Object.ChildList)
        {
            if (child is { SelfActive: true, Rect: { } rect })
                Cells.Add(rect);
        }
    }

    /// <summary>Who is there, in which order and how large, in a room of which size.</summary>
    private int Fingerprint()
    {
        var size = ((UiRect)Transform).Rect.Size;
        int sum = HashCode.Combine(size.X, size.Y, Cells.Count, Spacing.X, Spacing.Y, PerLine, Vertical);
        foreach (var cell in Cells)
        {
            var own = cell.SizeDelta;
            sum = HashCode.Combine(sum, cell.Id, own.X, own.Y);
        }
        return sum;
    }

    private Vec2 Measure()
    {
        int perLine = PerLine > 0 ? PerLine : Math.Max(1, Cells.Count);
        float longest = 0;
        float across = 0;
        for (int first = 0; first < Cells.Count; first += perLine)
        {
            float along = 0;
            float thickness = 0;
            for (int i = first; i < Math.Min(first + perLine, Cells.Count); i++)
            {
                var cell = SizeOf(Cells[i]);
                along += (Vertical ? cell.Y : cell.X) + (i > first ? Vertical ? Spacing.Y : Spacing.X : 0);
                thickness = MathF.Max(thickness, Vertical ? cell.X : cell.Y);
            }
            longest = MathF.Max(longest, along);
            across += thickness + (first > 0 ? Vertical ? Spacing.X : Spacing.Y : 0);
        }
        return Vertical ? new Vec2(across, longest) : new Vec2(longest, across);
    }

    private Vec2 SizeOf(UiRect cell) => Cell.X > 0 && Cell.Y > 0 ? Cell : cell.Rect.Size;

    /// <summary>The corner is counted from the upper left, downwards.</summary>
    private static void Put(UiRect cell, Vec2 size, Vec2 corner)
    {
        cell.AnchorMin = cell.AnchorMax = new Vec2(0, 1);
        cell.SizeDelta = size;
        cell.Anchored = new Vec2(corner.X + size.X * cell.Pivot.X, -corner.Y - size.Y * (1 - cell.Pivot.Y));
    }
}
