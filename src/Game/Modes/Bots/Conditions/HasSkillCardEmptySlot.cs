namespace ZyQ.Bots;

public sealed class HasSkillCardEmptySlot : ReversibleCondition<Player>
{
    protected override bool Holds() => actor.HasEmptySkillCardSlot();
}
