namespace ZyQ.Bots;

public sealed class GoToPos : BotWalk<Player>
{
    [Authored] public Shared<Vec2> targetPosition = new();
    /// <summary>Seconds; then it stops where it is, with success.</summary>
    [Authored] public Shared<float> timeOut = 10f;
    [Authored] public Shared<float> stopDistance = 3f;

    /// <summary>Paths end two cells before the goal; from there one sees it.</summary>
    private const int InSight = 45;

    private bool pathFindingSuccess, isOnLastSteps;

    public override void Begin()
    {
        lastTime = GameTime.time;
        isOnLastSteps = false;
        var target = (FixVector2)targetPosition.Value;
        pathFindingSuccess = IsNear(target, stopDistance.Value) || StartWalk(target, false);
    }

    public override TaskStatus Tick()
    {
        if (!pathFindingSuccess)
            return TaskStatus.Failure;
        var target = (FixVector2)targetPosition.Value;
        if (IsPoisoned(target))
            return Rest();
        if (actor.IsPathFinding() || IsTimedOut(timeOut.Value) || IsNear(target, stopDistance.Value) || !IsNear(target, InSight) || !actor.CanWalk())
            return isOnLastSteps ? Rest() : WalkOn(timeOut.Value);
        isOnLastSteps = true;
        actor.Walk(actor.WayPast((target - actor.LogicPos).normalized));
        return TaskStatus.Running;
    }

    public override void End()
    {
        if (isOnLastSteps)
            Rest();
    }
}
