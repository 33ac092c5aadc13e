namespace ZyQ;

/// <summary>A place in the room: who has it, or that it is free. A tap on a free one sits down there.</summary>
public class SeatCard : Component
{
    private const int AwayText = 677;

    [Authored] public Image back;
    [Authored] public Image frame;
    [Authored] public HeroFigure figure;
    [Authored] public Text playerName;
    [Authored] public Text heroName;

    /// <summary>Seen while somebody sits here, or while nobody does.</summary>
    [Authored] public SceneObject taken, free;

    /// <summary>On a free seat of a room with several sides. In a team one seat is as good as another.</summary>
    [Authored] public SceneObject change;

    [Authored] public SceneObject ready, crown;

    /// <summary>Sends him out; only the master sees it.</summary>
    [Authored] public Button kick;

    public int Seat { get; set; }

    public void Show(MatchRoom member, Color side, bool isMasterLooking)
    {
        taken.SetActive(member is not null);
        free.SetActive(member is null);
        back.Color = member is null ? side.WithAlpha(0.35f) : Color.Lerp(side, Color.White, 0.35f);
        bool isMe = member is not null && GameManager.Ins.IsMe(member.UserId);
        frame.Enabled = isMe;
        if (member is null)
            return;
        var data = DataManager.GameData;
        var hero = data.GetHeroInfoById(member.HeroId);
        figure.Show(hero, data.GetSkinInfoById(member.HeroSkinId), data.GetWeaponInfoById(member.HeroWeaponId));
        playerName.Value = member.RoleName;
        playerName.Color = isMe ? GameArt.Gold : Color.White;
        Languages.Follow(heroName, Login.AwayFromRoom.Contains(member.UserId) ? AwayText : member.HeroName);
        ready.SetActive(member.Ready);
        crown.SetActive(member.Master);
        kick.SetActive(isMasterLooking && !isMe);
    }

    protected override void OnStart()
    {
        Get<Button>().Clicked.Add(() =>
        {
            if (free.SelfActive && change.SelfActive)
                UIEventSystem.DispachEvent(ZyQUIEvent.RoomPos, Seat);
        });
        kick.Clicked.Add(AskToKick);
    }

    private void AskToKick()
    {
        const int Question = 673;
        string text = Lang.Text(Question).Replace("{0}", playerName.Value, StringComparison.Ordinal);
        int seat = Seat;
        Common_Tips.ShowTips(CommonTipsType.Common_CancelOK, CommonContentType.Common_Normal, 0, text, 0, isSure =>
        {
            if (isSure)
                UIEventSystem.DispachEvent(ZyQUIEvent.RoomKick, seat);
        });
    }
}
