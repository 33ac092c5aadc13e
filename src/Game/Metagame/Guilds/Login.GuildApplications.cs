namespace ZyQ;

/// <summary>Who wants to come into the own guild.</summary>
public static partial class Login
{
    [ScreenEvent(ZyQUIEvent.GuildApprovalJoinReq)]
    public static void OnGuildApprovalJoinReq(int userId, bool agree, int wait = 10) =>
        AskFor<game.GuildApprovalJoinAck>(new game.GuildApprovalJoinReq { userId = userId, agree = agree }, wait, answer =>
        {
            // Somebody else of the guild was faster.
            if (DataManager.GameData.GetGuildApplyByUserID(userId) is not { } application)
            {
                UIEventSystem.DispachEvent(ZyQUIEvent.GuildApprovalJoinReqSuccess);
                return;
            }
            if (answer.ec is game.ErrorCode.ec_guild_inguild or game.ErrorCode.ec_guild_full)
            {
                DataManager.GameData.Remove(application);
                UIEventSystem.DispachEvent(ZyQUIEvent.GuildApprovalJoinReqSuccess);
            }
            if (!IsGood(answer))
                return;
            if (agree && answer.cd != 0)
            {
                guildData.curGuildQuitTime = answer.cd;
                Announce("ShowCanntJoinGuildCDUI");
            }
            Decide(application, agree && answer.cd == 0);
            OrderMembers();
            UIEventSystem.DispachEvent(ZyQUIEvent.GuildApprovalJoinReqSuccess);
        });

    [ScreenEvent(ZyQUIEvent.GuildApprovalAllJoinReq)]
    public static void OnGuildApprovalAllJoinReq(bool agree, int wait = 10)
    {
        var applications = DataManager.GameData.GuildApply;
        if (applications.Count == 0)
        {
            UIManager.Ins.Alive()?.ShowHintUI(HintCode.NoApplication);
            return;
        }
        var request = new game.GuildApprovalAllJoinReq { agree = agree };
        foreach (var application in applications)
            request.userIds.Add(application.UserID);
        Ask<game.GuildApprovalAllJoinAck>(request, wait, answer =>
        {
            var data = DataManager.GameData;
            if (!agree)
                data.ClearGuildApply();
            else
            {
                foreach (int userId in answer.successUserIds)
                {
                    if (data.GetGuildApplyByUserID(userId) is { } application)
                        Decide(application, true);
                }
                OrderMembers();
            }
            UIEventSystem.DispachEvent(ZyQUIEvent.GuildApprovalAllJoinSuccess);
        });
    }

    [ServerNotice]
    public static void OnGuildJoinNtf(game.GuildJoinNtf ntf)
    {
        if (ntf.applyMsg?.userInfo is not { } applicant)
            return;
        var data = DataManager.GameData;
        var known = data.GetGuildApplyByUserID(applicant.userId);
        bool isNew = ntf.type == game.GuildJoinNtfType.gjointft_add;
        if (isNew == known is not null)
            return;
        if (isNew)
            data.Add(GuildRows.JustApplied(ntf.applyMsg));
        else
            data.Remove(known);
        Announce("RefreshGuildApplyEvent");
    }

    private static void AddApplication(game.GuildApply entry)
    {
        if (entry.userInfo is { } user && DataManager.GameData.GetGuildApplyByUserID(user.userId) is null)
            DataManager.GameData.Add(GuildRows.Applied(entry));
    }

    /// <summary>One way for one and for all: the application goes, and who is wanted becomes a member.</summary>
    private static void Decide(GuildApply application, bool comesIn)
    {
        var data = DataManager.GameData;
        data.Remove(application);
        if (!comesIn || data.GetGuildMembersByUserID(application.UserID) is not null)
            return;
        var member = GuildRows.Member(application, Newcomer);
        SetGuildMemberStatusText(member);
        data.Add(member);
    }
}
