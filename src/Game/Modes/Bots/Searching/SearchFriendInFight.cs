namespace ZyQ.Bots;

/// <summary>The nearest friend who has an enemy hero beside him, and that enemy.</summary>
public sealed class SearchFriendInFight : BotCondition<AnimActorBase>
{
    /// <summary>How far away the friend may be.</summary>
    [Authored] public Shared<float> radius = 0f;

    /// <summary>How far from him the enemy may be.</summary>
    [Authored] public Shared<float> enemyRange = 0f;
    [Authored] public Shared<SceneObject> enemy = new();

    protected override bool Holds()
    {
        AnimActorBase chosen = null;
        Fix64 range = (Fix64)radius.Value;
        Fix64 best = range * range;
        var players = ActorManager.GetPlayers();
        for (int i = 0; i < players.Count; i++)
        {
            var friend = players[i];
            if (friend == actor || friend.camp != actor.camp || friend.IsDead)
                continue;
            Fix64 distance = AICommon.SqrDistance(actor, friend);
            if (distance >= best || friend.SearchAttackTarget((Fix64)enemyRange.Value, AttackTarget.AT_Player, AttackStrategy.AS_Distance).Alive() is not { } found)
                continue;
            best = distance;
            chosen = found;
        }
        enemy.SetActor(chosen);
        return chosen.Alive() is not null;
    }
}
