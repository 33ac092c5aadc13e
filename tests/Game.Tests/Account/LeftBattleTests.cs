using Game.Tests.Servers;
using Server;
using ZyQ;

namespace Game.Tests.Account;

/// <summary>Nobody has to stay to the end: wherever a player leaves his battle, his client and the server agree on what it has brought him.</summary>
public sealed class LeftBattleTests : IDisposable
{
    private const int Torvin = 11000001;

    private readonly OwnServer own = new(hasScreens: true);

    public void Dispose() => own.Dispose();

    [Theory]
    [InlineData(game.GameMode.MOBA)]
    [InlineData(game.GameMode.FORCERITE)]
    [InlineData(game.GameMode.GANK)]
    public void Who_leaves_before_the_result_is_shown_has_it_all_the_same(game.GameMode mode)
    {
        Begin(mode);
        own.Root.EndRound(RoundResult.Win);
        own.Until(static () => GameLogicProcess.gameOverNtf is not null);
        Leave();
        AssertPaid();
    }

    [Fact]
    public void Who_leaves_his_team_hears_what_it_has_won()
    {
        var ben = own.Server.Join("Ben");
        ben.Send(new game.SingleMatchReq { gameMode = game.GameMode.MOBA, heroId = Torvin });
        Begin(game.GameMode.MOBA, () => Enter(ben));
        Leave();
        var room = line.Take<game.StartRoomNtf>();
        var result = new game.BattleInfo { winId = room.rcRed.Exists(user => user.userId == own.Id) ? 1 : 2 };
        result.team1.AddRange(room.rcRed.Select(static user => new game.BattleMember { userId = user.userId }));
        result.team2.AddRange(room.rcBlue.Select(static user => new game.BattleMember { userId = user.userId }));
        line.Send(new game.GameOverReq { binfo = result });
        AssertPaid();
    }

    /// <summary>His battle may go on for minutes.</summary>
    [Fact]
    public void Who_has_left_is_free_for_friends_at_once()
    {
        Begin(game.GameMode.MOBA);
        Leave();
        own.Settle();
        Assert.True(own.Server.World.Matches.IsFighting(own.Id));
        Assert.Equal(game.FriendStatus.fs_online, own.Server.World.Family<StatusFamily>().Of(own.Account));
        var ben = own.Server.Join("Ben");
        UIManager.Ins.OpenPage(ZyQ.UI.Friend);
        own.Host.Frame();
        Login.PlayWith(ben.Id, game.GameMode.MOBA);
        own.Until(static () => Machine.Find(UIManager.Ins.Object, UIManager.MainMachine).ActiveState == "Room");
        own.Settle();
        Assert.Equal(2, ben.Ask<game.RoomJoinAck>(new game.RoomJoinReq { roomId = ben.Take<game.RoomInviteNtf>().roomId }).members.Count);
    }

    /// <summary>An impatient finger presses while word of the battle is under way, and until it loads.</summary>
    [Fact]
    public void Who_looks_again_as_his_battle_is_found_plays_it_and_looks_no_longer()
    {
        UIEventSystem.DispachEvent(ZyQUIEvent.SingleMatch, Torvin, game.GameMode.MOBA, 10);
        own.Settle();
        for (int i = 0; i < 1000 && !own.Server.World.Matches.IsFighting(own.Id); i++)
            own.Server.Run();
        Begin(game.GameMode.MOBA, () =>
        {
            if (own.Root.Stage == BattleStage.None)
                UIEventSystem.DispachEvent(ZyQUIEvent.SingleMatch, Torvin, game.GameMode.MOBA, 10);
        });
        own.Settle();
        own.Server.Run(5);
        own.Settle();
        Assert.True(own.Server.World.Matches.IsInBattle(own.Id));
        Assert.False(own.Server.World.Matches.IsWaiting(own.Id));
        Assert.All(Match.Players, static player => Assert.NotNull(ActorManager.GetUser(player.matchUserInfo.userId)));
        Assert.Equal("Idle", Machine.Find(UIManager.Ins.Object, "Matching").ActiveState);
    }

    /// <summary>Home comes before the battle's server answers, and that takes a while where datagrams get lost.</summary>
    [Theory]
    [InlineData(Opponent.Players)]
    [InlineData(Opponent.Gentle)]
    public void Who_presses_Play_on_the_way_back_to_his_battle_keeps_that(Opponent opponent)
    {
        Begin(game.GameMode.MOBA);
        string token = Match.token;
        // He was called to it long ago.
        own.Host.Advance(60);
        Match.OnExitFromBattleGotoMainUI();
        own.Until(static () => GameLogicProcess.foker is OnlineNetFoker);
        Assert.Equal("Home", Machine.Find(UIManager.Ins.Object, UIManager.MainMachine).ActiveState);
        Choices.Opponent = opponent;
        UIManager.Ins.SendEvent("PlayEvent");
        own.Until(static () => Machine.Find(UIManager.Ins.Object, UIManager.MainMachine).ActiveState == "Battle");
        Assert.Equal((typeof(OnlineNetFoker), token), (GameLogicProcess.foker.GetType(), Match.token));
    }

    private TestPlayer line;

    /// <summary>Once he is called, somebody enters the same battle who computes nothing.</summary>
    private void Enter(TestPlayer player)
    {
        if (line is not null)
            return;
        player.Listen();
        if (player.Heard.OfType<game.MatchOkNtf>().FirstOrDefault() is not { } match)
            return;
        line = own.Server.Connect(match);
        line.Send(new game.BattleLoginReq { userId = player.Id, token = match.token });
        line.Send(new game.LoadFinishReq());
    }

    private void Begin(game.GameMode mode, Action meanwhile = null)
    {
        UIEventSystem.DispachEvent(ZyQUIEvent.SingleMatch, Torvin, mode, 10);
        own.Until(() =>
        {
            meanwhile?.Invoke();
            return own.Root.isRoundProcessing && GameLogicProcess.FrameCount > 15;
        });
    }

    private void Leave()
    {
        UIManager.Ins.SendEvent("OpenBattleMenuEvent");
        own.Host.Frame();
        UIManager.Ins.SendEvent("LeaveEvent");
        own.Until(static () => Machine.Find(UIManager.Ins.Object, UIManager.MainMachine).ActiveState == "Home");
    }

    private void AssertPaid()
    {
        own.Until(() => own.Account.Part<Fights>().Count == 1);
        own.Settle();
        Assert.True(own.Account.Part<Wardrobe>().Heroes[Torvin].Stars > 1);
        Assert.Empty(Ledger.Differences(own.Account));
    }
}
