/*
 * Checks what the client remembers of rooms, invitations and the match queue: Login.roomId and
 * roomType, the members in Data.MatchRoom and the current game mode. Notices from GameServerSide
 * change this state directly, while the player's own steps go out as UI events and take effect
 * with the answer. Agreeing to an invitation is different, as it changes room and mode before any
 * answer. Most tests start with Open, which puts the player into room 7, and Member describes the
 * others who take a seat.
 */
using ZyQ;

namespace Game.Tests.Account;

/// <summary>Rooms, invitations and the queue, as the player's client keeps them.</summary>
public sealed class RoomTests : IDisposable
{
    private const int Me = GameServerSide.Me;
    private const int Ann = 100002;
    private const int Ben = 100003;

    private readonly GameServerSide server = new();

    /// <summary>
    /// The server side is a field and so is made before this body runs. The hero is added after it,
    /// and his id is then used for the player and for all members that Member makes.
    /// </summary>
    public RoomTests()
    {
        var hero = DataManager.GameData.HeroInfo[0];
        DataManager.GameData.Add(new Hero { HeroId = hero.Id, DefSkinId = hero.SkinId, Quality = 2, Stars = 30 });
        Login.curHeroId = hero.Id;
    }

    private static GameData Data => DataManager.GameData;

    public void Dispose() => server.Dispose();

    [Fact]
    public void A_room_fills_changes_seats_and_empties()
    {
        Open();
        // Whoever opens a room is its master and sits at 0. The room number is kept as text.
        Assert.Equal((true, 0, "7"), (Data.GetMatchRoomByUserId(Me).Master, Data.GetMatchRoomByUserId(Me).Pos, Login.roomId));

        server.Tell(Member(Ann, 1));
        server.Tell(Member(Ben, 3));
        // Ben already sits at 3, so the move is dropped and Ann stays at 1.
        server.Tell(new game.RoomPosNtf { pos = 1, newPos = 3 });
        Assert.Equal(1, Data.GetMatchRoomByUserId(Ann).Pos); // taken
        server.Tell(new game.RoomPosNtf { pos = 1, newPos = 4 });
        // The same object moves to the new seat and leaves nothing behind at the old one.
        Assert.Same(Data.GetMatchRoomByUserId(Ann), Data.GetMatchRoomByPos(4));
        Assert.Null(Data.GetMatchRoomByPos(1));

        // The mark is turned, not set.
        server.Tell(new game.RoomReadyNtf { pos = 4 });
        server.Tell(new game.RoomReadyNtf { pos = 3 });
        server.Tell(new game.RoomReadyNtf { pos = 3 });
        Assert.Equal((true, false), (Data.GetMatchRoomByPos(4).Ready, Data.GetMatchRoomByPos(3).Ready));

        // Whoever is sent off takes nobody's mark along, whoever leaves does.
        server.Tell(new game.RoomKickNtf { pos = 3 });
        Assert.True(Data.GetMatchRoomByPos(4).Ready);
        server.Tell(Member(Ben, 3));
        server.Tell(new game.RoomLeaveNtf { pos = 3 });
        Assert.False(Data.GetMatchRoomByPos(4).Ready);

        server.Tell(new game.RoomMasterNtf { pos = 4 });
        Assert.True(Data.GetMatchRoomByPos(4).Master);
        // Makes sure there is talk to lose, or the last check would pass without any clearing.
        Assert.NotEmpty(Data.TeamTalk);
        // Seat 0 is the player's own, so this ends the room for him: number, members and talk all
        // go.
        server.Tell(new game.RoomKickNtf { pos = 0 });
        Assert.Equal(("0", 0, 0), (Login.roomId, Data.MatchRoom.Count, Data.TeamTalk.Count));
    }

    [Fact]
    public void Once_a_battle_is_found_nobody_is_marked_any_more()
    {
        Open();
        server.Tell(Member(Ann, 1));
        // Both are marked first, so the match found has two marks to take away.
        server.Tell(new game.RoomReadyNtf { pos = 0 });
        server.Tell(new game.RoomReadyNtf { pos = 1 });
        server.Tell(new game.MatchOkNtf { battleIP = "127.0.0.1", battlePort = 1, token = "t" });
        Assert.Equal([false, false], Data.MatchRoom.Select(static member => member.Ready));
    }

    /// <summary>
    /// What is not a number is still sent, as room 0, and left to the server to refuse. A refusal
    /// leaves the player with room "0" and no members.
    /// </summary>
    [Theory]
    [InlineData("41", 41, true)]
    [InlineData("41", 41, false)]
    [InlineData("nonsense", 0, false)]
    public void A_room_is_joined_by_its_number(string typed, long sent, bool letIn)
    {
        if (sent == 0)
            Log.Output = null;
        // An older number, which has to give way both to the joined room and to the refusal.
        Login.roomId = "9";
        UIEventSystem.DispachEvent(ZyQUIEvent.RoomJoin, typed, 10);
        Assert.Equal(sent, server.Read<game.RoomJoinReq>().roomId);
        server.Tell(letIn ? new game.RoomJoinAck { members = { Member(Ann, 0), Member(Me, 1) } } : new game.RoomJoinAck { ec = game.ErrorCode.ec_roomnotexist });
        Assert.Equal(letIn ? ["41", Ann, Me] : new object[] { "0" }, [Login.roomId, .. Data.MatchRoom.Select(member => (object)member.UserId)]);
    }

    /// <summary>An offer in the chat can be old, and an invitation, too.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whom_another_room_does_not_let_in_keeps_his_own(bool isInvited)
    {
        // The offer comes before the room is opened, because invitations are not taken in while
        // the player sits in a room.
        if (isInvited)
            server.Tell(new game.RoomInviteNtf { userId = Ann, roomId = 41, roomType = game.RoomType.rt_match, gameMode = game.GameMode.GANK });
        else
            server.Tell(new game.GameTalkNtf { userId = Ann, talkChannel = game.TalkChannel.tc_battleInvit, chatText = "41|2" });
        // Type and mode differ from those of the invitation, so anything left over from the other
        // room would show.
        Open(game.RoomType.rt_user);
        if (isInvited)
        {
            // Picks the invitation that RoomAgree then accepts. Agreeing already puts the other
            // room's number, type and mode in place, so the refusal below has to bring back all
            // three.
            Login.GetCurInviteInfo(0);
            UIEventSystem.DispachEvent(ZyQUIEvent.RoomAgree, Ann, true, 0);
        }
        UIEventSystem.DispachEvent(isInvited ? ZyQUIEvent.RoomJoin : ZyQUIEvent.RoomJoinWorldInvite, "41", 10);
        Assert.Equal(41, server.Read<game.RoomJoinReq>().roomId);
        server.Tell(new game.RoomJoinAck { ec = game.ErrorCode.ec_roomstarted });
        // All of the own room is back or was never touched: number, type, mode and its single
        // member.
        Assert.Equal(("7", game.RoomType.rt_user, GameModeType.MOBA, 1), (Login.roomId, Login.roomType, server.Root.CurGameMode, Data.MatchRoom.Count));
    }

    [Fact]
    public void Invitations_are_kept_once_for_each_player_and_not_heard_in_a_room()
    {
        // The second invitation from Ann replaces the first. Ben's is dropped because he was
        // refused just before, so one is left, and it leads to room 6.
        server.Tell(new game.RoomInviteNtf { userId = Ann, roomId = 5, gameMode = game.GameMode.MOBA });
        server.Tell(new game.RoomInviteNtf { userId = Ann, roomId = 6, gameMode = game.GameMode.ABYSMGANK, roomType = game.RoomType.rt_match });
        Login.RefueseFriendInvite(Ben, 1);
        server.Tell(new game.RoomInviteNtf { userId = Ben, roomId = 8 });
        Assert.Equal(1, Login.GetCurInviteInfo(0));
        Assert.Equal("6", Login.inviteInfo.roomId);

        UIEventSystem.DispachEvent(ZyQUIEvent.RoomAgree, Ann, true, 0);
        // Number and type change with the agreement alone, before the server has said anything,
        // and no invitation is left.
        Assert.Equal(("6", game.RoomType.rt_match, false), (Login.roomId, Login.roomType, Login.UpdateInviteInfo()));
        // The rosters of the match are coloured by the mode.
        Assert.Equal(GameModeType.AbysmDungeon, server.Root.CurGameMode);

        // In a room of his own the player gets no further invitation.
        Open();
        server.Tell(new game.RoomInviteNtf { userId = Ann, roomId = 5 });
        Assert.False(Login.UpdateInviteInfo());
    }

    [Fact]
    public void Whoever_waits_alone_for_a_friend_follows_him_when_he_asks_back()
    {
        Open();
        // The invitation sent out is what makes the difference: when Ann asks back, the client
        // joins her room by itself, without RoomAgree.
        UIEventSystem.DispachEvent(ZyQUIEvent.RoomInvite, Ann, (int)game.RoomInviteType.ri_friend, 10);
        server.Read<game.RoomInviteReq>();
        server.Tell(new game.RoomInviteAck());
        server.Tell(new game.RoomInviteNtf { userId = Ann, roomId = 41, roomType = game.RoomType.rt_match, gameMode = game.GameMode.GANK });
        Assert.Equal(41, server.Read<game.RoomJoinReq>().roomId);
        // The answer brings the full list of members. Two in the end means that it replaced the
        // player's entry from his old room and was not added to it.
        server.Tell(new game.RoomJoinAck { members = { new game.RoomMemberNtf { userId = Ann, master = true }, new game.RoomMemberNtf { userId = Me, pos = 1 } } });
        Assert.Equal(("41", game.RoomType.rt_match, GameModeType.Dungeon, 2), (Login.roomId, Login.roomType, server.Root.CurGameMode, Data.MatchRoom.Count));
    }

    /// <summary>Outside the abyss both sides change their colours.</summary>
    [Theory]
    [InlineData(game.GameMode.ABYSMGANK, GameModeType.MOBA, Camp.Red)]
    [InlineData(game.GameMode.MOBA, GameModeType.AbysmDungeon, Camp.Blue)]
    public void A_match_is_the_one_that_was_asked_for_whatever_was_practised_meanwhile(game.GameMode asked, GameModeType practised, Camp own)
    {
        UIEventSystem.DispachEvent(ZyQUIEvent.SingleMatch, Login.curHeroId, asked, 10);
        server.Tell(new game.SingleMatchAck());
        // Practice runs until it is really being played and is then stopped, so the current mode
        // is the practised one when the match is found.
        server.Root.StartPractice(practised);
        server.Until(() => server.Root.Stage == BattleStage.Playing);
        server.Root.StopBattle();
        // The server puts the player on the red side in both rows. Only the mode asked for decides
        // whether he stays red, as in the abyss, or turns blue; a client that went by the
        // practised mode would get both rows wrong.
        server.Tell(new game.MatchOkNtf { battleIP = "127.0.0.1", battlePort = 1, token = "t", rcRed = { new game.MatchUserInfo { userId = Me } } });
        Assert.Equal(own, Match.GetMatchMainPlayerCamp());
    }

    [Fact]
    public void A_friend_is_not_invited_twice_in_a_moment()
    {
        UIEventSystem.DispachEvent(ZyQUIEvent.RoomInvite, Ann, (int)game.RoomInviteType.ri_friend, 10);
        Assert.Equal(Ann, server.Read<game.RoomInviteReq>().userId);
        // Answered, so the second invitation is not held back merely because the first is still
        // under way.
        server.Tell(new game.RoomInviteAck());
        UIEventSystem.DispachEvent(ZyQUIEvent.RoomInvite, Ann, (int)game.RoomInviteType.ri_friend, 10);
        UIEventSystem.DispachEvent(ZyQUIEvent.RoomInvite, Ben, (int)game.RoomInviteType.ri_friend, 10);
        // The next request the server finds is Ben's, which shows that the second one to Ann never
        // went out. The pause holds for one friend, not for all.
        Assert.Equal(Ben, server.Read<game.RoomInviteReq>().userId);
    }

    [Fact]
    public void A_match_alone_leaves_the_queue_as_soon_as_the_server_can()
    {
        int cancelled = 0;
        // Kept in a variable, because the same delegate is needed again to take the listener off.
        EventSystem.Callback count = _ => cancelled++;
        UIEventSystem.AddEventListen(ZyQUIEvent.MatchCancelSuccess, count);
        UIEventSystem.DispachEvent(ZyQUIEvent.SingleMatch, Login.curHeroId, (int)game.GameMode.MOBA, 10);
        server.Read<game.SingleMatchReq>();
        server.Tell(new game.SingleMatchAck());
        // A match alone has no room number, yet the player stands in the list of members.
        Assert.Equal(("0", game.RoomType.rt_match, 1), (Login.roomId, Login.roomType, Data.MatchRoom.Count));

        // Raised once only. Each refusal makes the client ask again by itself: two busy answers,
        // then a good one, make three requests and a single success event.
        UIEventSystem.DispachEvent(ZyQUIEvent.MatchCancel);
        for (int i = 0; i < 3; i++)
        {
            server.Read<game.MatchCancelReq>();
            server.Tell(new game.MatchCancelAck { ec = i < 2 ? game.ErrorCode.ec_systembusy : game.ErrorCode.ec_none });
        }
        UIEventSystem.RemoveEventListen(ZyQUIEvent.MatchCancelSuccess, count);
        Assert.Equal(1, cancelled);
    }

    private static game.RoomMemberNtf Member(int userId, int seat) => new() { userId = userId, pos = seat, roleName = $"user {userId}", heroId = Login.curHeroId, score = 10 };

    /// <summary>
    /// Opens room 7 in MOBA mode. The request is read here, so that the next Read in a test finds
    /// the test's own request.
    /// </summary>
    private void Open(game.RoomType type = game.RoomType.rt_match)
    {
        UIEventSystem.DispachEvent(ZyQUIEvent.RoomCreate, (int)type, (int)game.GameMode.MOBA, 10);
        server.Read<game.RoomCreateReq>();
        server.Tell(new game.RoomCreateAck { roomId = 7 });
    }
}
