namespace ZyQ.Bots;

public sealed class RandomFloat : TreeAction
{
    /// <summary>Of both bounds only the whole part counts.</summary>
    [Authored] public Shared<float> min = 0f;
    [Authored] public Shared<float> max = 0f;
    [Authored] public Shared<float> storeResult = 0f;

    public override TaskStatus Tick()
    {
        storeResult.Value = (float)GameLogicProcess.RandomRange((Fix64)min.Value, (Fix64)max.Value);
        return TaskStatus.Success;
    }
}
