namespace ZyQ.Bots;

/// <summary>Roams around a place, such as where a person is.</summary>
public sealed class MovetoRandomPosofPlayerControl : BotWalk<MoveableAnimActor>
{
    /// <summary>How far from the place it goes.</summary>
    [Authored] public Shared<float> patrolRange = 100f;
    /// <summary>Has no effect.</summary>
    [Authored] public Shared<float> stopDistance = 1f;
    /// <summary>The place; GetPlayerControlPos tells where a person is.</summary>
    [Authored] public Shared<Vec2> logicPos = new();
    /// <summary>Seconds; then it stops where it is, with success.</summary>
    [Authored] public Shared<float> timeOut = float.MaxValue;

    public override void Begin() => StartWalk(CommonHelper.RandomCirclePos((FixVector2)logicPos.Value, (Fix64)patrolRange.Value), true);

    public override TaskStatus Tick() => WalkOn(timeOut.Value);
}
