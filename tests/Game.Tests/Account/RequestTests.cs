using Protocol;
using ZyQ;

namespace Game.Tests.Account;

/// <summary>The road of a request: from a screen's event to the server, and the answer's way home.</summary>
public sealed class RequestTests : IDisposable
{
    private readonly GameServerSide server = new();

    public void Dispose() => server.Dispose();

    [Theory]
    [InlineData(0, 0, false)] // without a wait nothing is repeated
    [InlineData(10, 5, true)]
    [InlineData(10, 11, false)]
    public void An_unanswered_request_is_repeated_only_within_its_wait(int wait, int later, bool goesOut)
    {
        int first = 0, second = 0;
        Assert.True(Login.Ask<game.RoomReadyAck>(new game.RoomReadyReq(), wait, _ => first++));
        server.Host.Run(later, 0.5f);
        Assert.Equal(goesOut, Login.Ask<game.RoomReadyAck>(new game.RoomReadyReq(), wait, _ => second++));

        server.Tell(new game.RoomReadyAck());
        Assert.Equal(goesOut ? (0, 1) : (1, 0), (first, second));
        Assert.True(Login.Ask<game.RoomReadyAck>(new game.RoomReadyReq(), wait, _ => { }));
    }

    [Fact]
    public void A_refusal_is_told_and_changes_nothing()
    {
        bool succeeded = false;
        Login.Ask<game.RoomReadyAck>(new game.RoomReadyReq(), 10, _ => succeeded = true);
        server.Tell(new game.RoomReadyAck { ec = game.ErrorCode.ec_systembusy });
        Assert.False(succeeded);
        Assert.Equal(0, Login.intercept["game.RoomReadyReq"]);
    }

    [Fact]
    public void Without_a_connection_nothing_is_marked()
    {
        Login.StopGameServerConnect();
        Assert.False(Login.Ask<game.RoomReadyAck>(new game.RoomReadyReq(), 10, _ => { }));
        Assert.Empty(Login.intercept);
    }

    [Fact]
    public void A_handler_that_fails_ends_alone()
    {
        Log.Output = null;
        Login.Ask<game.RoomReadyAck>(new game.RoomReadyReq(), 10, _ => throw new InvalidOperationException("out of order"));
        server.Tell(new game.RoomReadyAck());
        Assert.True(Login.IsConnectedGameServer());
    }

    [Fact]
    public void All_state_begins_anew()
    {
        Login.roleName = "Wren";
        Login.level = 7;
        Login.intercept["game.RoomReadyReq"] = 3;
        Login.userData.seasonId = 4;
        Login.Reset();
        Assert.Equal(("", 1, 0, 1), (Login.roleName, Login.level, Login.intercept.Count, Login.userData.seasonId));
    }
}
