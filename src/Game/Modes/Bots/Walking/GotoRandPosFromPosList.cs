namespace ZyQ.Bots;

/// <summary>One of the nearest points, but none of the last three.</summary>
public sealed class GotoRandPosFromPosList : BotWalk<MoveableAnimActor>
{
    [Authored] public SharedVector2List[] posLists = [];
    /// <summary>How many of the nearest it draws from.</summary>
    [Authored] public Shared<int> n = 1;
    /// <summary>Those three. In variables several tasks can share them.</summary>
    [Authored] public Shared<Vec2> pos1 = new(), pos2 = new(), pos3 = new();
    /// <summary>Seconds until it fails; at 0 it does so at once.</summary>
    [Authored] public Shared<float> timeOut = 0f;
    /// <summary>So near it has arrived; at 0 it never does.</summary>
    [Authored] public Shared<float> stopDistance = 0f;

    private readonly MergedPoints candidates = new();
    private FixVector2 targetPos;

    public override void Begin()
    {
        candidates.Merge(posLists);
        Forget(pos1.Value);
        Forget(pos2.Value);
        Forget(pos3.Value);
        targetPos = actor.LogicPos;
        if (candidates.points.Count == 0)
            return;
        candidates.SortByDistance(actor.LogicPos);
        targetPos = candidates.points[GameLogicProcess.RandomRange(0, Math.Clamp(n.Value, 1, candidates.points.Count))];
        pos3.Value = pos2.Value;
        pos2.Value = pos1.Value;
        pos1.Value = targetPos.ToVector2;
        StartWalk(targetPos, true);
    }

    public override TaskStatus Tick()
    {
        Fix64 near = (Fix64)stopDistance.Value;
        return Arrive((actor.LogicPos - targetPos).sqrMagnitude < near * near, timeOut.Value);
    }

    private void Forget(Vec2 visited)
    {
        FixVector2 point = (FixVector2)visited;
        if (point != FixVector2.zero)
            candidates.points.Remove(point);
    }
}
