using ZyQ;

namespace Server;

/// <summary>A family that begins anew with each season.</summary>
internal interface ISeasonal
{
    /// <summary>Once for each player and season: at its first midnight if he is there, else before his next login.</summary>
    void BeginSeason(Player player);
}

/// <summary>Which season runs. Seasons turn at midnight, with the day.</summary>
internal sealed class Season(World world) : IFamily, IDaily, IPresence
{
    /// <summary>The one that has begun last.</summary>
    public SeasonConfig Current
    {
        get
        {
            var now = world.Date.DateTime;
            var seasons = world.Tables.SeasonConfig.Where(static season => season.Id != 0);
            return seasons.LastOrDefault(season => Dates.Read(season.OpenTime) <= now) ?? seasons.First();
        }
    }

    /// <summary>In seconds of the server's clock.</summary>
    public int End => (int)new DateTimeOffset(Dates.Read(Current.EndTime), world.Date.Offset).ToUnixTimeSeconds();

    public void Register(Requests on)
    {
    }

    public void BeginDay(Player player)
    {
        var mark = player.Part<SeasonMark>();
        var season = Current;
        // Before the first season no clock is right, and a season's end takes a lot away.
        if (mark.Id == season.Id || Dates.Read(season.OpenTime) > world.Date.DateTime)
            return;
        (mark.Last, mark.Id) = (mark.Id, season.Id);
        // A newcomer has seen no other.
        mark.IsNews = mark.Last != 0;
        Tell(player);
        foreach (var family in world.All<ISeasonal>())
            family.BeginSeason(player);
    }

    /// <summary>Most players are away when a season turns.</summary>
    public void Enter(Player player) => Tell(player);

    public void Leave(Player player)
    {
    }

    private static void Tell(Player player)
    {
        var mark = player.Part<SeasonMark>();
        if (!mark.IsNews || !player.IsOnline)
            return;
        mark.IsNews = false;
        player.Send(new game.SeasonStartNtf { seasonId = mark.Id });
    }
}

/// <summary>The season that has begun for this player.</summary>
[Stored("season")]
internal sealed class SeasonMark
{
    public int Id { get; set; }

    /// <summary>The one that had begun for him before.</summary>
    public int Last { get; set; }

    /// <summary>He hasn't heard of it yet.</summary>
    public bool IsNews { get; set; }
}
