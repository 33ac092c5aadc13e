using System.Security.Cryptography;
using System.Text;

namespace Server;

/// <summary>From a line to a player: who he is, his role, and all that he has to know before the menu opens.</summary>
internal sealed class LoginFamily(World world) : IFamily, IOnCard
{
    private const int LongestToken = 1024;

    public void Register(Requests on)
    {
        on.AnswerStranger<game.GamePingReq, game.GamePingAck>(static (_, _, _) => game.ErrorCode.ec_none);
        on.AnswerStranger<game.RoleReq, game.RoleAck>(Greet);
        on.AnswerStranger<game.CreateRoleReq, game.CreateRoleAck>(CreateRole);
        on.AnswerStranger<game.LoginReq, game.LoginAck>(Enter);
        on.Login<game.UserInfoNtf>(Describe);
        on.Login<game.LoginEndNtf>((_, notice) => notice.svrTime = world.Now);
    }

    private game.ErrorCode Greet(Session session, game.RoleReq request, game.RoleAck answer)
    {
        if (request.version < world.Settings.LeastVersion)
            return game.ErrorCode.ec_version;
        if (request.token.Length is 0 or > LongestToken || session.Present is not null)
            return game.ErrorCode.ec_tokeninvalid;
        session.TokenHash = SHA256.HashData(Encoding.UTF8.GetBytes(request.token));
        session.Player = world.Players.FindToken(session.TokenHash);
        if (session.Player is not { } player)
            return game.ErrorCode.ec_norole;
        if (IsBarred(session, player))
            return game.ErrorCode.ec_user_black;
        if (player.Session is { } older)
            SendAway(player, older, game.KickReason.kr_relogin);
        return game.ErrorCode.ec_none;
    }

    private game.ErrorCode CreateRole(Session session, game.CreateRoleReq request, game.CreateRoleAck answer)
    {
        if (session.TokenHash is null || session.Player is not null)
            return game.ErrorCode.ec_system;
        string name = request.roleName.Trim();
        if (!Names.IsGood(name))
            return game.ErrorCode.ec_nameillegal;
        if (world.Players.FindName(name) is not null)
            return game.ErrorCode.ec_namerepeat;
        var player = world.Players.Create(session.TokenHash, name);
        player.Part<Identity>().Created = world.Now;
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
        player.Address = session.Address;
        Presence.BeginDay(world, player);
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
