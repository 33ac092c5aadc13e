using System.Globalization;

namespace ZyQ;

/// <summary>Invitations to guilds, those sent and those received.</summary>
public static partial class Login
{
    /// <summary>The one that is shown.</summary>
    public static GuildInviteInfo GuildInviteInfo;

    /// <summary>In the order of their arrival.</summary>
    public static List<GuildInviteInfo> guildInviteInfoCache = new();

    [ScreenEvent(ZyQUIEvent.GuildInviteJoinReq)]
    public static void OnGuildInviteJoinReq(int userId, int wait = 10) => Ask<game.GuildInviteJoinAck>(
        new game.GuildInviteJoinReq { targetId = userId }, wait, static _ => UIEventSystem.DispachEvent(ZyQUIEvent.GuildInviteJoinReqSuccess));

    /// <summary>One guild is enough: all other invitations go.</summary>
    [ScreenEvent(ZyQUIEvent.GuildAgreeInviteReq)]
    public static void OnGuildAgreeInviteReq(string guildId, int wait = 10)
    {
        if (!long.TryParse(guildId, NumberStyles.Integer, CultureInfo.InvariantCulture, out long id))
            return;
        Ask<game.GuildAgreeInviteAck>(new game.GuildAgreeInviteReq { guildId = id }, wait, static answer =>
        {
            GuildClearInviteInfoCache();
            if (!HasToWait(answer.cd, "ScletGuildTipsInviteEvent"))
                UIEventSystem.DispachEvent(ZyQUIEvent.GuildAgreeInviteReqSuccess);
        });
    }

    /// <summary>In a room nobody is disturbed.</summary>
    [ServerNotice]
    public static void OnGuildInviteNtf(game.GuildInviteNtf ntf)
    {
        if (ntf.guildInfo is null || ntf.userInfo is null)
            return;
        string guildId = ntf.guildInfo.id.ToString(CultureInfo.InvariantCulture);
        if (guildInviteInfoCache.Exists(known => known.userId == ntf.userInfo.userId && known.guildId == guildId))
            return;
        if (OwnSeat is not null)
        {
            GuildRepulseInvite(ntf.userInfo.userId);
            return;
        }
        guildInviteInfoCache.Add(GuildRows.Invitation(ntf, guildId));
        UIManager.Ins.Alive()?.SendEvent(UIManager.GuildInviteMachine, "ShowGuildInvitePanelEvent");
    }

    public static bool GuildUpdateInviteInfo() => guildInviteInfoCache.Count > 0;

    /// <summary>Makes that one the shown one, and returns how many there are.</summary>
    public static int GuildGetCurInviteInfo(int index)
    {
        if ((uint)index < (uint)guildInviteInfoCache.Count)
            GuildInviteInfo = guildInviteInfoCache[index];
        return guildInviteInfoCache.Count;
    }

    public static void GuildRepulseInvite(int userId)
    {
        guildInviteInfoCache.RemoveAll(invitation => invitation.userId == userId);
        UIManager.Ins.Alive()?.SendEvent(UIManager.GuildInviteMachine, "CloseGuildInvitePanelEvent");
    }

    public static void GuildClearInviteInfoCache() => guildInviteInfoCache.Clear();
}
