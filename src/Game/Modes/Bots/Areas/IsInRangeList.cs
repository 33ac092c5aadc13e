namespace ZyQ.Bots;

public sealed class IsInRangeList : ReversibleCondition<AnimActorBase>
{
    /// <summary>Areas; one of them is enough.</summary>
    [Authored] public SharedRangeList[] rangeLists = [];

    private readonly MergedRanges merged = new();

    public override void Begin() => merged.Merge(rangeLists);

    protected override bool Holds() => merged.Contains(actor.LogicPos);
}
