using System.Net;
using Protocol;
using Server;

namespace Game.Tests.Servers;

/// <summary>What people do to an open server who don't come to play.</summary>
public sealed class StrangerTests
{
    /// <summary>Who lured a player to his own server hands on what he heard there, or says it again later.</summary>
    [Fact]
    public void A_token_is_good_for_one_login_at_one_server()
    {
        using var server = new TestServer();
        var anna = server.Join("Anna");
        var here = new IPEndPoint(IPAddress.Loopback, server.Server.Port);
        long now = Clock.UtcNow.Ticks;
        string last = anna.Key.TokenFor(here, now);
        Assert.Equal(game.ErrorCode.ec_none, LogIn(last));
        string thiefs = AccountKey.Make().TokenFor(here, now + 1);
        string[] stolen =
        [
            last,
            anna.Key.TokenFor(here, now - 1),
            anna.Key.TokenFor(new IPEndPoint(IPAddress.Parse("127.0.0.2"), here.Port), now + 1),
            anna.Key.TokenFor(new IPEndPoint(IPAddress.Parse("192.168.0.7"), here.Port), now + 1),
            last.Replace($" {now} ", $" {now + 1} "),
            string.Join(' ', [.. last.Split(' ')[..4], thiefs.Split(' ')[4]]),
            "0123456789abcdef0123456789abcdef0123456789abcdef0123456789abcdef",
            "",
        ];
        Assert.All(stolen, token => Assert.Equal(game.ErrorCode.ec_tokeninvalid, LogIn(token)));
        Assert.Equal(game.ErrorCode.ec_none, LogIn(anna.Key.TokenFor(here, now + 1)));

        game.ErrorCode LogIn(string token) => server.Connect().Ask<game.RoleAck>(new game.RoleReq { token = token, version = 1 }).ec;
    }

    /// <summary>The same private address is another machine in each network, and a server behind a router is called by its outer one.</summary>
    [Theory]
    [InlineData("192.168.0.7:17171", "192.168.0.7:17171", "192.168.0.9", true)]
    [InlineData("192.168.0.7:17171", "192.168.0.7:17171", "80.1.2.3", false)]
    [InlineData("80.1.2.4:17171", "80.1.2.4:17171", "80.1.2.3", true)]
    [InlineData("80.1.2.4:17172", "80.1.2.4:17171", "80.1.2.3", false)]
    [InlineData("80.1.2.5:17171", "192.168.0.7:17171", "80.1.2.3", false)]
    [InlineData("127.0.0.1:9", "192.168.0.7:17171", "192.168.0.7", false)]
    [InlineData("127.0.0.1:9", "127.0.0.1:17171", "127.0.0.1", true)]
    public void A_server_knows_where_it_was_called(string called, string here, string from, bool expected) =>
        Assert.Equal(expected, new OwnAddresses(new ServerSettings { Folder = "" }).Has(IPEndPoint.Parse(called), IPEndPoint.Parse(here), IPAddress.Parse(from)));

    [Fact]
    public void The_first_who_calls_a_server_by_its_outer_address_is_let_in()
    {
        using var server = new TestServer(outside: "80.1.2.3:4711");
        string token = AccountKey.Make().TokenFor(IPEndPoint.Parse("80.1.2.3:4711"), 1);
        Assert.Equal(game.ErrorCode.ec_norole, server.Connect().Ask<game.RoleAck>(new game.RoleReq { token = token, version = 1 }).ec);
    }

    [Fact]
    public void Who_was_known_by_a_secret_goes_over_to_his_key_and_nobody_follows_him()
    {
        const string Secret = "what every server has heard";
        using var server = new TestServer();
        int id = 0;
        server.World.Do(() =>
        {
            var player = server.World.Players.Create(AccountToken.HashOf(Secret), "Anna");
            foreach (var family in server.World.All<IAtCreation>())
                family.Create(player);
            id = player.Id;
        }, "account");
        var (anna, thief) = (AccountKey.Make(), AccountKey.Make());
        var here = new IPEndPoint(IPAddress.Loopback, server.Server.Port);
        string[] theirs = anna.TokenFor(here, 1, Secret).Split(' ');
        Assert.Equal(game.ErrorCode.ec_norole, LogIn(thief.TokenFor(here, 1, "a guess")));
        Assert.Equal(game.ErrorCode.ec_none, LogIn(string.Join(' ', theirs)));
        Assert.Equal(game.ErrorCode.ec_none, LogIn(anna.TokenFor(here, 2)));
        Assert.Equal(game.ErrorCode.ec_norole, LogIn(thief.TokenFor(here, 2, Secret)));
        Assert.Equal([id], server.World.Players.AllIds());

        game.ErrorCode LogIn(string token) => server.Connect().Ask<game.RoleAck>(new game.RoleReq { token = token, version = 1 }).ec;
    }

    [Fact]
    public void Whoever_has_proved_nothing_makes_room_first()
    {
        var door = new Door(5, 3);
        var (player, oldest, next) = (new Line("1.1.1.1") { IsKnown = true }, new Line("1.1.1.1"), new Line("1.1.1.1"));
        var others = new[] { new Line("2.2.2.2") { IsKnown = true }, new Line("2.2.2.2") { IsKnown = true } };
        foreach (var line in new[] { player, oldest, next }.Concat(others))
            door.Admit(line);
        Assert.True(player.IsOpen && oldest.IsOpen && next.IsOpen);

        // One address is full, then the house.
        door.Admit(new Line("1.1.1.1"));
        Assert.False(oldest.IsOpen);
        door.Admit(new Line("3.3.3.3"));
        Assert.False(next.IsOpen);
        Assert.True(player.IsOpen && others[0].IsOpen && others[1].IsOpen);
    }

    [Fact]
    public void A_host_reads_why_newcomers_are_refused()
    {
        using var server = new TestServer(isOpen: true);
        for (int i = 0; i < 20; i++)
            server.Join($"Nr{i}").Dispose();
        for (int i = 0; i < 2; i++)
        {
            var late = server.Connect();
            late.Ask<game.RoleAck>(new game.RoleReq { token = late.Token, version = 1 });
            Assert.Equal(game.ErrorCode.ec_systembusy, late.Ask<game.CreateRoleAck>(new game.CreateRoleReq { roleName = "Late" }).ec);
        }
        Assert.Contains("until 13:00", Assert.Single(server.Log));
    }

    /// <summary>At a crowded door each is heard in turn, wherever he stands.</summary>
    [Fact]
    public void Newcomers_are_heard_behind_hundreds_of_silent_lines()
    {
        using var server = new TestServer();
        for (int i = 0; i < 600; i++)
        {
            server.Connect();
            server.Run();
        }
        foreach (string name in new[] { "Anna", "Bert", "Cleo" })
            server.Join(name);
        Assert.Equal(3, server.World.Players.Online.Count);
    }

    [Fact]
    public void A_crowd_from_one_address_locks_neither_its_players_out_nor_those_who_come()
    {
        using var server = new TestServer(isOpen: true);
        var anna = server.Join("Anna");
        var crowd = new List<TestPlayer>();
        for (int i = 0; i < 100; i++)
        {
            crowd.Add(server.Connect());
            // Some say who they are: a key is made in an instant.
            if (i % 2 == 0)
                crowd[^1].Send(new game.RoleReq { token = crowd[^1].Token, version = 1 });
            server.Run();
        }
        var bert = server.Join("Bert");
        // What a line was told comes before its end.
        for (int i = 0; i < 2; i++)
            crowd.ForEach(static line => line.Listen());
        Assert.InRange(crowd.Count(static line => !line.IsCut), 1, 40);
        Assert.Equal([anna.Id, bert.Id], server.World.Players.Online.Select(static player => player.Id));
    }

    [Fact]
    public void One_address_makes_so_many_accounts_and_an_hour_later_more()
    {
        using var server = new TestServer(isOpen: true);
        int made = 0;
        while (made < 100 && Make() == game.ErrorCode.ec_none)
            made++;
        Assert.InRange(made, 10, 50);
        server.Date = server.Date.AddHours(1);
        Assert.Equal(game.ErrorCode.ec_none, Make());

        game.ErrorCode Make()
        {
            using var player = server.Connect();
            player.Ask<game.RoleAck>(new game.RoleReq { token = player.Token, version = 1 });
            return player.Ask<game.CreateRoleAck>(new game.CreateRoleReq { roleName = $"Name{Clock.UtcNow.Ticks % 1_000_000_000}" }).ec;
        }
    }

    /// <summary>His answers would take the memory of all others.</summary>
    [Fact]
    public void Who_asks_and_never_reads_is_not_answered_for_long()
    {
        using var server = new TestServer();
        var (anna, deaf) = (server.Join("Anna"), server.Join("Deaf"));
        for (int second = 0; second < 60 && server.World.Players.Online.Count == 2; second++)
        {
            for (int i = 0; i < 40; i++)
                deaf.Send(new game.LoginReq());
            server.Run(1);
            anna.Ask<game.GamePingAck>(new game.GamePingReq());
        }
        Assert.Equal([anna.Id], server.World.Players.Online.Select(static player => player.Id));
    }

    /// <summary>Others see it, and it is kept for each of them.</summary>
    [Fact]
    public void What_somebody_reports_of_a_battle_is_measured()
    {
        var room = new game.StartRoomNtf { rcRed = { new() { userId = 1, roleName = "Anna", heroId = 5 }, new() { userId = 2 } }, rcBlue = { new() { userId = 3 } } };
        string text = new('x', 50_000);
        var boast = new game.BattleMember { userId = 1, roleName = text, kill = int.MaxValue, death = -5, tdamage = -1, mvp = true, score = "0:-05", heroId = 9 };
        boast.honors.AddRange(Enumerable.Range(0, 5000));
        boast.useritem.AddRange(Enumerable.Range(0, 5000).Select(static key => new game.BattleMember.UseritemEntry { key = key, value = int.MinValue }));
        var told = new game.BattleInfo { time = int.MinValue, winId = 7, team1Diamonds = int.MaxValue };
        told.team1.AddRange([boast, boast, new() { userId = 2, mvp = true, score = "7.5" }, new() { userId = 99 }]);
        told.team2.Add(boast);

        var info = new Measured(room, 60).Of(told);
        Assert.Equal([1, 2], info.team1.Select(static member => member.userId));
        Assert.Empty(info.team2);
        Assert.Equal([true, false], info.team1.Select(static member => member.mvp));
        Assert.Equal(["", "7.5"], info.team1.Select(static member => member.score));
        Assert.Equal(("Anna", 5, 61, 0, 0), (info.team1[0].roleName, info.team1[0].heroId, info.team1[0].kill, info.team1[0].death, info.team1[0].tdamage));
        Assert.InRange(Messages.Encode(info).Length, 1, 1000);
        Assert.InRange(Messages.Encode(new Measured(room, 60).Of(new game.GankInfo { member = boast, crc = text })).Length, 1, 1000);
    }

    private sealed class Line(string from) : Link(100, IPAddress.Parse(from))
    {
        private bool isClosed;

        public override bool IsOpen => !isClosed;

        protected override bool IsBehind => false;

        public override void Send(byte[] frame) { }

        public override void Flush() { }

        public override void Close() => isClosed = true;

        protected override void Receive(FrameBuffer into) { }
    }
}
