namespace ZyQ.Bots;

/// <summary>The hero of the own side nearby who has the smallest share of his hit points left, the bot itself included.</summary>
public sealed class SearchWeakAlly : BotCondition<AnimActorBase>
{
    [Authored] public Shared<float> radius = 0f;

    /// <summary>Who has more left needs no help.</summary>
    [Authored, Share] public Shared<float> hpPercent = 1f;
    [Authored] public Shared<SceneObject> ally = new();

    protected override bool Holds()
    {
        Player chosen = null;
        Fix64 least = (Fix64)hpPercent.Value;
        var players = ActorManager.GetPlayers();
        for (int i = 0; i < players.Count; i++)
        {
            var player = players[i];
            if (player.camp != actor.camp || player.CurHPPercent >= least || !actor.ActorAliveAndInRange(player, (Fix64)radius.Value))
                continue;
            least = player.CurHPPercent;
            chosen = player;
        }
        ally.SetActor(chosen);
        return chosen.Alive() is not null;
    }
}
