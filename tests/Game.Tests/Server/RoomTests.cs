using Server;

namespace Game.Tests.Servers;

public sealed class RoomTests
{
    [Fact]
    public void FriendsChooseSidesAndPlayOnceAllAreReady()
    {
        using var server = new TestServer();
        var (anna, bert, room) = Gather(server, game.RoomType.rt_user);
        Assert.Equal(game.ErrorCode.ec_hasroommember, bert.Ask<game.RoomPosAck>(new game.RoomPosReq { newPos = 0 }).ec);
        // Who comes to friends plays them, until he sits down beside them.
        Assert.Equal(game.ErrorCode.ec_none, bert.Ask<game.RoomPosAck>(new game.RoomPosReq { newPos = 1 }).ec);
        Assert.Equal((3, 1), (bert.Take<game.RoomPosNtf>().pos, anna.Take<game.RoomPosNtf>().newPos));
        Assert.Equal(game.ErrorCode.ec_none, bert.Ask<game.RoomPosAck>(new game.RoomPosReq { newPos = 4 }).ec);
        Assert.Equal((1, 4), (bert.Take<game.RoomPosNtf>().pos, anna.Take<game.RoomPosNtf>().newPos));
        Assert.Equal(game.ErrorCode.ec_roommaster, bert.Ask<game.RoomKickAck>(new game.RoomKickReq { pos = 0 }).ec);

        anna.Ask<game.RoomReadyAck>(new game.RoomReadyReq { ready = true });
        // Saying it twice must not toggle the mark back.
        anna.Ask<game.RoomReadyAck>(new game.RoomReadyReq { ready = true });
        bert.Ask<game.RoomReadyAck>(new game.RoomReadyReq { ready = true });
        Assert.Equal(game.RoomStatus.rs_matching, anna.Take<game.RoomStatusNtf>().status);
        var match = anna.Take<game.MatchOkNtf>();
        Assert.Contains(match.rcRed, user => user.userId == anna.Id);
        Assert.Contains(match.rcBlue, user => user.userId == bert.Id);
        // Both are new, and so are those beside them.
        Assert.Equal(4, match.rcRed.Concat(match.rcBlue).Count(user => server.World.Tables.GetRobotRandomDataInfoByBotID(user.userId)?.VAAI == "AI_Arena_Novice"));
        Assert.NotEqual(match.token, bert.Take<game.MatchOkNtf>().token);
        Assert.Equal(room, server.World.Family<RoomFamily>().RoomOf(anna.Id).Id);
    }

    [Fact]
    public void TheLeaderOfATeamCallsTheSearchOffAndHandsItsLeadOn()
    {
        using var server = new TestServer();
        var (anna, bert, room) = Gather(server, game.RoomType.rt_match);
        // Somebody else is there, so the two wait for him.
        var cleo = server.Join("Cleo");
        anna.Ask<game.RoomReadyAck>(new game.RoomReadyReq { ready = true });
        bert.Ask<game.RoomReadyAck>(new game.RoomReadyReq { ready = true });
        Assert.Equal(game.ErrorCode.ec_roomstarted, cleo.Ask<game.RoomJoinAck>(new game.RoomJoinReq { roomId = room }).ec);
        anna.Ask<game.MatchCancelAck>(new game.MatchCancelReq());
        bert.Take<game.RoomStatusNtf>();
        var stopped = bert.Take<game.RoomStatusNtf>();
        Assert.Equal((game.RoomStatus.rs_idle, game.RoomStatusChangeReason.rscr_matchCancel), (stopped.status, stopped.reason));

        anna.Ask<game.RoomLeaveAck>(new game.RoomLeaveReq());
        Assert.Equal((0, 0), (bert.Take<game.RoomLeaveNtf>().pos, bert.Take<game.RoomPosNtf>().newPos));
        Assert.Equal(0, bert.Take<game.RoomMasterNtf>().pos);
        Assert.Equal(game.ErrorCode.ec_none, anna.Ask<game.RoomLeaveAck>(new game.RoomLeaveReq()).ec);
        Assert.Equal([bert.Id, cleo.Id], cleo.Ask<game.RoomJoinAck>(new game.RoomJoinReq { roomId = room }).members.Select(static m => m.userId));
    }

    [Fact]
    public void WhoWaitedForSomebodyPlaysOnceHeIsSentOff()
    {
        using var server = new TestServer();
        var (anna, bert, _) = Gather(server, game.RoomType.rt_user);
        anna.Ask<game.RoomReadyAck>(new game.RoomReadyReq { ready = true });
        anna.Ask<game.RoomKickAck>(new game.RoomKickReq { pos = 3 });
        Assert.Equal(3, bert.Take<game.RoomKickNtf>().pos);
        anna.Take<game.MatchOkNtf>();
    }

    [Fact]
    public void TwoWhoInviteEachOtherMeetInTheRoomOfTheFirst()
    {
        using var server = new TestServer();
        var players = new[] { server.Join("Anna"), server.Join("Bert"), server.Join("Cleo") };
        var (anna, bert, cleo) = (players[0], players[1], players[2]);
        long[] rooms = [.. players.Select(static player => player.Ask<game.RoomCreateAck>(new game.RoomCreateReq { rt = game.RoomType.rt_match, gameMode = game.GameMode.MOBA }).roomId)];
        // Nobody is called out of a room in which he waits for others, and who asks is told so.
        Assert.Equal(game.ErrorCode.ec_hasroom, Invite(anna, bert));
        Assert.Equal(game.ErrorCode.ec_hasroom, Invite(bert, cleo));
        Assert.Equal(game.ErrorCode.ec_none, Invite(bert, anna));
        Assert.Equal((anna.Id, rooms[0]), bert.Take<game.RoomInviteNtf>() is var invitation ? (invitation.userId, invitation.roomId) : default);
        Assert.Equal(2, bert.Ask<game.RoomJoinAck>(new game.RoomJoinReq { roomId = rooms[0] }).members.Count);
        // With somebody beside her, Anna goes nowhere.
        Assert.Equal(game.ErrorCode.ec_hasroom, Invite(cleo, anna));
        Assert.Equal(game.ErrorCode.ec_hasroom, Invite(anna, cleo));
    }

    [Fact]
    public void ALostLineKeepsItsSeatForAMinute()
    {
        using var server = new TestServer();
        var (anna, bert, room) = Gather(server, game.RoomType.rt_user);
        bert.Ask<game.RoomReadyAck>(new game.RoomReadyReq { ready = true });
        bert.Dispose();
        server.Run(30);
        Assert.Equal((bert.Id, 1), anna.Take<game.RoomStatusChangeNtf>() is var away ? (away.userId, away.status) : default);
        var again = server.Connect(bert.Key);
        again.Ask<game.RoleAck>(new game.RoleReq { token = bert.Token, version = 1 });
        again.Ask<game.LoginAck>(new game.LoginReq());
        Assert.Equal((room, 2), (again.Take<game.LoginEndNtf>() is var end ? end.roomId : 0, end.members.Count));
        // He isn't marked as ready any more, or all would be, and nothing would happen.
        Assert.DoesNotContain(end.members, static member => member.ready);
        Assert.Equal(2, anna.Heard.Count(static message => message is game.RoomReadyNtf));
        again.Dispose();
        server.Run(62);
        Assert.Equal(3, anna.Take<game.RoomLeaveNtf>().pos);
    }

    private static game.ErrorCode Invite(TestPlayer host, TestPlayer guest) =>
        host.Ask<game.RoomInviteAck>(new game.RoomInviteReq { userId = guest.Id, invitType = game.RoomInviteType.ri_friend }).ec;

    private static (TestPlayer Anna, TestPlayer Bert, long Room) Gather(TestServer server, game.RoomType type)
    {
        var anna = server.Join("Anna");
        var bert = server.Join("Bert");
        long room = anna.Ask<game.RoomCreateAck>(new game.RoomCreateReq { rt = type, gameMode = game.GameMode.MOBA }).roomId;
        Assert.Equal(2, bert.Ask<game.RoomJoinAck>(new game.RoomJoinReq { roomId = room }).members.Count);
        Assert.Equal(bert.Id, anna.Take<game.RoomMemberNtf>().userId);
        return (anna, bert, room);
    }
}
