namespace ZyQ.Bots;

public sealed class IsOverTime : ReversibleCondition<AnimActorBase>
{
    protected override bool Holds() => GameManager.Ins.IsOverTime;
}
