/*
 * Connects the actor's state machine to its navigation agent. StartPathFinding asks for the
 * PathFinding state with a target, SetAgentDestination hands a goal to the agent, and while the
 * agent is enabled Tick copies its position back to the actor. StopPathFinding ends the walk, and
 * pathFinding tells whether one is under way.
 */
namespace ZyQ;

public partial class MoveableAnimActor
{
    /// <summary>Whether the end of a path pushes the actor out of obstacles.</summary>
    public bool enableAfterPathFindingPosFixed;

    protected bool pathFinding;
    protected readonly ActionOrder order = new();

    public PathAgent agent => logicObject.Alive()?.NavAgent;

    public bool AgentEnable
    {
        get => agent is { Enabled: true };
        set
        {
            if (agent is { } own)
                own.Enabled = value;
        }
    }

    public bool StartPathFinding(FixVector2 targetPos, bool switchIdle, Action onFinished)
    {
        if (skillLaser.Alive() is { } beam)
        {
            beam.StartRotation((targetPos - LogicPos).normalized);
            return false;
        }
        if (pathFinding && switchIdle)
            fsmInterface.ChangeState(HeroState.Idle);
        order.pos = targetPos;
        order.finished = onFinished;
        // AgentEnable is read only after the machine has taken the order, so an accepted change
        // with the agent off still gives false.
        pathFinding = order.Send(fsmInterface, HeroState.PathFinding) && AgentEnable;
        return pathFinding;
    }

    public void StopPathFinding()
    {
        if (!pathFinding)
            return;
        AgentEnable = false;
        agent?.Stop();
        pathFinding = false;
    }

    public bool IsPathFinding() => pathFinding;

    public bool SetAgentDestination(FixVector2 goal, Action<bool> callback)
    {
        if (agent is not { } own)
            return false;
        // Tick does not copy the position of a disabled agent, so the two can drift apart; without
        // this the path would start from the old place.
        own.position = LogicPos;
        return own.SetDestination(goal, callback);
    }

    /// <summary>The nearest reachable point towards the target.</summary>
    public FixVector2 GetValidPoint(FixVector2 targetPos) => agent?.GetCloserEdgePoint(LogicPos, targetPos) ?? LogicPos;
}
