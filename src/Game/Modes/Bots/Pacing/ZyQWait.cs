namespace ZyQ.Bots;

public sealed class ZyQWait : TreeAction
{
    /// <summary>Seconds.</summary>
    [Authored] public Shared<float> waitTime = 1f;
    /// <summary>Draws the time from between the other two.</summary>
    [Authored] public Shared<bool> randomWait = false;
    /// <summary>Whole seconds: 0.7 counts as 0.</summary>
    [Authored] public Shared<float> randomWaitMin = 1f;
    [Authored] public Shared<float> randomWaitMax = 1f;

    private Fix64 waitDuration, startTime, pauseTime;

    public override void Begin()
    {
        startTime = GameTime.time;
        waitDuration = randomWait.Value
            ? GameLogicProcess.RandomRange((Fix64)randomWaitMin.Value, (Fix64)randomWaitMax.Value)
            : (Fix64)waitTime.Value;
    }

    public override TaskStatus Tick() => startTime + waitDuration < GameTime.time ? TaskStatus.Success : TaskStatus.Running;

    public override void Pause(bool paused)
    {
        if (paused)
            pauseTime = GameTime.time;
        else
            startTime += GameTime.time - pauseTime;
    }
}
