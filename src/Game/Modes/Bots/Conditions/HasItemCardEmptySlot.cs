namespace ZyQ.Bots;

/// <summary>Items lie in the same slots as skill cards.</summary>
public sealed class HasItemCardEmptySlot : ReversibleCondition<Player>
{
    protected override bool Holds() => actor.HasEmptySkillCardSlot();
}
