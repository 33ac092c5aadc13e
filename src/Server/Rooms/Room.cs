namespace Server;

/// <summary>People who gather for a battle. Seats 0 to 2 play against 3 and up.</summary>
internal sealed class Room(long id, game.RoomType type, game.GameMode mode, int seats)
{
    public long Id => id;
    public game.RoomType Type => type;
    public game.GameMode Mode => mode;

    /// <summary>In the order in which they came.</summary>
    public List<RoomMember> Members { get; } = [];

    /// <summary>Whom its members have invited.</summary>
    public HashSet<int> Invited { get; } = [];

    public bool IsMatching { get; set; }

    public RoomMember? Find(int userId) => Members.Find(member => member.UserId == userId);

    public RoomMember? At(int seat) => Members.Find(member => member.Seat == seat);

    /// <summary>Friends who gather to play each other get the side with the fewest people. -1 when all seats are taken.</summary>
    public int FreeSeat() => Enumerable.Range(0, seats).Where(seat => At(seat) is null)
        .OrderBy(seat => type == game.RoomType.rt_match ? 0 : Members.Count(member => Lineup.TeamOf(mode, member.Seat) == Lineup.TeamOf(mode, seat)))
        .FirstOrDefault(-1);

    public bool HasSeat(int seat) => seat >= 0 && seat < seats;

    /// <summary>Clients do the same by themselves.</summary>
    public void DropMarks()
    {
        foreach (var member in Members)
            member.IsReady = false;
    }
}

internal sealed class RoomMember(int userId, int seat, int heroId)
{
    public int UserId => userId;
    public int Seat { get; set; } = seat;
    public int HeroId { get; set; } = heroId;
    public bool IsReady { get; set; }
    public bool IsMaster { get; set; }

    /// <summary>Seconds since he lost his line.</summary>
    public int Missing { get; set; }
}
