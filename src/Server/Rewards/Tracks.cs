namespace Server;

/// <summary>How far a player has climbed on the four ladders of <see cref="ZyQ.RewardTracks"/>.</summary>
[Stored("tracks")]
internal sealed class Tracks
{
    public Climb Daily { get; } = new();
    public Climb Season { get; } = new();
    public Climb Gold { get; } = new();
    public Climb Force { get; } = new();

    /// <summary>The seasons that he has played, the oldest first.</summary>
    public List<game.SeasonLogData> Past { get; } = [];

    public Climb this[int track] => track switch
    {
        0 => Daily,
        1 => Season,
        2 => Gold,
        _ => Force,
    };
}

internal sealed class Climb
{
    public int Value { get; set; }

    /// <summary>Steps whose reward was taken.</summary>
    public int Claimed { get; set; }

    public void Reset() => Value = Claimed = 0;
}
