using System.IO;
using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.PortableExecutable;
using Protocol;
using Protocol.Tests;
using ZyQ;

namespace Game.Tests.Servers;

/// <summary>What clients may ask, and what they shouldn't.</summary>
public sealed class PeerTests
{
    private static readonly string[] entering = ["game.RoleReq", "game.CreateRoleReq", "game.LoginReq"];
    private static readonly string[] ofBattles = ["game.BattleLoginReq", "game.ReBattleReq", "game.BattlePingReq", "game.LoadProcessReq",
        "game.LoadFinishReq", "game.GameCmdReq", "game.UploadCrcReq", "game.GameOverReq", "game.GameNoticeReq"];

    [Fact]
    public void EveryRequestOfTheClientIsAnsweredOnce()
    {
        using var server = new TestServer();
        var anna = server.Join("Anna");
        var asked = RequestsOfTheClient();
        Assert.True(asked.Count > 80, $"{asked.Count} requests");
        Assert.DoesNotContain(asked, name => !server.World.Requests.Knows(name));
        foreach (string name in asked.Except(entering))
        {
            string answer = name[..^3] + "Ack";
            // The town's places have none.
            string[] expected = Messages.Create(answer) is null ? ["game.GamePingAck"] : [answer, "game.GamePingAck"];
            anna.Heard.Clear();
            anna.Send(Messages.Create(name));
            anna.Send(new game.GamePingReq());
            for (int i = 0; i < 200 && Answers().Count() < expected.Length; i++)
                anna.Listen();
            server.Run(0.1);
            anna.Listen();
            Assert.Equal(expected, Answers());
            server.Run(1);
        }

        IEnumerable<string> Answers() => anna.Heard.Select(static message => message.FullName).Where(static name => name.EndsWith("Ack"));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void NoRequestMakesAnAnswerThrow(int seed)
    {
        using var server = new TestServer();
        var anna = server.Join("Anna");
        var bert = server.Join("Bert");
        var random = new Random(seed);
        var messages = new RandomMessages(seed);
        string[] names = [.. RequestsOfTheClient().Except(entering)];
        for (int i = 0; i < 4000; i++)
        {
            var request = messages.Next(names[random.Next(names.Length)]);
            MakePlausible(request, random, server.World.Tables.HeroInfo, [anna.Id, bert.Id, 1, 2, 5]);
            (i % 3 == 0 ? bert : anna).Send(request);
            if (i % 40 == 39)
                server.Run(1);
            if (i % 200 == 199)
                anna.Ask<game.GamePingAck>(new game.GamePingReq());
        }
        server.Run(5);
        Assert.Empty(server.Log);
        bert.Ask<game.GamePingAck>(new game.GamePingReq());
    }

    [Fact]
    public void WhoTalksNonsenseLosesHisLineAndNobodyElseDoes()
    {
        using var server = new TestServer();
        var anna = server.Join("Anna");
        var random = new Random(3);
        byte[] good = Frame.Write(new game.RoleReq { token = new string('x', 200), version = 1 });
        for (int i = 0; i < 200; i++)
        {
            var peer = server.Connect();
            byte[] bad = (byte[])good.Clone();
            for (int k = 0; k < 3; k++)
                bad[random.Next(bad.Length)] = (byte)random.Next(256);
            peer.Send(bad[..random.Next(1, bad.Length)]);
            peer.Dispose();
        }
        server.Connect().Send(Convert.FromHexString("0000000D01000178BB00000001"));
        var endless = server.Connect();
        for (int i = 0; i < 20 && !endless.IsCut; i++)
        {
            // A frame that claims to be long.
            endless.Send([0, 255, 255, 255, .. new byte[60_000]]);
            endless.Listen();
        }
        Assert.True(endless.IsCut);
        var loud = server.Connect();
        for (int i = 0; i < 200; i++)
            loud.Send(new game.GamePingReq());
        for (int i = 0; i < 20 && !loud.IsCut; i++)
            loud.Listen();
        Assert.True(loud.IsCut);
        server.Run(1);
        anna.Ask<game.GamePingAck>(new game.GamePingReq());
    }

    [Fact]
    public void WhoNeverSaysWhoHeIsHasToGoAndWhoLooksForANameMayStay()
    {
        using var server = new TestServer();
        var (stranger, newcomer) = (server.Connect(), server.Connect());
        newcomer.Ask<game.RoleAck>(new game.RoleReq { token = newcomer.Token, version = 1 });
        server.Run(11);
        stranger.Listen();
        Assert.True(stranger.IsCut);
        Assert.Equal(game.ErrorCode.ec_none, newcomer.Ask<game.CreateRoleAck>(new game.CreateRoleReq { roleName = "Anna" }).ec);
    }

    [Fact]
    public void AClockThatJumpsHurtsNobody()
    {
        using var server = new TestServer();
        var anna = server.Join("Anna");
        foreach (double days in new[] { 400.0, -800, 3, -0.5 })
        {
            server.Date = server.Date.AddDays(days);
            server.Run(2);
            anna.Ask<game.GamePingAck>(new game.GamePingReq());
        }
        // The host hears of the one that was ahead, and of nothing else.
        Assert.StartsWith("The clock showed", server.Log.Single());
    }

    /// <summary>Whatever the game's own code makes of these classes, it sends.</summary>
    private static List<string> RequestsOfTheClient()
    {
        using var file = new PEReader(File.OpenRead(typeof(GameManager).Assembly.Location));
        var code = file.GetMetadataReader();
        var names = new SortedSet<string>(StringComparer.Ordinal);
        foreach (var handle in code.MemberReferences)
        {
            var member = code.GetMemberReference(handle);
            if (code.GetString(member.Name) != ".ctor" || member.Parent.Kind != HandleKind.TypeReference)
                continue;
            var type = code.GetTypeReference((TypeReferenceHandle)member.Parent);
            if (code.GetString(type.Namespace) == "game" && code.GetString(type.Name) is var name && name.EndsWith("Req"))
                names.Add("game." + name);
        }
        return [.. names.Except(ofBattles)];
    }

    /// <summary>Random numbers rarely mean anything: some become ids that the server knows.</summary>
    private static void MakePlausible(IMessage request, Random random, List<HeroInfo> heroes, int[] ids)
    {
        foreach (var property in request.GetType().GetProperties(BindingFlags.Public | BindingFlags.Instance))
        {
            if (!property.CanWrite || random.Next(2) == 0)
                continue;
            int id = random.Next(3) == 0 ? heroes[random.Next(heroes.Count)].Id : ids[random.Next(ids.Length)];
            if (property.PropertyType == typeof(int))
                property.SetValue(request, id);
            else if (property.PropertyType == typeof(long))
                property.SetValue(request, (long)id);
        }
    }
}
