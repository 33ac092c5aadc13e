using System.Globalization;

namespace ZyQ;

/// <summary>Invitations to rooms, those sent and those received.</summary>
public static partial class Login
{
    /// <summary>The one that is being answered.</summary>
    public static InviteInfo inviteInfo;

    /// <summary>At most one from each player, the oldest first.</summary>
    public static List<InviteInfo> inviteInfoCache = new();

    // Server seconds: when somebody was invited last, and whose invitations aren't wanted since when.
    [Lasts(Until.AnotherPlayer)] public static Dictionary<int, int> invitedDict = new();
    [Lasts(Until.AnotherPlayer)] public static Dictionary<int, int> refuseInvitedDict = new();

    [ScreenEvent(ZyQUIEvent.RoomInvite)]
    public static void OnRoomInviteReq(int userId, game.RoomInviteType type, int wait = 10)
    {
        if (!IsConnectedGameServer())
            return;
        int left = SecondsLeft(invitedDict, userId, DataManager.Constant.InviteFriendLimit);
        if (left > 0)
        {
            UIManager.Ins.Alive()?.ShowInviteTimeLimitUI(left);
            return;
        }
        invitedDict[userId] = GameServerSeconds;
        AskFor<game.RoomInviteAck>(new game.RoomInviteReq { userId = userId, invitType = type }, wait, answer =>
        {
            if (IsGood(answer))
                UIEventSystem.DispachEvent(ZyQUIEvent.RoomInviteSuccess);
            else
                invitedDict.Remove(userId);
        });
    }

    /// <summary>The server hears nothing of the answer: who agrees joins the room next.</summary>
    [ScreenEvent(ZyQUIEvent.RoomAgree)]
    public static void OnRoomAgreeReq(int userId, bool agree, int unused = 0)
    {
        if (!agree)
        {
            RemoveInviteInfo(userId);
            UIManager.Ins.Alive()?.SendEvent(UIManager.RoomInviteMachine, "CloseRoomInvitePanelEvent");
            return;
        }
        if (inviteInfo is null)
            return;
        roomId = inviteInfo.roomId;
        roomType = inviteInfo.roomType;
        PlayIn(inviteInfo.gameMode);
        ClearInviteInfoCache();
        UIEventSystem.DispachEvent(ZyQUIEvent.RoomAgreeSuccess);
    }

    /// <summary>In a room nobody is disturbed unless he waits for the one who asks, and whoever was refused with a limit isn't heard until it is over.</summary>
    [ServerNotice]
    public static void OnRoomInviteNtf(game.RoomInviteNtf ntf)
    {
        bool isFree = OwnSeat is null;
        if (isFree && !IsConnectedGameServer())
            return;
        if (!isFree || SecondsLeft(refuseInvitedDict, ntf.userId, DataManager.Constant.RefuseInviteLimit * 60) > 0)
        {
            OnRoomAgreeReq(ntf.userId, false, 10);
            if (IsWaitingFor(ntf.userId))
                Follow(ntf);
            return;
        }
        var invitation = inviteInfoCache.Find(known => known.userId == ntf.userId);
        if (invitation is null)
            inviteInfoCache.Add(invitation = new InviteInfo { userId = ntf.userId });
        Take(invitation, ntf);
        UIManager.Ins.Alive()?.SendEvent(UIManager.RoomInviteMachine, "ShowRoomInvitePanelEvent");
    }

    public static bool UpdateInviteInfo() => inviteInfoCache.Count > 0;

    /// <summary>Makes that one the current one, and returns how many there are.</summary>
    public static int GetCurInviteInfo(int index)
    {
        if ((uint)index < (uint)inviteInfoCache.Count)
            inviteInfo = inviteInfoCache[index];
        return inviteInfoCache.Count;
    }

    public static void RemoveInviteInfo(int userId) => inviteInfoCache.RemoveAll(invitation => invitation.userId == userId);

    public static void ClearInviteInfoCache() => inviteInfoCache.Clear();

    /// <param name="limit">Not 0: for a while no more from him.</param>
    public static void RefueseFriendInvite(int userId, int limit)
    {
        if (limit != 0 && IsConnectedGameServer())
            refuseInvitedDict[userId] = GameServerSeconds;
        else
            refuseInvitedDict.Remove(userId);
    }

    private static void Follow(game.RoomInviteNtf ntf)
    {
        roomType = ntf.roomType;
        PlayIn(ntf.gameMode);
        OnRoomJoinReq(ntf.roomId.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>Alone in a room into which he was asked just now: whoever asks back is followed into his.</summary>
    private static bool IsWaitingFor(int userId) =>
        DataManager.GameData.MatchRoom.Count == 1 && SecondsLeft(invitedDict, userId, DataManager.Constant.InviteFriendLimit) > 0;

    private static int SecondsLeft(Dictionary<int, int> since, int userId, int limit) =>
        since.TryGetValue(userId, out int second) ? limit + second - GameServerSeconds : 0;

    private static void Take(InviteInfo invitation, game.RoomInviteNtf ntf)
    {
        invitation.roleName = ntf.roleName;
        invitation.level = ntf.level;
        invitation.roleIcon = ntf.roleIcon;
        invitation.roleFrame = ntf.iconFrame;
        invitation.coutryIcon = ntf.country;
        invitation.roomId = ntf.roomId.ToString(CultureInfo.InvariantCulture);
        invitation.roomType = ntf.roomType;
        invitation.gameMode = ntf.gameMode;
        invitation.seasonScore = ntf.seasonScore;
        invitation.isHaveForcePass = ntf.haveGoldForce;
    }
}
