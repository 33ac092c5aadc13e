/*
 * Brings players into guilds by two roads: an application that a member holding the ApplyList
 * right decides, and an invitation that the guest accepts. A waiting application stands in both
 * guild.Applications and the applicant's Membership.Applied, and Apply, Withdraw and Decide change
 * the two together. Both roads end in TakeIn, which the founding of a guild uses too. TakeIn
 * checks nothing itself, so its callers must first make sure that the player is free, has waited
 * long enough and finds a place.
 */
using ZyQ;

namespace Server;

/// <summary>The ways into a guild: by application, and by invitation.</summary>
internal sealed partial class GuildsFamily
{
    /// <summary>
    /// The thirtieth application still gets in; the next is answered with the code for a full guild
    /// until one is decided or withdrawn.
    /// </summary>
    private const int MostApplications = 30;

    private void RegisterApplications(Requests on)
    {
        on.Answer<game.GuildJoinReq, game.GuildJoinAck>(Apply);
        on.Answer<game.CancelGuildApplyReq>(Withdraw);
        on.Answer<game.GetApplyListReq, game.GetApplyListAck>(ListApplications);
        on.Answer<game.GuildApprovalJoinReq, game.GuildApprovalJoinAck>(Decide);
        on.Answer<game.GuildApprovalAllJoinReq, game.GuildApprovalAllJoinAck>(DecideAll);
        on.Answer<game.GuildInviteJoinReq>(Invite);
        on.Answer<game.GuildAgreeInviteReq, game.GuildAgreeInviteAck>(AcceptInvitation);
    }

    public game.ErrorCode Apply(Player player, game.GuildJoinReq request, game.GuildJoinAck answer)
    {
        if (Find(request.id) is not { } guild)
            return game.ErrorCode.ec_guild_notexist;
        if (IdOf(player) != 0)
            return game.ErrorCode.ec_guild_inguild;
        // A wait isn't an error here: the code stays ec_none and the seconds go out in cd. A
        // repeated application also ends in ec_none, with cd 0 and no second entry.
        answer.cd = SecondsToWait(player);
        if (answer.cd > 0 || guild.Applications.Contains(player.Id))
            return game.ErrorCode.ec_none;
        if (IsFull(guild) || guild.Applications.Count >= MostApplications)
            return game.ErrorCode.ec_guild_full;
        // Exactly as many stars as the limit are enough. AcceptInvitation doesn't ask for this
        // limit.
        if (world.CardOf(player).SeasonScore < guild.Limit)
            return game.ErrorCode.ec_guild_addlimit;
        guild.Applications.Add(player.Id);
        player.Part<Membership>().Applied.Add(guild.Id);
        TellApplication(guild, player, game.GuildJoinNtfType.gjointft_add);
        return game.ErrorCode.ec_none;
    }

    private game.ErrorCode Withdraw(Player player, game.CancelGuildApplyReq request)
    {
        // His own side is cleared first and without a look at the guild, so an id whose guild has
        // ended goes away too. The deciders hear of it only if the guild really held the
        // application.
        player.Part<Membership>().Applied.Remove(request.guildId);
        if (Find(request.guildId) is { } guild && guild.Applications.Remove(player.Id))
            TellApplication(guild, player, game.GuildJoinNtfType.gjointft_del);
        return game.ErrorCode.ec_none;
    }

    private static game.ErrorCode ListApplications(Player player, game.GetApplyListReq request, game.GetApplyListAck answer)
    {
        answer.guildIds.AddRange(player.Part<Membership>().Applied);
        return game.ErrorCode.ec_none;
    }

    public game.ErrorCode Decide(Player player, game.GuildApprovalJoinReq request, game.GuildApprovalJoinAck answer)
    {
        if (Of(player) is not { } guild)
            return game.ErrorCode.ec_guild_notinguild;
        if (!May(player, guild, JurisdictionType.ApplyList))
            return game.ErrorCode.ec_guild_no_jurisdiction;
        // Another decider may have been quicker, or the applicant may have withdrawn; then there
        // is nothing left to decide.
        if (!guild.Applications.Contains(request.userId) || world.Players.Find(request.userId) is not { } applicant)
            return game.ErrorCode.ec_guild_notexist;
        var (code, wait) = Decide(guild, player, applicant, request.agree);
        answer.cd = wait;
        return code;
    }

    private game.ErrorCode DecideAll(Player player, game.GuildApprovalAllJoinReq request, game.GuildApprovalAllJoinAck answer)
    {
        if (Of(player) is not { } guild)
            return game.ErrorCode.ec_guild_notinguild;
        if (!May(player, guild, JurisdictionType.ApplyList))
            return game.ErrorCode.ec_guild_no_jurisdiction;
        // ToArray settles the choice before the first decision, so Contains alone would let an id
        // through twice. Distinct prevents that: 7, 7, 9 is decided as 7 and 9.
        foreach (int userId in request.userIds.Distinct().Where(guild.Applications.Contains).ToArray())
        {
            if (world.Players.Find(userId) is not { } applicant)
                continue;
            // Success needs both ec_none and no wait, since a wait also comes back as ec_none. A
            // refusal returns the same pair, so refused ids are listed too. If the guild fills up
            // on the way, the rest fail here, and their applications are gone all the same.
            if (Decide(guild, player, applicant, request.agree) == (game.ErrorCode.ec_none, 0))
                answer.successUserIds.Add(userId);
            else
                player.Send(Gone(applicant)); // his client removes only those who came in
        }
        return game.ErrorCode.ec_none;
    }

    /// <summary>Whatever comes of it, the application is gone afterwards.</summary>
    private (game.ErrorCode Code, int Wait) Decide(Guild guild, Player leader, Player applicant, bool agree)
    {
        // Both sides are cleared before any check, so that no early return leaves an application
        // behind. TakeIn then finds this guild no longer in Applied and doesn't announce the
        // removal again.
        guild.Applications.Remove(applicant.Id);
        applicant.Part<Membership>().Applied.Remove(guild.Id);
        foreach (var other in Deciders(guild).Where(other => other != leader))
            other.Send(Gone(applicant));
        if (!agree)
        {
            Note(guild, leader, ActionId.RefuseGuild, applicant.Name);
            world.Family<MailFamily>().Post(applicant, MailTemplate.GuildRefused, ("/guild", guild.Name));
            return (game.ErrorCode.ec_none, 0);
        }
        if (IdOf(applicant) != 0)
            return (game.ErrorCode.ec_guild_inguild, 0);
        if (IsFull(guild))
            return (game.ErrorCode.ec_guild_full, 0);
        // The pattern matches only a positive wait. It travels beside ec_none, and the caller has
        // to look at both values.
        if (SecondsToWait(applicant) is > 0 and int wait)
            return (game.ErrorCode.ec_none, wait);
        // Noted before TakeIn, so that the log shows the consent ahead of the entry.
        Note(guild, leader, ActionId.AgreeGuild, applicant.Name);
        TakeIn(guild, applicant, Newcomer, leader);
        return (game.ErrorCode.ec_none, 0);
    }

    private game.ErrorCode Invite(Player player, game.GuildInviteJoinReq request)
    {
        if (Of(player) is not { } guild)
            return game.ErrorCode.ec_guild_notinguild;
        if (!May(player, guild, JurisdictionType.InviteGuild))
            return game.ErrorCode.ec_guild_no_jurisdiction;
        // Only somebody online can be invited. Whether he still has to wait, or the guild is full,
        // is tested when he accepts.
        if (world.Players.FindOnline(request.targetId) is not { } guest)
            return game.ErrorCode.ec_notonline;
        if (IdOf(guest) != 0)
            return game.ErrorCode.ec_guild_inguild;
        var invited = guest.Part<Membership>().Invited;
        // A second invitation is stored once but sent again. AcceptInvitation relies on this
        // stored id.
        if (!invited.Contains(guild.Id))
            invited.Add(guild.Id);
        guest.Send(new game.GuildInviteNtf { userInfo = Faces.Base(world.CardOf(player)), guildInfo = Base(guild) });
        Note(guild, player, ActionId.InviteGuild, guest.Name);
        return game.ErrorCode.ec_none;
    }

    private game.ErrorCode AcceptInvitation(Player player, game.GuildAgreeInviteReq request, game.GuildAgreeInviteAck answer)
    {
        var membership = player.Part<Membership>();
        if (membership.Guild != 0)
            return game.ErrorCode.ec_guild_inguild;
        // The guild id comes from the client, so it counts only if that guild has invited him and
        // still exists.
        if (!membership.Invited.Contains(request.guildId) || Find(request.guildId) is not { } guild)
            return game.ErrorCode.ec_guild_notexist;
        if (IsFull(guild))
            return game.ErrorCode.ec_guild_full;
        // While he has to wait, the invitation stays stored and he can accept it later, just as
        // when the guild is full.
        answer.cd = SecondsToWait(player);
        if (answer.cd == 0)
            TakeIn(guild, player, Newcomer);
        return game.ErrorCode.ec_none;
    }

    /// <param name="leader">Enters the newcomer by himself.</param>
    private void TakeIn(Guild guild, Player player, int position, Player? leader = null)
    {
        var membership = player.Part<Membership>();
        // Withdraw takes each id out of Applied while this loop runs, hence the copy. It also
        // tells the deciders of those guilds.
        foreach (long other in membership.Applied.ToArray())
            Withdraw(player, new game.CancelGuildApplyReq { guildId = other });
        membership.Invited.Clear();
        // Membership and seat must both be there before Weigh, which looks for the guild through
        // the one and for the player through the other. For a new guild this first seat also makes
        // Find return it at all.
        membership.Guild = guild.Id;
        guild.Members.Add(new GuildSeat { UserId = player.Id, Position = position, Since = world.Now });
        Weigh(player);
        Note(guild, player, ActionId.JoinGuild);
        world.SendAll(Online(guild).Where(other => other != player && other != leader), new game.GuildRefreshNtf());
        // A founder learns his guild's id from the answer to his request, so he gets neither
        // notice nor mail.
        if (position == Master)
            return;
        player.Send(new game.GuildInfoNtf { guildId = guild.Id, guildPosition = position });
        world.Family<MailFamily>().Post(player, MailTemplate.GuildJoined, ("/guild", guild.Name));
    }

    private bool IsFull(Guild guild) => guild.Members.Count >= world.Constant.MaxGuildPlayer;

    private IEnumerable<Player> Deciders(Guild guild) => Online(guild).Where(player => May(player, guild, JurisdictionType.ApplyList));

    private void TellApplication(Guild guild, Player applicant, game.GuildJoinNtfType type) =>
        world.SendAll(Deciders(guild), new game.GuildJoinNtf { applyMsg = Application(applicant), type = type });

    /// <summary>
    /// The same removal notice that Withdraw causes, but for a single receiver whom the caller
    /// picks.
    /// </summary>
    private game.GuildJoinNtf Gone(Player applicant) => new() { applyMsg = Application(applicant), type = game.GuildJoinNtfType.gjointft_del };

    private game.GuildApply Application(Player applicant)
    {
        var wardrobe = applicant.Part<Wardrobe>();
        var card = world.CardOf(applicant);
        // The offline time is the LeftAt of Friendships; the one in Membership tells when he left
        // a guild.
        return new game.GuildApply
        {
            userInfo = Faces.Base(card), heroCount = wardrobe.Heroes.Count, skinCount = wardrobe.Skins.Count,
            status = StatusOf(applicant), offlineTime = applicant.Part<Friendships>().LeftAt, haveGoldForce = card.HasGoldPass,
        };
    }
}
