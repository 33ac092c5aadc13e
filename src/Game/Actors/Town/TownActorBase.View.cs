namespace ZyQ;

/// <summary>Keeps the drawing depth of an object in the town: what stands lower is drawn in front.</summary>
public class TownActorBase : Component
{
    private const float TopDepth = -20;
    private const float BottomDepth = 100;
    private const float DepthOfHeight = 0.01f;

    /// <summary>Drawn in front of everything, or behind it.</summary>
    [Authored] public bool isTop, isBottom;

    protected override void OnLateUpdate()
    {
        var place = Transform.Position;
        float depth = isTop ? TopDepth : isBottom ? BottomDepth : place.Y * DepthOfHeight;
        Transform.Position = new Vec3(place.X, place.Y, depth);
    }
}
