using ZyQBase;

namespace ZyQ;

/// <summary>Places around a hero, to be scored by their distance from the enemies near him. One for each task, reused.</summary>
public sealed class CandidateRing
{
    public readonly List<AnimActorBase> enemies = new();

    /// <summary>The walkable places, in the order of their angles.</summary>
    public readonly List<FixVector2> points = new();

    public void FindEnemies(AnimActorBase hero, Fix64 range) { /*shape*/ }

    /// <param name="floatAngles">Whether the angles are multiplied out as floats or as fixed-point numbers: the last bits differ.</param>
    public void FindPoints(FixVector2 centre, int pointCount, float radius, bool floatAngles) { /*shape*/ }

    /// <inheritdoc cref="FindPoints(FixVector2, int, float, bool)"/>
    public void FindPoints(FixVector2 centre, int pointCount, Fix64 radius, bool floatAngles) { /*shape*/ }

    /// <summary>Sum of the squared distances between the place and the enemies.</summary>
    public Fix64 SumOfSquares(FixVector2 point, AnimActorBase except) => default /*shape*/;
}
