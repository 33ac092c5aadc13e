using rowpak;

namespace ZyQ;

/// <summary>What a line of the chat says: its words, or what an invitation or a newcomer means. Players' words are shown as they are.</summary>
public class ChatWords : Component, IShowsColumn
{
    private const int ComesAlong = 1389;
    private const int HasCome = 1392;

    void IShowsColumn.Show(DataObject record, DataField column) => Get<Text>().Value = record switch
    {
        AllTalk { IsInvite: true } => Lang.Text(ComesAlong),
        TeamTalk { IsJoinRoom: true } => Lang.Text(HasCome),
        _ => column.GetText(record),
    };
}
