using ZyQ;

namespace Game.Tests.Account;

public sealed class FriendTests : IDisposable
{
    private const int Ann = 100002;
    private const int Ben = 100003;
    private const int Cid = 100004;

    private readonly GameServerSide server = new();

    private static GameData Data => DataManager.GameData;

    public void Dispose() => server.Dispose();

    [Fact]
    public void The_whole_list_replaces_what_was_there()
    {
        server.Tell(new game.AddFriendNtf { userId = 5 });
        Login.BindIns.Add(new game.BindInviterNtf { userId = 6 });
        server.Tell(List());
        Assert.Equal([Ann, Ben], Data.Friend.Select(friend => friend.UserId));
        Assert.Equal([Cid], Data.AddFriend.Select(asking => asking.UserId));
        Assert.Equal([9], Login.BindIns.Select(invited => invited.userId));
        // Who is there stands first, also before one who wrote.
        Assert.Equal([Ben, Ann], Login.friendTalkUserId);
        Assert.True(Login.ShowFriendTalkRedDot(Ann));
    }

    [Fact]
    public void Friends_come_change_and_go()
    {
        server.Tell(List());
        server.Tell(new game.FriendInfoNtf { userId = Cid, fs = game.FriendStatus.fs_online, roleName = "Cid" });
        Assert.Empty(Data.AddFriend);
        Assert.True(Data.GetFriendByUserId(Cid).IsNew);

        server.Tell(new game.FriendStatusNtf { userId = Cid, fs = game.FriendStatus.fs_inbattle });
        Assert.Equal(Lang.Text(DataManager.Constant.BattleTextId), Data.GetFriendByUserId(Cid).StatusText);

        // A friend who is gone leaves nothing behind that could still be read.
        UIEventSystem.DispachEvent(ZyQUIEvent.DelFriend, Ann, 10);
        server.Tell(new game.DelFriendAck());
        Assert.False(Login.ShowFriendTalkRedDot(0));
        server.Tell(new game.DelFriendNtf { userId = Ben });
        Assert.Equal([Cid], Login.friendTalkUserId);
    }

    [Fact]
    public void What_friends_do_is_said_in_the_language_that_was_chosen_last()
    {
        server.Tell(List());
        string before = Data.GetFriendByUserId(Ben).StatusText;
        Languages.Apply("Thai");
        string after = Data.GetFriendByUserId(Ben).StatusText;
        Languages.Apply("English");
        Assert.NotEqual(before, after);
    }

    [Theory]
    [InlineData(game.ErrorCode.ec_none, 0)]
    [InlineData(game.ErrorCode.ec_infriend, 0)] // friends already: nothing is left to answer
    [InlineData(game.ErrorCode.ec_friendmax, 1)]
    public void A_request_goes_with_its_answer(game.ErrorCode answer, int left)
    {
        server.Tell(List());
        UIEventSystem.DispachEvent(ZyQUIEvent.AgreeFriend, Cid, true, 10);
        server.Tell(new game.AgreeFriendAck { ec = answer });
        Assert.Equal(left, Data.AddFriend.Count);
    }

    [Fact]
    public void Nobody_befriends_himself()
    {
        UIEventSystem.DispachEvent(ZyQUIEvent.AddFriend, GameServerSide.Me, 10);
        UIEventSystem.DispachEvent(ZyQUIEvent.AddFriend, Ann, 10);
        Assert.Equal(Ann, server.Read<game.AddFriendReq>().targetId);
    }

    [Fact]
    public void Praise_is_counted_and_names_the_admirer()
    {
        Match.SetMatchInfoFromUserGameInfo([User(GameServerSide.Me), User(Ann)], [User(Ben)], null, null);
        UIEventSystem.DispachEvent(ZyQUIEvent.BattleEndAddLikeCountReq, Ann, 10);
        Assert.Equal([Ben, GameServerSide.Me, Ann], server.Read<game.BattleEndAddLikeCountReq>().battleUserIds);

        Assert.Equal(1, Login.GetPraiseCount(Ann));
        server.Tell(new game.BattleEndAddLikeCountAckTargetNtf { srcUserId = Ben, targetUserId = Ann });
        server.Tell(new game.BattleEndAddLikeCountAckTargetNtf { srcUserId = GameServerSide.Me, targetUserId = Ann });
        Assert.Equal(2, Login.GetPraiseCount(Ann));
        server.Tell(new game.BattleEndAddLikeCountAckTargetNtf { srcUserId = Ben, targetUserId = GameServerSide.Me });
        Assert.Equal(("Ben", Camp.Red), (Login.userData.getBePraisedUserName, Login.userData.getPraiseUserCurCamp));
    }

    private static game.UserGameInfo User(int id) => new() { userId = id, roleName = id == Ben ? "Ben" : "" };

    private static game.FriendNtf List() => new()
    {
        fis = { new game.FriendInfoNtf { userId = Ann, fs = game.FriendStatus.fs_offline }, new game.FriendInfoNtf { userId = Ben, fs = game.FriendStatus.fs_online } },
        afs = { new game.AddFriendNtf { userId = Cid } },
        bfs = { new game.BindInviterNtf { userId = 9 } },
        fms = { new game.GameTalkNtf { userId = Ann, talkChannel = game.TalkChannel.tc_friend, chatText = "Are you there?" } },
    };
}
