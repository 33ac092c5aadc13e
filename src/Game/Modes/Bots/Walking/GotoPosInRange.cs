namespace ZyQ.Bots;

/// <summary>Into the nearest of the areas.</summary>
public sealed class GotoPosInRange : BotWalk<MoveableAnimActor>
{
    [Authored] public SharedRangeList rangeList = new();
    /// <summary>Seconds until it fails; at 0 it does so at once.</summary>
    [Authored] public Shared<float> timeOut = 0f;
    /// <summary>So near it has arrived; at 0 it never does.</summary>
    [Authored] public Shared<float> stopDistance = 0f;

    private FixVector2 targetPos;

    public override void Begin()
    {
        Range chosen = default;
        Fix64 best = Fix64.MaxValue;
        var ranges = rangeList.Value;
        for (int i = 0; i < (ranges?.Count ?? 0); i++)
        {
            FixVector2 low = (FixVector2)ranges[i].point1;
            FixVector2 middle = ranges[i].isCircle ? low : (low + (FixVector2)ranges[i].point2) * 0.5f;
            Fix64 distance = (actor.LogicPos - middle).sqrMagnitude;
            if (distance >= best)
                continue;
            best = distance;
            chosen = ranges[i];
        }
        targetPos = chosen.isCircle
            ? CommonHelper.RandomCirclePos((FixVector2)chosen.point1, (Fix64)chosen.radius)
            : CommonHelper.RandomRectPos((FixVector2)chosen.point1, (FixVector2)chosen.point2);
        StartWalk(targetPos, true);
    }

    public override TaskStatus Tick() => Arrive(IsNear(targetPos, stopDistance.Value), timeOut.Value);
}
