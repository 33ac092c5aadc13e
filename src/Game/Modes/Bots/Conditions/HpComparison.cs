namespace ZyQ.Bots;

public sealed class HpComparison : BotCondition<AnimActorBase>
{
    [Authored] public Shared<SceneObject> targetObj = new();
    /// <summary>How the bot's share of hit points compares to the target's.</summary>
    [Authored] public Operation operation;

    protected override bool Holds()
    {
        if (targetObj.Actor().Alive() is not { } target)
            return false;
        return operation == Operation.GreaterThan ? actor.CurHPPercent > target.CurHPPercent : actor.CurHPPercent < target.CurHPPercent;
    }
}
