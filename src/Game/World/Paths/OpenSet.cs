namespace ZyQBase;

/// <summary>Cells waiting in a search, in order of arrival. The order decides between equals, so it is no heap.</summary>
public class OpenSet
{
    private readonly int expandSize;
    private NodeItem[] nodes;

    // What the choice of the next node looks at, side by side: the search runs over all of them again and again.
    private long[] guesses;
    private long[] costs;

    public OpenSet(int initSize, int expandSize)
    {
        this.expandSize = expandSize;
        nodes = new NodeItem[initSize];
        guesses = new long[initSize];
        costs = new long[initSize];
    }

    public int Count { get; private set; }

    public void Add(NodeItem node)
    {
        node.inOpenSet = true;
        if (Count == nodes.Length)
        {
            Array.Resize(ref nodes, nodes.Length + expandSize);
            Array.Resize(ref guesses, nodes.Length);
            Array.Resize(ref costs, nodes.Length);
            Log.Info("OpenSet 扩容！");
        }
        nodes[Count] = node;
        guesses[Count] = node.hCost.RawValue;
        costs[Count] = node.fCost.RawValue;
        Count++;
    }

    /// <summary>A waiting node has become cheaper.</summary>
    public void Update(NodeItem node) => costs[Array.IndexOf(nodes, node, 0, Count)] = node.fCost.RawValue;

    public void RemoveAt(int index)
    {
        nodes[index].inOpenSet = false;
        Count--;
        int behind = Count - index;
        Array.Copy(nodes, index + 1, nodes, index, behind);
        Array.Copy(guesses, index + 1, guesses, index, behind);
        Array.Copy(costs, index + 1, costs, index, behind);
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
        long bestCost = costs[0];
        var byGuess = guesses.AsSpan(0, Count);
        var byCost = costs.AsSpan(0, Count);
        for (int i = 1; i < byGuess.Length && i < byCost.Length; i++)
        {
            if (byGuess[i] >= bestGuess || byCost[i] > bestCost)
                continue;
            best = i;
            bestGuess = byGuess[i];
            bestCost = byCost[i];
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
