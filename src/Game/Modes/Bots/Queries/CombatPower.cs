namespace ZyQ.Bots;

/// <summary>Hit points times attack.</summary>
public sealed class CombatPower : BotAction<AnimActorBase>
{
    /// <summary>Without one, whoever it was before; at first the bot itself.</summary>
    [Authored] public Shared<SceneObject> targetObj = new();
    [Authored] public Shared<int> storeResult = 0;

    private AnimActorBase targetActor;

    public override void Setup()
    {
        base.Setup();
        targetActor = actor;
    }

    public override void Begin() => targetActor = targetObj.Actor().Alive() ?? targetActor;

    public override TaskStatus Tick()
    {
        storeResult.Value = targetActor.Alive() is { } target ? target.hp * target.curPyAtk : 0;
        return TaskStatus.Success;
    }

    public override void ResetFields() => storeResult = 0;
}
