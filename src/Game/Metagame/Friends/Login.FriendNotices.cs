namespace ZyQ;

/// <summary>What the server tells of friends, and of those who want to become some.</summary>
public static partial class Login
{
    /// <summary>All of it anew, behind each login.</summary>
    [ServerNotice]
    public static void OnFriendNtf(game.FriendNtf ntf)
    {
        var data = DataManager.GameData;
        data.ClearFriend();
        data.ClearAddFriend();
        BindIns.Clear();
        foreach (var friend in ntf.fis)
            AppendFriendInfo(friend, false);
        foreach (var letter in ntf.fms)
            Hear(letter, !WasRead(letter));
        foreach (var request in ntf.afs)
            AppendAddFriendInfo(request);
        foreach (var invited in ntf.bfs)
            OnBindInviterNtf(invited);
        SetFriendTalkUserdId();
    }

    [ServerNotice]
    public static void OnFriendInfoNtf(game.FriendInfoNtf info)
    {
        AppendFriendInfo(info, true);
        ListInChat(info.userId);
        RemoveFriendRequest(info.userId);
        UIEventSystem.DispachEvent(ZyQUIEvent.FriendInfoNtf);
    }

    [ServerNotice]
    public static void OnAddFriendNtf(game.AddFriendNtf info)
    {
        AppendAddFriendInfo(info);
        ListInChat(info.userId);
        UIEventSystem.DispachEvent(ZyQUIEvent.AddFriendNtf);
    }

    [ServerNotice]
    public static void OnDelFriendNtf(game.DelFriendNtf ntf) => RemoveFriend(ntf.userId);

    [ServerNotice]
    public static void OnRefuseFriendNtf(game.RefuseFriendNtf ntf)
    {
        RemoveFriendRequest(ntf.userId);
        UIManager.Ins.Alive()?.BroadcastEvent("AgreeFriendSuccess");
    }

    /// <summary>The new friend comes with a notice of his own.</summary>
    [ServerNotice]
    public static void OnAgreeFriendNtf(game.AgreeFriendNtf ntf) { }

    [ServerNotice]
    public static void OnFriendStatusNtf(game.FriendStatusNtf ntf)
    {
        if (!IsConnectedGameServer() || DataManager.GameData.GetFriendByUserId(ntf.userId) is not { } friend)
            return;
        friend.FriendStatus = (FriendStatus)ntf.fs;
        if (friend.FriendStatus == FriendStatus.offline)
            friend.OfflineTick = GameServerSeconds;
        else if (friend.FriendStatus == FriendStatus.online)
            friend.OnlineTick = GameServerSeconds;
        SetFriendStatusText(friend);
        UIEventSystem.DispachEvent(ZyQUIEvent.FriendStatusNtf);
        UIManager.Ins.Alive()?.BroadcastEvent("RefreshFriendStatusEvent");
    }

    [ServerNotice]
    public static void OnSeasonScoreChangeInfo(game.SeasonScoreChangeNtf ntf)
    {
        if (DataManager.GameData.GetFriendByUserId(ntf.userId) is not { } friend)
            return;
        friend.Score = ntf.seasonScore;
        UIManager.Ins.Alive()?.BroadcastEvent("RefreshFriendLogoEvent");
    }

    private static void ListInChat(int userId)
    {
        if (!friendTalkUserId.Contains(userId))
            friendTalkUserId.Add(userId);
    }
}
