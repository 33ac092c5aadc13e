using rowpak;

namespace ZyQ;

/// <summary>
/// What a line of the chat says, in the bubble that its speaker wears: his words as they are, or what an invitation or a newcomer means.
/// </summary>
public class ChatWords : Component, IShowsColumn
{
    private const int ComesAlong = 1389;
    private const int HasCome = 1392;

    /// <summary>Between the bubble's edges and the words, on both sides together.</summary>
    private const float Room = 38;

    /// <summary>Only the lines of all channels together name theirs; the same row may show another tab's next.</summary>
    [Authored] public SceneObject channel;

    [Authored] public Image bubble;

    /// <summary>The way into a room that somebody offers.</summary>
    [Authored] public SceneObject offer;

    void IShowsColumn.Show(DataObject record, DataField column)
    {
        var words = Get<Text>();
        words.Value = record switch
        {
            AllTalk { IsInvite: true } => Lang.Text(ComesAlong),
            TeamTalk { IsJoinRoom: true } => Lang.Text(HasCome),
            _ => column.GetText(record),
        };
        channel.SetActive(record is AllTalk);
        offer.SetActive(record is AllTalk { IsInvite: true });
        int worn = RecordView.NumberOf(record, "ChatBubble");
        GameArt.Show(bubble, GameArt.Named(worn == 0 ? "Bubble_Default" : DataManager.GetUserIconRes(worn)));
        bubble.Rect.SizeDelta = new Vec2(Math.Min(words.PreferredWidth, words.Rect.Rect.Width) + Room, bubble.Rect.SizeDelta.Y);
    }
}
