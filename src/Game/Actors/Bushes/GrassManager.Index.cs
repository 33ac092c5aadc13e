namespace ZyQ;

public partial class GrassManager
{
    private const float CentreHeight = 70;
    private const float Shrink = 3;

    private readonly List<Grass> closetGrasses = new();

    /// <summary>The bush that holds the point, broken or not.</summary>
    public Grass GetGrassByPos(Vec2 pos)
    {
        foreach (var node in grassNodes)
        {
            if (!node.rect.Contains(pos))
                continue;
            foreach (var cell in node.grassRects)
            {
                if (!cell.rect.Contains(pos))
                    continue;
                foreach (var grass in cell.grasses)
                {
                    if (grass.rcRange.Contains(pos))
                        return grass;
                }
            }
        }
        return null;
    }

    /// <summary>Looks only into cells that meet the square of side <paramref name="range"/> around the point.</summary>
    public Grass GetClosetGrassInRange(FixVector2 pos, Fix64 range)
    {
        var sqrRange = range * range;
        var corner = (pos - new FixVector2(range, range) / 2).ToVector2;
        var square = new Box2(corner.X, corner.Y, (float)range, (float)range);
        foreach (var node in grassNodes)
        {
            if (!node.rect.Overlaps(square))
                continue;
            foreach (var cell in node.grassRects)
            {
                if (cell.rect.Overlaps(square) && GetClosetGrass(pos, cell.grasses, sqrRange).Alive() is { } nearest)
                    closetGrasses.Add(nearest);
            }
        }
        var found = GetClosetGrass(pos, closetGrasses, sqrRange);
        closetGrasses.Clear();
        return found;
    }

    public Grass GetClosetGrass(FixVector2 pos, List<Grass> grasses, Fix64 sqrRange)
    {
        bool onlySafe = GameManager.Ins.IsDungeonBattleGameMode;
        Grass found = null;
        var best = Fix64.MaxValue;
        foreach (var grass in grasses)
        {
            if (!grass.IsAlive)
                continue;
            var distance = (grass.LogicPos - pos).sqrMagnitude;
            if (distance >= sqrRange || distance >= best)
                continue;
            if (onlySafe && !RectHelper.Contain(GameManager.Ins.gameMode.safeAreaRange, grass.rcRange))
                continue;
            found = grass;
            best = distance;
        }
        return found;
    }

    /// <summary>Builds the index from the bushes of the map.</summary>
    public void EditorBuild()
    {
        allGrasses.Clear();
        grassNodes.Clear();
        var map = Object;
        while (map.Parent.Alive() is { } above)
            map = above;
        map.GetAllInChildren(allGrasses, inactive: true);
        if (allGrasses.Count == 0)
            return;
        var min = new Vec2(float.MaxValue, float.MaxValue);
        var max = new Vec2(float.MinValue, float.MinValue);
        foreach (var grass in allGrasses)
        {
            grass.InitRectRange();
            var at = grass.Transform.Position;
            min = new Vec2(Math.Min(min.X, at.X), Math.Min(min.Y, at.Y));
            max = new Vec2(Math.Max(max.X, at.X), Math.Max(max.Y, at.Y));
        }
        var margin = allGrasses[0].rcRange.Size / 2;
        min -= margin;
        max += margin;
        var area = new Box2(min.X, min.Y, max.X - min.X, max.Y - min.Y);
        centerNoGrassRect = FindFreeCentre(area);
        foreach (var quarter in area.Quarters())
        {
            var node = new GrassNode { rect = quarter };
            foreach (var rect in quarter.Quarters())
                node.grassRects.Add(new GrassRect { rect = rect, grasses = allGrasses.FindAll(grass => grass.rcRange.Overlaps(rect)) });
            grassNodes.Add(node);
        }
    }

    private Box2 FindFreeCentre(Box2 area)
    {
        var size = new Vec2(area.Width, CentreHeight);
        while (size.X > 0 && HasGrass(Box2.Around(area.Centre, size)))
            size.X -= Shrink;
        size.Y = area.Height;
        while (size.Y > 0 && HasGrass(Box2.Around(area.Centre, size)))
            size.Y -= Shrink;
        return size.X > 0 && size.Y > 0 ? Box2.Around(area.Centre, size) : default;
    }

    private bool HasGrass(Box2 rect) => allGrasses.Exists(grass => grass.rcRange.Overlaps(rect));
}
