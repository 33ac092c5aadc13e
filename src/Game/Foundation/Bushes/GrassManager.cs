using ZyQBase;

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
    public static GrassManager Ins => _ins.Alive() ?? (_ins = Scene.FindComponent<GrassManager>());

    public void Init() { /*shape*/ }
    public void Tick() { /*shape*/ }
    public void LateTick() { /*shape*/ }
    public void EnableRigidbody(bool enable) { /*shape*/ }
    public void WriteLogicLog() { /*shape*/ }
}
