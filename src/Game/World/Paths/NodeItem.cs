using ZyQ;

namespace ZyQBase;

/// <summary>A walkable cell in a path search. One for each cell, shared by all searches.</summary>
public sealed class NodeItem
{
    public FixVector2 pos;
    public NodeItem parent;
    public Fix64 gCost = Fix64.One;
    public Fix64 hCost;
    public ushort x;
    public ushort y;
    public bool inOpenSet;

    public NodeItem(ushort x, ushort y) => Build(x, y);

    public Fix64 fCost => gCost + hCost;
    public int GridIndex => NavMap.CurrentMap.GetGridIndex(x, y);

    public void Build(ushort x, ushort y)
    {
        pos = NavMap.CurrentMap.GetGridPos(x, y);
        this.x = x;
        this.y = y;
    }

    public void Build(FixVector2 pos)
    {
        NavMap.CurrentMap.GetGridXY(pos, out int idxX, out int idxY);
        x = (ushort)idxX;
        y = (ushort)idxY;
        this.pos = pos;
    }

    public void Reset()
    {
        gCost = Fix64.One;
        hCost = Fix64.Zero;
        parent = null;
        inOpenSet = false;
    }
}
