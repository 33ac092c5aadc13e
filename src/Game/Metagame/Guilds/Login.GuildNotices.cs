namespace ZyQ;

/// <summary>What changes in the own guild while the player does something else.</summary>
public static partial class Login
{
    /// <summary>The player's place in his guild; another guild than the known one means that he came in or was sent off.</summary>
    [ServerNotice]
    public static void OnGuildInfoNtf(game.GuildInfoNtf ntf)
    {
        if (GuildIdToString(ntf.guildId) != guildData.curUserGuildID)
        {
            if (ntf.guildId == 0)
                EnterGuild(0, "", 0);
            Announce("SclectGuildGroupEvent");
            return;
        }
        int before = guildData.curUserGuildPosition;
        if (ntf.guildPosition == before)
            return;
        if (ntf.guildPosition == Master)
        {
            foreach (var member in DataManager.GameData.GuildMembers)
            {
                if (member.Position == Master)
                    member.Position = before;
            }
        }
        OwnMember?.Position = ntf.guildPosition;
        guildData.curUserGuildPosition = ntf.guildPosition;
        SortMember();
        Announce("RefreshGuildPositionEvent");
    }

    [ServerNotice]
    public static void OnGuildStatusNtf(game.GuildStatusNtf ntf)
    {
        if (DataManager.GameData.GetGuildMembersByUserID(ntf.userId) is { } member)
        {
            member.IsOnline = (FriendStatus)ntf.fs;
            if (member.IsOnline == FriendStatus.offline)
                member.FinallyOnlineTime = Common.TimerTimeCycle(GameServerSeconds);
            SetGuildMemberStatusText(member);
        }
        Announce("RefreshFriendStatusEvent");
    }

    [ServerNotice]
    public static void OnGuildRefreshNtf(game.GuildRefreshNtf ntf)
    {
        // The player hasn't asked for it: a wait screen would take his keys.
        OnGuildInfoReq(true, 0);
        Announce("RefreshGuildPositionEvent");
    }
}
