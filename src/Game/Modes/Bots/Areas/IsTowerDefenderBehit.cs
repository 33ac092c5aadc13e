namespace ZyQ.Bots;

/// <summary>A guard nearby is under attack, or the main tower.</summary>
public sealed class IsTowerDefenderBehit : BotCondition<AnimActorBase>
{
    /// <summary>How far away the guard may be. The main tower counts from everywhere.</summary>
    [Authored] public Shared<float> radius = 0f;

    protected override bool Holds()
    {
        var defenders = ActorManager.defenders;
        for (int i = 0; i < defenders.Count; i++)
        {
            if (defenders[i].camp == actor.camp && defenders[i].isBeHit && actor.ActorAliveAndInRange(defenders[i], (Fix64)radius.Value))
                return true;
        }
        return GameManager.Ins.GetTower(actor.camp, true).Alive() is { isBeHit: true };
    }
}
