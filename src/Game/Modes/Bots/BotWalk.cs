namespace ZyQ;

/// <summary>Base of the actions that choose a place when they begin and then walk there.</summary>
public abstract class BotWalk<T> : BotAction<T> where T : MoveableAnimActor
{
    /// <summary>Logic time at which the walk began.</summary>
    protected Fix64 lastTime;

    /// <param name="restart">Ends a walk that is under way first.</param>
    protected bool StartWalk(FixVector2 target, bool restart)
    {
        lastTime = GameTime.time;
        return actor.StartPathFinding(target, restart, null);
    }

    protected bool IsTimedOut(float timeOut) => timeOut < float.MaxValue && GameTime.time - lastTime > (Fix64)timeOut;

    /// <summary>Running while the hero walks, success once he stands; a walk that takes too long ends and counts as success.</summary>
    protected TaskStatus WalkOn(float timeOut)
    {
        if (IsTimedOut(timeOut))
            return Rest();
        return actor.IsPathFinding() ? TaskStatus.Running : TaskStatus.Success;
    }

    protected TaskStatus Rest()
    {
        actor.Idle();
        return TaskStatus.Success;
    }

    /// <summary>Within <paramref name="stopDistance"/>, squared as a float.</summary>
    protected bool IsNear(FixVector2 target, float stopDistance) =>
        (actor.LogicPos - target).sqrMagnitude < (Fix64)(stopDistance * stopDistance);

    /// <summary>Success at the place, failure when the walk ends elsewhere or takes too long.</summary>
    protected TaskStatus Arrive(bool isThere, float timeOut)
    {
        if (isThere)
            return TaskStatus.Success;
        return !IsTimedOut(timeOut) && actor.IsPathFinding() ? TaskStatus.Running : TaskStatus.Failure;
    }
}
