namespace ZyQ.Bots;

/// <summary>To the point nearest the target that is far from the other enemies.</summary>
public sealed class CastSkillMove : BotWalk<MoveableAnimActor>
{
    /// <summary>Places around the bot that it chooses from.</summary>
    [Authored] public Shared<int> pointCount = 8;
    /// <summary>How far it sees the other enemies.</summary>
    [Authored] public Shared<float> d1 = 0f;
    /// <summary>How far away these places are.</summary>
    [Authored] public Shared<float> d2 = 0f;
    /// <summary>How much it shuns the others; at 0 it only wants to be near the target.</summary>
    [Authored] public Shared<float> a3 = 0f;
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
        ring.FindEnemies(actor, (Fix64)d1.Value);
        ring.FindPoints(actor.LogicPos, pointCount.Value, (Fix64)d2.Value, false);
        StartWalk(ring.Best(actor, targetActor, (Fix64)a3.Value, flees: false), true);
    }

    public override TaskStatus Tick() => targetActor.Alive() is null ? TaskStatus.Success : WalkOn(timeOut.Value);
}
