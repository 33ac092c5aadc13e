namespace ZyQ.Bots;

/// <summary>A way out that keeps enemies off and stays near a reference.</summary>
public sealed class GetRetreatTarget : BotAction<AnimActorBase>
{
    /// <summary>The reference; pickups won't do.</summary>
    [Authored] public SharedAITargetType targetType = AITargetType.EnemyBase;
    /// <summary>Places around the bot that it chooses from.</summary>
    [Authored] public Shared<int> pointCount = 8;
    /// <summary>How far it sees enemies.</summary>
    [Authored] public Shared<float> d1 = 0f;
    /// <summary>How far away these places are.</summary>
    [Authored] public Shared<float> d2 = 0f;
    /// <summary>More than d1 and d2 together, or places far from an enemy look bad.</summary>
    [Authored] public Shared<float> enemyRange = 0f;
    /// <summary>How far away the reference may be.</summary>
    [Authored] public Shared<float> allyRange = 0f;
    /// <summary>How much it shuns enemies; at 0 it only wants to be near the reference.</summary>
    [Authored] public Shared<float> enemyWeight = 0.5f;
    /// <summary>Has no effect.</summary>
    [Authored] public Shared<float> stopDistance = 1f;
    /// <summary>Gets the place of the reference.</summary>
    [Authored] public Shared<Vec2> targetPos = new();

    /// <summary>Keeps its value when no point will do.</summary>
    [Authored] public Shared<Vec2> escapePos = new();

    /// <summary>
    /// Takes only places that are farther from the nearest enemy than its own and lie behind neither walls nor poison, and fails when
    /// there is none.
    /// </summary>
    [Authored] public bool isWayOut;

    private readonly CandidateRing ring = new();
    private bool found;

    public override void Begin()
    {
        found = false;
        if (AICommon.GetActorByTargetType(targetType.Value, actor, (Fix64)allyRange.Value).Alive() is not { } reference)
            return;
        targetPos.Value = reference.LogicPos.ToVector2;
        ring.FindEnemies(actor, (Fix64)d1.Value);
        ring.FindPoints(actor.LogicPos, pointCount.Value, d2.Value, true);
        Fix64 sqrThreat = isWayOut ? SqrNearest(actor.LogicPos) : Fix64.Zero;
        float best = -float.MaxValue;
        for (int i = 0; i < ring.points.Count; i++)
        {
            Fix64 score = SumNear(ring.points[i]) * enemyWeight.Value - (ring.points[i] - reference.LogicPos).sqrMagnitude;
            if (found && score <= (Fix64)best || isWayOut && !LeadsOut(ring.points[i], sqrThreat))
                continue;
            found = true;
            best = (float)score;
            escapePos.Value = ring.points[i].ToVector2;
        }
    }

    public override TaskStatus Tick() => found || !isWayOut ? TaskStatus.Success : TaskStatus.Failure;

    private bool LeadsOut(FixVector2 point, Fix64 sqrThreat) =>
        SqrNearest(point) > sqrThreat && !GameMode.IsPoisoned(point) && Map.CurrentMap.IsOpen(actor.LogicPos, point);

    private Fix64 SqrNearest(FixVector2 point)
    {
        Fix64 nearest = Fix64.MaxValue;
        for (int i = 0; i < ring.enemies.Count; i++)
            nearest = Fix64Tools.Min(nearest, (point - ring.enemies[i].LogicPos).sqrMagnitude);
        return nearest;
    }

    private Fix64 SumNear(FixVector2 point)
    {
        Fix64 range = (Fix64)(enemyRange.Value * enemyRange.Value);
        Fix64 sum = Fix64.Zero;
        for (int i = 0; i < ring.enemies.Count; i++)
        {
            Fix64 distance = (point - ring.enemies[i].LogicPos).sqrMagnitude;
            if (distance < range)
                sum += distance;
        }
        return sum;
    }
}
