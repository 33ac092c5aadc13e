using ZyQ;

namespace ZyQBase;

public partial class Map
{
    /// <summary>Lays a footprint on the grid and averages the way out of its blocked cells. True when there are any.</summary>
    public bool CheckAverageCollision(
        FixVector2 pos, ActorCollider collider, ref Hit result, out bool allHit, ref bool noinmap, ref FixVector2 centernormal)
    {
        allHit = false;
        return default /*shape*/;
    }
}
