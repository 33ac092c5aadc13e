namespace ZyQ.Bots;

/// <summary>An enemy who carries force; people first.</summary>
public sealed class SearchMinHPEnemyByForce : BotCondition<AnimActorBase>
{
    [Authored] public Shared<float> radius = 0f;
    [Authored] public Shared<SceneObject> targetActor = new();
    /// <summary>Who carries more is preferred only if he isn't healthier; off, always.</summary>
    [Authored] public Shared<bool> hpLeast = true;

    protected override bool Holds()
    {
        var found = Search(ActorManager.GetHumanPlayers()).Alive() ?? Search(ActorManager.GetRobotPlayers());
        targetActor.SetActor(found);
        return found.Alive() is not null;
    }

    private Player Search(List<Player> players)
    {
        Player chosen = null;
        int bestHP = int.MaxValue;
        int bestForce = int.MinValue;
        for (int i = 0; i < players.Count; i++)
        {
            var player = players[i];
            if (player.camp == actor.camp || player.Force <= 0 || !actor.ActorAliveAndInRange(player, (Fix64)radius.Value))
                continue;
            if ((hpLeast.Value && player.hp > bestHP) || player.Force <= bestForce)
                continue;
            bestHP = player.hp;
            bestForce = player.Force;
            chosen = player;
        }
        return chosen;
    }
}
