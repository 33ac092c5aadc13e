namespace ZyQ.Bots;

/// <summary>To a kind of target, or to a given place.</summary>
public sealed class GoTo : BotWalk<Player>
{
    /// <summary>Counts without a <see cref="targetPosition"/>.</summary>
    [Authored] public SharedAITargetType targetType = new();
    /// <summary>How far away the target may be.</summary>
    [Authored] public Shared<float> allyRange = 0f;
    [Authored] public Shared<Vec2> targetPosition = new();
    /// <summary>Seconds; then it stops where it is, with success.</summary>
    [Authored] public Shared<float> timeOut = float.MaxValue;
    [Authored] public Shared<float> stopDistance = 1f;
    /// <summary>Gets the target; nobody if it is a place.</summary>
    [Authored] public Shared<SceneObject> gotoActor = new();
    /// <summary>Gets 1 when somebody was found, else 0.</summary>
    [Authored] public Shared<int> targetInd = 0;

    private FixVector2 targetPos;
    private bool pathFindingSuccess;

    public override void Begin()
    {
        targetInd.Value = 0;
        gotoActor.Value = null;
        lastTime = GameTime.time;
        pathFindingSuccess = false;
        targetPos = (FixVector2)targetPosition.Value;
        if (targetPos == FixVector2.zero)
        {
            if (!AICommon.GetTargetActorOrPos(targetType.Value, actor, (Fix64)allyRange.Value, out var found, out targetPos))
                return;
            gotoActor.SetActor(found);
            targetInd.Value = found.Alive() is null ? 0 : 1;
        }
        if (targetPos != FixVector2.zero && !IsNear(targetPos, stopDistance.Value))
            pathFindingSuccess = StartWalk(targetPos, false);
    }

    public override TaskStatus Tick()
    {
        if (targetPos != FixVector2.zero && !pathFindingSuccess && AICommon.IsSkillTarget(targetType.Value))
            return TaskStatus.Failure;
        return IsNear(targetPos, stopDistance.Value) ? Rest() : WalkOn(timeOut.Value);
    }
}
