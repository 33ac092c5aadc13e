namespace ZyQ.Bots;

/// <summary>Forgets a dead target.</summary>
public sealed class IsTargetDead : BotCondition<AnimActorBase>
{
    [Authored] public Shared<bool> isSelf = false;
    /// <summary>An empty one counts as dead.</summary>
    [Authored] public Shared<SceneObject> targetObj = new();

    private AnimActorBase target;

    public override void Begin() => target = isSelf.Value ? actor : targetObj.Actor();

    protected override bool Holds()
    {
        if (target.Alive() is { IsAlive: true })
            return false;
        targetObj.Value = null;
        return true;
    }
}
