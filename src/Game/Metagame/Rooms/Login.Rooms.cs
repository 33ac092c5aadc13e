using System.Globalization;

namespace ZyQ;

/// <summary>The room in which players meet before a battle: getting into it, and what its members ask for.</summary>
public static partial class Login
{
    /// <summary>"0" outside of rooms.</summary>
    public static string roomId = "0";

    /// <summary>The end of a login names the room, but not its kind: here stands the last one that was a team's.</summary>
    private const string TeamRoomKey = "TeamRoom";

    /// <summary>What the room is going to play.</summary>
    public static game.GameMode roomMode;

    /// <summary>The room that has let the player in. The fields above change with the mere wish for another one.</summary>
    private static (string Id, game.RoomType Type, game.GameMode Mode) ownRoom = ("0", game.RoomType.rt_user, default);

    /// <summary>What members say of themselves.</summary>
    public const int Here = 0, Away = 1;

    /// <summary>Members who look at something else just now.</summary>
    public static readonly HashSet<int> AwayFromRoom = new();

    public static bool NotInRoom() => roomId == "0";

    public static bool InRoom() => !NotInRoom();

    [ScreenEvent(ZyQUIEvent.RoomCreate)]
    public static void OnRoomCreateReq(game.RoomType type, game.GameMode mode, int wait = 10) => OpenRoom(type, mode, wait, null);

    /// <summary>Asks him into the own room, or makes one for it: a team that others are looked for.</summary>
    public static void PlayWith(int userId, game.GameMode mode, int wait = 10)
    {
        void Invite() => OnRoomInviteReq(userId, game.RoomInviteType.ri_friend, wait);
        if (InRoom())
            Invite();
        else
            OpenRoom(game.RoomType.rt_match, mode, wait, Invite);
    }

    private static void OpenRoom(game.RoomType type, game.GameMode mode, int wait, Action opened) =>
        Ask<game.RoomCreateAck>(new game.RoomCreateReq { rt = type, gameMode = mode }, wait, answer =>
        {
            RemoveMatchRoomInfo(null);
            roomType = type;
            roomId = answer.roomId.ToString(CultureInfo.InvariantCulture);
            PlayIn(mode);
            RememberRoom();
            AddMeMatchRoomInfo(curHeroId);
            UIEventSystem.DispachEvent(ZyQUIEvent.RoomCreateSuccess);
            LeaveTown();
            opened?.Invoke();
        });

    [ScreenEvent(ZyQUIEvent.RoomJoin)]
    public static void OnRoomJoinReq(string room, int wait = 10)
    {
        // The server refuses room 0, and the screens hear of it like of any other refusal.
        if (!long.TryParse(room, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out long id))
            Log.Error($"Long Try Parse Error Data is {room}");
        AskFor<game.RoomJoinAck>(new game.RoomJoinReq { roomId = id }, wait, answer =>
        {
            if (IsGood(answer))
            {
                EnterRoom(id, answer.members);
                return;
            }
            StayInRoom();
            UIManager.Ins.Alive()?.SendEvent(UIManager.RoomInviteMachine, "CloseRoomInvitePanelEvent");
        });
    }

    /// <summary>Rooms that are offered in the chat look for a team.</summary>
    [ScreenEvent(ZyQUIEvent.RoomJoinWorldInvite)]
    public static void OnRoomJoinWorldInviteReq(string room, int wait = 10)
    {
        roomType = game.RoomType.rt_match;
        if (DataManager.GameData.AllTalk.FindLast(line => line.IsInvite && line.RoomId == room) is { } offer)
            PlayIn((game.GameMode)offer.GameMode);
        OnRoomJoinReq(room, wait);
    }

    [ScreenEvent(ZyQUIEvent.RoomLeave)]
    public static void OnRoomLeaveReq() => Ask<game.RoomLeaveAck>(new game.RoomLeaveReq(), 0, static _ =>
    {
        RemoveMatchRoomInfo(null);
        UIEventSystem.DispachEvent(ZyQUIEvent.RoomLeaveSuccess);
        UIEventSystem.DispachEvent(ZyQUIEvent.RoomLeaveSuccess2);
    });

    /// <summary>The move itself comes as a notice, like everybody else's.</summary>
    [ScreenEvent(ZyQUIEvent.RoomPos)]
    public static void OnRoomPosReq(int seat, int wait = 10) => Ask<game.RoomPosAck>(new game.RoomPosReq { newPos = seat }, wait, static _ => { });

    [ScreenEvent(ZyQUIEvent.RoomReady)]
    public static void OnRoomReadyReq(bool ready, int wait = 10)
    {
        if (!Match.IsCalled)
            Ask<game.RoomReadyAck>(new game.RoomReadyReq { ready = ready }, wait, static _ => UIEventSystem.DispachEvent(ZyQUIEvent.RoomReadySuccess));
    }

    [ScreenEvent(ZyQUIEvent.RoomKick)]
    public static void OnRoomKickReq(int seat, int wait = 10) => Ask<game.RoomKickAck>(new game.RoomKickReq { pos = seat }, wait, static _ => { });

    [ScreenEvent(ZyQUIEvent.RoomStatusChangeReq)]
    public static void OnRoomStatusChangeReq(int status, int wait = 10) => AskLast<game.RoomStatusChangeAck>(
        new game.RoomStatusChangeReq { status = status }, wait, static () => UIEventSystem.DispachEvent(ZyQUIEvent.RoomStatusChangeReqSuccess));

    [ScreenEvent(ZyQUIEvent.SelectHero)]
    public static void OnSelectHero(int heroId, int wait = 10) => Ask<game.SelectHeroAck>(new game.SelectHeroReq { heroId = heroId }, wait, _ =>
    {
        curHeroId = heroId;
        UIEventSystem.DispachEvent(ZyQUIEvent.SelectHeroSuccess);
    });

    private static void EnterRoom(long id, List<game.RoomMemberNtf> members)
    {
        RemoveMatchRoomInfo(null);
        roomId = id.ToString(CultureInfo.InvariantCulture);
        RememberRoom();
        foreach (var member in members)
            AddMatchRoomInfo(member);
        UIEventSystem.DispachEvent(ZyQUIEvent.RoomJoinSuccess);
        UIManager.Ins.Alive()?.BroadcastEvent("RoomJoinSuccessEvent");
        // Who comes out of another room sees that one still.
        ShowRoom();
        LeaveTown();
    }

    /// <summary>Nobody waits in a room and walks about in the town at once.</summary>
    private static void LeaveTown()
    {
        if (GameManager.Ins.Alive()?.gameMode is LobbyGameMode)
            Lobby.OnLobbyLeaveReq(0);
    }

    private static void RememberRoom()
    {
        ownRoom = (roomId, roomType, roomMode);
        Prefs.SetText(TeamRoomKey, roomType == game.RoomType.rt_match ? roomId : "");
    }

    /// <summary>The other one didn't let him in, so he still sits where he sat.</summary>
    private static void StayInRoom()
    {
        roomId = ownRoom.Id;
        if (NotInRoom())
            return;
        roomType = ownRoom.Type;
        PlayIn(ownRoom.Mode);
    }

    /// <summary>The rosters of the coming battle are coloured by its mode before the battle itself is there.</summary>
    private static void PlayIn(game.GameMode mode)
    {
        roomMode = mode;
        GameManager.Ins.Alive()?.AwaitMode(mode);
        UIManager.Ins.Alive()?.SetGlobalVariableValue("g_gameMode", mode);
    }
}
