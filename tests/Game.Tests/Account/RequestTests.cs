/*
 * Follows requests through Login, which keeps a mark for each kind of request in Login.intercept
 * while its answer is under way. GameServerSide plays the other end: a test asks or raises a
 * screen event, reads what arrived, and lets the server tell an answer. The answer clears the mark
 * and runs the callback, unless it carries an error code. Each test has a server side of its own,
 * which is disposed of afterwards.
 */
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
        // Two counters, because the question is also which of the two callbacks gets the answer.
        int first = 0, second = 0;
        Assert.True(Login.Ask<game.RoomReadyAck>(new game.RoomReadyReq(), wait, _ => first++));
        server.Host.Run(later, 0.5f);
        Assert.Equal(goesOut, Login.Ask<game.RoomReadyAck>(new game.RoomReadyReq(), wait, _ => second++));

        server.Tell(new game.RoomReadyAck());
        // There is one callback for a kind of request. If the second request went out, its
        // callback has taken the first one's place; if it was held back, the first still gets the
        // answer.
        Assert.Equal(goesOut ? (0, 1) : (1, 0), (first, second));
        // The answer frees the request again, in all three cases.
        Assert.True(Login.Ask<game.RoomReadyAck>(new game.RoomReadyReq(), wait, _ => { }));
    }

    /// <summary>Said while the answer to the first is still under way, and without making the player wait.</summary>
    [Theory]
    [InlineData(ZyQUIEvent.RoomStatusChangeReq)]
    [InlineData(ZyQUIEvent.FriendStatusChangeReq)]
    [InlineData(ZyQUIEvent.SetGuildAddLimitReq)]
    public void Of_what_replaces_itself_the_server_hears_the_last(ZyQUIEvent key)
    {
        // The first value goes out at once. The second and third find the request still open, and
        // the third takes the second's place, so the server hears 1 and 3.
        var heard = new List<int>();
        for (int said = 1; said <= 3; said++)
            UIEventSystem.DispachEvent(key, said, 0);
        for (int i = 0; i < 2; i++)
        {
            switch (key)
            {
                case ZyQUIEvent.RoomStatusChangeReq: Hear<game.RoomStatusChangeReq>(new game.RoomStatusChangeAck(), static r => r.status); break;
                case ZyQUIEvent.FriendStatusChangeReq: Hear<game.FriendStatusChangeReq>(new game.FriendStatusChangeAck(), static r => (int)r.status); break;
                default: Hear<game.SetGuildAddLimitReq>(new game.SetGuildAddLimitAck(), static r => r.addLimit); break;
            }
        }
        Assert.Equal([1, 3], heard);
        // Both answers have come, so no kind of request may still be marked as under way.
        Assert.All(Login.intercept.Values, static sent => Assert.Equal(0, sent));

        // Reading comes before telling, since it is the answer that lets the value kept back go
        // out.
        void Hear<T>(IMessage answer, Func<T, int> value) where T : class, IMessage
        {
            heard.Add(value(server.Read<T>()));
            server.Tell(answer);
        }
    }

    [Fact]
    public void A_refusal_is_told_and_changes_nothing()
    {
        bool succeeded = false;
        Login.Ask<game.RoomReadyAck>(new game.RoomReadyReq(), 10, _ => succeeded = true);
        server.Tell(new game.RoomReadyAck { ec = game.ErrorCode.ec_systembusy });
        Assert.False(succeeded);
        // A refusal frees the request as well. The key stays in the table with 0, under the full
        // name of the message.
        Assert.Equal(0, Login.intercept["game.RoomReadyReq"]);
    }

    [Fact]
    public void Without_a_connection_nothing_is_marked()
    {
        Login.StopGameServerConnect();
        Assert.False(Login.Ask<game.RoomReadyAck>(new game.RoomReadyReq(), 10, _ => { }));
        // Not even a key is left, unlike after an answer, where it stays with 0.
        Assert.Empty(Login.intercept);
    }

    [Fact]
    public void A_handler_that_fails_ends_alone()
    {
        Log.Output = null;
        Login.Ask<game.RoomReadyAck>(new game.RoomReadyReq(), 10, _ => throw new InvalidOperationException("out of order"));
        server.Tell(new game.RoomReadyAck());
        // The exception neither comes out of Tell, which would fail the test, nor costs the
        // connection.
        Assert.True(Login.IsConnectedGameServer());
    }

    /// <summary>A full page has a further one behind it, unless nobody on it was new or had earned a place.</summary>
    [Theory]
    [InlineData(game.RankType.RANKTYPE_HONOR)]
    [InlineData(game.RankType.RANKTYPE_GUILD_ACTIVE)]
    public void A_ranking_ends_with_the_page_that_leads_no_further(game.RankType kind)
    {
        // Pages overlap by one row: with 20 rows the first holds ids 1 to 20 and the next 20 to
        // 39. One known id on a page therefore must not end the list; the same page once more,
        // with nobody new, does. The last call shows that scores of 0 end it even at the first
        // page.
        int size = DataManager.Constant.TopnReqRowsNum;
        Assert.False(EndsBehind(1, 1, 9));
        Assert.Equal(size, Login.startRank);
        Assert.False(EndsBehind(size, size, 9));
        Assert.True(EndsBehind(Login.startRank, size, 9));
        Assert.True(EndsBehind(1, 1, 0));

        // Each page told here is full, so its length is never what ends the list.
        bool EndsBehind(int start, int first, int score)
        {
            Login.OnRankTopNReq(kind, 0, 0, 10, start);
            var page = new game.RankTopNAck();
            page.tops.AddRange(Enumerable.Range(first, size).Select(id => new game.RankTopNInfo { userId = id, score = score }));
            server.Tell(page);
            return Login.endOfRequest;
        }
    }

    [Fact]
    public void All_state_begins_anew()
    {
        // Each value is first moved away from its default, or the comparison after Reset would
        // prove nothing. Level and season begin at 1, not at 0.
        Login.roleName = "Wren";
        Login.level = 7;
        Login.intercept["game.RoomReadyReq"] = 3;
        Login.userData.seasonId = 4;
        Login.Reset();
        Assert.Equal(("", 1, 0, 1), (Login.roleName, Login.level, Login.intercept.Count, Login.userData.seasonId));
    }
}
