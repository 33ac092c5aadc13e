namespace ZyQ;

/// <summary>The chat: a tab for each channel, and behind the last one the friends. The newest line is always in sight.</summary>
public class ChatScreen : Component
{
    private const int FriendsTab = 4;

    [Authored] public Tabs tabs;
    [Authored] public Rows lines;
    [Authored] public Rows partners;
    [Authored] public TextField field;
    [Authored] public Button send;

    /// <summary>Back from a talk to the friends.</summary>
    [Authored] public Button back;

    /// <summary>With whom the player talks; 0 while he hasn't chosen.</summary>
    private int partner;

    private (int Tab, int Partner, int Newest) shown;

    private static Variable Wanted => Globals.Find("ChatFriendId");

    private game.TalkChannel Channel => tabs.Current switch
    {
        2 => game.TalkChannel.tc_guild,
        3 => game.TalkChannel.tc_team,
        FriendsTab => game.TalkChannel.tc_friend,
        _ => GameManager.Ins.gameMode is LobbyGameMode && tabs.Current == 0 ? game.TalkChannel.tc_lobby : game.TalkChannel.tc_world,
    };

    /// <summary>The words stay in the field until the server has taken them.</summary>
    [Scripted]
    public void Say()
    {
        string text = field.Value.Trim();
        if (text.Length > 0 && GameManager.Ins.IsCanChat())
            UIEventSystem.DispachEvent(ZyQUIEvent.GameTalk, Channel, text, Channel == game.TalkChannel.tc_friend ? partner : 0);
    }

    [Scripted]
    public void Clear()
    {
        field.Value = "";
        field.Focus();
    }

    [Scripted]
    public void TalkWith(int friend)
    {
        partner = friend;
        Refresh();
    }

    protected override void OnStart()
    {
        back.Clicked.Add(() => TalkWith(0));
        field.Submitted.Add(_ => Say());
    }

    protected override void OnActivated()
    {
        shown = default;
        if (Wanted is not { Int: not 0 } wanted)
            return;
        partner = wanted.Int;
        wanted.Int = 0;
        tabs.Choose(FriendsTab);
    }

    protected override void OnUpdate()
    {
        if (shown != (tabs.Current, partner, Login.allTalkId + Login.teamTalkId))
            Refresh();
    }

    private void Refresh()
    {
        shown = (tabs.Current, partner, Login.allTalkId + Login.teamTalkId);
        bool isChoosing = tabs.Current == FriendsTab && partner == 0;
        partners.SetActive(isChoosing);
        lines.SetActive(!isChoosing);
        field.SetActive(!isChoosing);
        send.SetActive(!isChoosing);
        back.SetActive(tabs.Current == FriendsTab && !isChoosing);
        if (isChoosing)
        {
            partners.Show(Array.ConvertAll(GameManager.Ins.FriendTalkUserId(), static id => (object)id));
            return;
        }
        lines.Show(Lines());
        lines.Get<ScrollView>().VerticalPosition = 0;
    }

    private IEnumerable<object> Lines()
    {
        var data = DataManager.GameData;
        switch (tabs.Current)
        {
            case 1:
                return data.WorldTalk.ToArray();
            case 2:
                return data.GuildTalk.ToArray();
            case 3:
                return data.TeamTalk.ToArray();
            case FriendsTab:
                Login.DelFriendRalkRedDotList(partner);
                return Array.ConvertAll(GameManager.Ins.GetFriendTalkList(partner), id => (object)data.GetFriendTalkById(id));
            default:
                return data.AllTalk.ToArray();
        }
    }
}
