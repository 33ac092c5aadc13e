namespace ZyQ;

/// <summary>Praise behind a battle.</summary>
public static partial class Login
{
    /// <summary>Everybody of the battle hears of it.</summary>
    [ScreenEvent(ZyQUIEvent.BattleEndAddLikeCountReq)]
    public static void OnBattleEndAddLikeCountReq(int userId, int wait = 10)
    {
        var request = new game.BattleEndAddLikeCountReq { targetId = userId };
        AddUsers(Match.RedPlayerMatchInfoList);
        AddUsers(Match.BluePlayerMatchInfoList);
        if (GameManager.Ins.CurGameMode == GameModeType.AbysmDungeon)
        {
            AddUsers(Match.PinkPlayerMatchInfoList);
            AddUsers(Match.GreenPlayerMatchInfoList);
        }
        AskFor<game.BattleEndAddLikeCountAck>(request, wait, static _ => { });

        void AddUsers(List<MatchInfo> roster)
        {
            foreach (var player in roster)
                request.battleUserIds.Add(player.matchUserInfo.userId);
        }
    }

    [ServerNotice]
    public static void OnBattleEndAddLikeCountAckTargetNtfInfo(game.BattleEndAddLikeCountAckTargetNtf ntf)
    {
        RegisterPraiseCount(ntf.targetUserId);
        if (ntf.targetUserId != GameManager.Ins.loginServerID)
        {
            UIEventSystem.DispachEvent(ZyQUIEvent.BattleEndAddLikeCountOtherSuccess);
            return;
        }
        if (Match.GetMatchInfoCamp(ntf.srcUserId, out var camp) is not { } admirer)
            return;
        userData.getBePraisedUserId = ntf.targetUserId;
        userData.getBePraisedUserName = admirer.matchUserInfo.roleName;
        userData.getPraiseUserCurCamp = camp;
        userData.getBePraisedUserHeroId = admirer.heroId;
        UIEventSystem.DispachEvent(ZyQUIEvent.BattleEndAddLikeCountAckTargetNtf);
    }

    public static void RegisterPraiseCount(int targetId) => userIdAndPraiseCount[targetId] = userIdAndPraiseCount.GetValueOrDefault(targetId) + 1;

    /// <summary>Shown beside a like that was given just now, so never below 1.</summary>
    public static int GetPraiseCount(int userId) => Math.Max(1, userIdAndPraiseCount.GetValueOrDefault(userId));
}
