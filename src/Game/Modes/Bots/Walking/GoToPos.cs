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
        pathFindingSuccess = IsNear(target, stopDistance.Value) || StartWalk(WalkableAt(target), false);
    }

    public override TaskStatus Tick()
    {
        if (!pathFindingSuccess)
            return TaskStatus.Failure;
        var target = (FixVector2)targetPosition.Value;
        if (GameMode.IsPoisoned(target))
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

    /// <summary>Paths don't end close to a wall: what lies there would be looked for from the bot's side, which may be behind that wall.</summary>
    private static FixVector2 WalkableAt(FixVector2 target)
    {
        for (int away = 0; away < InSight; away += NavMap.gridSize)
        {
            for (int angle = 0; angle < 360; angle += 45)
            {
                var place = target + CommonHelper.RotateToDir((float)angle) * away;
                if (NavMap.CurrentMap.IsValid(place))
                    return place;
            }
        }
        return target;
    }
}
