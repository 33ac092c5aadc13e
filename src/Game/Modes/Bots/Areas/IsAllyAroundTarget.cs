namespace ZyQ.Bots;

public sealed class IsAllyAroundTarget : BotCondition<AnimActorBase>
{
    /// <summary>Around whom; pickups won't do.</summary>
    [Authored] public AITargetType targetType = AITargetType.Self;
    /// <summary>Among heroes the bot itself counts, too.</summary>
    [Authored] public AttackTarget allyType;
    [Authored] public Shared<float> range = 0f;

    private AnimActorBase targetActor;

    public override void Begin() => targetActor = AICommon.GetActorByTargetType(targetType, actor, Anywhere.Range);

    protected override bool Holds() =>
        targetActor.Alive() is { } target && actor.SearchActorByRangeCount(target.LogicPos.ToFixVector3, (Fix64)range.Value, allyType, false) > 0;
}
