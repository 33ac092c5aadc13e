namespace ZyQ.Bots;

public sealed class TargetIsDieOrOutRange : BotCondition<AnimActorBase>
{
    [Authored] public Shared<float> radius = 0f;
    /// <summary>Who hides counts as gone.</summary>
    [Authored] public Shared<SceneObject> targetActor = new();

    protected override bool Holds() => !actor.ActorAliveAndInRange(targetActor.Actor(), (Fix64)radius.Value);
}
