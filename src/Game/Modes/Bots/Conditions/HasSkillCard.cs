namespace ZyQ.Bots;

public sealed class HasSkillCard : BotCondition<Player>
{
    /// <summary>One of these is enough.</summary>
    [Authored] public string[] skillCardList = [];
    /// <summary>Anybody on the own side may hold it.</summary>
    [Authored] public Shared<bool> isAlly = false;

    protected override bool Holds()
    {
        if (!isAlly.Value)
            return HoldsOne(actor);
        var players = ActorManager.GetPlayers();
        for (int i = 0; i < players.Count; i++)
        {
            if (players[i].camp == actor.camp && HoldsOne(players[i]))
                return true;
        }
        return false;
    }

    private bool HoldsOne(Player player)
    {
        foreach (string card in skillCardList)
        {
            if (player.IsSkillCard(card))
                return true;
        }
        return false;
    }
}
