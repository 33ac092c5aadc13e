namespace ZyQ.Bots;

public sealed class HasSkillCard : BotCondition<Player>
{
    [Authored] public string[] skillCardList = [];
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
