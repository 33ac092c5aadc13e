namespace ZyQBase;

/// <summary>The cells that a circle covers, each with the way back to the centre and the distance from it.</summary>
public class ActorCollider
{
    public readonly List<int> offsetX = new();
    public readonly List<int> offsetY = new();
    public readonly List<Vec2> normals = new();
    public readonly List<float> distances = new();

    /// <summary>The entries of one row of cells, which follow each other from right to left.</summary>
    internal struct Row
    {
        /// <summary>Offset of the cell in the lowest bit.</summary>
        public int OffsetX;
        public int OffsetY;
        public ulong Mask;

        /// <summary>The entry in the lowest bit.</summary>
        public int LastEntry;
    }

    /// <summary>Of the map that it was built for.</summary>
    public int CellSize { get; private set; }

    /// <summary>None for a circle wider than a window of bits.</summary>
    internal Row[] Rows { get; private set; } = [];

    public int GridCount => offsetX.Count;

    /// <summary>For the cell size of the map loaded last.</summary>
    public void Build(float colliderRadius)
    {
        int cell = CellSize = Map.gridSize;
        float half = colliderRadius / cell;
        float side = half + half;
        float reach = cell * half;
        float nearest = float.PositiveInfinity;
        int middleX = 0;
        int middleY = 0;
        for (ushort row = 0; row < side; row++)
        {
            for (ushort column = 0; column < side; column++)
            {
                var sample = new Vec2(-colliderRadius + column * cell, -colliderRadius + row * cell);
                float length = sample.Length;
                if (length > reach)
                    continue;
                offsetX.Add(column);
                offsetY.Add(row);
                normals.Add(sample.Normalised);
                distances.Add(length);
                if (length >= nearest)
                    continue;
                nearest = length;
                middleX = column;
                middleY = row;
            }
        }
        // The offsets point the other way than the samples: from the centre's cell to the one that pushes back.
        for (int i = 0; i < GridCount; i++)
        {
            offsetX[i] = middleX - offsetX[i];
            offsetY[i] = middleY - offsetY[i];
        }
        Rows = side <= WallBits.Window ? BuildRows() : null;
    }

    private Row[] BuildRows()
    {
        var rows = new List<Row>();
        for (int i = 0; i < GridCount;)
        {
            int first = i;
            while (i < GridCount && offsetY[i] == offsetY[first])
                i++;
            int last = i - 1;
            var row = new Row { OffsetX = offsetX[last], OffsetY = offsetY[last], LastEntry = last };
            for (int entry = first; entry <= last; entry++)
                row.Mask |= 1UL << (offsetX[entry] - row.OffsetX);
            rows.Add(row);
        }
        return rows.ToArray();
    }
}
