namespace ZyQ.Bots;

public sealed class SearchEnemy : BotCondition<AnimActorBase>
{
    [Authored] public Shared<float> radius = 0f;
    [Authored] public AttackTarget searchType;
    [Authored] public AttackStrategy searchStrategy;
    [Authored] public Shared<SceneObject> enemy = new();

    protected override bool Holds()
    {
        Fix64 range = (Fix64)radius.Value;
        var found = searchType == AttackTarget.AT_Player
            ? actor.SearchEnemyPlayer(range * range, searchStrategy, true)
            : actor.SearchAttackTarget(range, searchType, searchStrategy);
        enemy.SetActor(found);
        return found.Alive() is not null;
    }
}
