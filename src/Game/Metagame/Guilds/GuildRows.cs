namespace ZyQ;

/// <summary>Rows of the guilds' lists, made of what the server tells.</summary>
internal static class GuildRows
{
    public static GuildInfo Found(game.GuildBaseInfo guild, int rank)
    {
        var master = guild.masterInfo ?? new game.UserBaseInfo();
        string id = Login.GuildIdToString(guild.id);
        return new GuildInfo
        {
            GuildID = id,
            GuildIconID = guild.icon,
            GuildName = guild.name,
            CountryID = guild.country,
            HonorStar = guild.totalSeasonScore,
            ActiveStar = guild.totalActiveValue,
            MemberCount = guild.memberCount,
            AllMemberCount = DataManager.Constant.MaxGuildPlayer,
            GuildMasterUserID = master.userId,
            GuildMasterUserName = master.roleName,
            GuildMasterUserIcon = master.icon,
            GuildMasterUserIconFrame = master.iconFrame,
            GuildMasterLevel = master.level,
            GuildMasterSeasonStar = master.seasonScore,
            IsHaveForcePass = master.haveGoldForce,
            GuildDeclaration = guild.decl,
            GuildRank = rank,
            GuildHonorNeed = guild.addLimit,
            IsApply = Login.guildData.applyGuildIds.Exists(known => Login.IsSameGuild(known, id)),
        };
    }

    public static GuildMembers Member(game.GuildMember member)
    {
        var user = member.userInfo;
        return new GuildMembers
        {
            UserID = user.userId,
            UserName = user.roleName,
            UserIcon = user.icon,
            UserIconFrame = user.iconFrame,
            Country = user.country,
            HonorStar = user.seasonScore,
            ActiveValue = user.activeValue,
            UserLevel = user.level,
            IsHaveForcePass = user.haveGoldForce,
            Position = member.position,
            IsOnline = (FriendStatus)member.status,
            FinallyOnlineTime = Common.TimerTimeCycle((int)member.offlineTime),
        };
    }

    /// <summary>Somebody who has just been let in.</summary>
    public static GuildMembers Member(GuildApply application, int position) => new()
    {
        UserID = application.UserID,
        UserName = application.UserName,
        UserIcon = application.UserIcon,
        UserIconFrame = application.UserIconFrame,
        Country = application.Country,
        HonorStar = application.HonorStar,
        ActiveValue = application.ActiveValue,
        IsHaveForcePass = application.IsHaveForcePass,
        Position = position,
        JoinGuildTime = Common.GetServerDateTimeStr(Login.GameServerSeconds, "yyy/M/d"),
        IsOnline = application.IsOnline,
        FinallyOnlineTime = application.FinallyOnlineTime,
    };

    public static GuildApply Applied(game.GuildApply apply)
    {
        var user = apply.userInfo;
        return new GuildApply
        {
            UserID = user.userId,
            UserName = user.roleName,
            UserIcon = user.icon,
            UserIconFrame = user.iconFrame,
            Country = user.country,
            HonorStar = user.seasonScore,
            HeroCount = apply.heroCount,
            SkinCount = apply.skinCount,
            IsOnline = (FriendStatus)apply.status,
            FinallyOnlineTime = Common.TimerTimeCycle((int)apply.offlineTime),
            IsHaveForcePass = apply.haveGoldForce,
        };
    }

    /// <summary>Who applies right now is there.</summary>
    public static GuildApply JustApplied(game.GuildApply apply)
    {
        var row = Applied(apply);
        row.IsOnline = FriendStatus.online;
        return row;
    }

    public static GuildLog Logged(game.GuildLog entry)
    {
        var user = entry.userInfo ?? new game.UserBaseInfo();
        return new GuildLog
        {
            UserID = user.userId,
            UserIcon = Image(user.icon),
            UserIconFrame = user.iconFrame,
            UserName = user.roleName,
            IsHaveForcePass = user.haveGoldForce,
            StatusMessages = GuildDeeds.Tell(entry.action, entry.actionData),
            MessagesDateTime = Common.TimerTimeCycle((int)entry.actionTime),
            Time = (int)entry.actionTime,
        };
    }

    public static GuildInviteInfo Invitation(game.GuildInviteNtf ntf, string guildId) => new()
    {
        userId = ntf.userInfo.userId,
        roleName = ntf.userInfo.roleName,
        icon = Image(ntf.userInfo.icon),
        iconFrame = Image(ntf.userInfo.iconFrame),
        country = Flag(ntf.userInfo.country),
        level = ntf.userInfo.level,
        haveForcePass = ntf.userInfo.haveGoldForce,
        guildId = guildId,
        guildName = ntf.guildInfo.name,
        guildCountry = Flag(ntf.guildInfo.country),
        guildIcon = Image(ntf.guildInfo.icon),
        guildSeasonScore = ntf.guildInfo.totalSeasonScore,
        guildActiveVale = ntf.guildInfo.totalActiveValue,
    };

    public static string Image(int id) => DataManager.GameData.GetAccountImageConfigByPlayerIconId(id)?.ResourcesIcon ?? "";

    public static string Flag(int country) => DataManager.GameData.GetCountryIconConfigById(country)?.ContinentIcon ?? "";
}
