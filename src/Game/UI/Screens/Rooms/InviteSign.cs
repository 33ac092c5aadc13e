using rowpak;

namespace ZyQ;

/// <summary>The plus at a friend: gone while he is in the room already.</summary>
public class InviteSign : Component, IShowsColumn
{
    void IShowsColumn.Show(DataObject record, DataField column) =>
        Object.SetActive(DataManager.GameData.GetMatchRoomByUserId(((Friend)record).UserId) is null);
}
