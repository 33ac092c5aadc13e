using rowpak;

namespace ZyQ;

/// <summary>A player's picture in its frame. A tap opens what there is to know about him. Left to itself it shows the player's own.</summary>
public class Face : Component, IShowsColumn
{
    private const string DefaultIcon = "Avatar_Default";
    private const string DefaultFrame = "Frame_Default";

    [Authored] public Image picture;
    [Authored] public Image frame;
    [Authored] public Button button;

    /// <summary>Columns of the frame and of whose face it is.</summary>
    [Authored] public string frameColumn = "RoleFrame";

    [Authored] public string userColumn = "UserId";

    /// <summary>The own face.</summary>
    [Authored] public bool isOwn;

    private int user;

    public void Show(int userId, int icon, int iconFrame)
    {
        user = userId;
        GameArt.Show(picture, GameArt.Named(icon == 0 ? DefaultIcon : DataManager.GetUserIconRes(icon)));
        if (frame.Alive() is not null)
            GameArt.Show(frame, GameArt.Named(iconFrame == 0 ? DefaultFrame : DataManager.GetUserIconRes(iconFrame)));
    }

    void IShowsColumn.Show(DataObject record, DataField column) =>
        Show(RecordView.NumberOf(record, userColumn), column.GetInt(record), RecordView.NumberOf(record, frameColumn));

    protected override void OnStart() => button.Alive()?.Clicked.Add(() =>
    {
        UIManager.Ins.Alive()?.SetGlobalVariableValue("CardUserId", user);
        UIManager.Ins.Alive()?.OpenPage(UI.UI_Homepage);
    });

    protected override void OnActivated()
    {
        if (isOwn)
            Show(GameManager.Ins.loginServerID, Login.roleIcon, Login.roleIconFrame);
    }
}
