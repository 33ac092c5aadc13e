namespace ZyQ.Bots;

/// <summary>Roams around a place, such as where a person is.</summary>
public sealed class MovetoRandomPosofPlayerControl : BotWalk<MoveableAnimActor>
{
    [Authored] public Shared<float> patrolRange = 100f;
    [Authored] public Shared<float> stopDistance = 1f;
    [Authored] public Shared<Vec2> logicPos = new();
    [Authored] public Shared<float> timeOut = float.MaxValue;

    public override void Begin() => StartWalk(CommonHelper.RandomCirclePos((FixVector2)logicPos.Value, (Fix64)patrolRange.Value), true);

    public override TaskStatus Tick() => WalkOn(timeOut.Value);
}
