namespace ZyQBase;

/// <summary>Cells that a search is done with. A stamp a search saves clearing the whole table.</summary>
public class CloseSet(int maxX, int maxY)
{
    private readonly int[] indices = new int[maxX * maxY];
    private int search = 1;

    public void Add(NodeItem node) => indices[node.GridIndex] = search;
    public bool Contains(int gridIndex) => indices[gridIndex] == search;
    public void Clear() => search++;
}
