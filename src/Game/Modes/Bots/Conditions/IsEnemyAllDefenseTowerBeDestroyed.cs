namespace ZyQ.Bots;

public sealed class IsEnemyAllDefenseTowerBeDestroyed : BotCondition<AnimActorBase>
{
    protected override bool Holds() => ActorManager.AllEnemyDefenseTowerDestroyed(actor.camp);
}
