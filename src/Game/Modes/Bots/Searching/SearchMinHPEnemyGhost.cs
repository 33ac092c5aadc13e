namespace ZyQ.Bots;

/// <summary>The weakest enemy in ghost form; people first.</summary>
public sealed class SearchMinHPEnemyGhost : BotCondition<AnimActorBase>
{
    [Authored] public Shared<float> radius = 0f;
    [Authored] public Shared<SceneObject> targetActor = new();

    protected override bool Holds()
    {
        var found = Search(ActorManager.GetHumanPlayers()).Alive() ?? Search(ActorManager.GetRobotPlayers());
        targetActor.SetActor(found);
        return found.Alive() is not null;
    }

    private Player Search(List<Player> players)
    {
        Player chosen = null;
        int best = int.MaxValue;
        for (int i = 0; i < players.Count; i++)
        {
            var player = players[i];
            if (player.camp == actor.camp || !player.IsGhost() || player.hp >= best || !actor.ActorAliveAndInRange(player, (Fix64)radius.Value))
                continue;
            best = player.hp;
            chosen = player;
        }
        return chosen;
    }
}
