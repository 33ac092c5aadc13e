namespace ZyQ;

/// <summary>The room in which players meet before a battle.</summary>
public static partial class Login
{
    /// <summary>"0" outside of rooms.</summary>
    public static string roomId = "0";

    public static game.RoomType roomType = game.RoomType.rt_user;

    [ScreenEvent(ZyQUIEvent.RoomLeave)]
    public static void OnRoomLeaveReq() => Ask<game.RoomLeaveAck>(new game.RoomLeaveReq(), 0, static _ => { });

    /// <summary>Without a member the whole room is cleared.</summary>
    public static void RemoveMatchRoomInfo(MatchRoom member)
    {
        var data = DataManager.GameData;
        if (member is not null)
        {
            data.Remove(member);
            return;
        }
        data.ClearMatchRoom();
        roomId = "0";
    }

    public static void ResetRoomAllMemberReadyState()
    {
        foreach (var member in DataManager.GameData.MatchRoom)
        {
            if (Common.IsHuman(member.UserId))
                member.Ready = false;
        }
    }

    public static bool InRoom() => DataManager.GameData.MatchRoom.Count > 0;
}
