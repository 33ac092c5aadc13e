/*
 * Plays guild life through requests to a test server: applying, being taken in, leaving, being
 * kicked, given a rank and logged. xUnit builds the class anew for each test, so the constructor
 * gives every one its own server, three players and a guild that Anna founds and answers for.
 * Apply and Accept bring a player in; Forget empties what a client has heard, so that a following
 * Take finds a notice of the step under test.
 */
using Server;

namespace Game.Tests.Servers;

/// <summary>Guilds over weeks: who is there, who isn't, and what they hear of each other.</summary>
public sealed class GuildTests : IDisposable
{
    private const int WinterBear = 12000102;

    private readonly TestServer server = new();
    private readonly TestPlayer anna, bert, cleo;
    private readonly long guild;

    public GuildTests()
    {
        (anna, bert, cleo) = (server.Join("Anna"), server.Join("Bert"), server.Join("Cleo"));
        Give(anna, Gains.Gold, 10000);
        guild = anna.Ask<game.GuildCreateAck>(new game.GuildCreateReq { name = "Moss", country = 1, icon = 1 }).id;
    }

    public void Dispose() => server.Dispose();

    [Fact]
    public void Who_is_away_is_taken_in_and_sent_off_all_the_same()
    {
        Apply(bert);
        bert.Dispose();
        server.Run(1);
        // Accept needs only his id, so it works while his connection is closed. A new connection
        // with the same key then logs in as a member at position 4.
        Assert.Equal(game.ErrorCode.ec_none, Accept(bert).ec);
        var again = server.Connect(bert.Key);
        Assert.Equal((guild, 4), MembershipOf(again));
        again.Dispose();
        server.Run(1);

        Assert.Equal(game.ErrorCode.ec_none, anna.Ask<game.GuildKickAck>(new game.GuildKickReq { targetId = bert.Id }).ec);
        again = server.Connect(bert.Key);
        Assert.Equal((0, 0), MembershipOf(again));
        // The kick starts a wait: cd is above zero right after it and zero two hours later.
        Assert.True(again.Ask<game.GuildJoinAck>(new game.GuildJoinReq { id = guild }).cd > 0);
        server.Date = server.Date.AddHours(2);
        Assert.Equal(0, again.Ask<game.GuildJoinAck>(new game.GuildJoinReq { id = guild }).cd);
    }

    [Fact]
    public void An_application_that_comes_to_nothing_leaves_the_list_of_the_one_who_said_yes_to_all()
    {
        Apply(bert);
        Accept(bert);
        bert.Ask<game.GuildLeaveAck>(new game.GuildLeaveReq());
        // Lets the wait after leaving run out, so that his second application is taken up.
        server.Date = server.Date.AddHours(2);
        Apply(bert);
        Apply(cleo);
        // He has just left another guild since.
        server.World.Players.Find(bert.Id).Part<Membership>().LeftAt = server.World.Now;

        Forget(anna);
        // Both are on the list, but Bert's LeftAt has just been set to now, which puts him back in
        // the wait: Cleo alone succeeds, and Anna is told to drop his entry.
        var answer = anna.Ask<game.GuildApprovalAllJoinAck>(new game.GuildApprovalAllJoinReq { agree = true, userIds = { bert.Id, cleo.Id } });
        Assert.Equal([cleo.Id], answer.successUserIds);
        var gone = anna.Take<game.GuildJoinNtf>();
        Assert.Equal((bert.Id, game.GuildJoinNtfType.gjointft_del), (gone.applyMsg.userInfo.userId, gone.type));
    }

    [Fact]
    public void Members_hear_who_leads_and_what_the_others_win()
    {
        foreach (var player in new[] { bert, cleo })
        {
            Apply(player);
            Accept(player);
        }
        Forget(bert);
        Forget(cleo);
        anna.Ask<game.GuildAppointAck>(new game.GuildAppointReq { targetId = bert.Id, position = 2 });
        Assert.Equal(2, bert.Take<game.GuildInfoNtf>().guildPosition);
        cleo.Take<game.GuildRefreshNtf>();

        Give(bert, WinterBear, 1);
        // The second gift of the same skin must add no second entry to the log, as Single below
        // fails on two.
        Give(bert, WinterBear, 1);
        server.World.Players.Find(bert.Id).Part<Fights>().Count = 7;
        var log = cleo.Ask<game.GuildLogAck>(new game.GuildLogReq()).logs;
        Assert.Equal((int)ZyQ.ActionId.GetSkin, log.Single(entry => entry.actionData == $"{WinterBear}").action);
        Assert.Equal(7, cleo.Ask<game.GuildInfoAck>(new game.GuildInfoReq()).members.Single(member => member.userInfo.userId == bert.Id).userInfo.activeValue);
    }

    private void Apply(TestPlayer player) => Assert.Equal(game.ErrorCode.ec_none, player.Ask<game.GuildJoinAck>(new game.GuildJoinReq { id = guild }).ec);

    private game.GuildApprovalJoinAck Accept(TestPlayer player) => anna.Ask<game.GuildApprovalJoinAck>(new game.GuildApprovalJoinReq { userId = player.Id, agree = true });

    private void Give(TestPlayer player, int good, int count) =>
        server.World.DoAndTell(() => server.World.Gains.Give(server.World.Players.Find(player.Id), good, count), "gift");

    private static void Forget(TestPlayer player)
    {
        // Listen comes before Clear so that notices sent but not yet read go too; a later Take
        // could otherwise return one of them.
        player.Listen();
        player.Heard.Clear();
    }

    /// <summary>As the login tells it.</summary>
    private static (long Guild, int Position) MembershipOf(TestPlayer player)
    {
        player.Ask<game.RoleAck>(new game.RoleReq { token = player.Token, version = 1 });
        player.Ask<game.LoginAck>(new game.LoginReq());
        var told = player.Take<game.LoginEndNtf>();
        return (told.guildId, told.guildPosition);
    }
}
