namespace ZyQ.Bots;

/// <summary>Keeps a shooter at fighting distance from its target and clear of the other enemies.</summary>
public sealed class LongRangeAttackMove : BotWalk<MoveableAnimActor>
{
    /// <summary>Places around the bot that it chooses from.</summary>
    [Authored] public Shared<int> pointCount = 8;
    /// <summary>How far it sees the other enemies.</summary>
    [Authored] public Shared<float> distanceBattle = 0f;
    /// <summary>Farther than this from the target it closes in.</summary>
    [Authored] public Shared<float> distanceForceBattle = 0f;
    /// <summary>Nearer than this it backs off.</summary>
    [Authored] public Shared<float> minDistanceForArcher = 0f;
    /// <summary>How far it walks at a time.</summary>
    [Authored] public Shared<float> distanceEachStep = 0f;
    /// <summary>How much it shuns the other enemies; at 0 it doesn't mind them.</summary>
    [Authored] public Shared<float> avoidWeight = 0.5f;
    [Authored] public Shared<SceneObject> targetObj = new();
    /// <summary>Has no effect.</summary>
    [Authored] public Shared<float> stopDistance = 1f;
    /// <summary>Seconds; then it stops where it is, with success.</summary>
    [Authored] public Shared<float> timeOut = float.MaxValue;

    private readonly CandidateRing ring = new();
    private AnimActorBase targetActor;

    public override void Begin()
    {
        targetActor = targetObj.Actor();
        if (targetActor.Alive() is null)
            return;
        Fix64 apart = AICommon.SqrDistance(actor, targetActor);
        bool isTooNear = apart < (Fix64)(minDistanceForArcher.Value * minDistanceForArcher.Value);
        bool isTooFar = !isTooNear && apart > (Fix64)(distanceForceBattle.Value * distanceForceBattle.Value);
        StartWalk(isTooNear || isTooFar ? BestPoint(isTooNear) : actor.LogicPos, true);
    }

    public override TaskStatus Tick() => targetActor.Alive() is null ? TaskStatus.Success : WalkOn(timeOut.Value);

    private FixVector2 BestPoint(bool backOff)
    {
        ring.FindEnemies(actor, (Fix64)distanceBattle.Value);
        ring.FindPoints(actor.LogicPos, pointCount.Value, distanceEachStep.Value, false);
        return ring.Best(actor, targetActor, (Fix64)avoidWeight.Value, backOff);
    }
}
