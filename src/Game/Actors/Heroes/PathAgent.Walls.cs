using ZyQ;

namespace ZyQBase;

public partial class PathAgent
{
    partial void PushOutOfWalls(ref FixVector2 newPos)
    {
        if (owner.Alive()?.actor is not Player player)
            return;
        var wanted = newPos;
        int testCount = 0;
        player.StaticCollisionDetection(movingDirection, ref newPos, ref testCount, 1);
        var pushed = FixVector2.Distance(newPos, wanted);
        if (pushed != Fix64.Zero)
            FloatingDis = pushed;
    }
}
