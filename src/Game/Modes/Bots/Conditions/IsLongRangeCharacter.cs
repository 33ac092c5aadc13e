namespace ZyQ.Bots;

public sealed class IsLongRangeCharacter : BotCondition<AnimActorBase>
{
    /// <summary>Who reaches farther is one.</summary>
    [Authored] public Shared<float> attackRange = 0f;

    protected override bool Holds() => actor.attackRange > attackRange.Value;
}
