namespace ZyQ.Bots;

/// <summary>The nearest of the camp's retreat points.</summary>
public sealed class GetNearestPoint : BotCondition<AnimActorBase>
{
    [Authored] public SharedVector2List redRetreatPoints = new();
    /// <summary>For all camps but the red one.</summary>
    [Authored] public SharedVector2List blueRetreatPoints = new();
    [Authored] public Shared<Vec2> nearestPoint = new();

    protected override bool Holds()
    {
        nearestPoint.Value = Vec2.Zero;
        var points = (actor.camp == Camp.Red ? redRetreatPoints : blueRetreatPoints).Value;
        var grass = GrassManager.Ins.Alive()?.GetGrassByPos(actor.LogicPos.ToVector2);
        if (points is null || grass.Alive() is { IsDead: true })
            return false;
        Fix64 best = Fix64.MaxValue;
        for (int i = 0; i < points.Count; i++)
        {
            Fix64 distance = (actor.LogicPos - (FixVector2)points[i]).sqrMagnitude;
            if (distance >= best)
                continue;
            best = distance;
            nearestPoint.Value = points[i];
        }
        return points.Count > 0;
    }
}
