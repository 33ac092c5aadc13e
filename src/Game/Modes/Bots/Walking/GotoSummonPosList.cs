namespace ZyQ.Bots;

/// <summary>One of the nearest points.</summary>
public sealed class GotoSummonPosList : BotWalk<MoveableAnimActor>
{
    [Authored] public SharedVector2List[] posLists = [];
    [Authored] public Shared<int> n = 1;
    [Authored] public Shared<float> timeOut = 0f;
    [Authored] public Shared<float> stopDistance = 0f;

    private readonly MergedPoints candidates = new();
    private FixVector2 targetPos;

    public override void Begin()
    {
        candidates.Merge(posLists);
        targetPos = actor.LogicPos;
        if (candidates.points.Count == 0)
            return;
        candidates.SortByDistance(actor.LogicPos);
        targetPos = candidates.points[GameLogicProcess.RandomRange(0, Math.Clamp(n.Value, 1, candidates.points.Count))];
        StartWalk(targetPos, true);
    }

    public override TaskStatus Tick() => Arrive(IsNear(targetPos, stopDistance.Value), timeOut.Value);
}
