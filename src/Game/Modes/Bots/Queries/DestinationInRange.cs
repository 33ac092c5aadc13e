namespace ZyQ.Bots;

public sealed class DestinationInRange : BotCondition<AnimActorBase>
{
    [Authored] public SharedAITargetType targetType = new();
    [Authored] public Shared<float> range = 0f;
    /// <summary>Gets the place, or 0, 0.</summary>
    [Authored] public Shared<Vec2> targetPosition = new();

    protected override bool Holds()
    {
        bool found = AICommon.GetTargetPos(targetType.Value, actor, (Fix64)range.Value, out FixVector2 pos);
        targetPosition.Value = found ? pos.ToVector2 : Vec2.Zero;
        return found;
    }
}
