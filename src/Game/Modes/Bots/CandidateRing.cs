namespace ZyQ;

/// <summary>Places around a hero, to be scored by their distance from the enemies near him. One for each task, reused.</summary>
public sealed class CandidateRing
{
    public readonly List<AnimActorBase> enemies = new();

    /// <summary>The walkable places, in the order of their angles.</summary>
    public readonly List<FixVector2> points = new();

    public void FindEnemies(AnimActorBase hero, Fix64 range) => hero.SearchActorByRange(range, AttackTarget.AT_Player, true, enemies);

    /// <param name="floatAngles">Whether the angles are multiplied out as floats or as fixed-point numbers: the last bits differ.</param>
    public void FindPoints(FixVector2 centre, int pointCount, float radius, bool floatAngles) => FindPoints(centre, pointCount, (Fix64)radius, floatAngles);

    /// <inheritdoc cref="FindPoints(FixVector2, int, float, bool)"/>
    public void FindPoints(FixVector2 centre, int pointCount, Fix64 radius, bool floatAngles)
    {
        points.Clear();
        for (int i = 0; i < pointCount; i++)
        {
            float angle = floatAngles ? 360f / pointCount * i : (float)((Fix64)360 / pointCount * i);
            FixVector2 point = centre + CommonHelper.RotateToDir(angle) * radius;
            if (Map.CurrentMap.IsValid(point))
                points.Add(point);
        }
    }

    /// <summary>Sum of the squared distances between the place and the enemies.</summary>
    public Fix64 SumOfSquares(FixVector2 point, AnimActorBase except)
    {
        Fix64 sum = Fix64.Zero;
        for (int i = 0; i < enemies.Count; i++)
        {
            if (enemies[i] != except)
                sum += (point - enemies[i].LogicPos).sqrMagnitude;
        }
        return sum;
    }

    /// <summary>Near the target and far from the others, or, fleeing, far from all. The bot's own place when nothing can be walked to.</summary>
    /// <param name="shyness">How much the others count beside the target.</param>
    public FixVector2 Best(AnimActorBase hero, AnimActorBase target, Fix64 shyness, bool flees)
    {
        FixVector2 chosen = hero.LogicPos;
        Fix64 best = Fix64.MaxValue;
        for (int i = 0; i < points.Count; i++)
        {
            Fix64 toTarget = (points[i] - target.LogicPos).sqrMagnitude;
            Fix64 toOthers = shyness * SumOfSquares(points[i], target);
            Fix64 score = flees ? -(toTarget + toOthers) : toTarget - toOthers;
            if (score >= best)
                continue;
            best = score;
            chosen = points[i];
        }
        return chosen;
    }
}
