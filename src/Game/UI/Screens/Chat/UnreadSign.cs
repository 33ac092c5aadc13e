using rowpak;

namespace ZyQ;

/// <summary>Lit beside a friend who has written something unread.</summary>
public class UnreadSign : Component, IShowsColumn
{
    void IShowsColumn.Show(DataObject record, DataField column) => Get<Image>().Enabled = Login.ShowFriendTalkRedDot(column.GetInt(record));
}
