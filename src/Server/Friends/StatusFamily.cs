namespace Server;

/// <summary>Watches what everybody does, and tells it to those who care: friends and guilds.</summary>
internal sealed class StatusFamily(World world) : IFamily, IPresence, IEverySecond
{
    /// <summary>What others were told last.</summary>
    private readonly Dictionary<int, game.FriendStatus> told = [];

    /// <summary>Who looks at the result of a battle.</summary>
    private readonly HashSet<int> readers = [];

    public void Register(Requests on) => on.Answer<game.FriendStatusChangeReq>(Change);

    public game.FriendStatus Of(Player player)
    {
        if (!player.IsOnline)
            return game.FriendStatus.fs_offline;
        if (world.Matches.IsInBattle(player.Id))
            return game.FriendStatus.fs_inbattle;
        var room = world.Family<RoomFamily>().RoomOf(player.Id);
        if (room is { IsMatching: true } || world.Matches.IsWaiting(player.Id))
            return game.FriendStatus.fs_match;
        if (readers.Contains(player.Id))
            return game.FriendStatus.fs_battleend;
        return room is null ? game.FriendStatus.fs_online : game.FriendStatus.fs_room;
    }

    public void Enter(Player player)
    {
        player.Part<Friendships>().CameAt = world.Now;
        Tell(player);
    }

    public void Leave(Player player)
    {
        player.Part<Friendships>().LeftAt = world.Now;
        readers.Remove(player.Id);
        Tell(player);
        told.Remove(player.Id);
    }

    public void Pass()
    {
        foreach (var player in world.Players.Online)
        {
            if (told.GetValueOrDefault(player.Id) != Of(player))
                Tell(player);
        }
    }

    private void Tell(Player player)
    {
        var status = told[player.Id] = Of(player);
        world.SendAll(world.Family<FriendsFamily>().OnlineFriendsOf(player), new game.FriendStatusNtf { userId = player.Id, fs = status });
        world.Family<GuildsFamily>().TellStatus(player, status);
    }

    /// <summary>All else is known here without being told.</summary>
    private game.ErrorCode Change(Player player, game.FriendStatusChangeReq request)
    {
        if (request.status == game.FriendStatus.fs_battleend)
        {
            readers.Add(player.Id);
            return game.ErrorCode.ec_none;
        }
        readers.Remove(player.Id);
        world.Matches.GoHome(player);
        world.Family<Wages>().GoHome(player);
        return game.ErrorCode.ec_none;
    }
}
