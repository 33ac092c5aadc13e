namespace ZyQ;

/// <summary>
/// Steering round trees and ponds, for those who steer: keys know eight directions, and one that leads straight against
/// something small would end there. The battle lets everybody walk where he was sent.
/// </summary>
public partial class Player
{
    /// <summary>How far aside to look for a way on, and how deep that way must be, in footprints.</summary>
    private const int reachAside = 5, depthAhead = 1;

    /// <summary>Looks are this much of a footprint apart.</summary>
    private const int looksPerFootprint = 3;

    /// <summary>Below this share of a step he counts as held up.</summary>
    private static readonly Fix64 heldUp = (Fix64)0.25f;

    /// <summary>The direction itself, as long as a step leads on; else the nearer side from which the way is free. A long wall has none.</summary>
    public FixVector2 WayPast(FixVector2 direction)
    {
        Fix64 wanted = (Fix64)(curSpeed * speedRate) * GameTime.deltaTime;
        if (wanted <= Fix64.Zero || direction == FixVector2.zero)
            return direction;
        FindStep(direction, curSpeed, out FixVector2 end);
        FixVector2 from = LogicPos;
        FixVector2 moved = end - from;
        if (moved.x * direction.x + moved.y * direction.y > wanted * heldUp)
            return direction;
        var left = new FixVector2(-direction.y, direction.x);
        Fix64 look = (Fix64)(collisionRadius / looksPerFootprint);
        FixVector2 ahead = direction * (Fix64)(collisionRadius * depthAhead);
        bool isLeftOpen = true, isRightOpen = true;
        for (int i = 1; i <= reachAside * looksPerFootprint && (isLeftOpen || isRightOpen); i++)
        {
            FixVector2 offset = left * (look * i);
            isLeftOpen = isLeftOpen && CanStand(from + offset);
            if (isLeftOpen && CanStand(from + offset + ahead))
                return left;
            isRightOpen = isRightOpen && CanStand(from - offset);
            if (isRightOpen && CanStand(from - offset + ahead))
                return -left;
        }
        return direction;
    }

    private bool CanStand(FixVector2 pos)
    {
        bool isOutside = false;
        FixVector2 toCentre = default;
        Hit hit = default;
        return !Map.CurrentMap.CheckAverageCollision(pos, actorCollider, ref hit, out _, ref isOutside, ref toCentre) && !isOutside;
    }
}
