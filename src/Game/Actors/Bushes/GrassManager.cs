namespace ZyQ;

/// <summary>All bushes of a map, with quarters and cells to find them by place.</summary>
public partial class GrassManager : Component
{
    [Authored] public List<GrassNode> grassNodes = new();
    [Authored] public List<Grass> allGrasses = new();

    /// <summary>Free of bushes: who stands in it needs no search.</summary>
    [Authored] public Box2 centerNoGrassRect;

    private static GrassManager _ins;

    public class GrassNode
    {
        [Authored] public Box2 rect;
        [Authored] public List<GrassRect> grassRects = new();
    }

    public class GrassRect
    {
        [Authored] public Box2 rect;
        [Authored] public List<Grass> grasses = new();
    }

    /// <summary>None on a map without bushes.</summary>
    public static GrassManager Ins => _ins.Alive();

    protected override void OnCreated()
    {
        _ins = this;
        if (allGrasses.Count == 0)
            EditorBuild();
    }

    public void Init()
    {
        foreach (var grass in allGrasses)
        {
            grass.Init();
            grass.OnSpawn((FixVector2)grass.Transform.Position);
        }
    }

    /// <summary>Before the units mark the bushes that they touch.</summary>
    public void Tick()
    {
        foreach (var grass in allGrasses)
        {
            grass.hideCampBitFlag = 0;
            grass.isTranslucent = false;
            grass.inMainPlayerView = false;
        }
        var view = GameManager.Ins.MainPlayerViewRange;
        foreach (var node in grassNodes)
        {
            if (!node.rect.Overlaps(view))
                continue;
            foreach (var cell in node.grassRects)
            {
                if (cell.rect.Overlaps(view))
                    MarkInView(cell, view);
            }
        }
    }

    /// <summary>After all actors had their step.</summary>
    public void LateTick()
    {
        foreach (var grass in allGrasses)
            grass.LateTick();
    }

    public void EnableRigidbody(bool enable)
    {
        foreach (var grass in allGrasses)
        {
            if (grass.IsAlive)
                grass.EnableLogicRigidbody(enable);
        }
    }

    public void WriteLogicLog()
    {
        foreach (var grass in allGrasses)
            grass.WriteLogicLog();
    }

    private static void MarkInView(GrassRect cell, Box2 view)
    {
        foreach (var grass in cell.grasses)
        {
            if (grass.rcRange.Overlaps(view))
                grass.inMainPlayerView = true;
        }
    }
}
