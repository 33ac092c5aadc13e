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

    public void SetTargetPos(AnimActorBase actor) => targetPos = actor.LogicPos.ToVector2;

    protected override void OnCreated() => self = string.IsNullOrEmpty(childPath) ? Transform : Child(childPath).Alive()?.Transform;

    protected override void OnUpdate()
    {
        if (self.Alive() is not { } turned)
            return;
        Rot rotation = CommonHelper.RotateToDir(targetPos - Transform.Position.XY);
        if (isWorld)
            turned.Rotation = rotation;
        else
            turned.LocalRotation = rotation;
    }
}
