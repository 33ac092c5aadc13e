namespace Server;

/// <summary>
/// The rankings, as they are this minute. Beside each place stands the one that the player had when the hour began that
/// <c>Ranking_Refresh</c> names.
/// </summary>
internal sealed class RankingsFamily(World world) : IFamily
{
    private const int Freshness = 60;
    private const int SecondsOfHour = 3600;

    private readonly record struct Kind(game.RankType Type, int Hero, int Country);

    private sealed class Ranking
    {
        public List<game.RankTopNInfo> Rows { get; set; } = [];
        public Dictionary<int, int> Before { get; set; } = [];
        public int MadeAt { get; set; }
        public int Period { get; set; }
    }

    private readonly Dictionary<Kind, Ranking> rankings = [];

    public void Register(Requests on) => on.Answer<game.RankTopNReq, game.RankTopNAck>(Answer);

    private game.ErrorCode Answer(Player player, game.RankTopNReq request, game.RankTopNAck answer)
    {
        bool isOfGuilds = request.rankType is game.RankType.RANKTYPE_GUILD_HONOR or game.RankType.RANKTYPE_GUILD_ACTIVE;
        // The first country of the list is the whole world.
        int country = request.country == world.Tables.CountryIconConfig[0].Id ? 0 : request.country;
        // Each ranking is remembered: only those that can exist are made.
        if (request.heroId != 0 && !world.Tables._HeroInfoById.ContainsKey(request.heroId) || country != 0 && !world.Tables._CountryIconConfigById.ContainsKey(country))
            return game.ErrorCode.ec_none;
        var rows = Make(new Kind(request.rankType, request.heroId, country)).Rows;
        int own = isOfGuilds ? (int)world.CardOf(player).GuildId : player.Id;
        int place = rows.FindIndex(row => row.userId == own);
        answer.playerRanking = place + 1;
        answer.myScore = place >= 0 ? rows[place].score : 0;
        answer.tops.AddRange(rows.Skip(Math.Max(0, request.startRanking - 1)).Take(world.Constant.TopnReqRowsNum));
        return game.ErrorCode.ec_none;
    }

    private Ranking Make(Kind kind)
    {
        if (!rankings.TryGetValue(kind, out var ranking))
            rankings.Add(kind, ranking = new Ranking());
        if (ranking.MadeAt != 0 && Math.Abs(world.Now - ranking.MadeAt) < Freshness)
            return ranking;
        int period = world.Now / (SecondsOfHour * Math.Max(1, world.Constant.Ranking_Refresh));
        if (period != ranking.Period)
        {
            ranking.Period = period;
            ranking.Before = ranking.Rows.Select(static (row, i) => (row.userId, Place: i + 1)).ToDictionary(static row => row.userId, static row => row.Place);
        }
        ranking.MadeAt = world.Now;
        ranking.Rows = [.. List(kind).Where(static row => row.score > 0).OrderByDescending(static row => row.score).ThenBy(static row => row.userId)];
        foreach (var row in ranking.Rows)
            row.rankiChange = ranking.Before.GetValueOrDefault(row.userId);
        return ranking;
    }

    private IEnumerable<game.RankTopNInfo> List(Kind kind) =>
        kind.Type is game.RankType.RANKTYPE_GUILD_HONOR or game.RankType.RANKTYPE_GUILD_ACTIVE ? ListGuilds(kind) : ListPlayers(kind);

    private IEnumerable<game.RankTopNInfo> ListPlayers(Kind kind)
    {
        foreach (int id in world.Players.AllIds())
        {
            var player = world.Players.Find(id)!;
            var card = world.CardOf(player);
            if (kind.Country != 0 && card.Country != kind.Country)
                continue;
            yield return new game.RankTopNInfo
            {
                userId = id, roleName = card.Name, roleIcon = card.Icon, iconFrame = card.IconFrame, level = card.Level, country = card.Country,
                guildName = card.GuildName, guildIcon = card.GuildIcon, haveGoldForce = card.HasGoldPass,
                achievementId = card.AchievementId, achievementLevel = card.AchievementLevel,
                heroId = kind.Hero, score = ScoreOf(player, kind, card),
            };
        }
    }

    /// <summary>Guilds are as good as their members are together.</summary>
    private IEnumerable<game.RankTopNInfo> ListGuilds(Kind kind)
    {
        var members = world.Players.AllIds().Select(id => world.Players.Find(id)!).Select(player => (Player: player, Card: world.CardOf(player)));
        foreach (var guild in members.Where(static member => member.Card.GuildId != 0).GroupBy(static member => member.Card.GuildId))
        {
            var first = guild.First().Card;
            yield return new game.RankTopNInfo
            {
                userId = (int)guild.Key, roleName = first.GuildName, roleIcon = first.GuildIcon, guildMembersCount = guild.Count(),
                country = world.Tables.CountryIconConfig[0].Id,
                score = guild.Sum(member => kind.Type == game.RankType.RANKTYPE_GUILD_HONOR ? member.Card.SeasonScore : member.Card.Activity),
            };
        }
    }

    private static int ScoreOf(Player player, Kind kind, PlayerCard card)
    {
        var wardrobe = player.Part<Wardrobe>();
        var log = player.Part<BattleLog>();
        return kind.Type switch
        {
            game.RankType.RANKTYPE_GLOBAL when kind.Hero != 0 => wardrobe.Heroes.GetValueOrDefault(kind.Hero)?.Stars ?? 0,
            game.RankType.RANKTYPE_GLOBAL => wardrobe.Heroes.Values.Sum(static hero => hero.Stars),
            game.RankType.RANKTYPE_HONOR => card.SeasonScore,
            game.RankType.RANKTYPE_SECTION => wardrobe.Heroes.Values.Select(static hero => hero.Stars).DefaultIfEmpty().Max(),
            game.RankType.RANKTYPE_WIN_FR => log.WinsIn(game.GameMode.FORCERITE),
            game.RankType.RANKTYPE_WIN_MOBA => log.WinsIn(game.GameMode.MOBA),
            game.RankType.RANKTYPE_WIN_GANK => log.WinsIn(game.GameMode.GANK),
            game.RankType.RANKTYPE_COUNT_HERO => wardrobe.Heroes.Count,
            game.RankType.RANKTYPE_COUNT_SKIN => wardrobe.Skins.Count,
            game.RankType.RANKTYPE_COUNT_FORCE => wardrobe.Forces.Count,
            game.RankType.RANKTYPE_COUNT_HEADWEAR => wardrobe.HeadWears.Count,
            game.RankType.RANKTYPE_COUNT_WEAPON => wardrobe.Weapons.Count,
            game.RankType.RANKTYPE_ABYSMGANK => player.Part<Purse>().AbyssScore,
            _ => 0,
        };
    }
}
