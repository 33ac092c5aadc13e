namespace ZyQ;

public partial class GameMode
{
    private const int MostTries = 2000;
    private const int TriesBeforeWidening = 20;
    private const int Widening = 30;

    /// <summary>Outside of it the poison of the dungeon hurts; unbounded unless a mode sets it.</summary>
    public Box2 safeAreaRange = new(float.MinValue, float.MinValue, float.PositiveInfinity, float.PositiveInfinity);

    public bool InSafeArea(float x, float y) => safeAreaRange.Contains(new Vec2(x, y));

    /// <summary>Whether the round is a dungeon and the place lies where the poison hurts.</summary>
    public static bool IsPoisoned(FixVector2 pos)
    {
        var place = pos.ToVector2;
        return GameManager.Ins.IsDungeonBattleGameMode && !GameManager.Ins.gameMode.InSafeArea(place.X, place.Y);
    }

    /// <summary>Whether the rectangle is not wholly inside the safe area.</summary>
    public bool InOverlapsPosionArea(Box2 rect) => !InSafeArea(rect.XMin, rect.YMin) || !InSafeArea(rect.XMax, rect.YMax);

    /// <param name="range">Side of the square whose lower corner is the point.</param>
    public bool InOverlapsPosionArea(float x, float y, float range)
    {
        bool isUnset = safeAreaRange is { X: 0, Y: 0, Width: 0, Height: 0 };
        return !isUnset && InOverlapsPosionArea(new Box2(x, y, range, range));
    }

    /// <summary>A walkable point of the safe area, drawn from the battle's random; the map's middle when there is none.</summary>
    public FixVector2 RandomSafeAreaPos()
    {
        // The area may be unbounded or reach past the map, where no point is walkable.
        var lower = OnMap(safeAreaRange.XMin, safeAreaRange.YMin);
        var upper = OnMap(safeAreaRange.XMax, safeAreaRange.YMax);
        for (int attempt = 1; attempt <= MostTries; attempt++)
        {
            if (attempt % TriesBeforeWidening == 0)
                upper += new FixVector2(Widening, Widening);
            var pos = CommonHelper.RandomRectPos(lower, upper);
            if (NavMap.CurrentMap.IsValid(pos))
                return pos;
        }
        return CommonHelper.FindMapValidPos(Map.CurrentMap.Center);
    }

    private static FixVector2 OnMap(float x, float y) =>
        new(Math.Clamp(x, NavMap.minX, NavMap.maxX), Math.Clamp(y, NavMap.minY, NavMap.maxY));
}
