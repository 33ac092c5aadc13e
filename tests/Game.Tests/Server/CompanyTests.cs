using Protocol;
using Server;

namespace Game.Tests.Servers;

/// <summary>Friends, chat, guilds and the town, as players see them who know the protocol alone.</summary>
public sealed class CompanyTests : IDisposable
{
    private readonly TestServer server = new();
    private readonly TestPlayer anna, bert;

    public CompanyTests() => (anna, bert) = (server.Join("Anna"), server.Join("Bert"));

    public void Dispose() => server.Dispose();

    [Fact]
    public void FriendsAreAskedAndSeeEachOther()
    {
        Assert.Equal(game.ErrorCode.ec_notfriend, anna.Ask<game.AgreeFriendAck>(new game.AgreeFriendReq { agreeId = bert.Id, isAgree = true }).ec);
        Befriend();
        Assert.Equal(game.ErrorCode.ec_infriend, anna.Ask<game.AddFriendAck>(new game.AddFriendReq { targetId = bert.Id }).ec);

        server.World.DoAndTell(() => server.World.Family<RewardsFamily>().Add(server.World.Players.Find(anna.Id), activity: 0, stars: 3), "victory");
        Assert.Equal((anna.Id, 3), bert.Take<game.SeasonScoreChangeNtf>() is var change ? (change.userId, change.seasonScore) : default);

        anna.Ask<game.RoomCreateAck>(new game.RoomCreateReq { rt = game.RoomType.rt_user, gameMode = game.GameMode.MOBA });
        Assert.Equal(game.FriendStatus.fs_room, bert.Take<game.FriendStatusNtf>().fs);
        bert.Dispose();
        server.Run(1);
        Assert.Equal(game.FriendStatus.fs_offline, anna.Take<game.FriendStatusNtf>().fs);

        // What is written to somebody who is away waits for him.
        Assert.Equal("see you", Say(anna, game.TalkChannel.tc_friend, "see\u0007 you ", bert.Id).chatText);
        var again = server.Connect(bert.Key);
        again.Ask<game.RoleAck>(new game.RoleReq { token = bert.Token, version = 1 });
        again.Send(new game.LoginReq());
        var known = again.Take<game.FriendNtf>();
        Assert.Equal(("Anna", "see you"), (known.fis.Single().roleName, known.fms.Single().chatText));
    }

    [Fact]
    public void WordsReachTheirChannelAndNobodyElse()
    {
        Assert.Equal(game.ErrorCode.ec_notfriend, Say(anna, game.TalkChannel.tc_friend, "hello", bert.Id).ec);
        Assert.Equal(game.ErrorCode.ec_talklen, Say(anna, game.TalkChannel.tc_world, new string('a', 500)).ec);
        Assert.Equal(game.ErrorCode.ec_notinroom, Say(anna, game.TalkChannel.tc_team, "hello").ec);
        Assert.Equal(game.ErrorCode.ec_none, Say(anna, game.TalkChannel.tc_world, "<b>hello</b>").ec);
        Assert.Equal("<b>hello</b>", bert.Take<game.GameTalkNtf>().chatText);
        Assert.Equal(game.ErrorCode.ec_chatfast, Say(anna, game.TalkChannel.tc_world, "again").ec);

        // An invitation names the room that he is in, whatever he says.
        server.Run(5);
        long room = anna.Ask<game.RoomCreateAck>(new game.RoomCreateReq { rt = game.RoomType.rt_match, gameMode = game.GameMode.MOBA }).roomId;
        Say(anna, game.TalkChannel.tc_battleInvit, "999|1");
        Assert.Equal($"{room}|1", bert.Take<game.GameTalkNtf>().chatText);
        server.Run(5);
        anna.Ask<game.RoomCreateAck>(new game.RoomCreateReq { rt = game.RoomType.rt_user, gameMode = game.GameMode.MOBA });
        Assert.Equal(game.ErrorCode.ec_talklen, Say(anna, game.TalkChannel.tc_battleInvit, "").ec);
    }

    [Fact]
    public void AGuildIsFoundedJoinedHandedOverAndLeft()
    {
        GiveGold(anna);
        var founded = anna.Ask<game.GuildCreateAck>(new game.GuildCreateReq { name = "Moss", country = 1, icon = 1 });
        Assert.Equal((game.ErrorCode.ec_none, GuildList.FirstId), (founded.ec, founded.id));
        Assert.Equal("Moss", bert.Ask<game.GuildSearchAck>(new game.GuildSearchReq()).guildInfos.Single().name);
        bert.Ask<game.GuildJoinAck>(new game.GuildJoinReq { id = founded.id });
        Assert.Equal(bert.Id, anna.Take<game.GuildJoinNtf>().applyMsg.userInfo.userId);
        Assert.Equal(game.ErrorCode.ec_none, anna.Ask<game.GuildApprovalJoinAck>(new game.GuildApprovalJoinReq { userId = bert.Id, agree = true }).ec);
        Assert.Equal(4, bert.Take<game.GuildInfoNtf>().guildPosition);

        Assert.Equal(game.ErrorCode.ec_guild_no_jurisdiction, bert.Ask<game.GuildKickAck>(new game.GuildKickReq { targetId = anna.Id }).ec);
        Assert.Equal(game.ErrorCode.ec_guild_master_canntleave, anna.Ask<game.GuildLeaveAck>(new game.GuildLeaveReq()).ec);
        anna.Ask<game.GuildAppointAck>(new game.GuildAppointReq { targetId = bert.Id, position = 1 });
        var members = bert.Ask<game.GuildInfoAck>(new game.GuildInfoReq()).members;
        Assert.Equal([(anna.Id, 4), (bert.Id, 1)], members.Select(static member => (member.userInfo.userId, member.position)));
        Assert.Equal(game.ErrorCode.ec_none, anna.Ask<game.GuildLeaveAck>(new game.GuildLeaveReq()).ec);

        server.Restart();
        var again = server.Connect(bert.Key);
        again.Enter();
        Assert.Equal("Moss", again.Ask<game.GuildInfoAck>(new game.GuildInfoReq()).guildInfo.name);
        // With its last member a guild ends.
        again.Ask<game.GuildLeaveAck>(new game.GuildLeaveReq());
        Assert.Empty(again.Ask<game.GuildSearchAck>(new game.GuildSearchReq()).guildInfos);
    }

    [Fact]
    public void TheTownPassesStepsOnAndNothingElse()
    {
        Enter(anna);
        anna.Send(new game.LobbyPosReq { pos = new game.Vector2 { x = 700, y = 600 } });
        anna.Listen();
        Enter(bert);
        Assert.Equal((anna.Id, 700), bert.Heard.OfType<game.LobbyPlayerPosNtf>().SelectMany(static ntf => ntf.poses).Select(static place => (place.userId, place.pos.x)).Single());
        Assert.Equal(bert.Id, anna.Take<game.LobbyUserEnterNtf>().userInfo.userId);

        anna.Send(new game.GameCmd { userId = bert.Id, ct = game.CmdType.ct_automovestop, astCmd = new game.AutoMoveStopCmd() });
        anna.Send(new game.GameCmd { userId = anna.Id, ct = game.CmdType.ct_attack, atkCmd = new game.AttackCmd() });
        anna.Send(new game.GameCmd { userId = anna.Id, ct = game.CmdType.ct_automovestart });
        anna.Send(new game.GameCmd { userId = anna.Id, ct = game.CmdType.ct_automovestart, asmCmd = new game.AutoMoveStartCmd { dir = new game.Vector2 { x = 1 } } });
        server.Run(0.3);
        bert.Listen();
        var frames = bert.Heard.OfType<game.GameFrameNtf>().ToList();
        Assert.InRange(frames.Count, 3, 8);
        Assert.All(frames, static frame => Assert.Equal(1, frame.frameCount));
        var command = Messages.Decode<game.GameCmd>(frames.SelectMany(static frame => frame.gCmds).Single().data);
        Assert.Equal((anna.Id, 1f), (command.userId, command.asmCmd.dir.x));

        anna.Dispose();
        server.Run(0.5);
        Assert.Equal(anna.Id, bert.Take<game.LobbyUserLeaveNtf>().userId);

        void Enter(TestPlayer player)
        {
            player.Send(new game.LobbyEnterReq());
            while (!player.Heard.Exists(static message => message is game.StartRoomNtf))
                player.Listen();
        }
    }

    private static game.GameTalkAck Say(TestPlayer player, game.TalkChannel channel, string text, int to = 0) =>
        player.Ask<game.GameTalkAck>(new game.GameTalkReq { channel = channel, chatText = text, targetUid = to });

    private void Befriend()
    {
        anna.Ask<game.AddFriendAck>(new game.AddFriendReq { targetId = bert.Id });
        Assert.Equal("Anna", bert.Take<game.AddFriendNtf>().roleName);
        bert.Ask<game.AgreeFriendAck>(new game.AgreeFriendReq { agreeId = anna.Id, isAgree = true });
        Assert.Equal((anna.Id, bert.Id), (bert.Take<game.FriendInfoNtf>().userId, anna.Take<game.FriendInfoNtf>().userId));
    }

    private void GiveGold(TestPlayer player) =>
        server.World.DoAndTell(() => server.World.Gains.Give(server.World.Players.Find(player.Id), Gains.Gold, 100000), "gift");
}
