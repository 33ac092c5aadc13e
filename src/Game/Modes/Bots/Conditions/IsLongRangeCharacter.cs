namespace ZyQ.Bots;

public sealed class IsLongRangeCharacter : BotCondition<AnimActorBase>
{
    [Authored] public Shared<float> attackRange = 0f;

    protected override bool Holds() => actor.attackRange > attackRange.Value;
}
