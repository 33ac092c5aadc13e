namespace Server;

/// <summary>Who brought whom to the game.</summary>
internal sealed class InvitersFamily(World world) : IFamily
{
    private const int MostGuests = 50;

    public void Register(Requests on)
    {
        on.Answer<game.FillinInviterUIdReq>(Name);
        on.Answer<game.AgreeBindInviterUidReq>(Answer);
        on.Answer<game.FinishedReadingReq>(Read);
        on.Login<game.FriendNtf>(List);
        on.Login<game.OneTimeMessageNtf>(static (player, notice) => notice.inrfs.AddRange(player.Part<Friendships>().Refusals));
    }

    /// <summary>The inviter finds it at his next login.</summary>
    private game.ErrorCode Name(Player player, game.FillinInviterUIdReq request)
    {
        var own = player.Part<Friendships>();
        if (own.Inviter != 0 || own.NamedInviter != 0)
            return game.ErrorCode.ec_allready_bindInviter;
        // Nobody was brought by someone who came behind him.
        if (request.inviterUId >= player.Id || world.Players.Find(request.inviterUId) is not { } inviter)
            return game.ErrorCode.ec_user_Level_err;
        var named = inviter.Part<Friendships>().NamedBy;
        if (named.Count >= MostGuests)
            return game.ErrorCode.ec_inviter_bind_toomuch;
        own.NamedInviter = inviter.Id;
        named.Add(player.Id);
        return game.ErrorCode.ec_none;
    }

    private game.ErrorCode Answer(Player player, game.AgreeBindInviterUidReq request)
    {
        if (!player.Part<Friendships>().NamedBy.Remove(request.agreeId) || world.Players.Find(request.agreeId) is not { } guest)
            return game.ErrorCode.ec_notfriend;
        var his = guest.Part<Friendships>();
        his.NamedInviter = 0;
        if (request.isAgree)
        {
            his.Inviter = player.Id;
            return game.ErrorCode.ec_none;
        }
        var refusal = Faces.Refusal(world.CardOf(player), guest.Id);
        if (his.Refusals.Count >= MostGuests)
            his.Refusals.RemoveAt(0);
        his.Refusals.Add(refusal);
        guest.Send(new game.OneTimeMessageNtf { inrfs = { refusal } });
        return game.ErrorCode.ec_none;
    }

    private static game.ErrorCode Read(Player player, game.FinishedReadingReq request)
    {
        player.Part<Friendships>().Refusals.Clear();
        return game.ErrorCode.ec_none;
    }

    private void List(Player player, game.FriendNtf notice)
    {
        foreach (var guest in player.Part<Friendships>().NamedBy.Select(world.Players.Find).OfType<Player>())
            notice.bfs.Add(Faces.Guest(world.CardOf(guest)));
    }
}
