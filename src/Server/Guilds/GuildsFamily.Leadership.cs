/*
 * Lets those with the right kick, appoint and change a guild's settings, and lets members leave.
 * Kick and Appoint first go through Subject, which finds the guild and the other's seat and
 * compares the two ranks; a lower position number stands higher. Kick and LeaveGuild both end in
 * Remove, which takes the seat away, weighs the guild anew and starts the wait for the next one.
 * When the last member goes, the guild counts as ended and its applications are dropped.
 */
using ZyQ;

namespace Server;

/// <summary>What those may do who lead a guild, and how one leaves it.</summary>
internal sealed partial class GuildsFamily
{
    /// <summary>
    /// Holds only while the table gives no positive MaxGuildDecl.
    /// </summary>
    private const int LongestDeclaration = 60;
    private const int HighestLimit = 1000;

    private void RegisterLeadership(Requests on)
    {
        on.Answer<game.GuildKickReq>(Kick);
        on.Answer<game.GuildAppointReq>(Appoint);
        on.Answer<game.GuildModifyInfoReq>(Modify);
        on.Answer<game.SetGuildAddLimitReq>(SetLimit);
        on.Answer<game.GuildLeaveReq>(LeaveGuild);
    }

    private game.ErrorCode Kick(Player player, game.GuildKickReq request)
    {
        if (Subject(player, request.targetId, JurisdictionType.Kick, out var guild, out var member) is var code and not game.ErrorCode.ec_none)
            return code;
        // The seat goes even if no player can be found for it; only the log, the mail and the
        // notices need him. Subject has returned ec_none, so guild and member are set.
        Remove(guild!, member!);
        if (world.Players.Find(request.targetId) is not { } other)
            return game.ErrorCode.ec_none;
        // The log line carries the one who was kicked, not the one who did it.
        Note(guild!, other, ActionId.KickedGuild);
        world.Family<MailFamily>().Post(other, MailTemplate.GuildLeft, ("/guild", guild!.Name));
        other.Send(new game.GuildInfoNtf());
        TellOthers(guild!, player, new game.GuildRefreshNtf());
        return game.ErrorCode.ec_none;
    }

    /// <summary>Whoever hands over the lead takes the other's place.</summary>
    private game.ErrorCode Appoint(Player player, game.GuildAppointReq request)
    {
        // The right depends on the position to be given, not on the one held now: lowering a vice
        // master to 3 needs AppointElite just as raising a member does. Numbers outside 1 to 3 ask
        // for AppointMember, and the table lookup below turns away those it doesn't know.
        var right = request.position switch
        {
            1 => JurisdictionType.AppointMaster,
            2 => JurisdictionType.AppointViceMaster,
            3 => JurisdictionType.AppointElite,
            _ => JurisdictionType.AppointMember,
        };
        if (world.Tables.GetGuildPositionConfigByPositionId(request.position) is not { } position)
            return game.ErrorCode.ec_guild_no_jurisdiction;
        if (Subject(player, request.targetId, right, out var guild, out var member) is var code and not game.ErrorCode.ec_none)
            return code;
        // Kept because Place overwrites it, while the swap and the log need the old value. A
        // master at 1 who appoints a member at 4 goes to 4 himself before the other gets 1. The
        // swap needs no free place; other positions do, unless the member already holds the one
        // asked for.
        int before = member!.Position;
        if (request.position == Master)
            Place(guild!, guild!.Find(player.Id)!, before);
        else if (before != request.position && guild!.Members.Count(other => other.Position == request.position) >= position.PositionNumber)
            return game.ErrorCode.ec_guild_position_full;
        Place(guild!, member, request.position);
        Note(guild!, player, DeedOf(before, request.position), world.Players.Find(member.UserId)?.Name ?? "");
        // The member is left out because Place has already sent him his new position.
        world.SendAll(Online(guild!).Where(other => other != player && other.Id != member.UserId), new game.GuildRefreshNtf());
        return game.ErrorCode.ec_none;
    }

    private game.ErrorCode Modify(Player player, game.GuildModifyInfoReq request)
    {
        if (Of(player) is not { } guild)
            return game.ErrorCode.ec_guild_notinguild;
        if (!May(player, guild, JurisdictionType.GuildBase))
            return game.ErrorCode.ec_guild_no_jurisdiction;
        // Tested before anything is set, so a declaration that is too long changes neither country
        // nor icon.
        if (request.decl.Length > (world.Constant.MaxGuildDecl > 0 ? world.Constant.MaxGuildDecl : LongestDeclaration))
            return game.ErrorCode.ec_guild_declinvalid;
        (guild.Country, guild.Icon, guild.Declaration) = (request.country, request.icon, request.decl);
        Note(guild, player, ActionId.ModifyNotice);
        TellOthers(guild, player, new game.GuildRefreshNtf());
        return game.ErrorCode.ec_none;
    }

    private game.ErrorCode SetLimit(Player player, game.SetGuildAddLimitReq request)
    {
        if (Of(player) is not { } guild)
            return game.ErrorCode.ec_guild_notinguild;
        if (!May(player, guild, JurisdictionType.Recruit))
            return game.ErrorCode.ec_guild_no_jurisdiction;
        // A value out of range is bent, not refused: 1500 becomes 1000 and -5 becomes 0.
        guild.Limit = Math.Clamp(request.addLimit, 0, HighestLimit);
        return game.ErrorCode.ec_none;
    }

    /// <summary>A master has to hand over first, unless he is the last: then the guild ends with him.</summary>
    private game.ErrorCode LeaveGuild(Player player, game.GuildLeaveReq request)
    {
        if (Of(player) is not { } guild)
            return game.ErrorCode.ec_guild_notinguild;
        var member = guild.Find(player.Id)!;
        if (member.Position == Master && guild.Members.Count > 1)
            return game.ErrorCode.ec_guild_master_canntleave;
        // After this he is no longer among the members, so the refresh below reaches only those
        // who stay.
        Remove(guild, member);
        Note(guild, player, ActionId.LeaveGuild);
        world.SendAll(Online(guild), new game.GuildRefreshNtf());
        if (guild.Members.Count == 0)
            DropApplications(guild);
        return game.ErrorCode.ec_none;
    }

    private void DropApplications(Guild guild)
    {
        // Withdraw wouldn't reach these lists, because Find returns null for a guild without
        // members. Applicants who can't be found are passed over.
        foreach (var applicant in guild.Applications.Select(world.Players.Find).OfType<Player>())
            applicant.Part<Membership>().Applied.Remove(guild.Id);
        guild.Applications.Clear();
    }

    /// <summary>Somebody of the own guild who stands below the player.</summary>
    private game.ErrorCode Subject(Player player, int userId, JurisdictionType right, out Guild? guild, out GuildSeat? member)
    {
        // On ec_none both out values are set, and the callers rely on that with their "!"; after
        // an error either may be null.
        member = null;
        guild = Of(player);
        if (guild is null)
            return game.ErrorCode.ec_guild_notinguild;
        member = guild.Find(userId);
        if (member is null)
            return game.ErrorCode.ec_guild_notsameguild;
        // May fails for a player without a seat, so the second lookup finds one. The comparison is
        // strict: 2 may act on 3, but not on another 2, on 1 or on himself.
        return May(player, guild, right) && guild.Find(player.Id)!.Position < member.Position ? game.ErrorCode.ec_none : game.ErrorCode.ec_guild_no_jurisdiction;
    }

    private void Place(Guild guild, GuildSeat member, int position)
    {
        member.Position = position;
        // Who is offline gets no notice; Remind gives him his position at the next login.
        world.Players.FindOnline(member.UserId)?.Send(new game.GuildInfoNtf { guildId = guild.Id, guildPosition = position });
    }

    private void Remove(Guild guild, GuildSeat member)
    {
        guild.Members.Remove(member);
        // Only after the seat is gone, so that the sum leaves him out, or the entry vanishes from
        // the list with the last member.
        Weigh(guild);
        if (world.Players.Find(member.UserId) is not { } player)
            return;
        var membership = player.Part<Membership>();
        (membership.Guild, membership.LeftAt) = (0, world.Now);
    }

    /// <summary>
    /// Only for 3 does the old position matter: from 2 it is a step down, from 4 a step up.
    /// </summary>
    private static ActionId DeedOf(int before, int after) => after switch
    {
        1 => ActionId.AssignmentMaster,
        2 => ActionId.AppointViceMaster,
        3 => before < 3 ? ActionId.DowngradeElite : ActionId.AppointElite,
        _ => ActionId.DowngradeMember,
    };
}
