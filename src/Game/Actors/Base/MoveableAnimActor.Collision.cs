using System.Numerics;

namespace ZyQ;

/// <summary>Walking, sliding and being pushed out of walls, all on the logic grid.</summary>
public partial class MoveableAnimActor
{
    public const int collisionTestCountMax = 300;

    private const int walkTestCountMax = 100;
    private const float highSpeed = 200;
    private const float smallPush = 0.1f;
    private const float stepToCentre = 0.001f;

    /// <summary>Below this sine of the angle between the walk and the wall's normal a walk meets the wall head-on.</summary>
    private const float headOnSine = 0.01f;

    private static readonly Dictionary<(float Radius, int CellSize), ActorCollider> ActorColliderDict = new();
    private static readonly Rot rightRotation = Rot.AboutZ(90);
    private static readonly Rot leftRotation = Rot.AboutZ(-90);

    [Authored] public float collisionRadius;

    private ActorCollider _actorCollider;

    /// <summary>The last step that was looked for, and where it ended. Whoever leans on a wall asks for the same one again and again.</summary>
    [NoState] private (FixVector2 From, FixVector2 Dir, Fix64 Distance, Fix64 Push, int MapVersion) lastStep;
    [NoState] private (bool Found, FixVector2 Pos) lastStepEnd;

    /// <summary>The footprint, shared by all actors of one radius. It depends on the map's cell size.</summary>
    public ActorCollider actorCollider
    {
        get
        {
            if (_actorCollider is { } own && own.CellSize == Map.gridSize)
                return own;
            if (!HasLogicObject())
                return null;
            var kind = (collisionRadius, Map.gridSize);
            if (!ActorColliderDict.TryGetValue(kind, out _actorCollider))
            {
                _actorCollider = new ActorCollider();
                _actorCollider.Build(collisionRadius);
                ActorColliderDict[kind] = _actorCollider;
            }
            return _actorCollider;
        }
    }

    public static void ClearAllActorCollider() => ActorColliderDict.Clear();

    /// <summary>Pushes <paramref name="pos"/> out of blocked cells. Always false; a count above the maximum tells that it is still blocked.</summary>
    public bool StaticCollisionDetection(FixVector2 moveDir, ref FixVector2 pos, ref int testCount, float minDstCoff)
    {
        // Who is taken away behind a battle may still leave a leap or a chill, and the map is gone.
        if (Map.CurrentMap is null)
            return false;
        Hit met = default;
        bool outside = false;
        FixVector2 toCentre = default;
        FixVector2 seen = pos;
        int seenAt = testCount;
        while (testCount++ != collisionTestCountMax)
        {
            if (!Map.CurrentMap.CheckAverageCollision(pos, actorCollider, ref met, out bool allHit, ref outside, ref toCentre))
            {
                if (outside)
                    StepIntoMap(ref pos, toCentre);
                return false;
            }
            if (allHit)
                pos -= moveDir;
            else
                pos += (FixVector2)met.Normal * (moveDir == FixVector2.zero ? Fix64.One : (Fix64)minDstCoff);
            // Pushes that lead back to a place go round until the tests run out. Only where they stop then counts.
            if (pos == seen)
                testCount += (collisionTestCountMax - testCount) / (testCount - seenAt) * (testCount - seenAt);
            else if (BitOperations.IsPow2(testCount))
                (seen, seenAt) = (pos, testCount);
        }
        return false;
    }

    /// <summary>One walk test; true when the walk must be tried again with the changed values.</summary>
    public bool WalkCollisionDetection(ref FixVector2 moveDir, ref Fix64 distance, ref FixVector2 pos, Fix64 minDstCoff) =>
        TryWalk(ref moveDir, ref distance, ref pos, minDstCoff, out _);

    private bool TryWalk(ref FixVector2 moveDir, ref Fix64 distance, ref FixVector2 pos, Fix64 minDstCoff, out bool slid)
    {
        slid = false;
        Hit met = default;
        bool outside = false;
        FixVector2 toCentre = default;
        FixVector2 target = LogicColliderCenter + moveDir * distance;
        bool blocked = Map.CurrentMap.CheckAverageCollision(target, actorCollider, ref met, out bool allHit, ref outside, ref toCentre);
        if (!blocked)
        {
            if (outside)
                StepIntoMap(ref pos, toCentre);
            else
                pos += moveDir * distance;
            return false;
        }
        int tests = 0;
        if (allHit)
        {
            StaticCollisionDetection(-moveDir, ref pos, ref tests, (float)minDstCoff);
            return tests > collisionTestCountMax;
        }
        slid = SlideAlong(met.Normal, ref moveDir, ref distance, ref pos);
        StaticCollisionDetection(moveDir, ref pos, ref tests, (float)minDstCoff);
        return slid || tests > collisionTestCountMax;
    }

    /// <summary>One step of walking, in units a second.</summary>
    public void MoveLogicObject(FixVector2 moveDir, float speed)
    {
        if (FindStep(moveDir, speed, out FixVector2 pos))
            LogicPos = pos;
    }

    /// <summary>Where that step ends; false when it leads nowhere.</summary>
    protected bool FindStep(FixVector2 moveDir, float speed, out FixVector2 pos)
    {
        Fix64 distance = Fix64.Abs((Fix64)(speedRate * speed) * GameTime.deltaTime);
        pos = LogicPos;
        if (speed < 0)
            moveDir = -moveDir;
        Fix64 push = MathF.Abs(speed) > highSpeed ? Fix64.One : (Fix64)smallPush;
        var step = (pos, moveDir, distance, push, Map.Version);
        if (step != lastStep)
        {
            bool found = FindStep(moveDir, distance, ref pos, push);
            (lastStep, lastStepEnd) = (step, (found, HoldInMap(LogicPos, pos)));
        }
        pos = lastStepEnd.Pos;
        return lastStepEnd.Found;
    }

    /// <summary>
    /// Walls push by whole units, and numbers are truncated on their way to a cell: so a step could end beyond the rim, though nobody
    /// steps over it.
    /// </summary>
    private static FixVector2 HoldInMap(FixVector2 from, FixVector2 to) =>
        new(Hold(from.x, to.x, Map.minX, Map.maxX), Hold(from.y, to.y, Map.minY, Map.maxY));

    private static Fix64 Hold(Fix64 from, Fix64 to, int min, int max)
    {
        var (least, most) = ((Fix64)min, (Fix64)max - Fix64.FromRaw(1));
        return from < least || from > most ? to : Fix64Tools.Max(least, Fix64Tools.Min(most, to));
    }

    private bool FindStep(FixVector2 moveDir, Fix64 distance, ref FixVector2 pos, Fix64 minDstCoff)
    {
        var seen = (moveDir, distance, pos);
        for (int i = 1; i <= walkTestCountMax; i++)
        {
            if (!TryWalk(ref moveDir, ref distance, ref pos, minDstCoff, out bool slid))
                return true;
            // A slide depends on direction and distance alone: once both come back, it goes on until the tries run out.
            if ((moveDir, distance) == (seen.moveDir, seen.distance) && (slid || pos == seen.pos))
                return false;
            if (BitOperations.IsPow2(i))
                seen = (moveDir, distance, pos);
        }
        return false;
    }

    /// <summary>One step of a dash or knock-back; never crosses a blocked cell.</summary>
    public void HighSpeedMoveLogicObject(FixVector2 dashDir, Fix64 dashSpeed)
    {
        Fix64 total = Fix64.Abs(dashSpeed * (Fix64)speedRate * GameTime.deltaTime);
        if (dashSpeed < 0)
            dashDir = -dashDir;
        FixVector2 from = LogicPos;
        FixVector2 reached = from;
        Fix64 probe = Fix64.Zero;
        while (probe <= total)
        {
            probe += Map.gridSize;
            FixVector2 next = from + dashDir * probe;
            if (!Map.CurrentMap.IsValid(next))
                break;
            reached = next;
        }
        TryMoveToLogicPos(reached);
    }

    /// <summary>Holds only when the actor can stand there.</summary>
    public void TryMoveToLogicPos(FixVector2 newLogicPos)
    {
        FixVector2 old = LogicPos;
        LogicPos = newLogicPos;
        if (!LogicActorStaticCollisionDetection())
            LogicPos = old;
    }

    public bool LogicActorStaticCollisionDetection()
    {
        FixVector2 pos = LogicPos;
        int tests = 0;
        StaticCollisionDetection(FixVector2.zero, ref pos, ref tests, 1);
        if (tests > collisionTestCountMax)
            return false;
        LogicPos = pos;
        return true;
    }

    /// <summary>Turns a walk into a wall along it. False when it leads away from the wall, and then the walk is done.</summary>
    private static bool SlideAlong(Vec2 normal, ref FixVector2 moveDir, ref Fix64 distance, ref FixVector2 pos)
    {
        Vec2 way = moveDir.ToVector2;
        if (Vec2.Dot(normal, way) >= 0)
        {
            pos += moveDir * distance;
            return false;
        }
        float lean = Vec2.Cross(normal, way);
        if (MathF.Abs(lean) <= headOnSine)
            return true;
        Vec2 tangent = ((lean > 0 ? rightRotation : leftRotation) * (Vec3)normal).XY;
        var before = (moveDir, distance);
        distance *= (Fix64)Vec2.Dot(way, tangent);
        distance = (Fix64)(float)Math.Round((double)(float)distance, 1);
        moveDir = (FixVector2)tangent;
        // What is cut off a number can turn a way along the wall into one against it, which no slide changes any more.
        bool isAlong = (moveDir, distance) == before;
        pos += isAlong ? moveDir * distance : moveDir;
        return !isAlong;
    }

    /// <summary>Small steps towards the middle until a walkable cell is reached; one at least.</summary>
    private static void StepIntoMap(ref FixVector2 pos, FixVector2 toCentre)
    {
        FixVector2 step = toCentre * stepToCentre;
        if (step == FixVector2.zero)
            return;
        FixVector2 next = pos;
        for (int i = 2048 * Map.gridSize; i > 0; i--)
        {
            next += step;
            if (!Map.CurrentMap.IsValid(next))
                continue;
            pos = next;
            return;
        }
    }
}
