/*
 * Drives a real server in this process by calling its Update by hand, with clients that connect to
 * it over its ports. Run hands one server through four measures, and the order matters: the logins
 * create the accounts of keys, and the crowd measure logs in with the first of them again. The
 * clocks run only around the updates of the server or of its battles, so the clients' own work
 * stays out. Where a client waits for an answer, it is given the update to call, so that the
 * server moves on meanwhile.
 */
using System.Diagnostics;
using Protocol;
using Server;

namespace Bench;

/// <summary>What one core of a server carries: battles, logins, and players who just stand about.</summary>
internal static class Servers
{
    private const int Battles = 100;
    private const int Accounts = 300;
    private const int Crowd = 10_000;
    private const int Visitors = 1000;
    private const double Frame = 0.067;

    private static readonly AccountKey[] keys = [.. Enumerable.Range(0, Accounts).Select(static _ => AccountKey.Make())];

    public static void Run(Report report, string[] words)
    {
        string folder = Directory.CreateTempSubdirectory("server").FullName;
        try
        {
            // Declared inside the try, so the server is disposed before the folder is deleted.
            using var server = new GameServer(new ServerSettings { Folder = folder });
            MeasureLogins(report, server);
            MeasureCrowd(report, server);
            MeasureTown(report, server);
            MeasureBattles(report, server);
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    /// <summary>
    /// Logs the same accounts in twice: first as new ones that all stay online, then one by one as
    /// known ones. Memory is read in between, while all are connected; the clients live in this
    /// process too, so their share is in the figure.
    /// </summary>
    private static void MeasureLogins(Report report, GameServer server)
    {
        var date = DateTimeOffset.UnixEpoch.AddYears(56);
        double seconds = 0;
        var clients = new List<BareClient>();
        long before = GC.GetTotalMemory(forceFullCollection: true);
        for (int i = 0; i < Accounts; i++)
        {
            var client = new BareClient(server.Port);
            clients.Add(client);
            client.LogIn(keys[i], $"Player{i}");
            client.Until<game.LoginEndNtf>(Update);
        }
        report.Value("new_accounts_a_second", (int)(Accounts / seconds));
        report.Value("kilobytes_for_each_player_online", (GC.GetTotalMemory(forceFullCollection: true) - before) / Accounts / 1024);
        foreach (var client in clients)
            client.Dispose();
        // Gives the server an update after the lines are closed; the clock is then set back, so it
        // isn't counted.
        Update();
        seconds = 0;
        for (int i = 0; i < Accounts; i++)
        {
            using var client = new BareClient(server.Port);
            client.LogIn(keys[i], "");
            client.Until<game.LoginEndNtf>(Update);
        }
        report.Value("logins_a_second", (int)(Accounts / seconds));

        void Update()
        {
            long start = Stopwatch.GetTimestamp();
            server.Update(0.01, date);
            seconds += Stopwatch.GetElapsedTime(start).TotalSeconds;
        }
    }

    /// <summary>Everybody waits while the server answers one, so nothing may take long, however many have an account.</summary>
    private static void MeasureCrowd(Report report, GameServer server)
    {
        var world = server.World;
        // A hundred batches of a hundred accounts, made in the world itself without a login.
        for (int i = 0; i < Crowd; i += 100)
            world.Do(() => Enumerable.Range(i, 100).ToList().ForEach(number => Join(world, number)), "crowd");
        double longest = 0;
        using var client = new BareClient(server.Port);
        client.LogIn(keys[0], "");
        client.Until<game.LoginEndNtf>(Update);
        // 2000 updates of 0.01 s, or 20 seconds of server time. The longest one counts, the
        // login's updates included.
        for (int i = 0; i < Crowd / 5; i++)
            Update();
        report.Value($"longest_moment_beside_{Crowd}_accounts_ms", Math.Round(longest, 1));
        foreach (var kind in new[] { game.RankType.RANKTYPE_GLOBAL, game.RankType.RANKTYPE_HONOR, game.RankType.RANKTYPE_GUILD_HONOR })
        {
            // Each ranking gets its own longest moment, from its request to its answer.
            longest = 0;
            client.Send(new game.RankTopNReq { rankType = kind });
            client.Until<game.RankTopNAck>(Update);
            report.Value($"{kind}_ms", Math.Round(longest, 1));
        }

        void Update()
        {
            long start = Stopwatch.GetTimestamp();
            server.Update(0.01, world.Date);
            longest = Math.Max(longest, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
    }

    /// <summary>Everybody comes at once, and stays.</summary>
    private static void MeasureTown(Report report, GameServer server)
    {
        var world = server.World;
        var clients = new List<BareClient>();
        for (int i = 0; i < Visitors; i++)
        {
            var client = new BareClient(server.Port);
            client.LogIn(AccountKey.Make(), $"Visitor{i}");
            client.Until<game.LoginEndNtf>(() => server.Update(0.001, world.Date));
            clients.Add(client);
        }
        double seconds = 0;
        clients.ForEach(static client => client.Send(new game.LobbyEnterReq()));
        while (world.Family<TownFamily>().Visitors.Count() < Visitors)
            Update();
        report.Value($"seconds_until_{Visitors}_are_in_town", Math.Round(seconds, 2));
        seconds = 0;
        for (int i = 0; i < 100; i++)
            Update();
        // A hundred updates: seconds / 100 * 1000 is seconds * 10, so 0.5 s in all is 5 ms for
        // one.
        report.Value($"town_frame_of_{Visitors}_ms", Math.Round(seconds * 10, 2));
        clients.ForEach(static client => client.Dispose());
        server.Update(0.1, world.Date);

        void Update()
        {
            long start = Stopwatch.GetTimestamp();
            server.Update(Frame, world.Date);
            seconds += Stopwatch.GetElapsedTime(start).TotalSeconds;
            clients.ForEach(static client => client.Listen());
        }
    }

    private static void Join(World world, int number)
    {
        // The number's four bytes differ for each account. The families are called afterwards,
        // once the player exists.
        var player = world.Players.Create(BitConverter.GetBytes(number), $"Crowd{number}");
        foreach (var family in world.All<IAtCreation>())
            family.Create(player);
    }

    /// <summary>Six players each, all of whom walk and report.</summary>
    private static void MeasureBattles(Report report, GameServer server)
    {
        const int rounds = 300;
        var battles = server.World.Battles;
        var players = new List<(BareClient Client, int UserId)>();
        for (int i = 0; i < Battles; i++)
        {
            // 67 ms is Frame, and 15 is the step at which the players report a checksum below;
            // change them together.
            var room = new game.StartRoomNtf { frameTime = 67, uploadCrc = 15, gameMode = game.GameMode.MOBA };
            // Battle 0 has ids 100001 to 100006 and battle 1 goes on at 100007, so none is used
            // twice. Six ids in a row hold three even and three odd, which makes the sides equal.
            var tokens = Enumerable.Range(0, 6).ToDictionary(seat => 100001 + i * 6 + seat, seat => $"{i}/{seat}");
            foreach (int id in tokens.Keys)
                (id % 2 == 0 ? room.rcRed : room.rcBlue).Add(new game.UserGameInfo { userId = id });
            battles.Order(new BattleOrder($"{i}", room, tokens));
            foreach (var (id, token) in tokens)
            {
                var client = new BareClient(battles.Port);
                client.Send(new game.BattleLoginReq { userId = id, token = token });
                players.Add((client, id));
            }
        }
        // The logins get their updates before anybody reports that loading is done.
        for (int i = 0; i < 20; i++)
            battles.Update(0.01);
        foreach (var (client, _) in players)
            client.Send(new game.LoadFinishReq());
        battles.Update(0.01);
        double spent = 0;
        for (int i = 0; i < rounds; i++)
        {
            foreach (var (client, id) in players)
            {
                var walk = new game.GameCmd { userId = id, ct = game.CmdType.ct_automovestart, asmCmd = new() { dir = new() { x = i % 7, y = 1 } } };
                client.Send(new game.GameCmdReq { data = Messages.Encode(walk) });
                // Round 0 reports frame 1, round 15 frame 14; all send the same value, so the
                // players of a battle agree.
                if (i % 15 == 0)
                    client.Send(new game.UploadCrcReq { frameCount = Math.Max(1, i - 1), logicCrc = "1" });
            }
            long start = Stopwatch.GetTimestamp();
            battles.Update(Frame);
            spent += Stopwatch.GetElapsedTime(start).TotalSeconds;
            foreach (var (client, _) in players)
                client.Listen();
        }
        // The least that any player got, so one who is left out shows.
        report.Value("frames_received", players.Min(static player => player.Client.Received));
        // Battle time played over time spent: 100 * 300 * 0.067 is 2010 s, so 4 s of updates give
        // 502 battles.
        report.Value("battles_of_six_on_one_core", (int)(Battles * rounds * Frame / spent));
        foreach (var (client, _) in players)
            client.Dispose();
    }
}
