namespace ZyQ.Bots;

/// <summary>Whether a person who can be seen plays on the own side.</summary>
public sealed class IsSameCamp : ReversibleCondition<AnimActorBase>
{
    protected override bool Holds()
    {
        var humans = ActorManager.GetHumanPlayers();
        for (int i = 0; actor.CanSearchEnemy && i < humans.Count; i++)
        {
            if (humans[i].camp == actor.camp && humans[i].CanBeSearched)
                return true;
        }
        return false;
    }
}
