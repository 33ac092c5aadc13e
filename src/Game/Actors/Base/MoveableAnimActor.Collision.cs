using ZyQBase;

namespace ZyQ;

/// <summary>Walking, sliding and being pushed out of walls, all on the logic grid.</summary>
public partial class MoveableAnimActor
{
    public const int collisionTestCountMax = 300;

    [Authored] public float collisionRadius;

    /// <summary>What the last stand test and the last walk test met.</summary>
    protected Hit collisionResult, walkHit2D;

    /// <summary>The footprint, shared by all actors of one radius on one map.</summary>
    public ActorCollider actorCollider => default /*shape*/;

    /// <summary>Footprints depend on the map's cell size: call it whenever a map is loaded.</summary>
    public static void ClearAllActorCollider() { /*shape*/ }

    /// <summary>Pushes <paramref name="pos"/> out of blocked cells. Always false; a count above the maximum tells that it is still blocked.</summary>
    public bool StaticCollisionDetection(FixVector2 moveDir, ref FixVector2 pos, ref int testCount, float minDstCoff) => default /*shape*/;

    /// <summary>One walk test; true when the walk must be tried again with the changed values.</summary>
    public bool WalkCollisionDetection(ref FixVector2 moveDir, ref Fix64 distance, ref FixVector2 pos, Fix64 minDstCoff) => default /*shape*/;

    /// <summary>One step of walking, in units a second.</summary>
    public void MoveLogicObject(FixVector2 moveDir, float speed) { /*shape*/ }

    /// <summary>One step of a dash or knock-back; never crosses a blocked cell.</summary>
    public void HighSpeedMoveLogicObject(FixVector2 dashDir, Fix64 dashSpeed) { /*shape*/ }

    /// <summary>Holds only when the actor can stand there.</summary>
    public void TryMoveToLogicPos(FixVector2 newLogicPos) { /*shape*/ }

    public bool LogicActorStaticCollisionDetection() => default /*shape*/;
}
