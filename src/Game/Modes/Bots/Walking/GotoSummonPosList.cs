namespace ZyQ.Bots;

/// <summary>One of the nearest points.</summary>
public sealed class GotoSummonPosList : BotWalk<MoveableAnimActor>
{
    [Authored] public SharedVector2List[] posLists = [];
    /// <summary>How many of the nearest it draws from.</summary>
    [Authored] public Shared<int> n = 1;
    /// <summary>Seconds until it fails; at 0 it does so at once.</summary>
    [Authored] public Shared<float> timeOut = 0f;
    /// <summary>So near it has arrived; at 0 it never does.</summary>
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
