namespace ZyQ;

/// <summary>Who sits where before a battle. Its machine says when something has changed.</summary>
public class RoomScreen : Component
{
    private const int TeamTitle = 660;
    private const int FriendsTitle = 661;
    private const int ReadyText = 662;
    private const int WaitText = 663;
    private const float AskAllHeight = 74;

    /// <summary>Copied for each seat.</summary>
    [Authored] public SeatCard seat;

    /// <summary>Copied for each side, behind its seats.</summary>
    [Authored] public Image field;

    [Authored] public Text title;
    [Authored] public Text modeName;
    [Authored] public Image modePicture;

    /// <summary>Friends who were asked along have read it nowhere else.</summary>
    [Authored] public Text practice;

    [Authored] public Text readyLabel;

    /// <summary>The player's own, to choose from.</summary>
    [Authored] public Rows heroes;

    /// <summary>Only a team looks for strangers.</summary>
    [Authored] public AsksEverybody askAll;

    /// <summary>Has the place of that button as well where there is none.</summary>
    [Authored] public Rows friends;

    private readonly List<SeatCard> seats = new();
    private readonly List<SceneObject> fields = new();
    private (game.RoomType, game.GameMode) built;

    private static MatchRoom Me => DataManager.GameData.GetMatchRoomByUserId(GameManager.Ins.loginServerID);

    /// <summary>Home, or into the room that the player has changed to.</summary>
    [Scripted]
    public void GoHome() => Login.GotoMainUI();

    [Scripted]
    public void Refresh()
    {
        if (built != (Login.roomType, Login.roomMode) || seats.Count == 0)
            Build();
        bool isMaster = Me is { Master: true };
        int perSide = seats.Count / fields.Count;
        foreach (var card in seats)
            card.Show(DataManager.GameData.GetMatchRoomByPos(card.Seat), ColourOf(card.Seat / perSide, perSide), isMaster);
        for (int side = 0; side < fields.Count; side++)
            fields[side].Get<Image>().Color = Color.Lerp(ColourOf(side, perSide), Color.White, 0.45f);
        Languages.Follow(readyLabel, Me is { Ready: true } ? WaitText : ReadyText);
        // A battle may have renewed what is marked.
        heroes.Refresh();
        heroes.Mark(DataManager.GameData.Hero.Find(static hero => hero.HeroId == Me?.HeroId));
    }

    /// <summary>Says that the player is ready, or takes it back. With a battle on its way, a late tap would give that up.</summary>
    [Scripted]
    public void TurnReady()
    {
        if (GameLogicProcess.foker is null && Me is { } me)
            UIEventSystem.DispachEvent(ZyQUIEvent.RoomReady, !me.Ready);
    }

    protected override void OnActivated()
    {
        Refresh();
        TellStatus(Login.Here);
    }

    /// <summary>The others learn that he looks at something else, or fights.</summary>
    protected override void OnDeactivated() => TellStatus(Login.Away);

    private static void TellStatus(int status)
    {
        if (Login.InRoom() && Login.IsConnectedGameServer())
            UIEventSystem.DispachEvent(ZyQUIEvent.RoomStatusChangeReq, status, 0);
    }

    /// <summary>As on the battlefield: of two sides, the own one is blue.</summary>
    private Color ColourOf(int side, int perSide) => fields.Count <= 2
        ? side == (Me?.Pos ?? 0) / perSide ? GameArt.Blue : GameArt.Red
        : GameArt.Of(side switch { 0 => Camp.Red, 1 => Camp.Blue, 2 => Camp.Pink, _ => Camp.Green });

    /// <summary>A team has one side; friends who play each other have as many as the mode.</summary>
    private static (int Sides, int SeatsOfSide) Measure() => (Login.roomType, Login.roomMode) switch
    {
        (game.RoomType.rt_match, _) => (1, Battlefields.TeamSize),
        (_, game.GameMode.GANK) => (1, DataManager.Constant.Dungeon_MaxPlayersNum),
        (_, game.GameMode.ABYSMGANK) => (4, Battlefields.TeamSize),
        _ => (2, Battlefields.TeamSize),
    };

    private void Build()
    {
        built = (Login.roomType, Login.roomMode);
        foreach (var old in seats)
            old.Object.Destroy();
        foreach (var old in fields)
            old.Destroy();
        seats.Clear();
        fields.Clear();
        Languages.Follow(title, Login.roomType == game.RoomType.rt_match ? TeamTitle : FriendsTitle);
        bool isTeam = Login.roomType == game.RoomType.rt_match;
        if (askAll.Object.SelfActive != isTeam)
            friends.Object.Rect.SizeDelta += new Vec2(0, isTeam ? -AskAllHeight : AskAllHeight);
        askAll.SetActive(isTeam);
        practice.SetActive(!isTeam);
        ShowMode();
        var (sides, perSide) = Measure();
        var blocks = CardBlocks.Split(field.Object.Parent.Rect.Rect, sides);
        for (int side = 0; side < sides; side++)
            BuildSide(side, perSide, blocks[side]);
    }

    private void BuildSide(int side, int count, Box2 block)
    {
        var back = Scene.Clone(field.Object, field.Object.Parent);
        fields.Add(back);
        back.SetActive(true);
        var cards = new List<UiRect>();
        for (int i = 0; i < count; i++)
        {
            var made = Scene.Clone(seat.Object, seat.Object.Parent);
            made.SetActive(true);
            var card = made.Get<SeatCard>();
            card.Seat = side * count + i;
            card.change.SetActive(Measure().Sides > 1);
            seats.Add(card);
            cards.Add(made.Rect);
        }
        CardBlocks.Fill(block, back.Rect, cards);
    }

    private void ShowMode()
    {
        var (sign, name) = FightSigns.Of(Login.roomMode);
        Languages.Follow(modeName, name);
        GameArt.Show(modePicture, GameArt.Mode(sign));
    }
}
