namespace ZyQ.Bots;

public sealed class IsTimeOut : BotCondition<AnimActorBase>
{
    /// <summary>Seconds.</summary>
    [Authored] public Shared<float> timeOut = 0f;
    /// <summary>Counted from here, as GetCurGameTime told it.</summary>
    [Authored] public Shared<float> lastTime = 0f;

    protected override bool Holds() => GameTime.time - (Fix64)lastTime.Value > (Fix64)timeOut.Value;
}
