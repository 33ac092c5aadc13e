using ZyQBase;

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

    public override void InitImpl()
    {
        base.InitImpl();
        EnableValid(true);
    }

    public override void DeathImpl()
    {
        EnableValid(false);
        ActiveLogicObject(false);
        base.DeathImpl();
    }

    /// <summary>True takes the cells, false gives them back.</summary>
    public void EnableValid(bool valid) { /*shape*/ }

    public void Generate() { /*shape*/ }

    public static void Build(int gridSize, Vec2 range, List<short> offsetX, List<short> offsetY) { /*shape*/ }
}
