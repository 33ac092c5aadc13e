/*
 * Founds, finds and describes guilds, and holds the lookups and the test of rights on which the
 * rest of the class builds. Each guild has its own record, while the shared GuildList keeps names
 * and scores, so that names can be compared and guilds ranked without opening the records.
 * Membership tells which guild a player is in, and a seat in the guild tells his position; Of
 * reads the first, May the second. Scores flow from the player's card into his seat and from the
 * seats into the list, through the two Weigh methods.
 */
using ZyQ;

namespace Server;

/// <summary>Guilds: what everybody sees of them, and what one needs to know of another family.</summary>
internal sealed partial class GuildsFamily(World world) : IFamily, IPresence, IOnCard
{
    /// <summary>
    /// Position numbers as the table and GuildSeat use them: the founder enters with 1, everybody
    /// else with 4.
    /// </summary>
    private const int Master = 1;
    private const int Newcomer = 4;
    private const int MostFound = 30;

    public void Register(Requests on)
    {
        on.Answer<game.GuildCreateReq, game.GuildCreateAck>(Found);
        on.Answer<game.GuildSearchReq, game.GuildSearchAck>(Search);
        on.Answer<game.GuildInfoReq, game.GuildInfoAck>(Describe);
        on.Answer<game.GuildLogReq, game.GuildLogAck>(TellLog);
        on.Answer<game.UserGuildIdReq, game.UserGuildIdAck>(TellGuildOf);
        on.Answer<game.GetGuildAddLimitReq, game.GetGuildAddLimitAck>(TellLimit);
        on.Login<game.LoginEndNtf>(Remind);
        RegisterApplications(on);
        RegisterLeadership(on);
    }

    public void Describe(Player player, PlayerCard card)
    {
        // Without a guild the card's fields stay as they are. The position is 0 if the guild has
        // no seat for him.
        if (Of(player) is { } guild)
            (card.GuildId, card.GuildName, card.GuildIcon, card.GuildPosition) = (guild.Id, guild.Name, guild.Icon, guild.Find(player.Id)?.Position ?? 0);
    }

    public void TellStatus(Player player, game.FriendStatus status)
    {
        if (Of(player) is { } guild)
            TellOthers(guild, player, new game.GuildStatusNtf { userId = player.Id, fs = status });
    }

    public game.ErrorCode Say(Player player, game.GameTalkNtf line)
    {
        if (Of(player) is not { } guild)
            return game.ErrorCode.ec_guild_notinguild;
        // The speaker gets his own line back as well, since nobody online is left out.
        world.SendAll(Online(guild), line);
        return game.ErrorCode.ec_none;
    }

    public bool IsIn(Player player) => Of(player) is not null;

    /// <summary>
    /// Weighed on entering and on leaving, so that the seat keeps fresh numbers while he is away.
    /// </summary>
    public void Enter(Player player) => Weigh(player);

    public void Leave(Player player) => Weigh(player);

    /// <summary>
    /// 0 means no guild. This reads only the player and doesn't open the guild's record.
    /// </summary>
    private static long IdOf(Player player) => player.Part<Membership>().Guild;

    private Guild? Of(Player player) => IdOf(player) is var id and not 0 ? Find(id) : null;

    /// <summary>Null also for one that has ended.</summary>
    public Guild? Find(long id)
    {
        // Ids also come from clients, so only the range that Found has handed out is looked up.
        // LastId starts at 9999, so no id passes before the first guild, 10000, is founded.
        if (id < GuildList.FirstId || id > world.Shared.Part<GuildList>().LastId)
            return null;
        var guild = world.Record($"guild/{id}").Part<Guild>();
        // A guild ends by losing its last member; its record isn't removed here, and the empty
        // list is the mark.
        return guild.Members.Count > 0 ? guild : null;
    }

    /// <summary>
    /// OfType drops the nulls that stand for members who are offline. The query runs anew at each
    /// use, so it follows the seats as they are then.
    /// </summary>
    private IEnumerable<Player> Online(Guild guild) => guild.Members.Select(member => world.Players.FindOnline(member.UserId)).OfType<Player>();

    private void TellOthers(Guild guild, Player player, Protocol.IMessage notice) => world.SendAll(Online(guild).Where(other => other != player), notice);

    /// <summary>
    /// Three things must hold: he has a seat, the table knows its position, and that row lists the
    /// right. If one is missing the answer is no.
    /// </summary>
    private bool May(Player player, Guild guild, JurisdictionType right) => guild.Find(player.Id) is { } member
        && world.Tables.GetGuildPositionConfigByPositionId(member.Position) is { } rights && rights.JurisdictionType.Contains(right);

    /// <summary>Guilds are compared by what their members had when they were seen last.</summary>
    public void Weigh(Player player)
    {
        // Players without a guild end here, so Enter and Leave needn't ask first.
        if (Of(player) is not { } guild || guild.Find(player.Id) is not { } member)
            return;
        var card = world.CardOf(player);
        (member.Score, member.Activity) = (card.SeasonScore, card.Activity);
        Weigh(guild);
    }

    private void Weigh(Guild guild)
    {
        var list = world.Shared.Part<GuildList>();
        var entry = list.Entries.Find(each => each.Id == guild.Id);
        if (guild.Members.Count == 0)
        {
            // With the entry the name becomes free again for Found, and Search no longer lists the
            // guild.
            list.Entries.RemoveAll(each => each.Id == guild.Id);
            return;
        }
        // A new guild gets its entry on its first weighing, with the name it has at that moment.
        if (entry is null)
            list.Entries.Add(entry = new GuildEntry { Id = guild.Id, Name = guild.Name });
        // Summed up anew each time, so members who come or go need no correction: seats with 120,
        // 80 and 0 give 200.
        entry.Score = guild.Members.Sum(static member => member.Score);
    }

    /// <summary>Seconds until he may go into another one. Who left by a clock that was ahead has waited.</summary>
    private int SecondsToWait(Player player)
    {
        // 0 means that he has never left one. With LeftAt 1000 and JoinGuildTime 600 he waits 400
        // seconds at 1200 and none at 1700; at 900 the clock was ahead, and he waits none either.
        int left = player.Part<Membership>().LeftAt;
        return left == 0 || left > world.Now ? 0 : Math.Max(0, left + world.Constant.JoinGuildTime - world.Now);
    }

    public game.ErrorCode Found(Player player, game.GuildCreateReq request, game.GuildCreateAck answer)
    {
        // Trimmed before the tests, so that outer spaces can't make a taken name look new. Upper
        // and lower case don't tell names apart either.
        string name = request.name.Trim();
        var list = world.Shared.Part<GuildList>();
        if (!Names.IsGood(name, world.Constant.MaxGuildName) || list.Entries.Exists(entry => string.Equals(entry.Name, name, StringComparison.OrdinalIgnoreCase)))
            return game.ErrorCode.ec_guild_nameinvalid;
        if (Of(player) is not null)
            return game.ErrorCode.ec_guild_inguild;
        answer.cd = SecondsToWait(player);
        if (answer.cd > 0)
            return game.ErrorCode.ec_none;
        // Payment comes after all other checks, so that no refusal follows once the gold is taken.
        // If it fails, its code goes to the client and no id is used up.
        var code = world.Gains.Pay(player, game.DataType.GOLD, world.Constant.CreateGuild);
        if (code != game.ErrorCode.ec_none)
            return code;
        // LastId must rise before TakeIn, because Find refuses ids above it and the weighing would
        // miss the guild. Id and name must be set by then as well, since the new list entry copies
        // them.
        var guild = world.Record($"guild/{++list.LastId}").Part<Guild>();
        (guild.Id, guild.Name, guild.Country, guild.Icon) = (list.LastId, name, request.country, request.icon);
        answer.id = guild.Id;
        TakeIn(guild, player, Master);
        return game.ErrorCode.ec_none;
    }

    /// <summary>Without a number the strongest ones, or nobody would ever find any.</summary>
    private game.ErrorCode Search(Player player, game.GuildSearchReq request, game.GuildSearchAck answer)
    {
        // Equal scores are ordered by the lower id. Only the entries taken have their records
        // opened, not the whole list.
        var found = request.id != 0
            ? [request.id]
            : world.Shared.Part<GuildList>().Entries.OrderByDescending(static entry => entry.Score).ThenBy(static entry => entry.Id).Take(MostFound).Select(static entry => entry.Id);
        // Find gives null for unknown and ended guilds, and OfType drops them, so a wrong number
        // yields an empty answer and no error.
        answer.guildInfos.AddRange(found.Select(Find).OfType<Guild>().Select(Base));
        return game.ErrorCode.ec_none;
    }

    private game.ErrorCode Describe(Player player, game.GuildInfoReq request, game.GuildInfoAck answer)
    {
        // No error for a player without a guild: he gets an answer with nothing filled in.
        if (Of(player) is not { } guild)
            return game.ErrorCode.ec_none;
        answer.guildInfo = Base(guild);
        foreach (var member in guild.Members)
        {
            // A seat whose player can't be found is left out of this list, though memberCount in
            // Base still counts it.
            if (world.Players.Find(member.UserId) is not { } user)
                continue;
            var card = world.CardOf(user);
            answer.members.Add(new game.GuildMember
            {
                userInfo = Faces.Base(card), position = member.Position, joinTime = member.Since, status = StatusOf(user),
                offlineTime = user.Part<Friendships>().LeftAt, haveGoldForce = card.HasGoldPass,
            });
        }
        // Applications are shown only to those who may decide them; for others the list stays
        // empty.
        if (May(player, guild, JurisdictionType.ApplyList))
            answer.applies.AddRange(guild.Applications.Select(world.Players.Find).OfType<Player>().Select(Application));
        return game.ErrorCode.ec_none;
    }

    private game.ErrorCode TellGuildOf(Player player, game.UserGuildIdReq request, game.UserGuildIdAck answer)
    {
        // An unknown player and one without a guild both give 0.
        answer.guildId = world.Players.Find(request.userId) is { } other ? IdOf(other) : 0;
        return game.ErrorCode.ec_none;
    }

    private game.ErrorCode TellLimit(Player player, game.GetGuildAddLimitReq request, game.GetGuildAddLimitAck answer)
    {
        if (Of(player) is not { } guild)
            return game.ErrorCode.ec_guild_notinguild;
        answer.addLimit = guild.Limit;
        return game.ErrorCode.ec_none;
    }

    private void Remind(Player player, game.LoginEndNtf notice)
    {
        // Without a guild the notice keeps its values untouched.
        if (Of(player) is not { } guild)
            return;
        (notice.guildId, notice.guildName, notice.guildPosition) = (guild.Id, guild.Name, guild.Find(player.Id)?.Position ?? 0);
    }

    private game.FriendStatus StatusOf(Player player) => world.Family<StatusFamily>().Of(player);

    /// <summary>
    /// The totals come from the seats, so they hold what each member had when last weighed.
    /// masterInfo is null if no seat has position 1 or its player can't be found.
    /// </summary>
    private game.GuildBaseInfo Base(Guild guild) => new()
    {
        id = guild.Id, name = guild.Name, country = guild.Country, icon = guild.Icon, decl = guild.Declaration, addLimit = guild.Limit,
        memberCount = guild.Members.Count, totalSeasonScore = guild.Members.Sum(static member => member.Score),
        totalActiveValue = guild.Members.Sum(static member => member.Activity),
        masterInfo = guild.Members.Find(static member => member.Position == Master) is { } master && world.Players.Find(master.UserId) is { } leader ? Faces.Base(world.CardOf(leader)) : null,
    };
}
