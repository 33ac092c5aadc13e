namespace ZyQ.Bots;

/// <summary>Whether so much time has passed since the task began. Asked at every tick of its tree, it goes on counting.</summary>
public sealed class Timer : ReversibleCondition<AnimActorBase>
{
    /// <summary>Steps between two ticks of a tree.</summary>
    private const int Pace = 3;

    /// <summary>In units of three seconds.</summary>
    [Authored] public Shared<int> time = 0;

    private Fix64 curTime;
    private int lastAsked;

    public override void Begin()
    {
        bool isOver = curTime >= (Fix64)time.Value;
        if (isOver || GameLogicProcess.FrameCount - lastAsked > Pace)
            curTime = Fix64.Zero;
    }

    protected override bool Holds()
    {
        lastAsked = GameLogicProcess.FrameCount;
        curTime += GameTime.deltaTime;
        return curTime >= (Fix64)time.Value;
    }
}
