using System.IO;
using System.Threading;
using Game.Tests.Servers;
using Protocol;
using ZyQ;

namespace Game.Tests.Online;

/// <summary>An evening with friends: two whole clients, their screens, and the real server with its battles.</summary>
public sealed class EveningTests : IDisposable
{
    private const float Step = 1 / 30f;

    /// <summary>How much faster than real time evenings with bad lines pass.</summary>
    private const double Hurry = 4;

    private static readonly ClientProcess[] processes = [new("anna"), new("bert"), new("cleo")];

    private readonly TestServer server = new();
    private readonly List<dynamic> clients = [];

    /// <summary>Milliseconds behind each step: the network threads need real time.</summary>
    private int pause = 1;

    public void Dispose()
    {
        foreach (var client in clients)
            client.Close();
        server.Dispose();
        KcpClock.Speed = 1;
    }

    [Fact]
    public void Two_become_friends_talk_fight_side_by_side_and_stay_together()
    {
        var (anna, bert) = (Join(0, "Anna"), Join(1, "Bert"));
        anna.Raise("AddFriend", new object[] { (int)bert.Id });
        Until(() => bert.Requests == 1);
        bert.Raise("AgreeFriend", new object[] { (int)anna.Id, true });
        Until(() => anna.Friends == 1 && bert.Friends == 1);
        anna.Raise("GameTalk", new object[] { (int)game.TalkChannel.tc_friend, "Shall <b>we</b>?", (int)bert.Id });
        Until(() => bert.LastWords == "Shall <b>we</b>?");

        // From a friend's name to a battle at his side: his plus, and Ready.
        anna.PlayWith((int)bert.Id);
        Until(() => bert.Press("Join!"));
        string both = $"{anna.Id}@0 {bert.Id}@1";
        Until(() => anna.Room == both && bert.Room == both);
        // Somebody finds the room in the chat, and isn't wanted.
        var cleo = Join(2, "Cleo");
        // Nobody may say two things in one second, and this evening goes fast.
        Until(() =>
        {
            anna.Raise("WorldTalkInvite", new object[] { (int)game.GameMode.FORCERITE });
            return cleo.OfferedRoom.Length > 0;
        });
        cleo.Raise("RoomJoinWorldInvite", new object[] { (string)cleo.OfferedRoom });
        Until(() => anna.Room == $"{both} {cleo.Id}@2" && cleo.Screen == "Room");
        anna.Raise("RoomKick", new object[] { 2 });
        Until(() => anna.Room == both && cleo.Screen == "Home");
        clients.Remove(cleo);
        cleo.Close();
        bert.Raise("RoomPos", new object[] { 2 });
        both = $"{anna.Id}@0 {bert.Id}@2";
        Until(() => anna.Room == both && bert.Room == both);
        Until(() => anna.Press("Ready!"));
        Until(() => bert.Press("Ready!"));
        Until(() => anna.IsPlaying && bert.IsPlaying, 120);
        Play(5);
        AssertSame(anna, bert);

        int lostAt = bert.FrameCount;
        bert.LoseLine();
        Run(3);
        Assert.True(bert.IsFighting);
        Play(3);
        Until(() => bert.FrameCount > lostAt + 60 && Math.Abs((int)bert.FrameCount - (int)anna.FrameCount) < 5);
        AssertSame(anna, bert);

        Until(() => anna.IsSettled && bert.IsSettled, 900);
        foreach (var client in clients)
            client.Raise("GetPlayerWarData", new object[] { (int)client.Id, 10 });
        Until(() => anna.Battles == 1 && bert.Battles == 1);
        // The room has outlived its battle, and who wants another one waits there for the other.
        foreach (var (client, wish) in new[] { (anna, "Again"), (bert, "Menu") })
        {
            Until(() =>
            {
                client.Press(wish);
                return client.Screen == "Room";
            });
        }
        Assert.Equal((both, both), ((string)anna.Room, (string)bert.Room));
        Until(() => anna.Sees("Wait") && bert.Sees("Ready!"));
    }

    [Fact]
    public void Keys_alone_lead_from_the_first_screen_into_a_battle_with_a_friend_and_back()
    {
        var (anna, bert) = (Meet(0), Meet(1));
        foreach (var client in clients)
        {
            client.Keys("D Enter");
            Until(() => client.Screen == "Home");
        }
        anna.Keys("F Tab Tab Enter");
        anna.Write(bert.Id.ToString());
        anna.Keys("Enter");
        Until(() => anna.Found == 1);
        anna.Keys("Down Enter");
        Until(() => bert.Requests == 1);
        bert.Keys("F Tab Down Enter");
        Until(() => anna.Friends == 1 && bert.Friends == 1);
        foreach (var client in clients)
            client.Keys("Escape");
        Run(1.5f);
        Assert.Equal(("Home", "Home"), ((string)anna.Screen, (string)bert.Screen));

        anna.Keys("Right D1");
        Until(() => bert.Sees("Join!"));
        bert.Keys("J");
        Until(() => anna.Screen == "Room" && bert.Screen == "Room" && anna.Room == bert.Room);
        Until(() => bert.Sees("Wrenna"));
        foreach (var client in clients)
            client.Keys("Enter");
        Until(() => anna.IsPlaying && bert.IsPlaying, 120);
        Play(2);
        foreach (var client in clients)
        {
            client.Keys("Escape L");
            Until(() => client.Screen == "Room");
            if (ReferenceEquals(client, anna))
                Until(() => anna.Sees("Away"));
            client.Keys("Escape Enter");
            Until(() => client.Screen == "Home");
        }
    }

    [Fact]
    public void A_guild_is_joined_led_handed_over_and_ended_on_its_page()
    {
        var (anna, bert) = (Join(0, "Anna"), Join(1, "Bert"));
        server.World.DoAndTell(() => server.World.Gains.Give(server.World.Players.Find((int)anna.Id), Server.Gains.Gold, 500), "gift");
        Press(anna, "Guild");
        Until(() => anna.Sees("Found a guild"));
        anna.Raise("GuildCreateReq", new object[] { "Moss", 1, 1, 10 });
        Until(() => anna.Sees("Save"));
        Press(bert, "Guild", "Apply");
        Until(() => bert.Sees("Withdraw"));
        bert.Keys("Escape");
        Until(() => bert.Screen == "Home");
        anna.Keys("Tab");
        Press(anna, "Accept");
        // His other pages have to know it, too.
        Until(() => bert.Guild == "Moss");
        Press(bert, "Guild");
        Until(() => bert.Sees("Leave"));
        var cleo = Join(2, "Cleo");
        anna.Raise("GuildInviteJoinReq", new object[] { (int)cleo.Id, 10 });
        Press(cleo, "Join!");
        Until(() => cleo.Guild == "Moss");
        Press(cleo, "Guild", "Leave", "Yes");
        Until(() => cleo.Sees("Found a guild"));
        Press(cleo, "Apply");
        Run(1);
        Assert.True((bool)cleo.Sees("Apply"));

        anna.Keys("Tab Tab");
        Press(anna, "Promote");
        Until(() => bert.Sees("Elite"));
        Press(anna, "Promote");
        Until(() => bert.Sees("Vice master"));
        Press(anna, "Promote", "Yes", "Leave", "Yes");
        Until(() => anna.Sees("Found a guild"));
        Press(bert, "Leave", "Yes");
        Until(() => bert.Sees("Found a guild") && !bert.Sees("Apply"));
    }

    [Fact]
    public void They_meet_in_the_town_and_leave_it_for_a_room()
    {
        var (anna, bert) = (Join(0, "Anna"), Join(1, "Bert"));
        anna.Raise("EnterLobby", new object[] { 10 });
        Until(() => anna.IsInTown);
        bert.Raise("EnterLobby", new object[] { 10 });
        Until(() => bert.IsInTown && anna.Neighbours == 2 && bert.Neighbours == 2);
        anna.Raise("GameTalk", new object[] { (int)game.TalkChannel.tc_lobby, "Nice fountain" });
        Until(() => bert.LastWords == "Nice fountain");
        anna.Walk(1, 0);
        Run(2);
        bert.Raise("LeaveLobby", new object[] { 10 });
        Until(() => !bert.IsInBattle && anna.Neighbours == 1);
        bert.PlayWith((int)anna.Id);
        Until(() => anna.Press("Join!"));
        Until(() => !anna.IsInBattle && anna.Room == $"{bert.Id}@0 {anna.Id}@1");
    }

    [Fact]
    public void What_a_newcomer_makes_of_his_winnings_shows_in_every_next_battle_and_tomorrow()
    {
        const int Torvin = 11000001, Maul = 13000102, WinterBear = 12000102, Crown = 14000101;
        const int CardOffer = 1, LookOffer = 11, MaulOffer = 21, CrownOffer = 31;
        var anna = Join(0, "Anna");
        Fight();
        anna.Win();
        Until(() => anna.Gold > 0);
        Until(() =>
        {
            anna.Press("Menu");
            return anna.Screen == "Home";
        });
        // What a few more evenings bring.
        server.World.DoAndTell(() =>
        {
            var account = server.World.Players.Find((int)anna.Id);
            server.World.Gains.Give(account, Server.Gains.Gold, 1500);
            server.World.Gains.Give(account, Server.Gains.Diamond, 90);
        }, "evenings");
        Until(() => anna.Gold > 1500);
        foreach (var (offer, money) in new[] { (CardOffer, 1), (MaulOffer, 1), (LookOffer, 2), (CrownOffer, 2) })
            Ask("ShopBuyItemReq", offer, 1, money, 10);
        Ask("HeroUpgradeQuality", Torvin, 10);
        Ask("ChangeWeapon", Torvin, Maul, 10);
        Ask("ChangeSkin", WinterBear, Torvin, 10);
        Ask("ChangeHeadWear", Crown, Torvin, 10);

        string asSheIs = $"quality 2, weapon {Maul}, skin {WinterBear}, head {Crown}";
        var bert = Join(1, "Bert");
        Fight();
        Assert.Equal((asSheIs, asSheIs), ((string)anna.Appearance((int)anna.Id), (string)bert.Appearance((int)anna.Id)));

        string[] keys = [anna.Account, bert.Account];
        foreach (var client in clients)
            client.Close();
        clients.Clear();
        server.Restart();
        server.Date = server.Date.AddDays(1);
        (anna, bert) = (Return(0, keys[0]), Return(1, keys[1]));
        Fight();
        Assert.Equal((asSheIs, asSheIs), ((string)anna.Appearance((int)anna.Id), (string)bert.Appearance((int)anna.Id)));

        void Ask(string key, params object[] args)
        {
            anna.Raise(key, args);
            Until(() => anna.IsAnswered);
        }

        void Fight()
        {
            foreach (var client in clients)
                client.Raise("SingleMatch", new object[] { Torvin, (int)game.GameMode.FORCERITE, 10 });
            // Before the first frame the server takes no result.
            Until(() => clients.TrueForAll(static client => client.IsPlaying && client.FrameCount > 1), 120);
        }
    }

    /// <summary>A tenth of all datagrams gets lost, the others take their time, and for a while nothing gets through.</summary>
    [Fact]
    public void Bad_lines_cost_nobody_the_battle()
    {
        KcpClock.Speed = Hurry;
        pause = (int)(Step * 1000 / Hurry);
        using BadLine annas = new(server.Server.Port, Hurry, 1), berts = new(server.Server.Port, Hurry, 2);
        var (anna, bert) = (Join(0, "Anna", annas), Join(1, "Bert", berts));
        anna.PlayWith((int)bert.Id);
        Until(() => bert.Press("Join!"));
        string both = $"{anna.Id}@0 {bert.Id}@1";
        Until(() => anna.Room == both && bert.Room == both);
        foreach (var client in clients)
        {
            Run(1);
            Until(() => client.Press("Ready!"));
        }
        Until(() => anna.IsPlaying && bert.IsPlaying, 120);
        Play(10);
        AssertSame(anna, bert);

        berts.IsDown = true;
        Play(25);
        int lostAt = bert.FrameCount;
        berts.IsDown = false;
        Until(() => bert.FrameCount > lostAt, 3);
        Play(3);
        AssertSame(anna, bert);
    }

    /// <summary>One button after the other. A hand takes its time, too.</summary>
    private void Press(dynamic client, params string[] labels)
    {
        foreach (string label in labels)
        {
            // Before the last answer has come nobody can tap anything.
            Until(() => client.IsAnswered && client.Sees(label), what: label);
            Run(0.2f);
            Assert.True((bool)client.Press(label), label);
        }
    }

    private dynamic Join(int process, string name, BadLine line = null)
    {
        var client = Meet(process, line);
        client.Raise("CreateRole", new object[] { name, 10 });
        Until(() => client.IsHome);
        return client;
    }

    private dynamic Meet(int process, BadLine line = null)
    {
        var client = Start(process, Protocol.AccountKey.Make().Write(), line);
        Until(() => client.IsUnknown);
        return client;
    }

    private dynamic Return(int process, string key)
    {
        var client = Start(process, key);
        Until(() => client.IsHome);
        return client;
    }

    private dynamic Start(int process, string key, BadLine line = null)
    {
        dynamic client = processes[process].Start(typeof(EveningClient), key, line?.Port ?? server.Server.Port);
        client.Hurry(KcpClock.Speed);
        clients.Add(client);
        return client;
    }

    private void Run(float seconds)
    {
        for (float passed = 0; passed < seconds; passed += Step)
        {
            server.Run(Step);
            foreach (var client in clients)
            {
                client.Frame(Step);
                Assert.Null((string)client.Fault);
            }
            Thread.Sleep(pause);
        }
    }

    private void Play(float seconds)
    {
        for (float passed = 0; passed < seconds; passed += 0.5f)
        {
            foreach (var client in clients)
                client.Walk(MathF.Cos(passed), MathF.Sin(passed));
            Run(0.5f);
        }
    }

    private void Until(Func<bool> condition, int seconds = 40, string what = "")
    {
        for (float passed = 0; passed < seconds; passed += Step)
        {
            if (condition())
                return;
            Run(Step);
        }
        Assert.Fail($"{what} " + string.Join(' ', clients.Select(static client => (string)client.Screen)) + '\n' + string.Join('\n', clients.SelectMany(static client => (string[])client.TakeLog()).TakeLast(40).Concat(server.Log.TakeLast(10))));
    }

    private static void AssertSame(dynamic one, dynamic other)
    {
        byte[] left = one.Trace();
        byte[] right = other.Trace();
        Assert.Null(DigestTrace.FindFirst(DigestTrace.Read(new MemoryStream(left)), DigestTrace.Read(new MemoryStream(right)), out int compared));
        Assert.True(compared > 30, $"{compared} steps compared");
    }
}
