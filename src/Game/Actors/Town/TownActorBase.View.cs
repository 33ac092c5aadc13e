using ZyQBase;

namespace ZyQ;

/// <summary>Keeps the drawing depth of an object in the town.</summary>
public class TownActorBase : Component
{
    /// <summary>Drawn in front of everything, or behind it.</summary>
    [Authored] public bool isTop, isBottom;

    protected override void OnLateUpdate() { /*shape*/ }
}
