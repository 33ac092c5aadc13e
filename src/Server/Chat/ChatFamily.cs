using System.Globalization;
using System.Text;

namespace Server;

/// <summary>Who says what to whom. Words are passed on as they are, without signs that nobody can see.</summary>
internal sealed class ChatFamily(World world) : IFamily
{
    private const int DefaultWords = 100;

    private readonly Dictionary<int, int> lastLine = [];

    public void Register(Requests on) => on.Answer<game.GameTalkReq, game.GameTalkAck>(Talk);

    private game.ErrorCode Talk(Player player, game.GameTalkReq request, game.GameTalkAck answer)
    {
        var identity = player.Part<Identity>();
        if (identity.MutedUntil > world.Now)
        {
            player.Send(new game.NosayUserNtf { content = identity.MutedFor, endTime = identity.MutedUntil });
            return game.ErrorCode.ec_user_nosay;
        }
        string text = request.channel == game.TalkChannel.tc_battleInvit ? OfferOf(player) : Clean(request.chatText);
        if (text.Length == 0 || text.Length > (world.Constant.ChatWords > 0 ? world.Constant.ChatWords : DefaultWords))
            return game.ErrorCode.ec_talklen;
        if (lastLine.TryGetValue(player.Id, out int last) && Math.Abs(world.Now - last) < Math.Max(1, world.Constant.ChatCD))
            return game.ErrorCode.ec_chatfast;
        var code = Spread(player, request, Line(player, request.channel, text));
        if (code != game.ErrorCode.ec_none)
            return code;
        lastLine[player.Id] = world.Now;
        answer.chatText = text;
        return code;
    }

    private game.ErrorCode Spread(Player player, game.GameTalkReq request, game.GameTalkNtf line)
    {
        switch (request.channel)
        {
            case game.TalkChannel.tc_world or game.TalkChannel.tc_battleInvit:
                world.SendAll(world.Players.Online, line);
                return game.ErrorCode.ec_none;
            case game.TalkChannel.tc_lobby:
                var town = world.Family<TownFamily>();
                if (!town.Holds(player))
                    return game.ErrorCode.ec_notinroom;
                world.SendAll(town.Visitors, line);
                return game.ErrorCode.ec_none;
            case game.TalkChannel.tc_team:
                if (world.Family<RoomFamily>().RoomOf(player.Id) is not { } room)
                    return game.ErrorCode.ec_notinroom;
                world.Family<RoomFamily>().Tell(room, line);
                return game.ErrorCode.ec_none;
            case game.TalkChannel.tc_guild:
                return world.Family<GuildsFamily>().Say(player, line);
            case game.TalkChannel.tc_friend:
                return Write(player, request.targetUid, line);
            default:
                return game.ErrorCode.ec_system;
        }
    }

    /// <summary>Who is away finds it at his next login. The sender knows it from the answer.</summary>
    private game.ErrorCode Write(Player player, int to, game.GameTalkNtf line)
    {
        if (!player.Part<Friendships>().Friends.Contains(to) || world.Players.Find(to) is not { } friend)
            return game.ErrorCode.ec_notfriend;
        world.Family<FriendsFamily>().Write(friend, line);
        return game.ErrorCode.ec_none;
    }

    /// <summary>Nobody can offer a room that isn't his. Whoever answers expects a team, not friends who play each other.</summary>
    private string OfferOf(Player player) => world.Family<RoomFamily>().RoomOf(player.Id) is { Type: game.RoomType.rt_match } room
        ? string.Create(CultureInfo.InvariantCulture, $"{room.Id}|{(int)room.Mode}")
        : "";

    private game.GameTalkNtf Line(Player player, game.TalkChannel channel, string text)
    {
        var card = world.CardOf(player);
        return new game.GameTalkNtf
        {
            userId = player.Id, roleName = player.Name, roleIcon = card.Icon, iconFrame = card.IconFrame, chatBubble = card.ChatBubble,
            haveGoldForce = card.HasGoldPass, guildPosition = card.GuildPosition, chatTime = world.Now, talkChannel = channel, chatText = text,
        };
    }

    private static string Clean(string text)
    {
        var clean = new StringBuilder(text.Length);
        foreach (var rune in text.EnumerateRunes())
        {
            if (Names.IsSeen(rune))
                clean.Append(rune);
        }
        return clean.ToString().Trim();
    }
}
