namespace ZyQ.Bots;

public sealed class SearchClosestMonster : BotAction<AnimActorBase>
{
    [Authored] public Shared<SceneObject> searchedActor = new();
    [Authored] public Shared<float> searchRange = 0f;

    public override TaskStatus Tick()
    {
        if (!actor.CanSearchEnemy)
            return TaskStatus.Failure;
        var found = actor.SearchAttackTarget((Fix64)searchRange.Value, AttackTarget.AT_Monster, AttackStrategy.AS_Distance);
        searchedActor.SetActor(found);
        return found.Alive() is null ? TaskStatus.Failure : TaskStatus.Success;
    }
}
