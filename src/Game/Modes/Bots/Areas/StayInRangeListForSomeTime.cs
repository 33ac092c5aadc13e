namespace ZyQ.Bots;

public sealed class StayInRangeListForSomeTime : BotCondition<AnimActorBase>
{
    /// <summary>Areas; one of them is enough.</summary>
    [Authored] public SharedRangeList[] rangeLists = [];
    /// <summary>Seconds without leaving.</summary>
    [Authored] public Shared<float> requiredTime = 0f;

    /// <summary>The whole second at which the hero came in; 0 while outside.</summary>
    [Authored] public Shared<int> lastTime = 0;

    private readonly MergedRanges merged = new();

    public override void Begin() => merged.Merge(rangeLists);

    protected override bool Holds()
    {
        if (!merged.Contains(actor.LogicPos))
        {
            lastTime.Value = 0;
            return false;
        }
        if (lastTime.Value == 0)
        {
            lastTime.Value = (int)GameTime.time;
            return false;
        }
        if (GameTime.time - lastTime.Value < (Fix64)requiredTime.Value)
            return false;
        lastTime.Value = 0;
        return true;
    }
}
