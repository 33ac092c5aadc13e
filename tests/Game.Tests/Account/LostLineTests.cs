using System.Net;
using System.Threading;
using Protocol;
using Server;
using ZyQ;

namespace Game.Tests.Account;

/// <summary>
/// Wherever the line to the server breaks, the player is told, and finds his account again as the server has it. He does no more than
/// read what stands before him and press the one button that leads on.
/// </summary>
public sealed class LostLineTests : IDisposable
{
    private const int Torvin = 11000001;
    private const int Maul = 13000102;
    private const int GoodyBag = 24000014;

    private readonly OwnServer own = new(hasScreens: true, hasLine: true);
    private readonly HashSet<string> told = [];

    private static Item Bag => DataManager.GameData.GetItemByitemId(GoodyBag);

    public void Dispose() => own.Dispose();

    [Fact]
    public void A_newcomer_gets_in_wherever_his_first_login_breaks()
    {
        int cut = 0;
        do
        {
            Login.GotoLogin();
            own.BeginAnew();
            own.Until(() => own.Line.IsIdle);
            BreakBehind(cut++);
            UIEventSystem.DispachEvent(ZyQUIEvent.LoginGameServer, "127.0.0.1", own.Line.Port, 10);
            ComeHome();
            own.TakeOver();
            Assert.Equal(Login.roleName, own.Account.Name);
            Assert.Empty(Ledger.Differences(own.Account));
        }
        while (own.Line.IsCut);
        // Role, name and login with their answers, and all that the server tells behind them.
        Assert.InRange(cut, 20, 60);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_name_that_somebody_bears_is_refused_only_to_who_wrote_it(bool isWritten)
    {
        Login.GotoLogin();
        own.BeginAnew();
        UIEventSystem.DispachEvent(ZyQUIEvent.LoginGameServer, "127.0.0.1", own.Line.Port, 10);
        own.Until(static () => WayOn.State == "CreateRole");
        own.Host.Frame();
        var page = WayOn.Shown<CreateRoleScreen>();
        if (isWritten)
            page.field.Value = "Wrenna";
        string taken = page.field.Value;
        own.Server.Join(taken);
        page.go.Clicked.Send();
        Assert.False(Login.CanCreateRole);
        own.Until(() => isWritten ? Login.CanCreateRole : WayOn.State == "Home");
        Assert.Equal(isWritten ? "CreateRole" : "Home", WayOn.State);
        Assert.NotEqual(taken, Login.roleName);
    }

    [Fact]
    public void What_was_asked_as_the_line_broke_has_happened_once_or_not_at_all()
    {
        own.Happen(player =>
        {
            foreach (var (id, count) in new[] { (Gains.Gold, 9000), (Torvin, 50), (Maul, 1), (GoodyBag, 60) })
                own.Server.World.Gains.Give(player, id, count);
        });
        Action[] wishes =
        [
            static () => UIEventSystem.DispachEvent(ZyQUIEvent.HeroUpgradeQuality, Torvin, 10),
            static () => UIEventSystem.DispachEvent(ZyQUIEvent.SellItem, Bag.uuid, 1, DataManager.GameData.GetItemInfoById(GoodyBag).SoldGoldPrice, 10),
            static () => UIEventSystem.DispachEvent(ZyQUIEvent.UseItem, Bag.uuid, ItemType.GoodyBag, 10),
            static () => UIEventSystem.DispachEvent(ZyQUIEvent.ChangeWeapon, Torvin, Maul, 10),
            static () => UIEventSystem.DispachEvent(ZyQUIEvent.Rename, "Annabel", 10),
        ];
        foreach (var wish in wishes)
        {
            int cut = 0;
            do
            {
                int bags = Bag.count, quality = DataManager.GameData.GetHeroByHeroId(Torvin).Quality;
                BreakBehind(cut++);
                wish();
                ComeHome();
                Assert.Empty(Ledger.Differences(own.Account));
                Assert.InRange(Bag.count, bags - 1, bags);
                Assert.InRange(DataManager.GameData.GetHeroByHeroId(Torvin).Quality, quality, quality + 1);
            }
            while (own.Line.IsCut);
            Assert.InRange(cut, 3, 10);
        }
    }

    /// <summary>Breaks the line to the game server, or to the battle's, before each kind of message that a battle has.</summary>
    [Fact]
    public void A_battle_is_paid_once_wherever_a_line_breaks()
    {
        using var battleLine = new CutLine(own.Server.World.Battles.Port);
        own.Lines.Add(battleLine);
        own.Root.isBattleUseKcp = false;
        var said = new HashSet<(CutLine Line, string Message)>();
        battleLine.Passing = message => said.Add((battleLine, message.FullName));
        own.Line.Passing = message =>
        {
            said.Add((own.Line, message.FullName));
            if (message is game.MatchOkNtf match)
                match.battlePort = battleLine.Port;
            else if (message is game.LoginEndNtf { battleRun: true } end)
                end.battlePort = battleLine.Port;
        };
        Assert.Equal(1, Fight());
        foreach (var (line, message) in said.Where(static each => !each.Message.Contains("Ping", StringComparison.Ordinal)).ToArray())
        {
            BreakBehind(int.MaxValue);
            line.CutAt(message);
            int paid = Fight();
            Assert.InRange(paid, 0, 1);
            // Who has been called to a battle comes back to it by himself.
            Assert.True(message.StartsWith("game.SingleMatch", StringComparison.Ordinal) || paid == 1 && (line == own.Line || line.IsCut), $"the battle was lost with {message}");
        }
    }

    [Theory]
    [InlineData(game.ErrorCode.ec_version)]
    [InlineData(game.ErrorCode.ec_login)]
    [InlineData(game.ErrorCode.ec_user_black)]
    public void Whom_the_server_refuses_is_asked_for_another(game.ErrorCode refusal)
    {
        Login.GotoLogin();
        own.Line.Passing = message =>
        {
            if (message is game.RoleAck answer)
                answer.ec = refusal;
        };
        BreakBehind(int.MaxValue);
        UIEventSystem.DispachEvent(ZyQUIEvent.LoginGameServer, "127.0.0.1", own.Line.Port, 10);
        own.Until(() => own.Line.Last == "game.RoleAck" && WayOn.Shown<LoginScreen>() is { choice.SelfActive: true, waiting.SelfActive: false });
        own.Line.Passing = static _ => { };
        ComeHome();
    }

    [Fact]
    public void Whom_a_server_without_a_disk_refuses_reads_why_and_comes_in_by_himself()
    {
        using (own.Server.Lock())
        {
            Login.GotoLogin();
            UIEventSystem.DispachEvent(ZyQUIEvent.LoginGameServer, "127.0.0.1", own.Line.Port, 10);
            own.Until(static () => WayOn.Shown<LoginScreen>() is { choice.SelfActive: true } login && login.word.Get<Text>().Value == Lang.Text(4000 + (int)game.ErrorCode.ec_disk_locked));
        }
        own.Until(static () => WayOn.State == "Home");
    }

    [Fact]
    public void Who_plays_on_another_device_is_told_so_and_nothing_else()
    {
        var other = own.Server.Connect(OwnAccount.Key);
        other.Ask<game.RoleAck>(new game.RoleReq { token = other.Token, version = 1 });
        own.Until(static () => Login.gameServerNet is null);
        own.Host.Run(1);
        Assert.Equal(Lang.Text(358), Common_Tips.Tips.ContentText.Value);
        Common_Tips.Tips.ButtonOK.Clicked.Send();
        own.Host.Run(1);
        Assert.Null(Common_Tips.Tips.Alive());
        Assert.Equal("Login", WayOn.State);
    }

    public static IEnumerable<object[]> Ends =>
        from place in new[] { "town's door", "town", "room", "search" }
        from end in new[] { "lost", "master", "maintenance" }
        select new object[] { place, end };

    [Theory]
    [MemberData(nameof(Ends))]
    public void Wherever_the_server_lets_go_of_somebody_there_is_a_way_on(string place, string end)
    {
        if (place == "room")
            own.Do(ZyQUIEvent.RoomCreate, game.RoomType.rt_user, game.GameMode.MOBA, 10);
        else if (place == "search")
        {
            // Who is alone there is matched at once.
            own.Server.Join("Bert");
            UIEventSystem.DispachEvent(ZyQUIEvent.SingleMatch, Torvin, game.GameMode.MOBA, 10);
        }
        else
            UIEventSystem.DispachEvent(ZyQUIEvent.EnterLobby, 10);
        own.Until(() => place switch
        {
            "room" => WayOn.State == "Room",
            "search" => Search() == "Looking",
            "town" => WayOn.State == "Town",
            _ => WayOn.State == "TownLoading",
        });
        BreakBehind(int.MaxValue);
        if (end != "lost")
        {
            own.Line.Tell(new game.GameServerKickNtf { kr = end == "master" ? game.KickReason.kr_gm : game.KickReason.kr_maintance });
            own.Until(static () => !Login.connectedGameServer);
        }
        // The last word comes with the break.
        own.Line.Tell(new game.RoomStatusNtf { status = game.RoomStatus.rs_matching });
        own.Line.CutBehind(0);
        own.Line.Run();
        Thread.Sleep(20);
        ComeHome();
        Assert.Equal(("Idle", BattleStage.None), (Search(), own.Root.Stage));
        Assert.Equal(own.Id, own.Root.loginServerID);

        static string Search() => Machine.Find(UIManager.Ins.Object, "Matching").ActiveState;
    }

    /// <summary>Another window of the host may carry it on: then the player finds back by himself.</summary>
    [Fact]
    public void Whose_host_closes_the_server_reads_that_and_nothing_else()
    {
        BreakBehind(int.MaxValue);
        own.Server.Server.SayGoodbye();
        own.Until(static () => !Login.connectedGameServer);
        own.Line.CutBehind(0);
        own.Line.Run();
        ComeHome();
        Assert.Equal([Lang.Text(411)], told);
    }

    [Fact]
    public void A_new_login_brings_the_talks_again_and_a_dot_for_what_wasnt_read()
    {
        var friends = own.Server.World.Family<FriendsFamily>();
        int[] writers = [own.Server.Join("Bert").Id, own.Server.Join("Cora").Id];
        own.Happen(player =>
        {
            foreach (int id in writers)
                friends.Write(player, new game.GameTalkNtf { userId = id, talkChannel = game.TalkChannel.tc_friend, chatText = "Come at eight", chatTime = own.Server.World.Now });
        });
        Login.DelFriendRalkRedDotList(writers[0]);
        for (int login = 0; login < 2; login++)
        {
            own.LogIn();
            Assert.Equal([1, 1], Array.ConvertAll(writers, static id => Login.GetFriendTalkList(id).Count));
            Assert.Equal([false, true], Array.ConvertAll(writers, Login.ShowFriendTalkRedDot));
        }
        // What is said now is news, also where the server's clock was set back.
        own.Happen(player => friends.Write(player, new game.GameTalkNtf { userId = writers[0], talkChannel = game.TalkChannel.tc_friend, chatText = "Or now?", chatTime = 1 }));
        Assert.True(Login.ShowFriendTalkRedDot(writers[0]));
        // On another server the same numbers are other people.
        own.Happen(static player => player.Part<Identity>().Created--);
        own.LogIn();
        Assert.Equal([true, true], Array.ConvertAll(writers, Login.ShowFriendTalkRedDot));
    }

    [Fact]
    public void Escape_leads_out_of_the_towns_door()
    {
        UIEventSystem.DispachEvent(ZyQUIEvent.EnterLobby, 10);
        own.Until(static () => WayOn.State == "TownLoading");
        own.Host.Key(Key.Escape);
        ComeHome();
        Assert.Equal(BattleStage.None, own.Root.Stage);
        Assert.Empty(own.Server.World.All<TownFamily>().Single().Visitors);
    }

    /// <summary>The program's own server may stand at another port than that of a friend.</summary>
    [Fact]
    public void A_friends_server_is_reached_where_it_was_found_and_the_own_one_without_an_address()
    {
        using var beacon = new Beacon(new IPEndPoint(IPAddress.Loopback, 0), Discovery.UsualPort);
        var everybody = ServerSearch.Everybody;
        ServerSearch.Everybody = new IPEndPoint(IPAddress.Loopback, beacon.Port);
        try
        {
            Login.GotoLogin();
            own.Until(() =>
            {
                beacon.Update();
                return WayOn.Shown<LoginScreen>() is { choice.SelfActive: true } login && login.offers[0].Object.Active;
            });
            WayOn.Shown<LoginScreen>().offers[0].Clicked.Send();
            Assert.Equal(("127.0.0.1", Discovery.UsualPort), (Login.gameServerIp, Login.gameServerPort));
        }
        finally
        {
            ServerSearch.Everybody = everybody;
        }
        // Whose line breaks is led back to the same server; who leaves it chooses anew.
        Login.GotoLogin();
        own.Host.Run(1);
        Assert.Equal("127.0.0.1", WayOn.Shown<LoginScreen>().address.Value);
        WayOn.Shown<LoginScreen>().address.Value = "";
        WayOn.Shown<LoginScreen>().connect.Clicked.Send();
        Assert.Equal(own.Line.Port, Login.gameServerPort);
        Login.GotoLogin();
        own.Host.Run(1);
        Assert.Equal("", WayOn.Shown<LoginScreen>().address.Value);
    }

    /// <summary>How often the player was paid for it.</summary>
    private int Fight()
    {
        int before = own.Account.Part<Fights>().Count;
        UIEventSystem.DispachEvent(ZyQUIEvent.SingleMatch, Torvin, game.GameMode.FORCERITE, 10);
        // The server takes a second to find him a battle.
        ComeHome(150);
        Assert.Empty(Ledger.Differences(own.Account));
        return own.Account.Part<Fights>().Count - before;
    }

    private void BreakBehind(int messages)
    {
        told.Clear();
        own.Line.CutBehind(messages);
    }

    /// <summary>Until he has been left in peace for a while.</summary>
    private void ComeHome(int frames = 30)
    {
        // Screens see what has changed with the next frame.
        own.Host.Frame();
        int calm = 0;
        own.Until(() => (calm = Step() && IsHome() ? calm + 1 : 0) > frames, () => $"he stands at {WayOn.State}, behind {own.Line.Last}, and waits for {string.Join(' ', Login.intercept.Where(static sent => sent.Value != 0))}");
        Assert.True(!own.Line.IsCut || told.Count > 0, "nobody told him that the line broke");
    }

    private static bool IsHome() => WayOn.State is "Home" or "Room" && Login.IsConnectedGameServer() && Login.intercept.Values.All(static sent => sent == 0);

    /// <summary>False while something stands in his way.</summary>
    private bool Step()
    {
        if (WayOn.State == "Battle" && own.Root is { isRoundProcessing: true, mainPlayer: not null } && GameLogicProcess.FrameCount > 15)
            own.Root.EndRound(RoundResult.Win);
        return WayOn.Take(told);
    }
}
