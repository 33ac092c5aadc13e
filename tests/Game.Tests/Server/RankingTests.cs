using Server;

namespace Game.Tests.Servers;

public sealed class RankingTests : IDisposable
{
    private const int Hero = 11000001;

    private readonly TestServer server = new();
    private readonly TestPlayer anna, bert;

    public RankingTests() => (anna, bert) = (server.Join("Anna"), server.Join("Bert"));

    public void Dispose() => server.Dispose();

    [Fact]
    public void PlacesFollowWhatPlayersDoAndOutliveTheServer()
    {
        SetStars(bert, 30);
        Assert.Equal([bert.Id, anna.Id], Ask(anna, game.RankType.RANKTYPE_GLOBAL).tops.ConvertAll(static row => row.userId));
        SetStars(anna, 40);
        server.Run(61);
        var now = Ask(anna, game.RankType.RANKTYPE_GLOBAL);
        Assert.Equal([("Anna", 42), ("Bert", 32)], now.tops.ConvertAll(static row => (row.roleName, row.score)));
        Assert.Equal((1, 42), (now.playerRanking, now.myScore));

        server.Restart();
        var again = server.Connect(bert.Key);
        again.Enter();
        Assert.Equal(2, Ask(again, game.RankType.RANKTYPE_GLOBAL).playerRanking);
        Assert.Equal([40, 30], Ask(again, game.RankType.RANKTYPE_GLOBAL, Hero).tops.ConvertAll(static row => row.score));
    }

    [Fact]
    public void AGuildCountsAsMuchAsItsMembers()
    {
        server.World.Do(() => server.World.Gains.Give(Account(anna), Gains.Gold, 100_000), "gift");
        long guild = anna.Ask<game.GuildCreateAck>(new game.GuildCreateReq { name = "Moss", country = 1, icon = 1 }).id;
        bert.Ask<game.GuildJoinAck>(new game.GuildJoinReq { id = guild });
        anna.Ask<game.GuildApprovalJoinAck>(new game.GuildApprovalJoinReq { userId = bert.Id, agree = true });
        server.World.Do(() => (Account(anna).Part<Fights>().Count, Account(bert).Part<Fights>().Count) = (3, 4), "battles");
        var row = Ask(bert, game.RankType.RANKTYPE_GUILD_ACTIVE).tops.Single();
        Assert.Equal(("Moss", 2, 7), (row.roleName, row.guildMembersCount, row.score));
    }

    private game.RankTopNAck Ask(TestPlayer player, game.RankType type, int hero = 0)
    {
        server.Run(0.1);
        return player.Ask<game.RankTopNAck>(new game.RankTopNReq { rankType = type, heroId = hero });
    }

    private void SetStars(TestPlayer player, int stars) => server.World.Do(() => Account(player).Part<Wardrobe>().Heroes[Hero].Stars = stars, "stars");

    private Player Account(TestPlayer player) => server.World.Players.Find(player.Id);
}
