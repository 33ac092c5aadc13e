namespace ZyQ;

/// <summary>A hero who is sent straight against a tree or a pond goes round it; a long wall stops him.</summary>
public partial class Player
{
    /// <summary>How far aside he looks for a way on, and how deep that way must be, in footprints.</summary>
    private const int cornerReach = 5, cornerDepth = 1;

    /// <summary>Looks are this much of a footprint apart.</summary>
    private const int looksPerFootprint = 3;

    /// <summary>Below this share of the step he counts as held up.</summary>
    private static readonly Fix64 heldUp = (Fix64)0.25f;

    /// <summary>Where he last found no way round: asked again, the map would say the same.</summary>
    private FixVector2 deadEnd, deadEndWay;

    protected override void Walk()
    {
        FixVector2 from = LogicPos;
        base.Walk();
        if (curSpeed <= 0 || from == deadEnd && moveDirection == deadEndWay)
            return;
        Fix64 wanted = (Fix64)(curSpeed * speedRate) * GameTime.deltaTime;
        FixVector2 moved = LogicPos - from;
        if (moved.x * moveDirection.x + moved.y * moveDirection.y > wanted * heldUp)
            return;
        if (!FindWayRound(from, out FixVector2 aside))
        {
            (deadEnd, deadEndWay) = (from, moveDirection);
            return;
        }
        LogicPos = from;
        MoveLogicObject(aside, curSpeed);
    }

    /// <summary>The nearer side from which the way ahead is free, if he can get there.</summary>
    private bool FindWayRound(FixVector2 from, out FixVector2 aside)
    {
        var left = new FixVector2(-moveDirection.y, moveDirection.x);
        Fix64 look = (Fix64)(collisionRadius / looksPerFootprint);
        FixVector2 ahead = moveDirection * (Fix64)(collisionRadius * cornerDepth);
        bool isLeftOpen = true, isRightOpen = true;
        for (int i = 1; i <= cornerReach * looksPerFootprint && (isLeftOpen || isRightOpen); i++)
        {
            FixVector2 offset = left * (look * i);
            aside = left;
            if (isLeftOpen && (isLeftOpen = CanStand(from + offset)) && CanStand(from + offset + ahead))
                return true;
            aside = -left;
            if (isRightOpen && (isRightOpen = CanStand(from - offset)) && CanStand(from - offset + ahead))
                return true;
        }
        aside = default;
        return false;
    }

    private bool CanStand(FixVector2 pos)
    {
        bool isOutside = false;
        FixVector2 toCentre = default;
        Hit hit = default;
        return !Map.CurrentMap.CheckAverageCollision(pos, actorCollider, ref hit, out _, ref isOutside, ref toCentre) && !isOutside;
    }
}
