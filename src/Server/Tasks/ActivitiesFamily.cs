/*
 * Turns deeds into progress towards activity rewards and pays them when a player claims them.
 * World.Count reaches Count, which adds to two tallies in the player's ActivityLog, one lasting
 * and one for the day, and sends the rows that moved. Take checks a claim against the same log,
 * and BeginDay empties the day's half. Login, a new day and each deed share Describe, which reads
 * both reward tables.
 */
using ZyQ;

namespace Server;

/// <summary>Activities: rewards for coming by and for fighting, some of them anew each day.</summary>
internal sealed class ActivitiesFamily(World world) : IFamily, IDaily, IEverySecond, ICountsDeeds
{
    private const int DailyKind = 1;
    private const int Minute = 60;

    /// <summary>
    /// One clock for the whole server: whoever is online when it reaches 60, 120 and so on gets a
    /// full minute, even if he came a second before.
    /// </summary>
    private int seconds;

    public void Register(Requests on)
    {
        on.Login<game.ActivityRewardNtf>((player, notice) => Describe(player, notice, static _ => true));
        on.Login<game.GlobalActivetyNtf>(static (_, _) => { });
        on.Answer<game.ActivityRewardReq>(Take);
    }

    public void BeginDay(Player player)
    {
        var log = player.Part<ActivityLog>();
        // Only the day's half goes; Ever and Taken stay. It is emptied before Tell, so that the
        // notice already shows zero.
        log.Today.Clear();
        log.TakenToday.Clear();
        Tell(player, static _ => true);
    }

    public void Pass()
    {
        if (++seconds % Minute != 0)
            return;
        foreach (var player in world.Players.Online)
            world.Count(player, Deed.StayMinute);
    }

    public void Count(Player player, Deed deed, int times)
    {
        if (deed.Activity is not { } happened)
            return;
        var log = player.Part<ActivityLog>();
        // Both tallies grow before Tell, whose filter subtracts times again to find the old
        // progress. With 10 demanded, going from 8 to 11 is told, as 11 - 3 is below 10; going
        // from 11 to 12 is not.
        Tally.Add(log.Ever, happened, times);
        Tally.Add(log.Today, happened, times);
        // What was reached before hasn't changed.
        Tell(player, row => row.ActivityEvent == happened && ProgressOf(log, row) - times < row.DemandTimes);
    }

    private game.ErrorCode Take(Player player, game.ActivityRewardReq request)
    {
        bool isDaily = request.actType == DailyKind;
        // The two tables are looked up apart, so their numbers may overlap; hence the two lists of
        // what was taken.
        IActivityReward? row = isDaily ? world.Tables.GetDailyActivityRewardConfigById(request.id) : world.Tables.GetActivityRewardConfigById(request.id);
        if (row is null || !IsOpen(row))
            return game.ErrorCode.ec_actclose;
        var log = player.Part<ActivityLog>();
        var taken = isDaily ? log.TakenToday : log.Taken;
        if (taken.Contains(row.Id) || ProgressOf(log, row) < row.DemandTimes)
            return game.ErrorCode.ec_buylimit;
        taken.Add(row.Id);
        foreach (var reward in row.ActivityRewards)
            world.Gains.Award(player, reward.ID, reward.Count);
        return game.ErrorCode.ec_none;
    }

    /// <summary>
    /// A row whose activity is missing from the tables counts as closed, since null is not true.
    /// </summary>
    private bool IsOpen(IActivityReward row) => world.Tables.GetActivityConfigById(row.ActivityId)?.IsOpen(world.Date.DateTime) == true;

    private void Tell(Player player, Func<IActivityReward, bool> isAsked)
    {
        var notice = new game.ActivityRewardNtf();
        Describe(player, notice, isAsked);
        // Many deeds move no row, and those send nothing.
        if (notice.list.Count + notice.dailyList.Count > 0)
            player.Send(notice);
    }

    private void Describe(Player player, game.ActivityRewardNtf notice, Func<IActivityReward, bool> isAsked)
    {
        var log = player.Part<ActivityLog>();
        notice.list.AddRange(world.Tables.ActivityRewardConfig.Where(isAsked).Select(row => Info(log, row, log.Taken)));
        notice.dailyList.AddRange(world.Tables.DailyActivityRewardConfig.Where(isAsked).Select(row => Info(log, row, log.TakenToday)));
    }

    private game.ActivityRewardData Info(ActivityLog log, IActivityReward row, List<int> taken)
    {
        // The player sees at most what is demanded: 15 of 10 is shown as 10 of 10. A reward
        // already taken can still be available; rewarded tells the difference.
        int progress = ProgressOf(log, row);
        return new game.ActivityRewardData
        {
            Id = row.Id, rewarded = taken.Contains(row.Id), available = progress >= row.DemandTimes && IsOpen(row),
            param1 = Math.Min(progress, row.DemandTimes), param2 = row.DemandTimes,
        };
    }

    private static int ProgressOf(ActivityLog log, IActivityReward row) =>
        (row is DailyActivityRewardConfig ? log.Today : log.Ever).GetValueOrDefault(row.ActivityEvent);
}

[Stored("activities")]
internal sealed class ActivityLog
{
    /// <summary>
    /// Kept by event, not by row, so rows with the same event share a count. Deeds count even while
    /// an activity is closed.
    /// </summary>
    public Dictionary<ActivityEvent, int> Ever { get; } = [];
    public Dictionary<ActivityEvent, int> Today { get; } = [];
    public List<int> Taken { get; } = [];
    public List<int> TakenToday { get; } = [];
}
