namespace ZyQ.Bots;

/// <summary>Waits until somebody near hits the hero.</summary>
public sealed class WaitBeHit : TreeCondition
{
    /// <summary>Who hits from farther away doesn't count.</summary>
    [Authored] public Shared<float> radius = 0f;
    /// <summary>Until it gives up, in units of three seconds.</summary>
    [Authored] public Shared<float> time = 0f;
    [Authored] public Shared<SceneObject> curAttackActor = new();

    private AnimActorBase actor;
    private Fix64 curTime;

    public override void Setup() => actor = Owner.Get<AnimActorBase>();

    public override void Begin() => curTime = Fix64.Zero;

    public override TaskStatus Tick()
    {
        curAttackActor.Value = null;
        curTime += GameTime.deltaTime;
        if (curTime >= (Fix64)time.Value)
            return TaskStatus.Failure;
        var attacker = CommonHelper.GetActuralAttackActor(actor.CurAttackActor);
        if (!actor.ActorAliveAndInRange(attacker, (Fix64)radius.Value))
            return TaskStatus.Running;
        curAttackActor.SetActor(attacker);
        return TaskStatus.Success;
    }
}
