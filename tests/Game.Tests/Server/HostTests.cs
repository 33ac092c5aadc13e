/*
 * Tests the server from the side of whoever runs it: typed commands, the trial of the tables, the
 * folder and its stored accounts, the handover between two programs and the search for an open
 * server. Tests of commands and of the clock send text through Tell to a TestServer and then look
 * at clients or accounts. Others use temporary files and folders or the loopback address. The
 * class has no fields, so each test sets up what it needs.
 */
using System.Collections.Concurrent;
using System.IO;
using System.Net;
using System.Net.Sockets;
using System.Threading;
using rowpak;
using Server;
using ZyQ;

namespace Game.Tests.Servers;

public sealed class HostTests
{
    [Fact]
    public void AHostSendsGiftsSpeaksToAllAndKeepsSomebodyOut()
    {
        using var server = new TestServer();
        var anna = server.Join("Anna");
        var bert = server.Join("Bert");
        // The answer counts the players reached, here Anna and Bert. Words in quotes are one
        // argument; the gift's id and its number come last.
        Assert.Equal("sent to 2", server.Server.Tell($"mail all \"Good evening\" \"Have fun\" {Gains.Gold} 20"));
        var mail = bert.Take<game.GainDataNtf>().gds.Single().mail;
        Assert.Equal(("Good evening", "Have fun", 20), (mail.title, mail.content, mail.atchs.Single().Num));
        Assert.Equal("a gift is the id of something that can be owned, and how many", server.Server.Tell("mail all Hi there 5 1"));
        server.Server.Tell("notice \"Midnight is near\"");
        Assert.Equal("Midnight is near", anna.Take<game.GMNoticeNtf>().notices.Single().content);

        server.Server.Tell("bar anna 10 \"for the test\"");
        Assert.Equal(game.KickReason.kr_gm, anna.Take<game.GameServerKickNtf>().kr);
        var again = server.Connect(anna.Key);
        Assert.Equal(game.ErrorCode.ec_user_black, again.Ask<game.RoleAck>(new game.RoleReq { token = anna.Token, version = 1 }).ec);
        Assert.Equal("for the test", again.Take<game.BlackUserNtf>().content);
        // The bar lasts ten minutes, or 600 seconds, so one second more lets the same key in
        // again.
        server.Run(601);
        server.Connect(anna.Key).Enter();
    }

    /// <summary>Whatever the compiler's rules let pass: the build plays on the tables before anybody else does.</summary>
    [Fact]
    public void ATrialTellsWhatKeepsPlayersOut()
    {
        string file = Path.GetTempFileName();
        var tables = Data.TestTables.GameData();
        File.WriteAllBytes(file, TableFile.Seal(Tables.Tests.RowBytes.File(tables)));
        Assert.Empty(Trial.Run(file));
        // A time that can't be parsed breaks the login that reads it. The trial returns this as
        // text that names the request, and doesn't throw.
        tables.ActivityConfig[0].BeginTime = "";
        File.WriteAllBytes(file, TableFile.Seal(Tables.Tests.RowBytes.File(tables)));
        Assert.Contains(Trial.Run(file), static fault => fault.StartsWith("game.LoginReq failed: System.FormatException", StringComparison.Ordinal));
        File.Delete(file);
    }

    [Fact]
    public void ADateThatTheHostSetsTurnsTheDay()
    {
        using var server = new TestServer();
        var anna = server.Join("Anna");
        server.Server.Tell("date \"2026-08-01 23:59:58\"");
        server.Run(1);
        // One second after 23:59:58 it is still the first of August. That day counts beside the
        // one she joined on, so Count is 2.
        Assert.Equal(1, server.World.Players.Find(anna.Id).Part<LoginDays>().Count - 1);
        server.Run(3);
        Assert.Equal(new DateOnly(2026, 8, 2), server.World.Players.Find(anna.Id).Part<LoginDays>().Last);
    }

    [Fact]
    public void AClockThatIsSetRightTakesNothingAway()
    {
        using var server = new TestServer();
        var anna = server.Join("Anna");
        var account = server.World.Players.Find(anna.Id);
        Move("2026-08-02 00:00:01");
        int days = account.Part<LoginDays>().Count;
        Move("2026-08-01 23:59:55");
        Move("2026-08-02 00:00:02");
        // The second of August was counted before the clock went back, so crossing the same
        // midnight again must leave the number as it was.
        Assert.Equal(days, account.Part<LoginDays>().Count);

        server.World.Do(() => account.Part<PassState>().HasGold = true, "gift");
        Move("2000-01-01 00:00:00");
        Move("2026-08-02 12:00:00");
        Assert.True(account.Part<PassState>().HasGold);

        // And gives nothing twice.
        var card = account.Part<WorkShopCards>().Diamond;
        server.World.Do(() => card.End = new DateOnly(2026, 8, 9), "card");
        // The gift is taken on the 4th. Neither the step back to the 3rd nor the second arrival on
        // the 4th gives another; the 5th does, as a day not reached before. The card runs until
        // the 9th, so its end plays no part.
        foreach (var (date, hasGift) in new[] { ("2026-08-04 00:00:01", true), ("2026-08-03 23:59:55", false), ("2026-08-04 00:00:02", false), ("2026-08-05 00:00:02", true) })
        {
            Move(date);
            Assert.Equal(hasGift, anna.Ask<game.ReceiveWorkShopAck>(new game.ReceiveWorkShopReq { mode = game.WorkShopMode.diamondWor }).ec == game.ErrorCode.ec_none);
        }

        void Move(string date)
        {
            server.Server.Tell($"date \"{date}\"");
            // Lets the server run on for a second, so that it acts on the new date before anything
            // is checked.
            server.Run(1);
        }
    }

    [Fact]
    public void OneProgramRunsTheServerAndAnotherCarriesOn()
    {
        string folder = Directory.CreateTempSubdirectory("home").FullName;
        var log = new ConcurrentQueue<string>();
        var settings = new ServerSettings { Folder = folder, Log = log.Enqueue };
        var first = new HomeServer(settings);
        // One that can't start tries for ever.
        Assert.True(first.Port.Wait(TimeSpan.FromSeconds(30)), string.Join('\n', log));
        int port = first.Port.Result;
        using (var second = new HomeServer(settings))
        {
            Assert.Equal(port, second.Port.Result);
            Assert.Equal((true, false), (first.IsHost, second.IsHost));
            first.Dispose();
            // Taking over needs time: this tries up to 200 times with 50 ms between, and goes on
            // as soon as the port accepts a connection.
            for (int i = 0; i < 200 && !Answers(port); i++)
                Thread.Sleep(50);
            Assert.True(second.IsHost);
            Assert.True(Answers(port));
        }
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>They would read each other's data.</summary>
    [Fact]
    public void NoTwoPartsAreStoredUnderOneName()
    {
        var parts = typeof(World).Assembly.GetTypes().Where(static type => type.IsDefined(typeof(StoredAttribute), false)).ToLookup(global::Server.Record.NameOf);
        // Guards the next check, which would also pass if the search found no stored types.
        Assert.True(parts.Count > 10);
        Assert.Empty(parts.Where(static same => same.Count() > 1).Select(static same => $"{same.Key}: {string.Join(", ", same.Select(static type => type.Name))}"));
    }

    [Fact]
    public void AFolderThatCannotBeWrittenIsNamedBeforeAServerStarts()
    {
        string folder = Directory.CreateTempSubdirectory("home").FullName;
        string good = Path.Combine(folder, "Jörg's games", "Server");
        Assert.Null(HomeServer.WhyNotIn(good));
        // Listing a missing folder throws, so this shows both that the check creates the folder
        // and that it leaves nothing in it.
        Assert.Empty(Directory.GetFileSystemEntries(good));
        string file = Path.Combine(folder, "file");
        File.WriteAllText(file, "");
        Assert.Contains(file, HomeServer.WhyNotIn(Path.Combine(file, "Server")));
        // What can't be opened there, such as the file of another user, keeps a server out, too.
        string turn = Directory.CreateDirectory(Path.Combine(good, "turn")).FullName;
        // A folder can't be opened as a file, so this brings about the failure without a second
        // user account.
        Assert.Contains(turn, HomeServer.WhyNotIn(good));
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void DamagedAccountsAreKeptAsideAndKeepNobodyOut()
    {
        string folder = Directory.CreateTempSubdirectory("home").FullName;
        string accounts = Path.Combine(folder, "accounts.db");
        File.WriteAllBytes(accounts, new byte[5000]);
        // Starting must not fail on the damaged file, and its 5000 bytes have to be found
        // unchanged under the new name.
        using (new GameServer(new ServerSettings { Folder = folder }))
            Assert.Equal(new byte[5000], File.ReadAllBytes(accounts + ".damaged"));
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void AnOpenServerAnswersThoseWhoLookForOne()
    {
        GameScene.Reset();
        // Port 0 lets the system choose a free one, which beacon.Port then tells; 4711 is the port
        // the beacon announces.
        using var beacon = new Beacon(new IPEndPoint(IPAddress.Loopback, 0), 4711);
        using var search = new ServerSearch(new IPEndPoint(IPAddress.Loopback, beacon.Port));
        // These 900 bytes are waiting before the search asks, and must not keep the beacon from
        // answering it.
        using (var stranger = new UdpClient())
            stranger.Send(new byte[900], new IPEndPoint(IPAddress.Loopback, beacon.Port));
        // Both sides are polled on this thread, so they take turns: the search asks, the beacon
        // answers, and a later round reads the answer.
        for (int i = 0; i < 100 && search.Found.Count == 0; i++)
        {
            search.Update();
            beacon.Update();
            Thread.Sleep(5);
        }
        // Single also fails if repeated rounds list the same server twice.
        Assert.Equal((Environment.MachineName, "127.0.0.1:4711"), search.Found.Single());
    }

    private static bool Answers(int port)
    {
        try
        {
            // Connecting is the whole check, and the socket is closed on return. Only a
            // SocketException counts as no answer.
            using var socket = new TcpClient("127.0.0.1", port);
            return true;
        }
        catch (SocketException)
        {
            return false;
        }
    }
}
