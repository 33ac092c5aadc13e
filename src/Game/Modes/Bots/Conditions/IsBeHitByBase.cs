namespace ZyQ.Bots;

/// <summary>Since the last question.</summary>
public sealed class IsBeHitByBase : BotCondition<AnimActorBase>
{
    protected override bool Holds()
    {
        bool wasHit = actor.IsBehitByMainTower;
        actor.IsBehitByMainTower = false;
        return wasHit;
    }
}
