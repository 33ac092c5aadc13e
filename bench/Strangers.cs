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
    private readonly Thread thread, battles;
    private readonly List<BareClient> clients = [];
    private readonly List<Socket> ports = [];
    private readonly List<BareClient> comrades;
    private readonly Honest player;
    private volatile bool isOver;
    private double longest;

    private Strangers()
    {
        server = new GameServer(new ServerSettings { Folder = folder, Log = static line => Console.Error.WriteLine(line) });
        thread = new Thread(Serve);
        battles = new Thread(ServeBattles);
        thread.Start();
        battles.Start();
        comrades = [.. Enumerable.Range(0, 5).Select(_ => Connect(server.World.Battles.Port))];
        player = new Honest(Join("Honest"), server.World.Battles, comrades);
    }

    public static void Run(Report report, string[] words)
    {
        var attacks = new (string, Action<Strangers, Report>)[]
        {
            ("nothing", static (all, report) => all.Feel(report, "nothing", static () => { })), ("questions", Ask), ("reports", Boast), ("idle lines", Stand),
            ("deaf lines", Ignore), ("greetings", Greet), ("forged numbers", Forge), ("comrades", Disturb), ("town", Crowd),
        };
        foreach (var (name, attack) in attacks)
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
        player.Dispose();
        thread.Join();
        battles.Join();
        clients.ForEach(static client => client.Dispose());
        ports.ForEach(static port => port.Dispose());
        server.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>250 lines ask as much as they may, and only what costs most.</summary>
    private static void Ask(Strangers all, Report report)
    {
        var lines = Enumerable.Range(0, 250).Select(i => all.Join($"Asker{i}")).ToArray();
        IMessage[] questions = [new game.LoginReq(), new game.RankTopNReq { rankType = game.RankType.RANKTYPE_GLOBAL }, new game.TaskReq(), new game.FightHeroLogReq()];
        all.Feel(report, "questions", () =>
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
        all.Feel(report, "reports", () =>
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
        all.Feel(report, "idle lines", () =>
        {
            for (int i = 0; i < 1000; i++)
                all.Connect(all.server.Port).LogIn(key, "");
        });
        var clock = Stopwatch.StartNew();
        all.Join("Newcomer");
        report.Limit("idle lines: a newcomer is in after, ms", clock.Elapsed.TotalMilliseconds, 3000);
    }

    /// <summary>100 lines ask for the longest answers, and never read them.</summary>
    private static void Ignore(Strangers all, Report report)
    {
        var lines = Enumerable.Range(0, 100).Select(i => all.Join($"Deaf{i}", systemBytes: 4096)).ToArray();
        all.Do(world => FillLog(world, world.Players.Online[^1]));
        int boaster = all.Do(static world => world.Players.Online[^1].Id);
        long before = GC.GetTotalMemory(forceFullCollection: true);
        all.Feel(report, "deaf lines", () =>
        {
            foreach (var line in lines)
            {
                for (int i = 0; i < 45; i++)
                    line.TrySend(new game.FightLogDetailsReq { userId = boaster, bId = "0" });
            }
        });
        report.Limit("deaf lines: memory for each, KB", (GC.GetTotalMemory(forceFullCollection: true) - before) / 1024.0 / lines.Length, 600);
    }

    /// <summary>5,000 ports say hello to the battles as fast as they can and nothing more, as anybody can in the name of others.</summary>
    private static void Greet(Strangers all, Report report)
    {
        var ports = all.OpenPorts(5000);
        byte[] hello = Handshake.Write(Handshake.ClientNumber, Handshake.Hello);
        long before = GC.GetTotalMemory(forceFullCollection: true);
        all.Feel(report, "greetings", () =>
        {
            for (var clock = Stopwatch.StartNew(); clock.Elapsed.TotalSeconds < 1;)
                ports.ForEach(port => port.Send(hello));
        });
        report.Limit("greetings: memory for each, KB", (GC.GetTotalMemory(forceFullCollection: true) - before) / 1024.0 / ports.Count, 1);
    }

    /// <summary>Clients without a login, whose datagrams bear any number at each place.</summary>
    private static void Forge(Strangers all, Report report)
    {
        var random = new Random(1);
        var ports = all.OpenPorts(100);
        byte[] datagram = new byte[KcpSegment.HeaderLength], greeting = new byte[Handshake.Length];
        byte[] commands = [KcpSegment.Push, KcpSegment.Ack, KcpSegment.AskWindow, KcpSegment.TellWindow];
        all.Feel(report, "forged numbers", () =>
        {
            foreach (var port in ports)
            {
                port.Send(Handshake.Write(Handshake.ClientNumber, Handshake.Hello));
                port.ReceiveTimeout = 500;
                if (port.Receive(greeting, SocketFlags.None, out _) < Handshake.Length || !Handshake.TryRead(greeting, out uint id, out _))
                    continue;
                for (int i = 0; i < 200; i++)
                {
                    // Half of them lie around the borders, where numbers wrap.
                    uint number = (uint)random.NextInt64(1L << 32), next = (uint)(random.Next(2) << 31) + (uint)random.Next(-3, 4);
                    KcpSegment.WriteHeader(datagram, id, commands[random.Next(4)], 0, random.Next(1 << 16), number, i % 2 == 0 ? number : next, next, 0);
                    port.Send(datagram, SocketFlags.None, out _);
                }
            }
        });
    }

    /// <summary>The other five of his battle say all that they may, and come back to it all the time.</summary>
    private static void Disturb(Strangers all, Report report) => all.Feel(report, "comrades", () =>
    {
        for (int i = 0; i < all.comrades.Count; i++)
        {
            int id = i + 2;
            var line = all.comrades[i] = all.Connect(all.server.World.Battles.Port);
            line.Send(new game.ReBattleReq { userId = id, token = Honest.TokenOf(id), frameCount = 1 });
            byte[] words = Messages.Encode(new game.GameCmd { userId = id, ct = game.CmdType.ct_useemoji, chCmd = new game.UseEmojiCmd { emojiId = new string('x', 450) } });
            IMessage[] sayings = [new game.GameCmdReq { data = words }, new game.LoadProcessReq { process = i }, new game.GameNoticeReq { noticeId = i }, new game.UploadCrcReq { frameCount = 14, logicCrc = $"{i}" }];
            for (int each = 0; each < 190; each++)
                line.TrySend(sayings[each % sayings.Length]);
        }
    });

    /// <summary>250 stand in the town, and 20 of them come and go as often as they may.</summary>
    private static void Crowd(Strangers all, Report report)
    {
        var lines = Enumerable.Range(0, 250).Select(i => all.Join($"Visitor{i}")).ToList();
        lines.ForEach(static line => line.Send(new game.LobbyEnterReq()));
        all.Feel(report, "town", () =>
        {
            lines.ForEach(static line => line.Listen());
            foreach (var line in lines.Take(20))
            {
                for (int i = 0; i < 45; i++)
                    line.TrySend(new game.LobbyEnterReq());
            }
        });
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
            member.useritem.AddRange(Enumerable.Range(0, 1000).Select(static _ => new game.BattleMember.UseritemEntry { key = Random.Shared.Next(), value = Random.Shared.Next(600) }));
            (i < 3 ? told.team1 : told.team2).Add(member);
        }
        var battle = new Measured(room, 600).Of(told);
        var log = player.Part<BattleLog>();
        for (int i = 0; i < 20; i++)
            log.Last.Add(new LoggedBattle { Row = new game.FightLogData { bId = $"{i}" }, Battle = battle });
    }

    /// <summary>Each second the others do something, and the player plays.</summary>
    private void Feel(Report report, string name, Action attack)
    {
        longest = 0;
        player.Begin();
        var attacker = new Thread(() =>
        {
            for (int second = 0; second < Seconds; second++)
            {
                long start = Stopwatch.GetTimestamp();
                attack();
                Thread.Sleep(TimeSpan.FromSeconds(Math.Max(0, 1.1 - Stopwatch.GetElapsedTime(start).TotalSeconds)));
            }
        });
        attacker.Start();
        while (attacker.IsAlive)
            player.Play();
        player.Tell(report, name, MostMedian);
        report.Value($"{name}: longest round of the server, ms", Math.Round(longest, 1));
    }

    private List<Socket> OpenPorts(int count)
    {
        var opened = Enumerable.Range(0, count).Select(static _ => new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp)).ToList();
        opened.ForEach(port => port.Connect(IPAddress.Loopback, server.World.Battles.Port));
        ports.AddRange(opened);
        return opened;
    }

    private BareClient Join(string name, int systemBytes = 0)
    {
        var client = Connect(server.Port, systemBytes);
        client.LogIn(AccountKey.Make(), name);
        client.Until<game.LoginEndNtf>(static () => Thread.Sleep(1));
        return client;
    }

    private BareClient Connect(int port, int systemBytes = 0)
    {
        var client = new BareClient(port, systemBytes);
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
            server.Wait();
        }
    }

    private void ServeBattles()
    {
        for (long last = Stopwatch.GetTimestamp(), start = last; !isOver; last = start)
        {
            start = Stopwatch.GetTimestamp();
            server.UpdateBattles(Stopwatch.GetElapsedTime(last, start).TotalSeconds);
            server.WaitForBattles();
        }
    }
}
