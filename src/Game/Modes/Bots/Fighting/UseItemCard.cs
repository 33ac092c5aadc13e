namespace ZyQ.Bots;

/// <summary>A gate that opens once for each random pause. It plays no card itself.</summary>
public sealed class UseItemCard : BotAction<Player>
{
    /// <summary>Whole seconds: 0.7 counts as 0.</summary>
    [Authored] public Shared<float> minCDTime = 0f;
    [Authored] public Shared<float> maxCDTime = 0f;

    private Fix64 lastTime;
    private bool isInCD;

    public override void Begin()
    {
        Fix64 pause = GameLogicProcess.RandomRange((Fix64)minCDTime.Value, (Fix64)maxCDTime.Value);
        isInCD = GameTime.time - lastTime <= pause;
        if (!isInCD)
            lastTime = GameTime.time;
    }

    public override TaskStatus Tick() => isInCD ? TaskStatus.Failure : TaskStatus.Success;
}
