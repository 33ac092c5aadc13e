namespace ZyQ.Bots;

public sealed class IsPlayerControlDead : BotCondition<AnimActorBase>
{
    /// <summary>Has no effect: people of all sides count.</summary>
    [Authored] public Shared<bool> isAlly = false;

    protected override bool Holds()
    {
        var humans = ActorManager.GetHumanPlayers();
        for (int i = 0; actor.CanSearchEnemy && i < humans.Count; i++)
        {
            if (humans[i].IsDead)
                return true;
        }
        return false;
    }
}
