namespace ZyQ.Bots;

public sealed class IsPlayerControlStayInArea : ReversibleCondition<AnimActorBase>
{
    [Authored] public SharedRangeList[] rangeLists = [];

    private readonly MergedRanges merged = new();

    public override void Begin() => merged.Merge(rangeLists);

    protected override bool Holds()
    {
        var humans = ActorManager.GetHumanPlayers();
        for (int i = 0; i < humans.Count; i++)
        {
            if (merged.Contains(humans[i].LogicPos))
                return true;
        }
        return false;
    }
}
