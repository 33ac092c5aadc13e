namespace ZyQ;

/// <summary>
/// What can end. An end brings along those that it contains: with the week its last day is over, too, and behind a login nothing is left
/// that belonged to a time.
/// </summary>
[Flags]
public enum Until
{
    /// <summary>The server begins a new day.</summary>
    Midnight = 1,

    /// <summary>The new day is the first of a week.</summary>
    Monday = 2 | Midnight,

    /// <summary>The server names another season. That day begins by itself.</summary>
    Season = 4,

    /// <summary>The server lists the player's heroes and their gear anew.</summary>
    Heroes = 8,

    /// <summary>The chat begins anew.</summary>
    Talk = 16,

    /// <summary>The server tells the account anew, behind a lost line or in the middle of one.</summary>
    Login = 32 | Monday | Season | Heroes | Talk,

    /// <summary>Somebody else has logged in, or the same one at another server: both number their players alike.</summary>
    AnotherPlayer = 64,

    /// <summary>The line to the game server is a new one.</summary>
    Line = 128,

    /// <summary>The next battle has a source, or the town.</summary>
    Battle = 256,

    /// <summary>The round is left behind, with its world and its result.</summary>
    Round = 512,

    /// <summary>Never while the program runs.</summary>
    Exit = -1,
}
