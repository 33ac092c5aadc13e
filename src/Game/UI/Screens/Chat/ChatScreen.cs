namespace ZyQ;

/// <summary>The chat: a tab for each channel, and behind the last one the friends. The newest line is always in sight.</summary>
public class ChatScreen : Component
{
    private const int TeamTab = 3;
    private const int FriendsTab = 4;
    private const int TitleText = 1380;
    private const int HintText = 1386;

    [Authored] public Tabs tabs;
    [Authored] public Rows lines;
    [Authored] public Rows partners;
    [Authored] public TextField field;
    [Authored] public Button send;

    /// <summary>Back from a talk to the friends.</summary>
    [Authored] public Button back;

    /// <summary>Names the friend that the player talks with.</summary>
    [Authored] public Text title;

    /// <summary>Says who will read what is written.</summary>
    [Authored] public Text hint;

    /// <summary>With whom the player talks; 0 while he hasn't chosen.</summary>
    private int partner;

    private (int Tab, int Partner, int Newest) shown;

    /// <summary>Where the next talk begins, if somebody has chosen that; 0 otherwise.</summary>
    internal static int FirstTab { get; set; }

    private static Variable Wanted => Globals.Find("ChatFriendId");

    private game.TalkChannel Channel => tabs.Current switch
    {
        2 => game.TalkChannel.tc_guild,
        TeamTab => game.TalkChannel.tc_team,
        FriendsTab => game.TalkChannel.tc_friend,
        _ => GameManager.Ins.gameMode is LobbyGameMode && tabs.Current == 0 ? game.TalkChannel.tc_lobby : game.TalkChannel.tc_world,
    };

    /// <summary>The number of its name; 0 for a channel without one.</summary>
    public static int NameOf(game.TalkChannel channel) => channel switch
    {
        game.TalkChannel.tc_world or game.TalkChannel.tc_battleInvit => 1382,
        game.TalkChannel.tc_lobby => 641,
        game.TalkChannel.tc_guild => 1383,
        game.TalkChannel.tc_team => 1384,
        game.TalkChannel.tc_friend => 1385,
        _ => 0,
    };

    /// <summary>The words stay in the field until the server has taken them. Who presses Enter to begin goes on writing.</summary>
    [Scripted]
    public void Say()
    {
        string text = field.Value.Trim();
        if (text.Length == 0)
            field.Focus();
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
        field.Focus();
    }

    protected override void OnStart()
    {
        back.Clicked.Add(() => TalkWith(0));
        field.Submitted.Add(_ => Say());
    }

    /// <summary>Begins where the player is most likely to speak: with the friend that he has chosen or who has written, else with his team.</summary>
    protected override void OnActivated()
    {
        int friend = Wanted?.Int ?? 0;
        if (friend != 0)
            Wanted.Int = 0;
        else if (Login.FriendRalkRedDotList is [.., var last])
            friend = last;
        if (FirstTab != 0)
            tabs.Choose(FirstTab);
        else if (friend != 0)
        {
            partner = friend;
            tabs.Choose(FriendsTab);
        }
        else if (tabs.Current == 0 && Login.InRoom())
            tabs.Choose(TeamTab);
        FirstTab = 0;
        Refresh();
        field.Focus();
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
        ShowPartner();
        if (isChoosing)
        {
            partners.Show(Array.ConvertAll(GameManager.Ins.FriendTalkUserId(), static id => (object)id));
            return;
        }
        lines.Show(Lines());
        lines.Get<ScrollView>().VerticalPosition = 0;
    }

    private void ShowPartner()
    {
        string friend = Channel == game.TalkChannel.tc_friend ? DataManager.GameData.GetFriendByUserId(partner)?.RoleName : null;
        title.Value = friend ?? Lang.Text(TitleText);
        hint.Value = $"{Lang.Text(HintText)} ({friend ?? Lang.Text(NameOf(Channel))})";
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
            case TeamTab:
                return data.TeamTalk.ToArray();
            case FriendsTab:
                Login.DelFriendRalkRedDotList(partner);
                return Array.ConvertAll(GameManager.Ins.GetFriendTalkList(partner), id => (object)data.GetFriendTalkById(id));
            default:
                return data.AllTalk.ToArray();
        }
    }
}

/// <summary>On a button that leads to the chat: begins there in one of its tabs.</summary>
public class TalksIn : Component
{
    [Authored] public int tab;

    protected override void OnStart() => Get<Button>().Clicked.Add(() => ChatScreen.FirstTab = tab);
}
