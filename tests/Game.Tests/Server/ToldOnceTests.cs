using Server;

namespace Game.Tests.Servers;

/// <summary>What the server tells only once is kept until the client has it.</summary>
public sealed class ToldOnceTests : IDisposable
{
    private readonly TestServer server = new();
    private readonly TestPlayer anna, bert;

    public ToldOnceTests()
    {
        (anna, bert) = (server.Join("Anna"), server.Join("Bert"));
        var friends = server.World.Family<FriendsFamily>();
        server.World.Do(() =>
        {
            friends.Ask(Account(anna), new game.AddFriendReq { targetId = bert.Id });
            friends.Ask(Account(bert), new game.AddFriendReq { targetId = anna.Id });
        }, "friends");
    }

    public void Dispose() => server.Dispose();

    /// <summary>Nobody knows whether she has opened the chat, which each login begins anew.</summary>
    [Fact]
    public void ALetterComesWithAllLoginsOfADayAndTheNextOne()
    {
        Write("Come here!");
        anna.Ask<game.GamePingAck>(new game.GamePingReq());
        // Midnight changes nothing.
        foreach (int last in new[] { 1, 1, 0 })
        {
            Assert.Equal((1, last), (Letters().Count, Letters().Count));
            server.Date = server.Date.AddHours(13);
        }
    }

    [Fact]
    public void AMailboxOfLettersHasRoomForFiftyAndKeepsTheNewest()
    {
        Write("Are you there?");
        Assert.Single(Letters());
        for (int i = 0; i < 60; i++)
            Write($"{i}");
        Assert.Equal(Enumerable.Range(10, 50).Select(static i => $"{i}"), Letters());
    }

    [Fact]
    public void TheNewSeasonIsNewsUntilItWasHeard()
    {
        anna.Dispose();
        server.Run(1);
        server.Date = new DateTimeOffset(2026, 7, 2, 12, 0, 0, TimeSpan.Zero);
        server.Run(1);
        Assert.Equal((1, 1, 0), (Seasons(stays: false), Seasons(stays: true), Seasons(stays: true)));
    }

    private Player Account(TestPlayer player) => server.World.Players.Find(player.Id);

    private void Write(string text)
    {
        // Nobody may talk faster.
        server.Run(server.World.Constant.ChatCD + 1);
        Assert.Equal(game.ErrorCode.ec_none, bert.Ask<game.GameTalkAck>(new game.GameTalkReq { channel = game.TalkChannel.tc_friend, targetUid = anna.Id, chatText = text }).ec);
    }

    private List<string> Letters() => LogIn(true).OfType<game.FriendNtf>().Single().fms.ConvertAll(static line => line.chatText);

    private int Seasons(bool stays) => LogIn(stays).OfType<game.SeasonStartNtf>().Count();

    /// <summary>What a login of hers brings on a new line, by which she then says something more or doesn't.</summary>
    private List<Protocol.IMessage> LogIn(bool stays)
    {
        var again = server.Connect(anna.Key);
        again.Ask<game.RoleAck>(new game.RoleReq { token = again.Token, version = 1 });
        again.Ask<game.LoginAck>(new game.LoginReq());
        again.Take<game.LoginEndNtf>();
        again.Listen();
        var heard = again.Heard.ToList();
        server.Run(2);
        if (stays)
            again.Ask<game.GamePingAck>(new game.GamePingReq());
        return heard;
    }
}
