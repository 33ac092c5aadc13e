using ZyQBase;

namespace ZyQ;

/// <summary>All destructible pieces of the map, with a fixed index of rectangles over them.</summary>
public class BrokenObstacleManager : Component
{
    [Authored] public List<BrokenObstacle> allBrokenObstacles = new();
    [Authored] public List<BrokenObstacleNode> brokenObstacleNodes = new();

    public readonly List<BrokenObstacle> randomSpawnBrokenObstacles = new();
    public readonly List<BrokenObstacle> dropBrokenObstacles = new();

    /// <summary>The one of the scene; a map may have none.</summary>
    public static BrokenObstacleManager Ins => default /*shape*/;

    public void Init() { /*shape*/ }

    public void Tick() { /*shape*/ }

    public void UpdateRender() { /*shape*/ }

    public void WriteLogicLog() { /*shape*/ }

    public void EnableRigidbody(bool enable) { /*shape*/ }

    /// <summary>Looks only into rectangles that meet the square of side <paramref name="range"/> around the point.</summary>
    public BrokenObstacle GetClosetBrokenObstacleInRange(FixVector2 pos, Fix64 range) => default /*shape*/;

    public BrokenObstacle GetClosetBrokenObstacle(FixVector2 pos, List<BrokenObstacle> obstacles, Fix64 sqrRange) => default /*shape*/;

    /// <summary>Collects the pieces and builds the index, when a map is authored.</summary>
    public void EditorBuild() { /*shape*/ }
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
