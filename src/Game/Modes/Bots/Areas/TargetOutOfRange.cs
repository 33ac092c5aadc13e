namespace ZyQ.Bots;

/// <summary>Whether the target is near the place that a kind names. Towers never are.</summary>
public sealed class TargetOutOfRange : BotCondition<AnimActorBase>
{
    /// <summary>Near whom; pickups won't do.</summary>
    [Authored] public AITargetType targetType = AITargetType.Self;
    /// <summary>The farthest that counts as near.</summary>
    [Authored] public Shared<float> range = 0f;
    [Authored] public Shared<SceneObject> targetObj = new();

    private AnimActorBase targetActor;

    public override void Begin() => targetActor = AICommon.GetActorByTargetType(targetType, actor, Anywhere.Range);

    protected override bool Holds() =>
        targetObj.Actor().Alive() is { } target && target is not TowerBase && targetActor.Alive() is { } place
        && AICommon.SqrDistance(target, place) <= (Fix64)(range.Value * range.Value);
}
