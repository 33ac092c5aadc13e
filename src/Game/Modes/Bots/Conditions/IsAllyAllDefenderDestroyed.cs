namespace ZyQ.Bots;

public sealed class IsAllyAllDefenderDestroyed : BotCondition<AnimActorBase>
{
    protected override bool Holds() => ActorManager.AllDefenseTowerDestroyed(actor.camp);
}
