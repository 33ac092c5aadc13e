namespace ZyQ;

/// <summary>All destructible pieces of the map, with a fixed index of rectangles over them.</summary>
public class BrokenObstacleManager : Component
{
    private static BrokenObstacleManager _ins;

    [Authored] public List<BrokenObstacle> allBrokenObstacles = new();
    [Authored] public List<BrokenObstacleNode> brokenObstacleNodes = new();

    public readonly List<BrokenObstacle> randomSpawnBrokenObstacles = new();
    public readonly List<BrokenObstacle> dropBrokenObstacles = new();

    private readonly List<BrokenObstacle> closetBrokenObstacles = new();

    /// <summary>The one of the scene; a map may have none.</summary>
    public static BrokenObstacleManager Ins => _ins.Alive();

    protected override void OnCreated()
    {
        _ins = this;
        if (allBrokenObstacles.Count == 0)
            EditorBuild();
    }

    public void Init()
    {
        foreach (var piece in allBrokenObstacles)
        {
            piece.Init();
            if (piece.obstacleType != ObstacleType.None)
                dropBrokenObstacles.Add(piece);
            if (piece.isRandomSpawn)
                randomSpawnBrokenObstacles.Add(piece);
            else
                piece.OnSpawn((FixVector2)piece.Transform.Position);
        }
    }

    public void Tick()
    {
        for (int i = 0; i < allBrokenObstacles.Count; i++)
            allBrokenObstacles[i].inMainPlayerView = false;
        Box2 view = GameManager.Ins.MainPlayerViewRange;
        for (int n = 0; n < brokenObstacleNodes.Count; n++)
        {
            if (!brokenObstacleNodes[n].rect.Overlaps(view))
                continue;
            var rects = brokenObstacleNodes[n].BrokenObstacleRects;
            for (int r = 0; r < rects.Count; r++)
            {
                if (!rects[r].rect.Overlaps(view))
                    continue;
                var pieces = rects[r].BrokenObstacles;
                for (int i = 0; i < pieces.Count; i++)
                    pieces[i].inMainPlayerView |= pieces[i].rcRange.Overlaps(view);
            }
        }
    }

    public void UpdateRender()
    {
        foreach (var piece in allBrokenObstacles)
            piece.UpdateRender();
    }

    public void WriteLogicLog()
    {
        foreach (var piece in allBrokenObstacles)
            piece.WriteLogicLog();
    }

    public void EnableRigidbody(bool enable)
    {
        foreach (var piece in allBrokenObstacles)
        {
            if (piece.IsAlive)
                piece.EnableLogicRigidbody(enable);
        }
    }

    /// <summary>Looks only into rectangles that meet the square of side <paramref name="range"/> around the point.</summary>
    public BrokenObstacle GetClosetBrokenObstacleInRange(FixVector2 pos, Fix64 range)
    {
        Fix64 sqrRange = range * range;
        float side = (float)range;
        Box2 square = Box2.Around(pos.ToVector2, new Vec2(side, side));
        closetBrokenObstacles.Clear();
        for (int n = 0; n < brokenObstacleNodes.Count; n++)
        {
            if (!brokenObstacleNodes[n].rect.Overlaps(square))
                continue;
            var rects = brokenObstacleNodes[n].BrokenObstacleRects;
            for (int r = 0; r < rects.Count; r++)
            {
                if (rects[r].rect.Overlaps(square) && GetClosetBrokenObstacle(pos, rects[r].BrokenObstacles, sqrRange).Alive() is { } piece)
                    closetBrokenObstacles.Add(piece);
            }
        }
        var closest = GetClosetBrokenObstacle(pos, closetBrokenObstacles, sqrRange);
        closetBrokenObstacles.Clear();
        return closest;
    }

    public BrokenObstacle GetClosetBrokenObstacle(FixVector2 pos, List<BrokenObstacle> obstacles, Fix64 sqrRange)
    {
        BrokenObstacle closest = null;
        Fix64 best = sqrRange;
        for (int i = 0; i < obstacles.Count; i++)
        {
            if (obstacles[i].IsDead)
                continue;
            Fix64 distance = (obstacles[i].LogicPos - pos).sqrMagnitude;
            if (distance >= best)
                continue;
            best = distance;
            closest = obstacles[i];
        }
        return closest;
    }

    /// <summary>Collects the pieces and builds the index, when a map is authored.</summary>
    public void EditorBuild()
    {
        allBrokenObstacles.Clear();
        Object.GetAllInChildren(allBrokenObstacles, inactive: true);
        brokenObstacleNodes.Clear();
        if (allBrokenObstacles.Count == 0)
            return;
        var min = new Vec2(float.MaxValue, float.MaxValue);
        var max = new Vec2(float.MinValue, float.MinValue);
        foreach (var piece in allBrokenObstacles)
        {
            piece.InitRectRange();
            Vec2 place = piece.Transform.Position.XY;
            min = new Vec2(Math.Min(min.X, place.X), Math.Min(min.Y, place.Y));
            max = new Vec2(Math.Max(max.X, place.X), Math.Max(max.Y, place.Y));
        }
        Vec2 half = allBrokenObstacles[0].rcRange.Size * 0.5f;
        min -= half;
        max += half;
        foreach (Box2 quarter in Box2.FromCorners(min.X, min.Y, max.X, max.Y).Quarters())
        {
            var node = new BrokenObstacleNode { rect = quarter };
            foreach (Box2 part in quarter.Quarters())
                node.BrokenObstacleRects.Add(new BrokenObstacleRect { rect = part, BrokenObstacles = allBrokenObstacles.FindAll(p => p.rcRange.Overlaps(part)) });
            brokenObstacleNodes.Add(node);
        }
    }
}

/// <summary>A quarter of the map.</summary>
public class BrokenObstacleNode
{
    [Authored] public Box2 rect;
    [Authored] public List<BrokenObstacleRect> BrokenObstacleRects = new();
}

/// <summary>A quarter of a quarter, with the pieces that reach into it.</summary>
public class BrokenObstacleRect
{
    [Authored] public Box2 rect;
    [Authored] public List<BrokenObstacle> BrokenObstacles = new();
}
