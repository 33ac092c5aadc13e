namespace ZyQ;

/// <summary>Blocks its cells in both grids while it stands.</summary>
public class MapObstacle : BrokenObstacle
{
    /// <summary>Size of the area blocked in the logic grid, and its centre from the obstacle's place.</summary>
    [Authored] public Vec2 range;
    [Authored] public Vec2 rangeOffset;

    protected readonly List<short> offsetX = new();
    protected readonly List<short> offsetY = new();
    protected readonly List<short> navOffsetX = new();
    protected readonly List<short> navOffsetY = new();
    protected BoxShape boxCollider;

    private bool hasCells;

    /// <summary>Every appearance takes the cells, also one after it was broken; a piece that is not there yet blocks nobody.</summary>
    public override void SpawnImpl()
    {
        base.SpawnImpl();
        if (!hasCells)
            EnableValid(true);
    }

    public override void DeathImpl()
    {
        if (hasCells)
            EnableValid(false);
        ActiveLogicObject(false);
        base.DeathImpl();
    }

    /// <summary>True takes the cells, false gives them back.</summary>
    public void EnableValid(bool valid)
    {
        hasCells = valid;
        Generate();
        var place = (FixVector2)Transform.Position;
        if (Map.CurrentMap is { } map)
        {
            map.GetGridXY((place + (FixVector2)rangeOffset).ToVector2, out int x, out int y);
            byte change = Change(valid, offsetX.Count);
            for (int i = 0; i < offsetX.Count; i++)
            {
                if (IsIn(map.grids, x + offsetX[i], y + offsetY[i]))
                    map.AddGridValid(x + offsetX[i], y + offsetY[i], change);
            }
        }
        if (NavMap.CurrentMap is { } navMap)
        {
            navMap.GetGridXY(place + (FixVector2)LogicColliderOffset, out int x, out int y);
            byte change = Change(valid, navOffsetX.Count);
            for (int i = 0; i < navOffsetX.Count; i++)
            {
                if (navMap.HasGrid(x + navOffsetX[i], y + navOffsetY[i]))
                    navMap.AddGridValid(x + navOffsetX[i], y + navOffsetY[i], change);
            }
        }
    }

    public void Generate()
    {
        boxCollider = LogicBoxCollider;
        if (offsetX.Count == 0)
            Build(Map.gridSize, range, offsetX, offsetY);
        if (navOffsetX.Count == 0)
            Build(NavMap.gridSize, new Vec2(boxCollider.Width, boxCollider.Height), navOffsetX, navOffsetY);
    }

    /// <summary>A rectangle that reaches one cell further to the right and up than to the left and down.</summary>
    public static void Build(int gridSize, Vec2 range, List<short> offsetX, List<short> offsetY)
    {
        int reachX = (short)MathF.Floor(range.X / gridSize * 0.5f);
        int reachY = (short)MathF.Floor(range.Y / gridSize * 0.5f);
        for (int y = -reachY; y <= reachY + 1; y++)
        {
            for (int x = -reachX; x <= reachX + 1; x++)
            {
                offsetX.Add((short)x);
                offsetY.Add((short)y);
            }
        }
    }

    /// <summary>A cell's counter falls by the number of cells while they are taken. Counters wrap, so 256 cells block nobody.</summary>
    private static byte Change(bool valid, int cells) => (byte)(valid ? -cells : cells);

    private static bool IsIn(Grid[,] grids, int x, int y) =>
        (uint)x < (uint)grids.GetLength(0) && (uint)y < (uint)grids.GetLength(1);
}
