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
    protected NodeItem[] path = new NodeItem[PathLength];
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
    public bool SetDestination(FixVector2 goal, Action<bool> callback)
    {
        reachedCallback = callback;
        FindingPath(position, goal);
        return pathCount > 0;
    }

    /// <summary>One step along the path. At its end, and without one, the callback is called on every step.</summary>
    public void Tick(FixVector2 pos, Fix64 deltaTime)
    {
        if (pathCount == 0 || curPathNodeIdx == pathCount)
        {
            PathFindingFinished();
            return;
        }
        var step = deltaTime * maxSpeed;
        var newPos = Follow(pos, step);
        PushOutOfWalls(ref newPos);
        if (Map.CurrentMap is { } map && !map.IsValid(newPos))
            Log.Warn("发生了穿墙现象");
        position = newPos;
    }

    public void Stop()
    {
        curPathNodeIdx = 0;
        pathCount = 0;
        smoothPathCount = 0;
        movingDirection = FixVector2.zero;
        primeGoal = FixVector2.zero;
    }

    public void PathFindingFinished()
    {
        Stop();
        reachedCallback?.Invoke(true);
    }

    public FixVector2 GetCloserEdgePoint(FixVector2 curPos, FixVector2 point) => NavMap.CurrentMap.GetCloserEdgePoint(curPos, point);

    /// <summary>Zero without a path.</summary>
    public FixVector2 GetLastPathNode() => pathCount < 1 ? FixVector2.zero : path[pathCount - 1].pos;

    private FixVector2 Follow(FixVector2 pos, Fix64 step)
    {
        var newPos = pos;
        var budget = step;
        while (curPathNodeIdx < pathCount)
        {
            var node = path[curPathNodeIdx].pos;
            var distance = FixVector2.Distance(pos, node);
            bool isLast = curPathNodeIdx == pathCount - 1;
            if (distance <= budget + FloatingDis)
            {
                budget -= distance;
                curPathNodeIdx++;
                if (isLast)
                    newPos = node;
                continue;
            }
            if (isLast && distance < step)
            {
                newPos = node;
                PathFindingFinished();
                break;
            }
            movingDirection = (node - pos).normalized;
            newPos += movingDirection * step;
            break;
        }
        return newPos;
    }

    /// <summary>For who may not touch them.</summary>
    partial void PushOutOfWalls(ref FixVector2 newPos);
}
