using ZyQ;

namespace ZyQBase;

public partial class PathAgent
{
    public bool FindingPath(FixVector2 s, FixVector2 e) => default /*shape*/;

    /// <summary>Squared, for cost and guess alike.</summary>
    public Fix64 getDistanceNodes(NodeItem a, NodeItem b) => (a.pos - b.pos).sqrMagnitude;

    public void generatePath(NodeItem startNode, NodeItem endNode) { /*shape*/ }

    /// <summary>Makes what all searches share, from the grid just loaded.</summary>
    public static void BuildTables(NavMap map) { /*shape*/ }

    public static void DropTables() { /*shape*/ }
}
