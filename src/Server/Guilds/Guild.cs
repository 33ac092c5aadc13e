namespace Server;

/// <summary>A guild, with all who are in it and who want to be.</summary>
[Stored("guild")]
internal sealed class Guild
{
    public long Id { get; set; }
    public string Name { get; set; } = "";
    public int Country { get; set; }
    public int Icon { get; set; }
    public string Declaration { get; set; } = "";

    /// <summary>Who has fewer stars can't apply.</summary>
    public int Limit { get; set; }

    public List<GuildSeat> Members { get; } = [];
    public List<int> Applications { get; } = [];

    /// <summary>The oldest deed first.</summary>
    public List<game.GuildLog> Log { get; } = [];

    public GuildSeat? Find(int userId) => Members.Find(member => member.UserId == userId);
}

internal sealed class GuildSeat
{
    public int UserId { get; set; }

    /// <summary>As <c>GuildPositionConfig</c> numbers them; 1 is the master.</summary>
    public int Position { get; set; }

    public int Since { get; set; }

    // His stars, and the battles that he had fought, when he was here last.
    public int Score { get; set; }
    public int Activity { get; set; }
}

/// <summary>What a player has to do with guilds.</summary>
[Stored("membership")]
internal sealed class Membership
{
    /// <summary>0: none.</summary>
    public long Guild { get; set; }

    public int LeftAt { get; set; }
    public List<long> Applied { get; } = [];
    public List<long> Invited { get; } = [];
}

/// <summary>All guilds, so that they can be found and compared without being read.</summary>
[Stored("guilds")]
internal sealed class GuildList
{
    public const long FirstId = 10000;

    public long LastId { get; set; } = FirstId - 1;
    public List<GuildEntry> Entries { get; } = [];
}

internal sealed class GuildEntry
{
    public long Id { get; set; }
    public string Name { get; set; } = "";
    public int Score { get; set; }
}
