using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using Protocol;
using Server;

namespace Bench;

/// <summary>
/// What a player feels while others do their worst to his server, on this machine and for a few seconds each: nothing, if all is well. Here
/// all of them come from one address, which an open server wouldn't bear.
/// </summary>
internal sealed class Strangers : IDisposable
{
    private const double Seconds = 5;
    private const double MostMedian = 50;

    private readonly string folder = Directory.CreateTempSubdirectory("strangers").FullName;
    private readonly GameServer server;
    private readonly Thread thread;
    private readonly List<BareClient> clients = [];
    private readonly BareClient player;
    private volatile bool isOver;
    private double longest;

    private Strangers()
    {
        server = new GameServer(new ServerSettings { Folder = folder, Log = static line => Console.Error.WriteLine(line) });
        thread = new Thread(Serve);
        thread.Start();
        player = Join("Honest");
    }

    public static void Run(Report report, string[] words)
    {
        foreach (var (name, attack) in new (string, Action<Strangers, Report>)[] { ("nothing", static (all, report) => all.Feel(report, "nothing", static _ => { })), ("questions", Ask), ("reports", Boast), ("idle lines", Stand), ("deaf lines", Ignore), ("greetings", Greet) })
        {
            if (words.Length > 0 && !name.StartsWith(words[0], StringComparison.Ordinal))
                continue;
            using var strangers = new Strangers();
            attack(strangers, report);
        }
    }

    public void Dispose()
    {
        isOver = true;
        thread.Join();
        clients.ForEach(static client => client.Dispose());
        server.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>250 lines ask as much as they may, and only what costs most.</summary>
    private static void Ask(Strangers all, Report report)
    {
        var lines = Enumerable.Range(0, 250).Select(i => all.Join($"Asker{i}")).ToArray();
        IMessage[] questions = [new game.LoginReq(), new game.RankTopNReq { rankType = game.RankType.RANKTYPE_GLOBAL }, new game.TaskReq(), new game.FightHeroLogReq()];
        all.Feel(report, "questions", second =>
        {
            foreach (var line in lines)
            {
                line.Listen();
                for (int i = 0; i < 28; i++)
                    line.TrySend(questions[i % questions.Length]);
            }
        });
    }

    /// <summary>Six lines whose last battles say as much of themselves as anybody can, and who look at them all the time.</summary>
    private static void Boast(Strangers all, Report report)
    {
        var lines = Enumerable.Range(0, 6).Select(i => all.Join($"Boaster{i}")).ToArray();
        all.Do(world => world.Players.Online.ForEach(player => FillLog(world, player)));
        int[] ids = all.Do(static world => world.Players.Online.Select(static player => player.Id).ToArray());
        all.Feel(report, "reports", second =>
        {
            foreach (var line in lines)
            {
                line.Listen();
                for (int i = 0; i < 45; i++)
                    line.TrySend(new game.FightLogReq { userId = ids[i % ids.Length] });
            }
        });
    }

    /// <summary>5,000 lines say who they are, and nothing behind it.</summary>
    private static void Stand(Strangers all, Report report)
    {
        var key = AccountKey.Make();
        all.Feel(report, "idle lines", second =>
        {
            for (int i = 0; i < 1000; i++)
            {
                var line = all.Connect();
                line.LogIn(key, "");
            }
        });
        var clock = Stopwatch.StartNew();
        all.Join("Newcomer");
        report.Limit("idle lines: a newcomer is in after, ms", clock.Elapsed.TotalMilliseconds, 3000);
    }

    /// <summary>200 lines ask for all that the server can say, and never read it.</summary>
    private static void Ignore(Strangers all, Report report)
    {
        var lines = Enumerable.Range(0, 200).Select(i => all.Join($"Deaf{i}")).ToArray();
        long before = GC.GetTotalMemory(forceFullCollection: true);
        all.Feel(report, "deaf lines", second =>
        {
            foreach (var line in lines)
            {
                for (int i = 0; i < 40; i++)
                    line.TrySend(new game.LoginReq());
            }
        });
        report.Limit("deaf lines: memory for each, KB", (GC.GetTotalMemory(forceFullCollection: true) - before) / 1024.0 / lines.Length, 600);
    }

    /// <summary>5,000 ports say hello to the battles and nothing more, as anybody can in the name of others.</summary>
    private static void Greet(Strangers all, Report report)
    {
        const int Ports = 5000;
        var sockets = Enumerable.Range(0, Ports).Select(static _ => new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp)).ToList();
        var battles = all.server.World.Battles;
        byte[] hello = Handshake.Write(Handshake.ClientNumber, Handshake.Hello);
        long before = GC.GetTotalMemory(forceFullCollection: true);
        double longest = 0;
        for (int i = 0; i < Ports; i++)
        {
            sockets[i].SendTo(hello, new IPEndPoint(IPAddress.Loopback, battles.Port));
            if (i % 100 != 99)
                continue;
            long start = Stopwatch.GetTimestamp();
            battles.Update(0.004);
            longest = Math.Max(longest, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        report.Limit("greetings: memory for each, KB", (GC.GetTotalMemory(forceFullCollection: true) - before) / 1024.0 / Ports, 1);
        report.Value("greetings: longest round of the battles, ms", Math.Round(longest, 1));
        sockets.ForEach(static socket => socket.Dispose());
    }

    private static void FillLog(World world, Server.Player player)
    {
        var room = new game.StartRoomNtf { gameMode = game.GameMode.MOBA };
        var told = new game.BattleInfo();
        for (int i = 0; i < 6; i++)
        {
            (i < 3 ? room.rcRed : room.rcBlue).Add(new game.UserGameInfo { userId = player.Id + i, roleName = "Fourteen chars" });
            var member = new game.BattleMember { userId = player.Id + i, score = "99.9", tdamage = int.MaxValue, bdamage = int.MaxValue, behurt = int.MaxValue };
            member.honors.AddRange(Enumerable.Range(1_000_000, 1000));
            member.useritem.AddRange(Enumerable.Range(1_000_000, 1000).Select(static id => new game.BattleMember.UseritemEntry { key = id, value = id }));
            (i < 3 ? told.team1 : told.team2).Add(member);
        }
        var battle = new Measured(room, 600).Of(told);
        var log = player.Part<BattleLog>();
        for (int i = 0; i < 20; i++)
            log.Last.Add(new LoggedBattle { Row = new game.FightLogData { bId = $"{i}" }, Battle = battle });
    }

    /// <summary>Each second the others do something, and the player asks for what his menu needs.</summary>
    private void Feel(Report report, string name, Action<int> attack)
    {
        var waits = new List<double>();
        longest = 0;
        var attacker = new Thread(() =>
        {
            for (int second = 0; second < Seconds; second++)
            {
                long start = Stopwatch.GetTimestamp();
                attack(second);
                Thread.Sleep(TimeSpan.FromSeconds(Math.Max(0, 1.1 - Stopwatch.GetElapsedTime(start).TotalSeconds)));
            }
        });
        attacker.Start();
        while (attacker.IsAlive)
        {
            long start = Stopwatch.GetTimestamp();
            player.Send(new game.TaskReq());
            player.Until<game.TaskAck>(static () => Thread.Sleep(1));
            waits.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            Thread.Sleep(50);
        }
        waits.Sort();
        report.Limit($"{name}: the player waits, ms, in the median", waits[waits.Count / 2], MostMedian);
        report.Value($"{name}: one time in a hundred", Math.Round(waits[waits.Count * 99 / 100], 1));
        report.Value($"{name}: longest round of the server, ms", Math.Round(longest, 1));
    }

    private BareClient Join(string name)
    {
        var client = Connect();
        client.LogIn(AccountKey.Make(), name);
        client.Until<game.LoginEndNtf>(static () => Thread.Sleep(1));
        return client;
    }

    private BareClient Connect()
    {
        var client = new BareClient(server.Port);
        lock (clients)
            clients.Add(client);
        return client;
    }

    private void Do(Action<World> action) => Do(world => { action(world); return true; });

    private T Do<T>(Func<World, T> action)
    {
        T result = default!;
        lock (server)
            server.World.Do(() => result = action(server.World), "bench");
        return result;
    }

    private void Serve()
    {
        long last = Stopwatch.GetTimestamp();
        while (!isOver)
        {
            long start = Stopwatch.GetTimestamp();
            lock (server)
                server.Update(Stopwatch.GetElapsedTime(last, start).TotalSeconds, DateTimeOffset.Now);
            longest = Math.Max(longest, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            last = start;
            Thread.Sleep(4);
        }
    }
}
