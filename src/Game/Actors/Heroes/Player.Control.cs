using ZyQBase;

namespace ZyQ;

/// <summary>The person's commands, and the bot that takes over while he is away.</summary>
public partial class Player
{
    /// <summary>Bounds of the bot's waits, in seconds; whole numbers, since the draw truncates them.</summary>
    [Authored] public Vec2 AICDTimeRange, AIHPLessRetreatCDTimeRange;

    public Fix64 lastOperationTime;

    /// <summary>From when bot time is counted; 0 = not under bot control.</summary>
    public Fix64 lastAICompOperationTime;

    /// <summary>Written by the bot's tasks.</summary>
    public Fix64 AILastTime, AILastRetreatTime;

    /// <summary>The bot's tree, or none.</summary>
    public TreeRunner AIComp;

    public bool hasAIComp => AIComp.Alive() is not null;

    /// <summary>Every call is a draw of the battle's random, as with <see cref="AIHPLessRetreatCDTime"/>.</summary>
    public float AICDTime => default /*shape*/;

    public Fix64 AIHPLessRetreatCDTime => default /*shape*/;

    /// <summary>Runs before each command of the user: it takes the hero back from the bot.</summary>
    public void DoOperation() { /*shape*/ }

    public bool IsNotOperationLongtime() => default /*shape*/;

    public void AttackManual(FixVector2 pos, FixVector2 dir) { /*shape*/ }

    public bool GoHome() => default /*shape*/;
}
