using System.IO;
using System.Threading;
using Game.Tests.Servers;
using ZyQ;

namespace Game.Tests.Online;

/// <summary>Friends who meet on the real server, each with a whole client of his own, and play a match to its end.</summary>
public sealed class PaidMatchTests : IDisposable
{
    private static readonly ClientProcess[] processes = [new("ann"), new("ben")];

    private readonly TestServer server = new();
    private readonly List<dynamic> clients = [];

    public void Dispose()
    {
        foreach (var client in clients)
            client.Close();
        server.Dispose();
    }

    [Theory]
    [InlineData(game.GameMode.MOBA)]
    [InlineData(game.GameMode.ABYSMGANK)]
    [InlineData(game.GameMode.GANK)]
    public void A_room_finds_a_match_is_paid_for_it_and_stands_behind_it(game.GameMode mode)
    {
        var (ann, ben) = (LogIn(0, "Ann"), LogIn(1, "Ben"));
        ann.Raise((int)ZyQUIEvent.RoomCreate, (int)game.RoomType.rt_match, (int)mode);
        Until(() => ann.RoomId != "0");
        ben.Raise((int)ZyQUIEvent.RoomJoin, (string)ann.RoomId);
        Until(() => ann.RoomMembers == 2 && ben.RoomMembers == 2);
        ann.Raise((int)ZyQUIEvent.RoomReady, true);
        ben.Raise((int)ZyQUIEvent.RoomReady, true);
        Until(() => ann.IsPlaying && ben.IsPlaying);
        Play(5);

        var battle = server.World.Battles.Battles.Single();
        battle.Seats[1].Link.Close();
        Play(3);
        Until(() => ben.FrameCount >= battle.FrameCount - 3);
        Play(3);
        AssertSame(ann, ben);

        Until(() => !ann.IsPlaying && !ben.IsPlaying, 1200);
        Assert.Equal(0, battle.Reports.Differences);
        Assert.True(battle.Reports.Compared > 10);
        foreach (var client in clients)
        {
            var account = server.World.Players.Find((int)client.UserId);
            Until(() => account.Part<Server.Fights>().Count == 1, 20);
            Until(() => account.Part<Server.Purse>().Gold is > 0 and var gold && client.Gold == gold);
            Until(() => client.Stars == account.Part<Server.Wardrobe>().Heroes[Server.HeroesFamily.LastHeroOf(account)].Stars, 20);
            Assert.Equal(2, client.RoomMembers);
        }
    }

    private dynamic LogIn(int process, string name)
    {
        // The account is made by a bare client, whose place the real one takes.
        var made = server.Join(name);
        dynamic client = processes[process].Start(0, process == 1);
        clients.Add(client);
        client.LogIn(server.Server.Port, made.Key.Write());
        Until(() => client.UserId == made.Id && client.IsInMenu);
        return client;
    }

    private void Frame()
    {
        const float Drawn = 1f / 30;
        server.Run(Drawn);
        foreach (var client in clients)
        {
            client.Frame(Drawn);
            Assert.Null((string)client.Fault);
        }
        // The network threads need real time.
        Thread.Sleep(1);
    }

    private void Until(Func<bool> condition, int seconds = 60)
    {
        for (int i = 0; i < seconds * 30; i++)
        {
            if (condition())
                return;
            Frame();
        }
        Assert.Fail(string.Join('\n', clients.SelectMany(static client => ((string[])client.TakeLog()).TakeLast(30)).Concat(server.Log)));
    }

    private void Play(int seconds)
    {
        for (int i = 0; i < seconds * 30; i++)
        {
            for (int who = 0; who < clients.Count && i % 10 == 0; who++)
                clients[who].Walk(MathF.Cos(i + who), MathF.Sin(i + who));
            Frame();
        }
    }

    private static void AssertSame(dynamic one, dynamic other)
    {
        byte[] left = one.Trace();
        byte[] right = other.Trace();
        Assert.Null(DigestTrace.FindFirst(DigestTrace.Read(new MemoryStream(left)), DigestTrace.Read(new MemoryStream(right)), out int compared));
        Assert.True(compared > 50, $"{compared} steps compared");
    }
}
