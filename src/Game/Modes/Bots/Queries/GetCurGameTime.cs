namespace ZyQ.Bots;

public sealed class GetCurGameTime : TreeAction
{
    [Authored] public Shared<float> curGameTime = 0f;

    public override TaskStatus Tick()
    {
        curGameTime.Value = (float)GameTime.time;
        return TaskStatus.Success;
    }
}
