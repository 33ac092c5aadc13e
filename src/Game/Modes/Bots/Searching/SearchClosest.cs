namespace ZyQ.Bots;

public sealed class SearchClosest : BotAction<AnimActorBase>
{
    [Authored] public Shared<SceneObject> searchedActor = new();
    /// <summary>Gets 1 when somebody was found, else 0.</summary>
    [Authored] public Shared<int> targetInd = 0;
    [Authored] public Shared<float> searchRange = 0f;

    public override TaskStatus Tick()
    {
        if (!actor.CanSearchEnemy)
            return TaskStatus.Failure;
        var found = actor.SearchAttackTarget((Fix64)searchRange.Value, AttackTarget.AT_Player, AttackStrategy.AS_Distance);
        searchedActor.SetActor(found);
        targetInd.Value = found.Alive() is null ? 0 : 1;
        return found.Alive() is null ? TaskStatus.Failure : TaskStatus.Success;
    }
}
