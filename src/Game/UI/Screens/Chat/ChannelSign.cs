using rowpak;

namespace ZyQ;

/// <summary>Where all channels stand below each other, it says to whom a line was said.</summary>
public class ChannelSign : Component, IShowsColumn
{
    void IShowsColumn.Show(DataObject record, DataField column)
    {
        var channel = record is AllTalk said ? (game.TalkChannel)said.TalkChannel : game.TalkChannel.tc_NONE;
        var sign = Get<Text>();
        sign.Value = Lang.Text(ChatScreen.NameOf(channel));
        sign.Color = channel switch
        {
            game.TalkChannel.tc_guild => GameArt.Green,
            game.TalkChannel.tc_team => GameArt.Blue,
            game.TalkChannel.tc_friend => GameArt.Pink,
            _ => GameArt.Gold,
        };
    }
}
