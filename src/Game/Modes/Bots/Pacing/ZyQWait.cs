namespace ZyQ.Bots;

public sealed class ZyQWait : TreeAction
{
    [Authored] public Shared<float> waitTime = 1f;
    [Authored] public Shared<bool> randomWait = false;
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
