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
}
