using ZyQ;

namespace Server;

/// <summary>A family that begins anew with each season.</summary>
internal interface ISeasonal
{
    /// <summary>Once for each player and season: at its first midnight if he is there, else before anybody sees him in it.</summary>
    void BeginSeason(Player player);
}

/// <summary>Which season runs. Seasons turn at midnight, with the day.</summary>
internal sealed class Season(World world) : IFamily, IDaily, IPresence
{
    /// <summary>As many as the page of mails shows.</summary>
    private const int MostGifts = 6;

    private (DateOnly Day, SeasonConfig Season)? today;

    /// <summary>The one that has begun last.</summary>
    public SeasonConfig Current
    {
        get
        {
            if (today is { } known && known.Day == world.Today)
                return known.Season;
            var now = world.Date.DateTime;
            var seasons = world.Tables.SeasonConfig.Where(static season => season.Id != 0);
            var current = seasons.LastOrDefault(season => Dates.Read(season.OpenTime) <= now) ?? seasons.First();
            today = (world.Today, current);
            return current;
        }
    }

    /// <summary>In seconds of the server's clock.</summary>
    public int End => world.SecondsAt(Dates.Read(Current.EndTime));

    public void Register(Requests on)
    {
    }

    public void BeginDay(Player player) => Begin(player);

    /// <summary>What he has belongs to the season that his mark names. Nobody sees it in a later one, also if he stays away.</summary>
    public void Begin(Player player)
    {
        var mark = player.Part<SeasonMark>();
        var season = Current;
        // Before the first one no clock is right.
        if (Dates.Read(season.OpenTime) > world.Date.DateTime)
            return;
        // A season ends only by a later one, for its end takes a lot away. Where a clock was ahead, that is the next one to come.
        int last = mark.Id > season.Id ? mark.Behind : mark.Id;
        mark.Behind = mark.Id > season.Id ? season.Id : 0;
        if (last >= season.Id || last == 0 && mark.Id != 0)
            return;
        (mark.Last, mark.Id, mark.Behind) = (last, season.Id, 0);
        // A newcomer has seen no other.
        mark.IsNews = mark.Last != 0;
        Tell(player, false);
        SendUnclaimed(player, mark.Last);
        foreach (var family in world.All<ISeasonal>())
            family.BeginSeason(player);
        world.Family<GuildsFamily>().Weigh(player);
    }

    /// <summary>Most players are away when a season turns.</summary>
    public void Enter(Player player) => Tell(player, true);

    public void Leave(Player player)
    {
    }

    /// <summary>What he has earned stays his, though he was too late to take it.</summary>
    private void SendUnclaimed(Player player, int season)
    {
        var steps = world.Family<RewardsFamily>().Unclaimed(player, season).ToArray();
        int honour = steps.Sum(static step => step.Imprint);
        if (honour > 0)
            world.Gains.Add(player, game.DataType.HONORINTEGRAL, honour);
        var gifts = steps.Select(static step => (step.ID, step.Count))
            .Concat(world.Family<PassFamily>().Unclaimed(player, season).Select(static award => (award.ID, award.Count)))
            .GroupBy(static gift => gift.ID, static (id, same) => new game.IDNum { ID = id, Num = same.Sum(static gift => gift.Count) });
        foreach (var some in gifts.Chunk(MostGifts))
        {
            var mail = MailFamily.Write(MailTemplate.SeasonEnded);
            mail.atchs.AddRange(some);
            world.Family<MailFamily>().Post(player, mail);
        }
    }

    private static void Tell(Player player, bool isAwaited)
    {
        var mark = player.Part<SeasonMark>();
        if (!mark.IsNews || !player.IsOnline)
            return;
        player.Send(new game.SeasonStartNtf { seasonId = mark.Id });
        player.Session!.WhenRead(() => player.Part<SeasonMark>().IsNews = false, isAwaited);
    }
}

/// <summary>The season that has begun for this player.</summary>
[Stored("season")]
internal sealed class SeasonMark
{
    public int Id { get; set; }

    /// <summary>The one that runs, where a clock that was ahead has begun a later one.</summary>
    public int Behind { get; set; }

    /// <summary>The one that had begun for him before.</summary>
    public int Last { get; set; }

    /// <summary>He hasn't heard of it yet.</summary>
    public bool IsNews { get; set; }
}
