namespace ZyQBase;

/// <summary>Cells waiting in a search, in order of arrival. The order decides between equals, so it is no heap.</summary>
public class OpenSet
{
    private readonly int expandSize;
    private NodeItem[] nodes;

    // A node's guess never changes while it waits, so the search for the next one runs over these and rarely touches a node.
    private long[] guesses;

    public OpenSet(int initSize, int expandSize)
    {
        this.expandSize = expandSize;
        nodes = new NodeItem[initSize];
        guesses = new long[initSize];
    }

    public int Count { get; private set; }

    public void Add(NodeItem node)
    {
        node.inOpenSet = true;
        if (Count == nodes.Length)
        {
            Array.Resize(ref nodes, nodes.Length + expandSize);
            Array.Resize(ref guesses, nodes.Length);
            Log.Info("OpenSet 扩容！");
        }
        guesses[Count] = node.hCost.RawValue;
        nodes[Count++] = node;
    }

    public void RemoveAt(int index)
    {
        nodes[index].inOpenSet = false;
        Count--;
        Array.Copy(nodes, index + 1, nodes, index, Count - index);
        Array.Copy(guesses, index + 1, guesses, index, Count - index);
        nodes[Count] = null;
    }

    public NodeItem Get(int index) => nodes[index];

    /// <summary>
    /// The node to go on from: a later one wins only when it is both guessed nearer and no dearer in all. That is not
    /// the cheapest node, but all clients walk by it.
    /// </summary>
    public int FindNext()
    {
        int best = 0;
        long bestGuess = guesses[0];
        var bestCost = nodes[0].fCost;
        var waiting = guesses.AsSpan(0, Count);
        for (int i = 1; i < waiting.Length; i++)
        {
            if (waiting[i] >= bestGuess || nodes[i].fCost > bestCost)
                continue;
            best = i;
            bestGuess = waiting[i];
            bestCost = nodes[i].fCost;
        }
        return best;
    }

    public void Clear()
    {
        for (int i = 0; i < Count; i++)
            nodes[i].Reset();
        Array.Clear(nodes, 0, Count);
        Count = 0;
    }
}
