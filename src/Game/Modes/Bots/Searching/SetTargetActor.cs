namespace ZyQ.Bots;

/// <summary>The enemy's main tower.</summary>
public sealed class SetTargetActor : BotAction<AnimActorBase>
{
    [Authored] public Shared<SceneObject> targetObj = new();

    public override TaskStatus Tick()
    {
        if (!actor.CanSearchEnemy)
            return TaskStatus.Failure;
        targetObj.SetActor(GameManager.Ins.GetTower(actor.camp, false));
        return TaskStatus.Success;
    }
}
