namespace ZyQ;

/// <summary>What the server tells of the room.</summary>
public static partial class Login
{
    /// <summary>From this seat on members play for the other side.</summary>
    private const int FirstSeatOfOtherSide = 3;

    private const int LeftText = 679;

    private static MatchRoom OwnSeat => DataManager.GameData.GetMatchRoomByUserId(GameManager.Ins.loginServerID);

    [ServerNotice]
    public static void OnRoomMemberNtf(game.RoomMemberNtf member)
    {
        AddMatchRoomInfo(member);
        ShowRoom();
    }

    [ServerNotice]
    public static void OnRoomLeaveNtf(game.RoomLeaveNtf ntf)
    {
        if (DataManager.GameData.GetMatchRoomByPos(ntf.pos) is { } member)
        {
            if (OwnSeat is { } me && IsOtherSide(me.Pos) == IsOtherSide(member.Pos))
                UIManager.Ins.Alive()?.BroadcastEvent("RoomMemberLeaveEvent");
            RemoveMatchRoomInfo(member);
            // Else those who were ready wonder why they aren't any more.
            Notice.Show(Lang.Text(LeftText).Replace("{0}", member.RoleName, StringComparison.Ordinal));
        }
        ResetRoomAllMemberReadyState();
        ShowRoom();
    }

    /// <summary>The former master, if he is still there, keeps his mark.</summary>
    [ServerNotice]
    public static void OnRoomMasterNtf(game.RoomMasterNtf ntf)
    {
        DataManager.GameData.GetMatchRoomByPos(ntf.pos)?.Master = true;
        ShowRoom();
    }

    [ServerNotice]
    public static void OnRoomPosNtf(game.RoomPosNtf ntf)
    {
        var data = DataManager.GameData;
        if (data.GetMatchRoomByPos(ntf.pos) is not { } member || data.GetMatchRoomByPos(ntf.newPos) is not null)
            return;
        ChangeMemberPos(member, ntf.newPos);
        ShowRoom();
    }

    [ServerNotice]
    public static void OnRoomReadyNtf(game.RoomReadyNtf ntf)
    {
        if (DataManager.GameData.GetMatchRoomByPos(ntf.pos) is { } member)
            member.Ready = !member.Ready;
        ShowRoom();
    }

    [ServerNotice]
    public static void OnRoomKickNtf(game.RoomKickNtf ntf)
    {
        if (DataManager.GameData.GetMatchRoomByPos(ntf.pos) is not { } member)
            return;
        if (ReferenceEquals(member, OwnSeat))
        {
            RemoveMatchRoomInfo(null);
            UIManager.Ins.Alive()?.BroadcastEvent("RoomKickEvent");
            return;
        }
        RemoveMatchRoomInfo(member);
        ShowRoom();
    }

    /// <summary>A battle that failed to start says so itself.</summary>
    [ServerNotice]
    public static void OnRoomStatusNtf(game.RoomStatusNtf ntf)
    {
        if (ntf.status == game.RoomStatus.rs_matching)
        {
            UIManager.Ins.Alive()?.BroadcastEvent("RoomStartMatchEvent");
            return;
        }
        if (ntf.status != game.RoomStatus.rs_idle || ntf.reason == game.RoomStatusChangeReason.rscr_startBattleFailed)
            return;
        ResetRoomAllMemberReadyState();
        UIManager.Ins.Alive()?.BroadcastEvent("RoomStopMatchEvent");
    }

    /// <summary>Somebody went away or came back. Whatever was still unanswered may be asked again.</summary>
    [ServerNotice]
    public static void OnRoomStatusChangeNtf(game.RoomStatusChangeNtf ntf)
    {
        intercept.Clear();
        userData.roomUserId = ntf.userId;
        userData.curUserRoomStatus = ntf.status;
        if (ntf.status == Away)
            AwayFromRoom.Add(ntf.userId);
        else
            AwayFromRoom.Remove(ntf.userId);
        UIManager.Ins.Alive()?.BroadcastEvent("RoomStatusChangeNtf");
    }

    [ServerNotice]
    public static void SelectHeroNtf(game.SelectHeroNtf ntf)
    {
        if (DataManager.GameData.GetMatchRoomByUserId(ntf.userId) is { } member)
        {
            Dress(member, ntf.heroId, ntf.heroSkinId, ntf.heroWeaponId, ntf.heroHeadWearId, ntf.heroForceId);
            TakeScore(member, ntf.heroQuality, ntf.score);
        }
        ShowRoom();
    }

    private static bool IsOtherSide(int seat) => seat >= FirstSeatOfOtherSide;

    private static void ShowRoom() => UIManager.Ins.Alive()?.BroadcastEvent("RefreshRoomInfoEvent");
}
