using Protocol;

namespace Server;

/// <summary>The town: who walks about in it. What they do goes round to all in frames, like the commands of a battle.</summary>
internal sealed class TownFamily(World world) : IFamily, IPresence, IEveryMoment
{
    private const int FrameTime = 67;
    private const int MostCommands = 60;

    /// <summary>Maps of this kind are towns.</summary>
    private const int Town = 3;

    private readonly Dictionary<int, Visitor> visitors = [];
    private readonly List<game.GameCmdReq> pending = [];
    private double sinceFrame;

    public IEnumerable<Player> Visitors => visitors.Values.Select(static visitor => visitor.Player);

    public void Register(Requests on)
    {
        on.Answer<game.LobbyEnterReq>(Come);
        on.Answer<game.LobbyLeaveReq>(Go);
        on.Hear<game.LobbyPosReq>(Remember);
        on.Hear<game.GameCmd>(Take);
        // Who comes to a battle reports how far it is. Nobody waits for him here.
        on.Hear<game.LoadProcessReq>(static (_, _) => { });
        on.Hear<game.LoadFinishReq>(static (_, _) => { });
        on.Answer<game.BattlePingReq, game.BattlePingAck>(static (_, _, _) => game.ErrorCode.ec_none);
    }

    public bool Holds(Player player) => visitors.ContainsKey(player.Id);

    public void Enter(Player player)
    {
    }

    public void Leave(Player player)
    {
        if (visitors.Remove(player.Id))
            world.SendAll(Visitors, new game.LobbyUserLeaveNtf { userId = player.Id });
    }

    public void Pass(double seconds)
    {
        sinceFrame += seconds * 1000;
        if (sinceFrame < FrameTime)
            return;
        // Behind a long gap nobody wants to catch up: it is only a town.
        sinceFrame = Math.Min(sinceFrame - FrameTime, FrameTime);
        if (visitors.Count == 0)
            return;
        // The town knows no numbers: each frame is the first.
        var frame = new game.GameFrameNtf { frameCount = 1 };
        frame.gCmds.AddRange(pending);
        pending.Clear();
        world.SendAll(Visitors, frame);
    }

    /// <summary>The others see him in the middle, so he begins there for himself, too.</summary>
    private game.ErrorCode Come(Player player, game.LobbyEnterReq request)
    {
        if (world.Tables.MapConfig.Find(static map => map.MapType == Town) is not { } town)
            return game.ErrorCode.ec_svrnotopen;
        Leave(player);
        var places = new game.LobbyPlayerPosNtf();
        places.poses.AddRange(visitors.Values.Where(static visitor => visitor.Place is not null).Select(static visitor => new game.LobbyPlayerPos { userId = visitor.Player.Id, pos = visitor.Place! }));
        player.Send(places);
        var visitor = new Visitor(player, Lineup.Describe(world, player, HeroesFamily.LastHeroOf(player)));
        world.SendAll(Visitors, new game.LobbyUserEnterNtf { userInfo = visitor.Looks });
        visitors.Add(player.Id, visitor);
        var room = new game.StartRoomNtf { frameTime = FrameTime, mapId = town.Id, gameMode = game.GameMode.LOBBY, seed = world.Chance.Next(1, int.MaxValue) };
        room.rcRed.AddRange(visitors.Values.Select(static visitor => visitor.Looks));
        player.Send(room);
        return game.ErrorCode.ec_none;
    }

    private game.ErrorCode Go(Player player, game.LobbyLeaveReq request)
    {
        Leave(player);
        return game.ErrorCode.ec_none;
    }

    private void Remember(Player player, game.LobbyPosReq request)
    {
        if (visitors.GetValueOrDefault(player.Id) is { } known && request.pos is { } place && Commands.IsPlace(place))
            known.Place = place;
    }

    /// <summary>Nobody moves anybody else, and nobody strikes.</summary>
    private void Take(Player player, game.GameCmd command)
    {
        bool walks = command.ct is game.CmdType.ct_automovestart or game.CmdType.ct_automovestop or game.CmdType.ct_automovestart_lobby or game.CmdType.ct_useemoji;
        if (!walks || pending.Count >= MostCommands || !Holds(player))
            return;
        var request = new game.GameCmdReq { data = Messages.Encode(command) };
        if (Commands.IsSound(request, player.Id, isInTown: true))
            pending.Add(request);
    }

    private sealed class Visitor(Player player, game.UserGameInfo looks)
    {
        public Player Player => player;

        /// <summary>As he came.</summary>
        public game.UserGameInfo Looks => looks;

        /// <summary>Where he said he stood last.</summary>
        public game.Vector2? Place { get; set; }
    }
}
