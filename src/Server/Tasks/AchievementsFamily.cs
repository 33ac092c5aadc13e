using ZyQ;

namespace Server;

/// <summary>Achievements with three levels each, the one worn as a title, and those on the player's card.</summary>
internal sealed class AchievementsFamily(World world) : IFamily, ICountsDeeds, IOnCard, IOnUserLog
{
    private const int MostOnCard = 10;

    public void Register(Requests on)
    {
        on.Login<game.AchievementInfoNtf>((player, notice) => Describe(player, notice, world.Tables.AchievementInfo));
        on.Answer<game.ReceiveAchievementReq>(TakeGift);
        on.Answer<game.ChangeAchievementReq>(Wear);
        on.Answer<game.AchievementChangeGridReq>(ShowOnCard);
    }

    public void Count(Player player, Deed deed, int times)
    {
        if (deed.Achievement is not { } happened)
            return;
        Tally.Add(player.Part<Achievements>().Counts, happened, times);
        Tell(player, world.Tables.AchievementInfo.Where(row => row.AchievementEvent == happened));
    }

    public void Describe(Player player, PlayerCard card)
    {
        card.AchievementId = player.Part<Achievements>().Worn;
        if (world.Tables.GetAchievementInfoById(card.AchievementId) is { } worn)
            card.AchievementLevel = (game.AchievementLevel)LevelOf(player, worn);
    }

    /// <summary>The levels come one after the other.</summary>
    public void Describe(Player asker, Player player, game.UserLog log)
    {
        foreach (var (place, id) in player.Part<Achievements>().Card.OrderBy(static shown => shown.Key))
        {
            if (world.Tables.GetAchievementInfoById(id) is { } row)
                log.honorInfos.Add(new game.UserLogAchievementInfo { honorId = id, presentIndex = place, level = (game.AchievementLevel)LevelOf(player, row) });
        }
    }

    private game.ErrorCode TakeGift(Player player, game.ReceiveAchievementReq request)
    {
        var achievements = player.Part<Achievements>();
        int level = (int)request.receiveLevel;
        if (world.Tables.GetAchievementInfoById(request.AchievementId) is not { } row || level != achievements.Received.GetValueOrDefault(row.Id) + 1 || level > LevelOf(player, row))
            return game.ErrorCode.ec_buylimit;
        achievements.Received[row.Id] = level;
        foreach (var gift in row.Gift.Where(gift => gift.Level == level))
            world.Gains.Award(player, gift.ID, gift.Num);
        Tell(player, [row]);
        return game.ErrorCode.ec_none;
    }

    /// <summary>0 takes the title off.</summary>
    private game.ErrorCode Wear(Player player, game.ChangeAchievementReq request)
    {
        if (request.AchievementId != 0 && !IsEarned(player, request.AchievementId))
            return game.ErrorCode.ec_buylimit;
        player.Part<Achievements>().Worn = request.AchievementId;
        Tell(player, world.Tables.AchievementInfo.Where(row => row.Id == request.AchievementId));
        return game.ErrorCode.ec_none;
    }

    private game.ErrorCode ShowOnCard(Player player, game.AchievementChangeGridReq request)
    {
        if (request.grid.Count > MostOnCard || request.grid.Count != request.id.Count || request.grid.Any(static place => place is < 0 or >= MostOnCard) || request.id.Any(id => id != 0 && !IsEarned(player, id)))
            return game.ErrorCode.ec_buylimit;
        var card = player.Part<Achievements>().Card;
        for (int i = 0; i < request.grid.Count; i++)
            card[request.grid[i]] = request.id[i];
        return game.ErrorCode.ec_none;
    }

    private bool IsEarned(Player player, int id) => world.Tables.GetAchievementInfoById(id) is { } row && LevelOf(player, row) > 0;

    private void Tell(Player player, IEnumerable<AchievementInfo> rows)
    {
        var notice = new game.AchievementInfoNtf();
        Describe(player, notice, rows);
        player.Send(notice);
    }

    private static void Describe(Player player, game.AchievementInfoNtf notice, IEnumerable<AchievementInfo> rows)
    {
        var achievements = player.Part<Achievements>();
        notice.AchievementId = achievements.Worn;
        foreach (var row in rows)
        {
            notice.info.Add(new game.AchievementData
            {
                id = row.Id,
                CompleteNumber = achievements.Counts.GetValueOrDefault(row.AchievementEvent),
                Level = (game.AchievementLevel)LevelOf(player, row),
                alreadyReceiveLevel = (game.AchievementLevel)achievements.Received.GetValueOrDefault(row.Id),
            });
        }
    }

    private static int LevelOf(Player player, AchievementInfo row)
    {
        int count = player.Part<Achievements>().Counts.GetValueOrDefault(row.AchievementEvent);
        int level = 0;
        foreach (var needs in new[] { row.EasyCompleteTimes, row.MidCompleteTimes, row.HardCompleteTimes })
        {
            if (needs is not [var need, ..] || count < need.Count)
                break;
            level++;
        }
        return level;
    }
}

[Stored("achievements")]
internal sealed class Achievements
{
    public Dictionary<AchievementEvent, int> Counts { get; } = [];

    /// <summary>The highest level whose gift was taken.</summary>
    public Dictionary<int, int> Received { get; } = [];

    /// <summary>What stands at which place of the player's card.</summary>
    public Dictionary<int, int> Card { get; } = [];

    public int Worn { get; set; }
}
