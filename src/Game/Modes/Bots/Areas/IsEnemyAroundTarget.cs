namespace ZyQ.Bots;

public sealed class IsEnemyAroundTarget : BotCondition<AnimActorBase>
{
    /// <summary>Around whom; pickups won't do.</summary>
    [Authored] public AITargetType targetType = AITargetType.Self;
    [Authored] public AttackTarget enemyType;
    [Authored] public Shared<float> range = 0f;

    private AnimActorBase targetActor;

    public override void Begin() => targetActor = AICommon.GetActorByTargetType(targetType, actor, Anywhere.Range);

    protected override bool Holds() =>
        targetActor.Alive() is { } target && actor.SearchActorByRangeCount(target.LogicPos.ToFixVector3, (Fix64)range.Value, enemyType, true) > 0;
}
