namespace ZyQ.Bots;

public sealed class GetCurGameTime : TreeAction
{
    /// <summary>Gets the seconds since the start.</summary>
    [Authored] public Shared<float> curGameTime = 0f;

    public override TaskStatus Tick()
    {
        curGameTime.Value = (float)GameTime.time;
        return TaskStatus.Success;
    }
}
