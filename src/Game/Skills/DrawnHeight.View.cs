namespace ZyQ;

/// <summary>Draws its object above the place of its parent, whichever way that is turned: shots fly at the height of a hand.</summary>
public sealed class DrawnHeight : Component
{
    [Authored] public float height = 14;

    protected override void OnLateUpdate() => Rise();

    /// <summary>Also before a trail begins, which would start at the old place.</summary>
    public void Rise() => Transform.Position = Object.Parent.Transform.Position + new Vec2(0, height);
}
