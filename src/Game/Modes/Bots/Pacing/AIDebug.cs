namespace ZyQ.Bots;

/// <summary>The hero has stood idle for so long.</summary>
public sealed class AIDebug : BotCondition<MoveableAnimActor>
{
    /// <summary>In units of three seconds.</summary>
    [Authored] public Shared<float> time = 0f;

    private Fix64 curTimeAmount;

    protected override bool Holds()
    {
        if (!actor.IsIdle())
        {
            curTimeAmount = Fix64.Zero;
            return false;
        }
        curTimeAmount += GameTime.deltaTime;
        return curTimeAmount >= (Fix64)time.Value;
    }
}
