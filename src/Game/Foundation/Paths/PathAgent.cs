using ZyQ;

namespace ZyQBase;

/// <summary>Finds a path over the navigation grid and walks it, one logic step at a time.</summary>
public partial class PathAgent
{
    /// <summary>Units a second.</summary>
    public float maxSpeed;

    /// <summary>Read by those who walk, as the distance at which they have arrived.</summary>
    public float stoppingDistance = 0.1f;

    /// <summary>Slack when a path node counts as reached, after a wall pushed the walker aside.</summary>
    public Fix64 FloatingDis;

    protected readonly LogicObject owner;
    protected Action<bool> reachedCallback;
    protected NodeItem[] path = new NodeItem[500];
    protected int pathCount;
    protected int curPathNodeIdx;

    /// <summary>No owner: a walker of the town, which meets no walls.</summary>
    public PathAgent(LogicObject owner = null) => this.owner = owner;

    public bool Enabled { get; set; } = true;
    public FixVector2 position { get; set; }

    /// <summary>Zero when standing.</summary>
    public FixVector2 movingDirection { get; protected set; }

    /// <summary>The goal as asked for; zero after <see cref="Stop"/>.</summary>
    public FixVector2 primeGoal { get; protected set; }
    public bool hasPath => curPathNodeIdx < pathCount;

    /// <summary>False when there is no path.</summary>
    public bool SetDestination(FixVector2 goal) => SetDestination(goal, null);
    public bool SetDestination(FixVector2 goal, Action<bool> callback) => default /*shape*/;

    public void Tick(FixVector2 pos, Fix64 deltaTime) { /*shape*/ }
    public void Stop() { /*shape*/ }
    public void PathFindingFinished() { /*shape*/ }

    public FixVector2 GetCloserEdgePoint(FixVector2 curPos, FixVector2 point) => NavMap.CurrentMap.GetCloserEdgePoint(curPos, point);

    /// <summary>Zero without a path.</summary>
    public FixVector2 GetLastPathNode() => pathCount < 1 ? FixVector2.zero : path[pathCount - 1].pos;
}
