using rowpak;

namespace ZyQ;

/// <summary>A button for friends who could answer.</summary>
public class ForThosePresent : Component, IShowsColumn
{
    [Authored] public SceneObject button;

    void IShowsColumn.Show(DataObject record, DataField column) => button.SetActive(((Friend)record).FriendStatus != FriendStatus.offline);
}
