using ZyQ;

namespace Game.Tests.Account;

public sealed class ChatTests : IDisposable
{
    private const int Ann = 100002;
    private const int Ben = 100003;

    private readonly GameServerSide server = new();

    private static GameData Data => DataManager.GameData;

    public void Dispose() => server.Dispose();

    [Fact]
    public void Old_lines_leave_the_lists_but_are_still_found()
    {
        int kept = DataManager.Constant.ChatNum;
        for (int i = 0; i <= kept; i++)
            Login.OnGameTalkNtf(Said(Ann, game.TalkChannel.tc_world, $"line {i}", 100 + i));
        // One that was late on its way stands where it belongs.
        Login.OnGameTalkNtf(Said(Ann, game.TalkChannel.tc_guild, "late", 110));
        Assert.Equal((kept, kept, 1), (Data.AllTalk.Count, Data.WorldTalk.Count, Data.GuildTalk.Count));
        Assert.Equal("line 1", Data.WorldTalk[0].Content);
        Assert.Equal("line 0", Data.GetWorldTalkById(Data.WorldTalk[0].Id - 1).Content);
        Assert.Equal(["line 10", "late", "line 11"], Data.AllTalk.SkipWhile(line => line.Content != "line 10").Take(3).Select(line => line.Content));
    }

    [Theory]
    [InlineData("room7|3", true, "room7", 3)]
    [InlineData("room7", false, "", 0)]
    [InlineData("room7|soon", false, "", 0)]
    [InlineData("|", false, "", 0)]
    public void An_invitation_names_room_and_mode(string text, bool invites, string room, int mode)
    {
        server.Tell(Said(Ann, game.TalkChannel.tc_battleInvit, text, 1));
        var line = Data.AllTalk[^1];
        Assert.Equal((invites, room, mode, text), (line.IsInvite, line.RoomId, line.GameMode, line.Content));
        Assert.Empty(Data.WorldTalk);
    }

    [Fact]
    public void Friends_are_ordered_by_who_wrote_last()
    {
        foreach (int friend in new[] { Ann, Ben, Ann })
            server.Tell(Said(friend, game.TalkChannel.tc_friend, "hello", 1));
        Assert.Equal([Ann, Ben], Login.friendTalkUserId);
        Assert.True(Login.ShowFriendTalkRedDot(Ann) && Login.ShowFriendTalkRedDot(Ben));

        UIEventSystem.DispachEvent(ZyQUIEvent.GameTalk, (int)game.TalkChannel.tc_friend, "hi <b>you</b>", Ben);
        Assert.Equal(Ben, server.Read<game.GameTalkReq>().targetUid);
        server.Tell(new game.GameTalkAck { chatText = "hi you" });
        Assert.Equal([Ben, Ann], Login.friendTalkUserId);
        var own = Data.GetFriendTalkById(Login.GetFriendTalkList(Ben)[^1]);
        Assert.Equal(("hi you", Ben, GameServerSide.Me), (own.Content, own.ChatObjUserId, own.UserID));
        Assert.Equal(2, Login.GetFriendTalkList(Ann).Count);
    }

    [Theory]
    [InlineData(game.TalkChannel.tc_world, game.ErrorCode.ec_none, 1)] // the line itself comes as a notice
    [InlineData(game.TalkChannel.tc_friend, game.ErrorCode.ec_user_nosay, 0)]
    [InlineData(game.TalkChannel.tc_friend, game.ErrorCode.ec_chatfast, 0)]
    public void Nothing_is_entered_that_was_not_said(game.TalkChannel channel, game.ErrorCode answer, int succeeded)
    {
        int heard = 0;
        EventSystem.Callback count = _ => heard++;
        UIEventSystem.AddEventListen(ZyQUIEvent.GameTalkSuccess, count);
        UIEventSystem.DispachEvent(ZyQUIEvent.GameTalk, (int)channel, "hello", Ann);
        server.Tell(new game.GameTalkAck { ec = answer, chatText = "hello" });
        UIEventSystem.RemoveEventListen(ZyQUIEvent.GameTalkSuccess, count);
        Assert.Equal((succeeded, 0), (heard, Data.AllTalk.Count));
    }

    [Theory]
    [InlineData(0, "Thai", "hello", "hello")]
    [InlineData(1, "English", "hello", "")]
    [InlineData(2, "Chinese", "", "你好")]
    public void Notices_run_in_the_players_language(int area, string language, string top, string bottom)
    {
        server.Root.language = language;
        server.Tell(new game.GMNoticeNtf { area = area, notices = { new game.NoticeData { language = "Chinese", content = "你好" }, new game.NoticeData { language = "English", content = "hello" } } });
        Assert.Equal((top, bottom), (Login.TopShowSystemMessage(), Login.ButtomShowSystemMessage()));
        Login.RemoveTopSystemMessage();
        Login.RemoveButtomSystemMessage();
        Assert.False(Login.TopUpdateSystemMessage() || Login.ButtomUpdateSystemMessage());
    }

    private static game.GameTalkNtf Said(int userId, game.TalkChannel channel, string text, long time) => new() { userId = userId, talkChannel = channel, chatText = text, chatTime = time };
}
