namespace ZyQ.Bots;

/// <summary>The one follower of the own side that still faces a guard, or the main tower once all guards have fallen.</summary>
public sealed class GetLastBehitNPC : BotCondition<AnimActorBase>
{
    [Authored] public Shared<SceneObject> lastNPC = new();

    private readonly List<AnimActorBase> near = new();

    protected override bool Holds()
    {
        lastNPC.Value = null;
        if (ActorManager.AllEnemyDefenseTowerDestroyed(actor.camp))
            return HasOneAttacker(GameManager.Ins.GetTower(actor.camp, false));
        var defenders = ActorManager.defenders;
        for (int i = 0; i < defenders.Count; i++)
        {
            if (defenders[i].camp != actor.camp && defenders[i].IsAlive && HasOneAttacker(defenders[i]))
                return true;
        }
        return false;
    }

    private bool HasOneAttacker(AnimActorBase building)
    {
        if (building.Alive() is null)
            return false;
        building.SearchActorByRange((Fix64)building.attackRange, AttackTarget.AT_NPC, true, near);
        if (near.Count != 1)
            return false;
        lastNPC.SetActor(near[0]);
        return true;
    }
}
