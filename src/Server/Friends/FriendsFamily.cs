namespace Server;

/// <summary>Friends: asked, accepted, given up, and what they see of each other.</summary>
internal sealed class FriendsFamily(World world) : IFamily, IPresence
{
    private const int MostLetters = 50;
    private const int Day = 24 * 60 * 60;

    private int MostFriends => world.Constant.FriendsLimit > 0 ? world.Constant.FriendsLimit : 100;

    public void Register(Requests on)
    {
        on.Answer<game.AddFriendReq>(Ask);
        on.Answer<game.AgreeFriendReq>(Answer);
        on.Answer<game.DelFriendReq>(Remove);
        on.Answer<game.DelAddsReq>(RefuseAll);
        on.Answer<game.SearchFriendReq, game.SearchFriendAck>(Search);
        on.Login<game.FriendNtf>(List);
    }

    public IEnumerable<Player> OnlineFriendsOf(Player player) => player.Part<Friendships>().Friends.Select(world.Players.FindOnline).OfType<Player>();

    public game.ErrorCode Ask(Player player, game.AddFriendReq request)
    {
        if (request.targetId == player.Id || world.Players.Find(request.targetId) is not { } other)
            return game.ErrorCode.ec_notfriend;
        var own = player.Part<Friendships>();
        if (own.Friends.Contains(other.Id))
            return game.ErrorCode.ec_infriend;
        if (own.Friends.Count >= MostFriends)
            return game.ErrorCode.ec_friendmax;
        // Two who ask each other have answered, too.
        if (own.Requests.Contains(other.Id))
            return Answer(player, new game.AgreeFriendReq { agreeId = other.Id, isAgree = true });
        var asked = other.Part<Friendships>().Requests;
        if (asked.Contains(player.Id))
            return game.ErrorCode.ec_none;
        if (asked.Count >= MostFriends)
            asked.RemoveAt(0);
        asked.Add(player.Id);
        other.Send(Faces.Request(world.CardOf(player)));
        return game.ErrorCode.ec_none;
    }

    public game.ErrorCode Answer(Player player, game.AgreeFriendReq request)
    {
        var own = player.Part<Friendships>();
        if (own.Friends.Contains(request.agreeId))
            return game.ErrorCode.ec_infriend;
        if (!own.Requests.Contains(request.agreeId) || world.Players.Find(request.agreeId) is not { } other)
            return game.ErrorCode.ec_notfriend;
        var his = other.Part<Friendships>();
        if (request.isAgree && (own.Friends.Count >= MostFriends || his.Friends.Count >= MostFriends))
            return game.ErrorCode.ec_friendmax;
        own.Requests.Remove(other.Id);
        if (!request.isAgree)
            return game.ErrorCode.ec_none;
        his.Requests.Remove(player.Id);
        own.Friends.Add(other.Id);
        his.Friends.Add(player.Id);
        player.Send(Friend(other));
        other.Send(Friend(player));
        CountFriends(player, own);
        CountFriends(other, his);
        return game.ErrorCode.ec_none;
    }

    /// <summary>Who is given up and asked again is no new friend.</summary>
    private void CountFriends(Player player, Friendships his)
    {
        if (his.Friends.Count <= his.MostAtOnce)
            return;
        his.MostAtOnce = his.Friends.Count;
        world.Count(player, Deed.MakeFriend);
    }

    private game.ErrorCode Remove(Player player, game.DelFriendReq request)
    {
        if (!player.Part<Friendships>().Friends.Remove(request.targetId))
            return game.ErrorCode.ec_notfriend;
        if (world.Players.Find(request.targetId) is not { } other)
            return game.ErrorCode.ec_none;
        other.Part<Friendships>().Friends.Remove(player.Id);
        other.Send(new game.DelFriendNtf { userId = player.Id });
        return game.ErrorCode.ec_none;
    }

    private static game.ErrorCode RefuseAll(Player player, game.DelAddsReq request)
    {
        player.Part<Friendships>().Requests.Clear();
        return game.ErrorCode.ec_none;
    }

    private game.ErrorCode Search(Player player, game.SearchFriendReq request, game.SearchFriendAck answer)
    {
        if (world.Players.Find(request.userId) is not { } found)
            return game.ErrorCode.ec_none;
        answer.sus.Add(Faces.Found(world.CardOf(found)));
        return game.ErrorCode.ec_none;
    }

    private void List(Player player, game.FriendNtf notice)
    {
        var own = player.Part<Friendships>();
        notice.fis.AddRange(own.Friends.Select(world.Players.Find).OfType<Player>().Select(Friend));
        notice.afs.AddRange(own.Requests.Select(world.Players.Find).OfType<Player>().Select(asking => Faces.Request(world.CardOf(asking))));
        notice.fms.AddRange(own.Letters);
    }

    /// <summary>Only he knows what he has read: what a login has brought comes with all others of a day, and with the first one behind it.</summary>
    public void Enter(Player player)
    {
        var his = player.Part<Friendships>();
        if (his.Told > 0 && Math.Abs(world.Now - his.ToldAt) < Day)
            return;
        his.Letters.RemoveRange(0, his.Told);
        (his.Told, his.ToldAt) = (his.Letters.Count, world.Now);
    }

    public void Leave(Player player)
    {
    }

    /// <summary>Kept whether he is there or not.</summary>
    public void Write(Player friend, game.GameTalkNtf line)
    {
        var his = friend.Part<Friendships>();
        his.Letters.Add(line);
        if (his.Letters.Count > MostLetters)
        {
            his.Letters.RemoveAt(0);
            his.Told = Math.Max(0, his.Told - 1);
        }
        friend.Send(line);
    }

    private game.FriendInfoNtf Friend(Player friend)
    {
        var info = Faces.Friend(world.CardOf(friend));
        var times = friend.Part<Friendships>();
        (info.fs, info.onlineTick, info.offlineTick) = (world.Family<StatusFamily>().Of(friend), times.CameAt, times.LeftAt);
        return info;
    }
}
