namespace ZyQ.Bots;

public sealed class IsGhost : BotCondition<PlayerBase>
{
    protected override bool Holds() => actor.IsGhost();
}
