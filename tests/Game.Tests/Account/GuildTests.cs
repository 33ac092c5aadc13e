using ZyQ;

namespace Game.Tests.Account;

public sealed class GuildTests : IDisposable
{
    private const int Me = GameServerSide.Me;
    private const int Ann = 100002;
    private const int Ben = 100003;
    private const int Cid = 100004;

    private readonly GameServerSide server = new();

    private static GameData Data => DataManager.GameData;

    public void Dispose() => server.Dispose();

    [Fact]
    public void Long_names_are_held_back()
    {
        UIEventSystem.DispachEvent(ZyQUIEvent.GuildCreateReq, "八个汉字的公会名", 1, 1, 10);
        UIEventSystem.DispachEvent(ZyQUIEvent.GuildCreateReq, "Fourteen14Abcd", 1, 1, 10);
        Assert.Equal("Fourteen14Abcd", server.Read<game.GuildCreateReq>().name);
    }

    [Fact]
    public void A_guild_is_the_same_however_its_number_is_written()
    {
        UIEventSystem.DispachEvent(ZyQUIEvent.GuildSearchReq, "0", 10);
        server.Tell(new game.GuildSearchAck { guildInfos = { new game.GuildBaseInfo { id = 42, memberCount = 3 }, new game.GuildBaseInfo { id = 43 }, new game.GuildBaseInfo { id = 123456, memberCount = 1 } } });
        Assert.Equal([("00042", 1), ("123456", 3)], Data.GuildInfo.Select(guild => (guild.GuildID, guild.GuildRank)));

        UIEventSystem.DispachEvent(ZyQUIEvent.GuildJoinReq, "42", 10);
        server.Tell(new game.GuildJoinAck());
        Assert.True(Data.GuildInfo[0].IsApply);
        for (int i = 0; i < 2; i++)
        {
            UIEventSystem.DispachEvent(ZyQUIEvent.GetApplyListReq, Me, 10);
            server.Tell(new game.GetApplyListAck { guildIds = { 42 } });
        }
        UIEventSystem.DispachEvent(ZyQUIEvent.CancelGuildApplyReq, "00042", 10);
        server.Tell(new game.CancelGuildApplyAck());
        Assert.Empty(Login.guildData.applyGuildIds);
    }

    [Fact]
    public void Members_are_ordered_let_in_promoted_and_sent_off()
    {
        Enter();
        Assert.Equal([Me, Ann, 8, 7], Order()); // away goes behind, whatever his position
        Assert.Equal(("00042", 1, 4), (Login.guildData.curUserGuildID, Login.guildData.curUserGuildPosition, Login.guildData.memberCount));

        UIEventSystem.DispachEvent(ZyQUIEvent.GuildApprovalJoinReq, Ben, true, 10);
        server.Tell(new game.GuildApprovalJoinAck());
        var ben = Data.GetGuildMembersByUserID(Ben);
        Assert.Equal((4, true, 5), (ben.Position, ben.IsHaveForcePass, Login.guildData.memberCount));

        UIEventSystem.DispachEvent(ZyQUIEvent.GuildApprovalAllJoinReq, true, 10);
        server.Tell(new game.GuildApprovalAllJoinAck { successUserIds = { Cid } });
        Assert.Equal((6, 0), (Login.guildData.memberCount, Data.GuildApply.Count));

        UIEventSystem.DispachEvent(ZyQUIEvent.GuildKickReq, 7, 10);
        server.Tell(new game.GuildKickAck());
        Assert.Equal(5, Login.guildData.memberCount);

        UIEventSystem.DispachEvent(ZyQUIEvent.GuildAppointReq, Ann, 1, 10);
        server.Tell(new game.GuildAppointAck());
        Assert.Equal([Ann, Me], Order().Take(2));
        Assert.Equal(2, Login.guildData.curUserGuildPosition);
    }

    [Theory]
    [InlineData(game.ErrorCode.ec_none, 0, 0, 5)]
    [InlineData(game.ErrorCode.ec_none, 60, 0, 4)]           // he has to wait, and apply again
    [InlineData(game.ErrorCode.ec_guild_full, 0, 0, 4)]
    [InlineData(game.ErrorCode.ec_guild_no_jurisdiction, 0, 1, 4)]
    public void An_approval_can_fail_in_many_ways(game.ErrorCode answer, int cd, int left, int members)
    {
        Enter();
        UIEventSystem.DispachEvent(ZyQUIEvent.GuildApprovalJoinReq, Ben, true, 10);
        server.Tell(new game.GuildApprovalJoinAck { ec = answer, cd = cd });
        Assert.Equal((left, members), (Data.GuildApply.Count(apply => apply.UserID == Ben), Data.GuildMembers.Count));
    }

    [Fact]
    public void The_log_tells_newest_first_and_players_words_stay_words()
    {
        UIEventSystem.DispachEvent(ZyQUIEvent.GuildLogReq, 10);
        server.Tell(new game.GuildLogAck { logs = { Deed(9, "", 1), Deed(13, "<color=#ff0000>Ann{0}", 2), Deed(5, $"{Data.HeroInfo[0].Id}|3", 3) } });
        Assert.Equal([3, 2], Data.GuildLog.Select(entry => entry.Time));
        Assert.Equal("invited <\u200Bcolor=#ff0000>Ann{0}", Data.GuildLog[1].StatusMessages);
        Assert.Contains(Lang.Text(Data.HeroInfo[0].NameId), Data.GuildLog[0].StatusMessages);
    }

    [Fact]
    public void Invitations_wait_in_line_each_guild_once()
    {
        foreach (int guild in new[] { 11, 11, 12 })
            server.Tell(new game.GuildInviteNtf { userInfo = new game.UserBaseInfo { userId = Ann }, guildInfo = new game.GuildBaseInfo { id = guild } });
        Assert.Equal(2, Login.GuildGetCurInviteInfo(1));
        Assert.Equal("12", Login.GuildInviteInfo.guildId);
        UIEventSystem.DispachEvent(ZyQUIEvent.GuildAgreeInviteReq, "12", 10);
        Assert.Equal(12, server.Read<game.GuildAgreeInviteReq>().guildId);
        server.Tell(new game.GuildAgreeInviteAck { cd = 30 });
        Assert.Equal((false, 30), (Login.GuildUpdateInviteInfo(), Login.guildData.curGuildQuitTime));
    }

    private static int[] Order() => Data.GuildMembers.Select(member => member.UserID).ToArray();

    private static game.GuildLog Deed(int action, string about, int time) => new() { userInfo = new game.UserBaseInfo { userId = Ann }, action = action, actionData = about, actionTime = time };

    private static game.GuildMember Member(int userId, int position, game.FriendStatus status = game.FriendStatus.fs_online) =>
        new() { userInfo = new game.UserBaseInfo { userId = userId }, position = position, status = status };

    private void Enter()
    {
        UIEventSystem.DispachEvent(ZyQUIEvent.GuildInfoReq, false, 10);
        var answer = new game.GuildInfoAck { guildInfo = new game.GuildBaseInfo { id = 42, name = "Moss", memberCount = 4 } };
        answer.members.AddRange([Member(7, 3, game.FriendStatus.fs_offline), Member(Ann, 2), Member(8, 4), Member(Me, 1)]);
        foreach (int user in new[] { Ben, Cid })
            answer.applies.Add(new game.GuildApply { userInfo = new game.UserBaseInfo { userId = user }, haveGoldForce = true });
        server.Tell(answer);
    }
}
