namespace ZyQ;

/// <summary>The own guild from inside: its members, and what those may do who lead it.</summary>
public static partial class Login
{
    private const int Master = 1;
    private const int ViceMaster = 2;
    private const int Newcomer = 4;

    /// <param name="bMacthGuildInvite">Only who is in it matters, as for an invitation to a battle.</param>
    [ScreenEvent(ZyQUIEvent.GuildInfoReq)]
    public static void OnGuildInfoReq(bool bMacthGuildInvite, int wait = 10) =>
        Ask<game.GuildInfoAck>(new game.GuildInfoReq { bMacthGuildInvite = bMacthGuildInvite }, wait, answer =>
        {
            var data = DataManager.GameData;
            data.ClearGuildMembers();
            data.ClearGuildApply();
            if (answer.guildInfo is null && !bMacthGuildInvite)
                guildData.curUserGuildID = "";
            else
                TakeGuild(answer, !bMacthGuildInvite);
            UIEventSystem.DispachEvent(ZyQUIEvent.GuildInfoReqSuccess);
        });

    [ScreenEvent(ZyQUIEvent.GuildLogReq)]
    public static void OnGuildLogReq(int wait = 10) => Ask<game.GuildLogAck>(new game.GuildLogReq(), wait, static answer =>
    {
        var log = DataManager.GameData.GuildLog;
        DataManager.GameData.ClearGuildLog();
        // One player can have many lines, so they aren't entered by their user.
        foreach (var entry in answer.logs)
            log.Add(GuildRows.Logged(entry));
        StableSort.Sort(log, static (a, b) => b.Time.CompareTo(a.Time));
        if (log.Count > 0)
            log.RemoveAt(log.Count - 1);
        UIEventSystem.DispachEvent(ZyQUIEvent.GuildLogReqSuccess);
    });

    [ScreenEvent(ZyQUIEvent.GuildKickReq)]
    public static void OnGuildKickReq(int userId, int wait = 10) => Ask<game.GuildKickAck>(new game.GuildKickReq { targetId = userId }, wait, _ =>
    {
        if (DataManager.GameData.GetGuildMembersByUserID(userId) is { } member)
            DataManager.GameData.Remove(member);
        OrderMembers();
        UIEventSystem.DispachEvent(ZyQUIEvent.GuildKickReqSuccess);
    });

    /// <summary>Who hands over the lead takes the other's place.</summary>
    [ScreenEvent(ZyQUIEvent.GuildAppointReq)]
    public static void OnGuildAppointReq(int userId, int position, int wait = 10) =>
        Ask<game.GuildAppointAck>(new game.GuildAppointReq { targetId = userId, position = position }, wait, _ =>
        {
            if (DataManager.GameData.GetGuildMembersByUserID(userId) is { } member)
            {
                if (position == Master)
                {
                    guildData.curUserGuildPosition = member.Position;
                    OwnMember?.Position = member.Position;
                }
                member.Position = position;
            }
            SortMember();
            UIEventSystem.DispachEvent(ZyQUIEvent.GuildAppointReqSuccess);
        });

    [ScreenEvent(ZyQUIEvent.GuildModifyInfoReq)]
    public static void OnGuildModifyInfoReq(int country, int icon, string declaration, int wait = 10) =>
        Ask<game.GuildModifyInfoAck>(new game.GuildModifyInfoReq { country = country, icon = icon, decl = declaration }, wait, _ =>
        {
            ShowGuildAs(country, icon, declaration);
            UIEventSystem.DispachEvent(ZyQUIEvent.GuildModifyInfoReqSuccess);
        });

    [ScreenEvent(ZyQUIEvent.GetGuildAddLimitReq)]
    public static void OnGetGuildAddLimitReq(int wait = 10) => Ask<game.GetGuildAddLimitAck>(new game.GetGuildAddLimitReq(), wait, static answer =>
    {
        guildData.joinGuildNeedHonor = answer.addLimit;
        UIEventSystem.DispachEvent(ZyQUIEvent.GetGuildAddLimitSuccess);
    });

    [ScreenEvent(ZyQUIEvent.SetGuildAddLimitReq)]
    public static void OnSetGuildAddLimitReq(int limit, int wait = 10) => AskLast<game.SetGuildAddLimitAck>(
        new game.SetGuildAddLimitReq { addLimit = limit }, wait, static () => UIEventSystem.DispachEvent(ZyQUIEvent.SetGuildAddLimitSuccess));

    /// <summary>Those who lead stand first. Behind them, by weight: who is there, position, honour, activity, joined last, older account.</summary>
    public static void SortMember()
    {
        StableSort.Sort(DataManager.GameData.GuildMembers, static (a, b) =>
        {
            bool leads = IsLeader(a);
            if (leads != IsLeader(b))
                return leads ? -1 : 1;
            if (leads)
                return a.Position.CompareTo(b.Position);
            int order = IsAway(a).CompareTo(IsAway(b));
            order = order != 0 ? order : a.Position.CompareTo(b.Position);
            order = order != 0 ? order : b.HonorStar.CompareTo(a.HonorStar);
            order = order != 0 ? order : b.ActiveValue.CompareTo(a.ActiveValue);
            order = order != 0 ? order : string.CompareOrdinal(b.JoinGuildTime, a.JoinGuildTime);
            return order != 0 ? order : a.UserID.CompareTo(b.UserID);
        });

        static bool IsLeader(GuildMembers member) => member.Position is Master or ViceMaster;
        static bool IsAway(GuildMembers member) => member.IsOnline == FriendStatus.offline;
    }

    public static void SetGuildMemberStatusText(GuildMembers member) => member.StatusText = StatusText(member.IsOnline) ?? member.StatusText;

    private static GuildMembers OwnMember => DataManager.GameData.GetGuildMembersByUserID(GameManager.Ins.loginServerID);

    private static void TakeGuild(game.GuildInfoAck answer, bool isWhole)
    {
        var data = DataManager.GameData;
        if (isWhole)
        {
            var guild = answer.guildInfo;
            guildData.curUserGuildID = GuildIdToString(guild.id);
            guildData.curUserGuildName = guild.name;
            guildData.memberCount = guild.memberCount;
            guildData.joinGuildNeedHonor = guild.addLimit;
            ShowGuildAs(guild.country, guild.icon, guild.decl);
        }
        foreach (var entry in answer.members)
        {
            if (entry.userInfo is null)
                continue;
            var member = GuildRows.Member(entry);
            if (GameManager.Ins.IsMe(member.UserID))
                guildData.curUserGuildPosition = member.Position;
            SetGuildMemberStatusText(member);
            data.Add(member);
        }
        SortMember();
        foreach (var entry in answer.applies)
            AddApplication(entry);
    }

    private static void ShowGuildAs(int country, int icon, string declaration)
    {
        guildData.curUserDeclaration = declaration;
        guildData.curUserCountryId = country;
        guildData.curUserGuildIconId = icon;
        guildData.curUserGuildIcon = GuildRows.Image(icon);
        guildData.curUserCountryIcon = GuildRows.Flag(country);
    }

    private static void OrderMembers()
    {
        SortMember();
        guildData.memberCount = DataManager.GameData.GuildMembers.Count;
    }
}
