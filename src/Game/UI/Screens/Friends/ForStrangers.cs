using rowpak;

namespace ZyQ;

/// <summary>The button that makes friends: a sign stands there for those who are some already, and nothing for oneself.</summary>
public class ForStrangers : Component, IShowsColumn
{
    [Authored] public SceneObject button;
    [Authored] public SceneObject sign;

    void IShowsColumn.Show(DataObject record, DataField column)
    {
        int user = column.GetInt(record);
        bool isFriend = GameManager.Ins.IsFriend(user);
        sign.SetActive(isFriend);
        button.SetActive(!isFriend && !GameManager.Ins.IsMe(user));
    }
}
