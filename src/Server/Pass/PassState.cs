namespace Server;

/// <summary>A player's season pass.</summary>
[Stored("pass")]
internal sealed class PassState
{
    public int Points { get; set; }
    public bool HasGold { get; set; }

    // Places of the awards that were taken.
    public List<int> Free { get; } = [];
    public List<int> Gold { get; } = [];

    /// <summary>Of the season's currency.</summary>
    public int Received { get; set; }

    public void Reset()
    {
        Points = Received = 0;
        HasGold = false;
        Free.Clear();
        Gold.Clear();
    }
}
