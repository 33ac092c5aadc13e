namespace Server;

/// <summary>Who wants to play together: somebody alone, or a room.</summary>
internal sealed class Party
{
    public required game.GameMode Mode { get; init; }

    /// <summary>Players by number, with the hero that each of them has chosen.</summary>
    public required IReadOnlyList<(int UserId, int HeroId)> Members { get; init; }

    /// <summary>Seconds in the queue.</summary>
    public int Waited { get; set; }
}
