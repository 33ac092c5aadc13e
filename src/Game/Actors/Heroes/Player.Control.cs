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
    public float AICDTime => (float)GameLogicProcess.RandomRange((FixVector2)AICDTimeRange);

    public Fix64 AIHPLessRetreatCDTime => GameLogicProcess.RandomRange((FixVector2)AIHPLessRetreatCDTimeRange);

    /// <summary>Runs before each command of the user: it takes the hero back from the bot.</summary>
    public void DoOperation()
    {
        lastOperationTime = GameTime.time;
        if (!hasAIComp)
            return;
        lastAICompOperationTime = Fix64.Zero;
        GameManager.Ins.RemoveAIComponent(this);
        // Where the bot was going is no concern of his.
        if (IsPathFinding())
            Idle();
    }

    /// <summary>Also books the time under bot control, in whole seconds.</summary>
    public bool IsNotOperationLongtime()
    {
        Fix64 now = GameTime.time;
        if (hasAIComp)
        {
            int seconds = (int)(now - lastAICompOperationTime);
            if (seconds > 0)
            {
                BettleField.StatAddValue(Object, (int)StatField.AIDepositTime, seconds);
                lastAICompOperationTime = now;
            }
            return false;
        }
        if (IsDead || GameManager.Ins.Alive() is not { IsPracticeMode: false })
            return false;
        bool isAway = now - lastOperationTime > (Fix64)DataManager.Constant.AI_ManagerTriggerTime;
        if (isAway && lastAICompOperationTime == Fix64.Zero)
            lastAICompOperationTime = now;
        return isAway;
    }

    public void AttackManual(FixVector2 pos, FixVector2 dir) => InnerAttack(pos, dir == FixVector2.zero ? GetDirVector() : dir);

    public bool GoHome() => fsm.ChangeState(HeroState.GoHome);
}
