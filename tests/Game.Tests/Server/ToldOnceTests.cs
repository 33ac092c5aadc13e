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

    [Fact]
    public void ALetterComesUntilALoginHasBroughtIt()
    {
        anna.Dispose();
        server.Run(1);
        Write("Are you there?");
        using (var lost = server.Connect(anna.Key))
        {
            lost.Ask<game.RoleAck>(new game.RoleReq { token = lost.Token, version = 1 });
            lost.Send(new game.LoginReq());
            lost.Send(new game.GamePingReq());
            server.Run(0.5);
        }
        server.Run(2);
        Assert.Equal(["Are you there?"], Letters(stays: true));
        Assert.Empty(Letters(stays: true));
    }

    /// <summary>Nobody knows yet that her line is dead.</summary>
    [Fact]
    public void ALineThatNobodyReadComesAgain()
    {
        Write("Come here!");
        server.Run(10);
        Assert.Equal(["Come here!"], Letters(stays: false));
    }

    [Fact]
    public void AMailboxOfLettersHasRoomForFiftyAndKeepsTheNewest()
    {
        for (int i = 0; i < 60; i++)
            Write($"{i}");
        Assert.Equal(Enumerable.Range(10, 50).Select(static i => $"{i}"), Letters(stays: true));
        Assert.Empty(Letters(stays: false));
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

    private List<string> Letters(bool stays) => LogIn(stays).OfType<game.FriendNtf>().Single().fms.ConvertAll(static line => line.chatText);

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
