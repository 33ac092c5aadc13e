namespace ZyQ.Bots;

public sealed class Random : TreeCondition
{
    [Authored] public Shared<float> successProbability = 0.5f;

    public override TaskStatus Tick() =>
        GameLogicProcess.RandomProbability((Fix64)successProbability.Value, true, false) ? TaskStatus.Success : TaskStatus.Failure;
}
