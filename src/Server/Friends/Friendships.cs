namespace Server;

/// <summary>Whom a player knows, and who wants to know him.</summary>
[Stored("friends")]
internal sealed class Friendships
{
    public List<int> Friends { get; } = [];

    /// <summary>How many he ever had at a time.</summary>
    public int MostAtOnce { get; set; }

    /// <summary>Who has asked and got no answer yet.</summary>
    public List<int> Requests { get; } = [];

    /// <summary>What friends wrote lately.</summary>
    public List<game.GameTalkNtf> Letters { get; } = [];

    /// <summary>How many of them a login has brought that counts for a day.</summary>
    public int Told { get; set; }

    // Server seconds.
    public int ToldAt { get; set; }
    public int CameAt { get; set; }
    public int LeftAt { get; set; }

    /// <summary>How often others praised him after a battle.</summary>
    public int Likes { get; set; }

    /// <summary>Who brought him to the game, once that one has agreed.</summary>
    public int Inviter { get; set; }

    /// <summary>Whom he has named, while that one hasn't answered.</summary>
    public int NamedInviter { get; set; }

    /// <summary>Who has named him.</summary>
    public List<int> NamedBy { get; } = [];

    /// <summary>Refusals that he hasn't read.</summary>
    public List<game.InviterBindRefusedNtf> Refusals { get; } = [];
}
