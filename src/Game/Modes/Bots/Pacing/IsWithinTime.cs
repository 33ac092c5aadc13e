namespace ZyQ.Bots;

/// <summary>Early in the battle, by seconds or by steps.</summary>
public sealed class IsWithinTime : ReversibleCondition<AnimActorBase>
{
    /// <summary>Seconds from the start.</summary>
    [Authored] public Shared<int> time = 0;
    /// <summary>Steps, fifteen a second; counts only without a time. With neither it always succeeds.</summary>
    [Authored] public Shared<int> frame = 0;

    public override TaskStatus Tick() => time.Value == 0 && frame.Value == 0 ? TaskStatus.Success : base.Tick();

    protected override bool Holds() => time.Value != 0 ? GameTime.time < (Fix64)time.Value : GameLogicProcess.FrameCount < frame.Value;
}
