namespace ZyQ.Bots;

/// <summary>How long the bot pauses between actions and between retreats, least and most.</summary>
public sealed class SetAIParameters : BotAction<Player>
{
    [Authored] public Shared<Vec2> CDTime = new();
    [Authored] public Shared<Vec2> HPLessRetreatCDTime = new();

    public override void Begin()
    {
        actor.AICDTimeRange = CDTime.Value;
        actor.AIHPLessRetreatCDTimeRange = HPLessRetreatCDTime.Value;
    }
}
