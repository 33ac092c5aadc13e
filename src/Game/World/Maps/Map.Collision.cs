using System.Numerics;
using ZyQ;

namespace ZyQBase;

public partial class Map
{
    private readonly WallBits walls;

    /// <summary>Lays a footprint on the grid and averages the way out of its blocked cells. True when there are any.</summary>
    /// <param name="noinmap">Only ever set: the centre lies outside the playable area.</param>
    /// <param name="centernormal">Written with it: the way to the middle of the grid, in cells.</param>
    public bool CheckAverageCollision(
        FixVector2 pos, ActorCollider collider, ref Hit result, out bool allHit, ref bool noinmap, ref FixVector2 centernormal)
    {
        result.Normal = default;
        result.Distance = 0;
        CellOf(pos, out int x, out int y);
        int count = 0;
        if (!HasGrid(x, y))
        {
            noinmap = true;
            centernormal = FromMiddle(x, y);
        }
        else if (collider.Rows is { } rows)
        {
            foreach (ref readonly var row in rows.AsSpan())
            {
                ulong hits = walls.Read(x + row.OffsetX, y + row.OffsetY) & row.Mask;
                if (hits != 0)
                    count += Sum(collider, row, hits, ref result);
            }
        }
        else
        {
            count = SumEach(collider, x, y, ref result);
        }
        if (count > 0)
        {
            result.Normal = (result.Normal / count).Normalised;
            result.Distance /= count;
        }
        allHit = count == collider.GridCount;
        return count > 0;
    }

    // Sums of floats depend on their order: entries run from the highest bit of a row to the lowest.
    private static int Sum(ActorCollider collider, in ActorCollider.Row row, ulong hits, ref Hit result)
    {
        int count = 0;
        while (hits != 0)
        {
            int bit = BitOperations.Log2(hits);
            hits ^= 1UL << bit;
            int entry = row.LastEntry - bit;
            result.Distance += collider.distances[entry];
            result.Normal += collider.normals[entry];
            count++;
        }
        return count;
    }

    private int SumEach(ActorCollider collider, int x, int y, ref Hit result)
    {
        int count = 0;
        for (int i = 0; i < collider.GridCount; i++)
        {
            int cellX = x + collider.offsetX[i];
            int cellY = y + collider.offsetY[i];
            if (!HasGrid(cellX, cellY) || IsGridValid(cellX, cellY))
                continue;
            result.Distance += collider.distances[i];
            result.Normal += collider.normals[i];
            count++;
        }
        return count;
    }

    private void MarkWall(int x, int y)
    {
        Version++;
        walls.Set(x, y, HasGrid(x, y) && IsGridInValid(x, y));
    }
}
