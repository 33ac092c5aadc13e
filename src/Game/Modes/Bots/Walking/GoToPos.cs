namespace ZyQ.Bots;

public sealed class GoToPos : BotWalk<Player>
{
    [Authored] public Shared<Vec2> targetPosition = new();
    [Authored] public Shared<float> timeOut = 10f;
    [Authored] public Shared<float> stopDistance = 3f;

    private bool pathFindingSuccess;

    public override void Begin()
    {
        lastTime = GameTime.time;
        var target = (FixVector2)targetPosition.Value;
        pathFindingSuccess = IsNear(target, stopDistance.Value) || StartWalk(target, false);
    }

    public override TaskStatus Tick()
    {
        if (!pathFindingSuccess)
            return TaskStatus.Failure;
        return IsPoisoned((FixVector2)targetPosition.Value) ? Rest() : WalkOn(timeOut.Value);
    }
}
