namespace ZyQ;

/// <summary>Friends: finding them, keeping them, and how they are.</summary>
public static partial class Login
{
    [ScreenEvent(ZyQUIEvent.AddFriend)]
    public static void OnAddFriendReq(int userId, int wait = 10)
    {
        if (userId == GameManager.Ins.loginServerID)
            return;
        Ask<game.AddFriendAck>(new game.AddFriendReq { targetId = userId }, wait, static _ => UIEventSystem.DispachEvent(ZyQUIEvent.AddFriendSuccess));
    }

    [ScreenEvent(ZyQUIEvent.AgreeFriend)]
    public static void OnAgreeFriendReq(int userId, bool agree, int wait = 10) =>
        AskFor<game.AgreeFriendAck>(new game.AgreeFriendReq { agreeId = userId, isAgree = agree }, wait, answer =>
        {
            // Whoever is a friend already needs no answer any more.
            if (!IsGood(answer) && answer.ec != game.ErrorCode.ec_infriend)
                return;
            RemoveFriendRequest(userId);
            UIEventSystem.DispachEvent(ZyQUIEvent.AgreeFriendSuccess);
        });

    [ScreenEvent(ZyQUIEvent.DelFriend)]
    public static void OnDelFriendReq(int userId, int wait = 10) => Ask<game.DelFriendAck>(new game.DelFriendReq { targetId = userId }, wait, _ =>
    {
        RemoveFriend(userId);
        UIEventSystem.DispachEvent(ZyQUIEvent.DelFriendSuccess);
    });

    [ScreenEvent(ZyQUIEvent.SearchFriend)]
    public static void OnSearchFriendReq(int userId, int wait = 10) => Ask<game.SearchFriendAck>(new game.SearchFriendReq { userId = userId }, wait, static answer =>
    {
        var data = DataManager.GameData;
        data.ClearSearchFriend();
        if (answer.sus.Count == 0)
            UIManager.Ins.Alive()?.ShowHintUI(HintCode.Vacancy_Friend);
        foreach (var found in answer.sus)
            data.Add(FriendRows.Found(found));
        UIEventSystem.DispachEvent(ZyQUIEvent.SearchFriendSuccess);
    });

    /// <summary>Refuses all who have asked.</summary>
    [ScreenEvent(ZyQUIEvent.DelAdds)]
    public static void OnDelAddsReq(int wait = 10) => Ask<game.DelAddsAck>(new game.DelAddsReq(), wait, static _ =>
    {
        DataManager.GameData.ClearAddFriend();
        UIEventSystem.DispachEvent(ZyQUIEvent.DelAddsSuccess);
    });

    [ScreenEvent(ZyQUIEvent.FriendStatusChangeReq)]
    public static void OnFriendStatusChangeReq(FriendStatus status, int wait = 10) =>
        AskLast<game.FriendStatusChangeAck>(new game.FriendStatusChangeReq { status = (game.FriendStatus)status }, wait, static () => { });

    /// <summary>Replaces a row of the same player.</summary>
    public static Friend AppendFriendInfo(game.FriendInfoNtf info, bool isNew)
    {
        var data = DataManager.GameData;
        if (data.GetFriendByUserId(info.userId) is { } before)
            data.Remove(before);
        var friend = FriendRows.Friend(info, isNew);
        SetFriendStatusText(friend);
        data.Add(friend);
        return friend;
    }

    public static void AppendAddFriendInfo(game.AddFriendNtf info)
    {
        if (info is not null && IsConnectedGameServer())
            AddFriendRequest(info);
    }

    public static void SetFriendStatusText(Friend friend) => friend.StatusText = friend.FriendStatus == FriendStatus.offline
        ? Common.TimerTimeCycle(friend.OfflineTick)
        : StatusText(friend.FriendStatus) ?? friend.StatusText;

    /// <summary>The times of those who are away grow while the screen stands open.</summary>
    public static partial void OpenFriendSetDateTimeStr() => DataManager.GameData?.Friend.ForEach(SetFriendStatusText);

    public static void FriendOfflineTime() => OpenFriendSetDateTimeStr();

    public static void ClearAllFriendsIsNew()
    {
        foreach (var friend in DataManager.GameData.Friend)
            friend.IsNew = false;
    }

    public static void CancelIsNewFriendLogo() => ClearAllFriendsIsNew();

    /// <summary>Gifts of gold that are left today.</summary>
    public static int curFreeGoldCount;

    public static void ResetFriendInfo()
    {
        curFreeGoldCount = DataManager.Constant.GoldSendTimes;
        foreach (var friend in DataManager.GameData.Friend)
            friend.HasGive = false;
    }

    /// <summary>Gifts aren't kept any more; older screens still ask.</summary>
    public static bool UserHasGive(int userId) => false;

    /// <inheritdoc cref="UserHasGive"/>
    public static string GetRankTitle(int score) => "";

    /// <summary>The list came before the server's clock did.</summary>
    private static void SetFriendClocks()
    {
        foreach (var request in DataManager.GameData.AddFriend)
            request.AddTick = GameServerSeconds;
        OpenFriendSetDateTimeStr();
    }

    /// <summary>Null where there are no words for it.</summary>
    private static string StatusText(FriendStatus status)
    {
        var texts = DataManager.Constant;
        return status switch
        {
            FriendStatus.online => Lang.Text(texts.OnlineTextId),
            FriendStatus.offline => Lang.Text(texts.OfflineTextId),
            FriendStatus.battle => Lang.Text(texts.BattleTextId),
            FriendStatus.room => Lang.Text(texts.RoomTextId),
            FriendStatus.match => Lang.Text(texts.MatchingTextId),
            FriendStatus.battleEnd => Lang.Text(texts.SettlementTextId),
            _ => null,
        };
    }

    private static void AddFriendRequest(game.AddFriendNtf info)
    {
        var data = DataManager.GameData;
        if (data.GetFriendByUserId(info.userId) is null && data.GetAddFriendByUserId(info.userId) is null)
            data.Add(FriendRows.Request(info, GameServerSeconds));
    }

    private static void RemoveFriendRequest(int userId)
    {
        if (DataManager.GameData.GetAddFriendByUserId(userId) is { } request)
            DataManager.GameData.Remove(request);
    }

    /// <summary>What he wrote stays, but nobody is asked to read it any more.</summary>
    private static void RemoveFriend(int userId)
    {
        friendTalkUserId.Remove(userId);
        DelFriendRalkRedDotList(userId);
        if (DataManager.GameData.GetFriendByUserId(userId) is { } friend)
            DataManager.GameData.Remove(friend);
    }
}
