namespace ZyQ.Bots;

public sealed class SearchEnemy : BotCondition<AnimActorBase>
{
    [Authored] public Shared<float> radius = 0f;
    [Authored] public AttackTarget searchType;
    /// <summary>The nearest, or the one with the fewest hit points.</summary>
    [Authored] public AttackStrategy searchStrategy;
    [Authored] public Shared<SceneObject> enemy = new();

    /// <summary>Of heroes, those of people come before all others.</summary>
    [Authored] public bool humanFirst = true;

    /// <summary>Mercy: whoever is a ghost now isn't hunted.</summary>
    [Authored] public bool spareGhosts;

    /// <summary>Mercy: only bots are hunted.</summary>
    [Authored] public bool sparePeople;

    protected override bool Holds()
    {
        Fix64 range = (Fix64)radius.Value;
        var found = Search(range);
        if (spareGhosts && found is PlayerBase hero && hero.IsGhost())
            found = null;
        enemy.SetActor(found);
        return found.Alive() is not null;
    }

    private AnimActorBase Search(Fix64 range)
    {
        if (searchType != AttackTarget.AT_Player)
            return actor.SearchAttackTarget(range, searchType, searchStrategy);
        if (!sparePeople)
            return actor.SearchEnemyPlayer(range * range, searchStrategy, humanFirst);
        Fix64 least = default;
        return actor.SelectAttackTargetByStrategyFromActors(ActorManager.GetRobotPlayers(), range * range, searchStrategy, ref least, false);
    }
}
