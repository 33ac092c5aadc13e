using ZyQBase;

namespace ZyQ;

public partial class MoveableAnimActor
{
    /// <summary>Whether the end of a path pushes the actor out of obstacles.</summary>
    public bool enableAfterPathFindingPosFixed;

    protected bool pathFinding;

    public PathAgent agent => default /*shape*/;

    public bool AgentEnable { get => default /*shape*/; set { /*shape*/ } }

    public bool StartPathFinding(FixVector2 targetPos, bool switchIdle, Action onFinished) => default /*shape*/;

    public void StopPathFinding() { /*shape*/ }

    public bool IsPathFinding() => pathFinding;

    public bool SetAgentDestination(FixVector2 goal, Action<bool> callback) => default /*shape*/;

    /// <summary>The nearest reachable point towards the target.</summary>
    public FixVector2 GetValidPoint(FixVector2 targetPos) => default /*shape*/;
}
