using System.Net;
using Protocol;

namespace Server;

/// <summary>From a line to a player: who he is, his role, and all that he has to know before the menu opens.</summary>
internal sealed class LoginFamily(World world) : IFamily, IOnCard, IEverySecond
{
    /// <summary>Accounts that one address may make in an hour, if it isn't this machine's own server.</summary>
    private const int MostNewcomers = 20;

    private readonly OwnAddresses addresses = new(world.Settings);
    private readonly Dictionary<IPAddress, int> newcomers = [];
    private int hour;

    public void Register(Requests on)
    {
        on.AnswerStranger<game.GamePingReq, game.GamePingAck>(static (_, _, _) => game.ErrorCode.ec_none);
        on.AnswerStranger<game.RoleReq, game.RoleAck>(Greet);
        on.AnswerStranger<game.CreateRoleReq, game.CreateRoleAck>(CreateRole);
        on.AnswerStranger<game.LoginReq, game.LoginAck>(Enter);
        on.Login<game.UserInfoNtf>(Describe);
        on.Login<game.LoginEndNtf>((_, notice) => notice.svrTime = world.Now);
        Pass();
    }

    public void Pass() => addresses.Pass();

    private game.ErrorCode Greet(Session session, game.RoleReq request, game.RoleAck answer)
    {
        if (request.version < world.Settings.LeastVersion)
            return game.ErrorCode.ec_version;
        if (session.Present is not null || AccountToken.Read(request.token) is not { } token || !addresses.Has(token.Server, session.Here, session.From))
            return game.ErrorCode.ec_tokeninvalid;
        var player = world.Players.Find(token);
        // Whoever comes with a number of before has heard it from him.
        if (player?.Part<Identity>().TokenNumber >= token.Number)
            return game.ErrorCode.ec_tokeninvalid;
        (session.Token, session.Player) = (token, player);
        if (player is null)
            return game.ErrorCode.ec_norole;
        player.Part<Identity>().TokenNumber = token.Number;
        if (IsBarred(session, player))
            return game.ErrorCode.ec_user_black;
        if (player.Session is { } older)
            SendAway(player, older, game.KickReason.kr_relogin);
        return game.ErrorCode.ec_none;
    }

    private game.ErrorCode CreateRole(Session session, game.CreateRoleReq request, game.CreateRoleAck answer)
    {
        if (session.Token is null || session.Player is not null)
            return game.ErrorCode.ec_system;
        string name = request.roleName.Trim();
        if (!Names.IsGood(name))
            return game.ErrorCode.ec_nameillegal;
        if (world.Players.FindName(name) is not null)
            return game.ErrorCode.ec_namerepeat;
        if (!MayMakeAccount(session.From))
            return game.ErrorCode.ec_systembusy;
        var player = world.Players.Create(session.Token.Account, name);
        var identity = player.Part<Identity>();
        (identity.Created, identity.TokenNumber) = (world.Now, session.Token.Number);
        foreach (var family in world.All<IAtCreation>())
            family.Create(player);
        session.Player = player;
        return game.ErrorCode.ec_none;
    }

    private game.ErrorCode Enter(Session session, game.LoginReq request, game.LoginAck answer)
    {
        if (session.Player is not { } player)
            return game.ErrorCode.ec_tokeninvalid;
        if (IsBarred(session, player))
            return game.ErrorCode.ec_user_black;
        if (player.Session is { } older && older != session)
            SendAway(player, older, game.KickReason.kr_relogin);
        player.Address = session.Token!.Server.Address.ToString();
        Presence.BeginDay(world, player);
        world.Family<MailFamily>().MakeRoom(player);
        foreach (var notice in world.LoginNotices.For(player))
            world.Outbox.Add(session, notice);
        if (player.IsOnline)
            return game.ErrorCode.ec_none;
        player.Session = session;
        world.Players.Online.Add(player);
        foreach (var family in world.All<IPresence>())
            family.Enter(player);
        return game.ErrorCode.ec_none;
    }

    private bool MayMakeAccount(IPAddress from)
    {
        if (!world.Settings.IsOpen)
            return true;
        if (hour != world.Now / 3600)
            newcomers.Clear();
        hour = world.Now / 3600;
        int made = newcomers.GetValueOrDefault(from);
        newcomers[from] = made + 1;
        if (made == MostNewcomers)
            world.Log($"{made} new players have come from {from} within an hour. Further ones are turned away until {world.Date.AddSeconds(3600 - world.Now % 3600):HH:mm}, or until this server is started anew");
        return made < MostNewcomers;
    }

    /// <summary>Asked at each step: between two of them a host may have made up his mind.</summary>
    private bool IsBarred(Session session, Player player)
    {
        var identity = player.Part<Identity>();
        if (identity.BarredUntil <= world.Now)
            return false;
        session.Player = null;
        world.Outbox.Add(session, new game.BlackUserNtf { content = identity.BarredFor, endTime = identity.BarredUntil });
        return true;
    }

    /// <summary>Tells the client why, and closes his line when he has read it.</summary>
    public void SendAway(Player player, Session session, game.KickReason reason)
    {
        world.Outbox.Add(session, new game.GameServerKickNtf { kr = reason });
        session.CloseSoon();
        Presence.Leave(world, player);
    }

    public void Describe(Player player, PlayerCard card)
    {
        var identity = player.Part<Identity>();
        (card.Icon, card.IconFrame, card.ChatBubble, card.Country) = (identity.Icon, identity.IconFrame, identity.ChatBubble, identity.Country);
        card.Level = player.Part<Purse>().Level;
    }

    private void Describe(Player player, game.UserInfoNtf notice)
    {
        var identity = player.Part<Identity>();
        notice.userId = player.Id;
        notice.roleName = player.Name;
        notice.create = identity.Created;
        notice.loginDays = notice.addLoginDays = player.Part<LoginDays>().Count;
        notice.icon = identity.Icon;
        notice.iconFrame = identity.IconFrame;
        notice.chatBubble = identity.ChatBubble;
        notice.country = identity.Country;
        notice.renameTimes = identity.RenameTimes;
    }
}
