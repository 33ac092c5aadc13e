namespace ZyQ.Bots;

/// <summary>How long the bot pauses between actions and between retreats, least and most.</summary>
public sealed class SetAIParameters : BotAction<Player>
{
    /// <summary>Whole seconds between two strikes or skills.</summary>
    [Authored] public Shared<Vec2> CDTime = new();
    /// <summary>Whole seconds between two retreats.</summary>
    [Authored] public Shared<Vec2> HPLessRetreatCDTime = new();

    public override void Begin()
    {
        actor.AICDTimeRange = CDTime.Value;
        actor.AIHPLessRetreatCDTimeRange = HPLessRetreatCDTime.Value;
    }
}
