namespace ZyQ.Bots;

/// <summary>The upper end is out.</summary>
public sealed class RandomInt : TreeAction
{
    [Authored] public Shared<int> min = 0;
    [Authored] public Shared<int> max = 0;
    [Authored] public Shared<int> storeResult = 0;

    public override TaskStatus Tick()
    {
        storeResult.Value = GameLogicProcess.RandomRange(min.Value, max.Value);
        return TaskStatus.Success;
    }
}
