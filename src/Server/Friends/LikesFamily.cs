namespace Server;

/// <summary>Praise behind a battle: once for each player of it.</summary>
internal sealed class LikesFamily(World world) : IFamily, IAfterBattle, IOnUserLog
{
    /// <summary>By the battle's number, as long as it is somebody's last one.</summary>
    private readonly Dictionary<string, Round> rounds = new(StringComparer.Ordinal);
    private readonly Dictionary<int, Round> lastRound = [];

    public void Register(Requests on) => on.Answer<game.BattleEndAddLikeCountReq>(Praise);

    public void AfterBattle(Player player, BattleRecord record)
    {
        if (lastRound.TryGetValue(player.Id, out var before) && before.Users.Remove(player.Id) && before.Users.Count == 0)
            rounds.Remove(before.Id);
        if (!rounds.TryGetValue(record.BattleId, out var round))
            rounds.Add(record.BattleId, round = new Round(record.BattleId, record.Everybody));
        round.Users.Add(player.Id);
        lastRound[player.Id] = round;
    }

    public void Describe(Player asker, Player player, game.UserLog log) => log.likeCount = player.Part<Friendships>().Likes;

    private game.ErrorCode Praise(Player player, game.BattleEndAddLikeCountReq request)
    {
        if (request.targetId == player.Id || !lastRound.TryGetValue(player.Id, out var round) || !round.Everybody.Contains(request.targetId))
            return game.ErrorCode.ec_notinbattle;
        if (!round.Given.Add((player.Id, request.targetId)))
            return game.ErrorCode.ec_none;
        world.Count(player, Deed.Praise);
        // Bots take praise, too, but keep none.
        if (world.Players.Find(request.targetId) is { } praised)
        {
            world.Count(praised, Deed.BePraised);
            praised.Part<Friendships>().Likes++;
        }
        world.SendAll(round.Users.Select(world.Players.FindOnline).OfType<Player>(), new game.BattleEndAddLikeCountAckTargetNtf { srcUserId = player.Id, targetUserId = request.targetId });
        return game.ErrorCode.ec_none;
    }

    private sealed record Round(string Id, IReadOnlyList<int> Everybody)
    {
        /// <summary>Players whose part in it is over, and who have fought no other since.</summary>
        public HashSet<int> Users { get; } = [];
        public HashSet<(int From, int To)> Given { get; } = [];
    }
}
