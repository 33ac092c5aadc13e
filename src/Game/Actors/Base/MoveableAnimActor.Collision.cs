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

    private static readonly Dictionary<float, ActorCollider> ActorColliderDict = new();
    private static readonly Rot rightRotation = Rot.AboutZ(90);
    private static readonly Rot leftRotation = Rot.AboutZ(-90);

    [Authored] public float collisionRadius;

    /// <summary>What the last stand test and the last walk test met.</summary>
    protected Hit collisionResult, walkHit2D;

    private ActorCollider _actorCollider;
    private int colliderGeneration;
    private static int generation;

    /// <summary>The footprint, shared by all actors of one radius on one map.</summary>
    public ActorCollider actorCollider
    {
        get
        {
            if (_actorCollider is not null && colliderGeneration == generation)
                return _actorCollider;
            if (!HasLogicObject())
                return null;
            if (!ActorColliderDict.TryGetValue(collisionRadius, out _actorCollider))
            {
                _actorCollider = new ActorCollider();
                _actorCollider.Build(collisionRadius);
                ActorColliderDict[collisionRadius] = _actorCollider;
            }
            colliderGeneration = generation;
            return _actorCollider;
        }
    }

    /// <summary>Footprints depend on the map's cell size: call it whenever a map is loaded.</summary>
    public static void ClearAllActorCollider()
    {
        ActorColliderDict.Clear();
        generation++;
    }

    /// <summary>Pushes <paramref name="pos"/> out of blocked cells. Always false; a count above the maximum tells that it is still blocked.</summary>
    public bool StaticCollisionDetection(FixVector2 moveDir, ref FixVector2 pos, ref int testCount, float minDstCoff)
    {
        bool outside = false;
        FixVector2 toCentre = default;
        while (testCount++ != collisionTestCountMax)
        {
            if (!Map.CurrentMap.CheckAverageCollision(pos, actorCollider, ref collisionResult, out bool allHit, ref outside, ref toCentre))
            {
                if (outside)
                    StepIntoMap(ref pos, toCentre);
                return false;
            }
            FixVector2 before = pos;
            if (allHit)
                pos -= moveDir;
            else
                pos += (FixVector2)collisionResult.Normal * (moveDir == FixVector2.zero ? Fix64.One : (Fix64)minDstCoff);
            // A push that changes nothing would repeat itself until the tests run out.
            if (pos == before)
                testCount = collisionTestCountMax + 1;
            if (testCount > collisionTestCountMax)
                return false;
        }
        return false;
    }

    /// <summary>One walk test; true when the walk must be tried again with the changed values.</summary>
    public bool WalkCollisionDetection(ref FixVector2 moveDir, ref Fix64 distance, ref FixVector2 pos, Fix64 minDstCoff)
    {
        bool outside = false;
        FixVector2 toCentre = default;
        FixVector2 target = LogicColliderCenter + moveDir * distance;
        bool blocked = Map.CurrentMap.CheckAverageCollision(target, actorCollider, ref walkHit2D, out bool allHit, ref outside, ref toCentre);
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
        bool slid = SlideAlong(walkHit2D.Normal, ref moveDir, ref distance, ref pos);
        StaticCollisionDetection(moveDir, ref pos, ref tests, (float)minDstCoff);
        return slid || tests > collisionTestCountMax;
    }

    /// <summary>One step of walking, in units a second.</summary>
    public void MoveLogicObject(FixVector2 moveDir, float speed)
    {
        Fix64 distance = Fix64.Abs((Fix64)(speedRate * speed) * GameTime.deltaTime);
        FixVector2 pos = LogicPos;
        if (speed < 0)
            moveDir = -moveDir;
        Fix64 minDstCoff = MathF.Abs(speed) > highSpeed ? Fix64.One : (Fix64)smallPush;
        for (int i = 0; i < walkTestCountMax; i++)
        {
            var (oldDir, oldDistance, oldPos) = (moveDir, distance, pos);
            if (!WalkCollisionDetection(ref moveDir, ref distance, ref pos, minDstCoff))
            {
                LogicPos = pos;
                return;
            }
            // The same question gets the same answer: the actor stays.
            if (moveDir == oldDir && distance == oldDistance && pos == oldPos)
                return;
        }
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
        distance *= (Fix64)Vec2.Dot(way, tangent);
        distance = (Fix64)(float)Math.Round((double)(float)distance, 1);
        moveDir = (FixVector2)tangent;
        pos += moveDir;
        return true;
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
