namespace ZyQ.Bots;

/// <summary>One of the nearest points, but none of the last three.</summary>
public sealed class GotoRandPosFromPosList : BotWalk<MoveableAnimActor>
{
    [Authored] public SharedVector2List[] posLists = [];
    [Authored] public Shared<int> n = 1;
    [Authored] public Shared<Vec2> pos1 = new(), pos2 = new(), pos3 = new();
    [Authored] public Shared<float> timeOut = 0f;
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
