namespace ZyQ.Bots;

public sealed class HasNPC : ReversibleCondition<PlayerBase>
{
    protected override bool Holds() => ActorManager.IsSummonedNpc(actor);
}
