namespace ZyQ.Bots;

/// <summary>The building that a follower of the own camp attacks nearby.</summary>
public sealed class HasAttackTargetInRange : BotCondition<AnimActorBase>
{
    /// <summary>How far away the follower may be.</summary>
    [Authored] public Shared<float> radius = 0f;
    /// <summary>Gets the building.</summary>
    [Authored] public Shared<SceneObject> attackTarget = new();

    protected override bool Holds()
    {
        attackTarget.Value = null;
        var npcs = ActorManager.GetNPCs();
        for (int i = 0; i < npcs.Count; i++)
        {
            if (npcs[i].camp != actor.camp || npcs[i].CurAttackTarget.Alive() is not { actorType: ActorType.Building } building
                || !actor.ActorAliveAndInRange(npcs[i], (Fix64)radius.Value))
                continue;
            attackTarget.SetActor(building);
            return true;
        }
        return false;
    }
}
