namespace ZyQ.Bots;

public sealed class IsPlayerControlAround : ReversibleCondition<AnimActorBase>
{
    [Authored] public Shared<float> radius = 0f;
    /// <summary>A person on the own side; off, an enemy.</summary>
    [Authored] public Shared<bool> isAlly = false;

    protected override bool Holds()
    {
        Fix64 range = (Fix64)radius.Value;
        var humans = ActorManager.GetHumanPlayers();
        for (int i = 0; actor.CanSearchEnemy && i < humans.Count; i++)
        {
            if (actor.IsInRangeActor(actor.LogicPos.ToFixVector3, range * range, humans[i], !isAlly.Value))
                return true;
        }
        return false;
    }
}
