namespace ZyQ.Bots;

public sealed class IsSelfHaveForce : BotCondition<Player>
{
    protected override bool Holds() => actor.Force > 0;
}
