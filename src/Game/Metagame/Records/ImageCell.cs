using rowpak;

namespace ZyQ;

/// <summary>A picture that the player may carry: marked when he does, dark while it isn't his.</summary>
public class ImageCell : Component, IShowsColumn
{
    private static readonly Color Lacking = new(0.35f, 0.3f, 0.48f);

    [Authored] public Image picture;
    [Authored] public SceneObject worn;
    [Authored] public SceneObject closed;

    void IShowsColumn.Show(DataObject record, DataField column)
    {
        var image = (AccountImageConfig)record;
        GameArt.Show(picture, GameArt.Named(image.ResourcesIcon));
        picture.Color = image.IsUnLock ? Color.White : Lacking;
        worn.SetActive(image.PlayerIconId == Login.roleIcon || image.PlayerIconId == Login.roleIconFrame || image.PlayerIconId == Login.chatBubble);
        closed.SetActive(!image.IsUnLock);
    }
}

/// <summary>Lists what players can carry: portraits, frames and chat bubbles, those of the player first.</summary>
public class FilterPictures : MachineAction
{
    private const int GuildSign = 4;

    [Authored, ListOf(VariableKind.Int)] public Variable pictures;

    public override void Enter()
    {
        var listed = DataManager.GameData.AccountImageConfig.FindAll(static image => image.Type != GuildSign);
        StableSort.Sort(listed, static (a, b) => (!a.IsUnLock, a.PlayerIconId).CompareTo((!b.IsUnLock, b.PlayerIconId)));
        pictures?.TrySetRaw(listed.ConvertAll(static image => image.PlayerIconId));
        Finish();
    }
}
