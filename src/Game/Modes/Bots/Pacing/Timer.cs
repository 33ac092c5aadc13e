namespace ZyQ.Bots;

/// <summary>Whether so many seconds have passed since the task began.</summary>
public sealed class Timer : ReversibleCondition<AnimActorBase>
{
    [Authored] public Shared<int> time = 0;

    private Fix64 curTime;

    public override void Begin() => curTime = Fix64.Zero;

    protected override bool Holds()
    {
        curTime += GameTime.deltaTime;
        return curTime >= (Fix64)time.Value;
    }
}
