namespace ZyQ.Bots;

public sealed class IsInRangeList : ReversibleCondition<AnimActorBase>
{
    [Authored] public SharedRangeList[] rangeLists = [];

    private readonly MergedRanges merged = new();

    public override void Begin() => merged.Merge(rangeLists);

    protected override bool Holds() => merged.Contains(actor.LogicPos);
}
