namespace ZyQBase;

/// <summary>Cells waiting in a search, in order of arrival. The order decides between equals, so it is no heap.</summary>
public class OpenSet(int initSize, int expandSize)
{
    private NodeItem[] nodes = new NodeItem[initSize];

    public int Count { get; private set; }

    public void Add(NodeItem node)
    {
        node.inOpenSet = true;
        if (Count == nodes.Length)
        {
            Array.Resize(ref nodes, nodes.Length + expandSize);
            Log.Info("OpenSet 扩容！");
        }
        nodes[Count++] = node;
    }

    public void RemoveAt(int index)
    {
        nodes[index].inOpenSet = false;
        Count--;
        Array.Copy(nodes, index + 1, nodes, index, Count - index);
        nodes[Count] = null;
    }

    public NodeItem Get(int index) => nodes[index];

    public void Clear()
    {
        for (int i = 0; i < Count; i++)
            nodes[i].Reset();
        Count = 0;
    }
}
