using ZyQBase;

namespace ZyQ;

/// <summary>An arrow that turns towards a point.</summary>
public class RotateToTarget : Component
{
    /// <summary>The child to turn; empty for the object itself.</summary>
    [Authored] public string childPath = "";
    [Authored] public bool isWorld = true;

    protected Vec2 targetPos;
    protected Transform self;

    public void SetTargetPos(Vec2 pos) => targetPos = pos;

    public void SetTargetPos(AnimActorBase actor) { /*shape*/ }

    protected override void OnCreated() { /*shape*/ }

    protected override void OnUpdate() { /*shape*/ }
}
