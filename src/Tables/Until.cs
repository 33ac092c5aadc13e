using System;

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

    /// <summary>The server tells the account anew, behind a lost line or in the middle of one.</summary>
    Login = 4 | Monday,

    /// <summary>Somebody else has logged in, or the same one at another server: both number their players alike.</summary>
    AnotherPlayer = 8,

    /// <summary>The line to the game server is a new one.</summary>
    Line = 16,

    /// <summary>The next battle has a source, or the town.</summary>
    Battle = 32,

    /// <summary>Never while the program runs.</summary>
    Exit = -1,
}
