namespace ZyQ.Bots;

/// <summary>All conditions have to hold.</summary>
public sealed class HpPercentComparison : BotCondition<AnimActorBase>
{
    [Authored] public SharedHPCondition[] conditions = [];
    /// <summary>For conditions with <see cref="HPCondition.isTargetObj"/>.</summary>
    [Authored] public Shared<SceneObject> targetObj = new();

    protected override bool Holds()
    {
        foreach (var shared in conditions)
        {
            var condition = shared.Value;
            var target = condition.isTargetObj.Value
                ? targetObj.Actor()
                : AICommon.GetActorByTargetType(condition.targetType.Value, actor, (Fix64)condition.searchRange.Value);
            if (target.Alive() is not { IsAlive: true })
                return false;
            Fix64 limit = (Fix64)condition.compPercent.Value;
            if (condition.operation == Operation.LessThan ? target.CurHPPercent >= limit : target.CurHPPercent <= limit)
                return false;
        }
        return true;
    }
}
