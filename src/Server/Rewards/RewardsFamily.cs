/*
 * Each of a player's tracks has a value, which grows, and a count of the steps whose reward was
 * taken, which is also the index of the next one. Add raises the daily and the season value after
 * a battle, Claim pays one step for each request, and BeginDay and BeginSeason set tracks back.
 * Season.Begin collects Unclaimed before it calls BeginSeason, and that order has to stay, because
 * the reset wipes what Unclaimed reads.
 */
using ZyQ;

namespace Server;

/// <summary>The tracks that battles and draws fill, and the reward of each of their steps.</summary>
internal sealed class RewardsFamily(World world) : IFamily, IDaily, ISeasonal, IOnCard, IOnUserLog
{
    /// <summary>
    /// The season's index in Tracks. The tracks from here up last for a season, track 0 for a day.
    /// </summary>
    private const int SeasonTrack = 1;

    public void Register(Requests on)
    {
        on.Login<game.AccumulateRewardValueNtf>(Describe);
        on.Answer<game.AccumulateRewardValueReq, game.AccumulateRewardValueAck>(Claim);
    }

    public void BeginDay(Player player)
    {
        player.Part<Tracks>().Daily.Reset();
        Tell(player, game.DataType.DIALYACTIVE, 0);
    }

    public void BeginSeason(Player player)
    {
        var tracks = player.Part<Tracks>();
        // A season without a single star leaves no entry among the past ones.
        if (tracks.Season.Value > 0)
        {
            // Season.Begin has already put the ended season here. Score and imprints have to be
            // read before the resets below.
            int last = player.Part<SeasonMark>().Last;
            tracks.Past.Add(new game.SeasonLogData { seasonId = last, seasonScore = tracks.Season.Value, seasonImprint = ImprintsOf(tracks, last) });
        }
        tracks.Season.Reset();
        tracks.Gold.Reset();
        tracks.Force.Reset();
        var notice = new game.AccumulateRewardValueNtf();
        // Written after the resets, so the client gets zeros together with the new season's id.
        Describe(player, notice);
        player.Send(notice);
    }

    public void Describe(Player player, PlayerCard card) => card.SeasonScore = player.Part<Tracks>().Season.Value;

    public void Describe(Player asker, Player player, game.UserLog log)
    {
        var tracks = player.Part<Tracks>();
        log.seasonImprint = ImprintsOf(tracks, world.Family<Season>().Current.Id);
        log.seasonLog.AddRange(tracks.Past);
    }

    /// <summary>What a battle brings.</summary>
    public void Add(Player player, int activity, int stars)
    {
        var tracks = player.Part<Tracks>();
        tracks.Daily.Value += activity;
        tracks.Season.Value += stars;
        // Clients are told the new total, not the gain: 30 and 10 more are sent as 40.
        if (activity > 0)
            Tell(player, game.DataType.DIALYACTIVE, tracks.Daily.Value);
        if (stars <= 0)
            return;
        Tell(player, game.DataType.SEASONACTIVE, tracks.Season.Value);
        world.SendAll(world.Family<FriendsFamily>().OnlineFriendsOf(player), new game.SeasonScoreChangeNtf { userId = player.Id, seasonScore = tracks.Season.Value });
    }

    /// <summary>What he has reached in his season and not taken.</summary>
    public IEnumerable<RewardTracks.Step> Unclaimed(Player player, int season)
    {
        var tracks = player.Part<Tracks>();
        // Skips the steps taken and stops at the first one not reached, so steps have to rise in
        // score. With steps at 10, 20 and 30, a value of 25 and one claimed, only 20 is left. It
        // reads the tracks while it is walked, so the caller has to walk it before they are reset.
        // The daily track is left out.
        return Enumerable.Range(SeasonTrack, RewardTracks.Count - SeasonTrack).SelectMany(track =>
            RewardTracks.StepsOf(world.Tables, track, season).Skip(tracks[track].Claimed).TakeWhile(step => step.Score <= tracks[track].Value));
    }

    private game.ErrorCode Claim(Player player, game.AccumulateRewardValueReq request, game.AccumulateRewardValueAck answer)
    {
        // Needed because Tracks gives Force for any number it doesn't know.
        if (request.rewardType is < 0 or >= RewardTracks.Count)
            return game.ErrorCode.ec_system;
        var climb = player.Part<Tracks>()[request.rewardType];
        var steps = RewardTracks.StepsOf(world.Tables, request.rewardType, world.Family<Season>().Current.Id);
        // The count is checked first, or the index would run past the last step once all are
        // taken.
        if (climb.Claimed >= steps.Count || climb.Value < steps[climb.Claimed].Score)
            return game.ErrorCode.ec_buylimit;
        // Moves the count on before anything is paid, so the next request gets the next step.
        var step = steps[climb.Claimed++];
        var won = world.Gains.Award(player, step.ID, step.Count);
        answer.currentReward.Add(won.ID);
        answer.currentRewardCount.Add(won.Count);
        if (step.Imprint > 0)
            world.Gains.Add(player, game.DataType.HONORINTEGRAL, step.Imprint);
        return game.ErrorCode.ec_none;
    }

    /// <summary>
    /// Counts the claimed steps only. The claimed count is that of the track as it stands, so the
    /// season has to be the one it was climbed in.
    /// </summary>
    private int ImprintsOf(Tracks tracks, int season) =>
        RewardTracks.StepsOf(world.Tables, SeasonTrack, season).Take(tracks.Season.Claimed).Sum(static step => step.Imprint);

    private void Describe(Player player, game.AccumulateRewardValueNtf notice)
    {
        notice.seasonId = world.Family<Season>().Current.Id;
        var tracks = player.Part<Tracks>();
        // Both lists go by track number, so each track needs its entry in both, in this order.
        for (int track = 0; track < RewardTracks.Count; track++)
        {
            notice.currentAccumulateValue.Add(tracks[track].Value);
            notice.currentRewardIndex.Add(tracks[track].Claimed);
        }
    }

    private void Tell(Player player, game.DataType kind, int total) => world.Gains.Tell(player, new game.GainData { dt = kind, dtInt = total });
}
