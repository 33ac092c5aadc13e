namespace ZyQ.Bots;

/// <summary>Weak, and the last retreat lies long enough back. Answers yes once for each pause.</summary>
public sealed class IsHPLessRetreat : BotCondition<Player>
{
    /// <summary>Weak is who has less than this share: 0.3 is 30 %.</summary>
    [Authored, Share] public Shared<float> hpPercent = 0f;

    protected override bool Holds()
    {
        if (actor.CurHPPercent >= (Fix64)hpPercent.Value || GameTime.timef - actor.AILastRetreatTime < actor.AIHPLessRetreatCDTime)
            return false;
        actor.AILastRetreatTime = GameTime.timef;
        return true;
    }
}
