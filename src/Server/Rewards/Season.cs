using System.Globalization;
using ZyQ;

namespace Server;

/// <summary>A family that begins anew with each season.</summary>
internal interface ISeasonal
{
    /// <summary>Once for each player and season: at its first midnight if he is there, else before his next login.</summary>
    void BeginSeason(Player player);
}

/// <summary>Which season runs. Seasons turn at midnight, with the day.</summary>
internal sealed class Season(World world) : IFamily, IDaily
{
    /// <summary>The one that has begun last.</summary>
    public SeasonConfig Current
    {
        get
        {
            var now = world.Date.DateTime;
            var seasons = world.Tables.SeasonConfig.Where(static season => season.Id != 0);
            return seasons.LastOrDefault(season => Date(season.OpenTime) <= now) ?? seasons.First();
        }
    }

    /// <summary>In seconds of the server's clock.</summary>
    public int End => (int)new DateTimeOffset(Date(Current.EndTime), world.Date.Offset).ToUnixTimeSeconds();

    public void Register(Requests on)
    {
    }

    public void BeginDay(Player player)
    {
        var mark = player.Part<SeasonMark>();
        int season = Current.Id;
        if (mark.Id == season)
            return;
        (mark.Last, mark.Id) = (mark.Id, season);
        player.Send(new game.SeasonStartNtf { seasonId = season });
        foreach (var family in world.All<ISeasonal>())
            family.BeginSeason(player);
    }

    private static DateTime Date(string text) => DateTime.Parse(text, CultureInfo.InvariantCulture);
}

/// <summary>The season that has begun for this player.</summary>
[Stored("season")]
internal sealed class SeasonMark
{
    public int Id { get; set; }

    /// <summary>The one that had begun for him before.</summary>
    public int Last { get; set; }
}
