using rowpak;

namespace ZyQ;

/// <summary>The plus at a friend: only while he could come.</summary>
public class InviteSign : Component, IShowsColumn
{
    void IShowsColumn.Show(DataObject record, DataField column) =>
        Object.SetActive(record is Friend { FriendStatus: not FriendStatus.offline } friend && DataManager.GameData.GetMatchRoomByUserId(friend.UserId) is null);
}
