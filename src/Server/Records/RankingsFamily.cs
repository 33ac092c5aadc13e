/*
 * Answers requests for the top of a ranking from numbers kept in memory. Pass reads changed
 * players into the standings, a few with each call. Answer lets Make reuse or rebuild the ranking
 * for the asked type, hero and country, then finds the asker's own place and describes one page of
 * rows. So a change shows only after Pass has read the player and the remembered ranking has grown
 * too old. Guilds have no standings: their scores are summed from their members'.
 */
namespace Server;

/// <summary>
/// The rankings, as they are this minute. Beside each place stands the one that the player had when the hour began that
/// <c>Ranking_Refresh</c> names.
/// </summary>
internal sealed class RankingsFamily : IFamily, IEveryMoment
{
    /// <summary>
    /// Seconds for which a ranking is reused before it is made again.
    /// </summary>
    private const int Freshness = 60;
    private const int SecondsOfHour = 3600;

    /// <summary>Accounts that are read in one go, so that nobody has to wait for thousands.</summary>
    private const int AtOnce = 10;

    /// <summary>
    /// The key of a remembered ranking, compared by value. Hero 0 means no particular hero, Country
    /// 0 the whole world.
    /// </summary>
    private readonly record struct Kind(game.RankType Type, int Hero, int Country);

    /// <summary>What is compared of a player.</summary>
    private sealed record Standing(int Country, int Guild, Dictionary<game.RankType, int> Scores, Dictionary<int, int> Stars);

    /// <summary>A player, or a guild.</summary>
    private readonly record struct Row(int Id, int Score);

    private sealed class Ranking
    {
        public List<Row> Rows { get; set; } = [];
        /// <summary>
        /// Places by id, counted from 1, as they were in the last ranking made before the current
        /// period.
        /// </summary>
        public Dictionary<int, int> Before { get; set; } = [];
        /// <summary>
        /// 0 means that it has to be made at the next request, however fresh it is.
        /// </summary>
        public int MadeAt { get; set; }
        public int Period { get; set; }
    }

    private readonly World world;
    /// <summary>
    /// By player id. An entry is replaced when the player is read again, and none is taken out.
    /// </summary>
    private readonly Dictionary<int, Standing> standings = [];
    private readonly Dictionary<Kind, Ranking> rankings = [];

    /// <summary>Whose standing has to be read: at first everybody's.</summary>
    private readonly SortedSet<int> changed;

    /// <summary>
    /// Starts at 0, which no running season has as its id, so the first Pass begins a season too.
    /// That does no more than queue everybody, as there are no standings yet.
    /// </summary>
    private int season;

    public RankingsFamily(World world)
    {
        this.world = world;
        changed = [.. world.Players.AllIds()];
        world.Records.Changed += record =>
        {
            // Being a set, it holds a player once however often he changes before his turn.
            // Records of other kinds are passed over.
            if (record is Player player)
                changed.Add(player.Id);
        };
    }

    public void Register(Requests on) => on.Answer<game.RankTopNReq, game.RankTopNAck>(Answer);

    public void Pass(double seconds)
    {
        // Comes before the reading, or the players just read would have their new scores set to 0
        // and wait for a second turn.
        if (season != world.Family<Season>().Current.Id)
            BeginSeason();
        for (int i = 0; i < AtOnce && changed.Count > 0; i++)
        {
            // The lowest id goes first; 25 changed players take three calls. He is taken out
            // before he is read, so a change that comes up during the reading queues him again.
            int id = changed.Min;
            changed.Remove(id);
            if (world.Players.Find(id) is { } player)
                standings[id] = Read(player);
        }
    }

    /// <summary>Everybody begins without stars, also who stays away.</summary>
    private void BeginSeason()
    {
        season = world.Family<Season>().Current.Id;
        // Reading everybody again takes many calls. Until a player's turn comes, he would stand in
        // the new season with his old score.
        foreach (var standing in standings.Values)
            standing.Scores[game.RankType.RANKTYPE_HONOR] = standing.Scores[game.RankType.RANKTYPE_GUILD_HONOR] = 0;
        // Without this a ranking made less than a minute ago would still show the old season.
        foreach (var ranking in rankings.Values)
            ranking.MadeAt = 0;
        changed.UnionWith(world.Players.AllIds());
    }

    private game.ErrorCode Answer(Player player, game.RankTopNReq request, game.RankTopNAck answer)
    {
        // The first country of the list is the whole world.
        int country = request.country == world.Tables.CountryIconConfig[0].Id ? 0 : request.country;
        // Each ranking is remembered: only those that can exist are made.
        if (request.heroId != 0 && !world.Tables._HeroInfoById.ContainsKey(request.heroId) || country != 0 && !world.Tables._CountryIconConfigById.ContainsKey(country))
            return game.ErrorCode.ec_none;
        var kind = new Kind(request.rankType, request.heroId, country);
        var ranking = Make(kind);
        // Whoever has no guild looks for id 0, which ListGuilds leaves out, and so gets place 0
        // and score 0.
        int own = IsOfGuilds(kind) ? (int)world.CardOf(player).GuildId : player.Id;
        // Searched in the whole ranking, so he learns his place even if it isn't on the page he
        // asked for. Not found is -1, which becomes place 0.
        int place = ranking.Rows.FindIndex(row => row.Id == own);
        answer.playerRanking = place + 1;
        answer.myScore = place >= 0 ? ranking.Rows[place].Score : 0;
        // startRanking counts from 1: 21 skips 20 rows, while 0 or less begins at the top.
        foreach (var row in ranking.Rows.Skip(Math.Max(0, request.startRanking - 1)).Take(world.Constant.TopnReqRowsNum))
        {
            var shown = Describe(kind, row);
            // This is the earlier place itself, not the difference. 0 means that he had none.
            shown.rankiChange = ranking.Before.GetValueOrDefault(row.Id);
            answer.tops.Add(shown);
        }
        return game.ErrorCode.ec_none;
    }

    private Ranking Make(Kind kind)
    {
        if (!rankings.TryGetValue(kind, out var ranking))
            rankings.Add(kind, ranking = new Ranking());
        // The absolute value matters where the clock was set back: a negative age would count as
        // fresh until the clock had caught up.
        if (ranking.MadeAt != 0 && Math.Abs(world.Now - ranking.MadeAt) < Freshness)
            return ranking;
        // A whole division, so the number changes only at the borders. With a refresh of 2 hours,
        // 14500 / 7200 gives 2, and it stays 2 until 21600. The lower limit of 1 keeps the divisor
        // from being 0.
        int period = world.Now / (SecondsOfHour * Math.Max(1, world.Constant.Ranking_Refresh));
        if (period != ranking.Period)
        {
            ranking.Period = period;
            // Has to run before Rows is replaced below, as it keeps the places of the old rows. A
            // ranking made for the first time has no rows yet, so nobody in it has an earlier
            // place.
            ranking.Before = ranking.Rows.Select(static (row, i) => (row.Id, Place: i + 1)).ToDictionary(static row => row.Id, static row => row.Place);
        }
        ranking.MadeAt = world.Now;
        // The country counts for players only; a guild ranking has the same rows for each country.
        var all = IsOfGuilds(kind) ? ListGuilds(kind) : ListPlayers(kind);
        // Whoever has nothing isn't ranked. Equal scores go by the lower id, so places don't swap
        // between two makings. The list is filled here at once, so later changes to the standings
        // don't touch it.
        ranking.Rows = [.. all.Where(static row => row.Score > 0).OrderByDescending(static row => row.Score).ThenBy(static row => row.Id)];
        return ranking;
    }

    private static bool IsOfGuilds(Kind kind) => kind.Type is game.RankType.RANKTYPE_GUILD_HONOR or game.RankType.RANKTYPE_GUILD_ACTIVE;

    private IEnumerable<Row> ListPlayers(Kind kind)
    {
        foreach (var (id, standing) in standings)
        {
            // The hero matters in RANKTYPE_GLOBAL only, where his stars replace the sum of all. A
            // hero the player lacks and a type without a score both give 0, which Make drops.
            if (kind.Country == 0 || standing.Country == kind.Country)
                yield return new Row(id, kind is { Type: game.RankType.RANKTYPE_GLOBAL, Hero: not 0 } ? standing.Stars.GetValueOrDefault(kind.Hero) : standing.Scores.GetValueOrDefault(kind.Type));
        }
    }

    /// <summary>Guilds are as good as their members are together.</summary>
    private IEnumerable<Row> ListGuilds(Kind kind) => standings.Values.Where(static member => member.Guild != 0).GroupBy(static member => member.Guild)
        .Select(guild => new Row(guild.Key, guild.Sum(member => member.Scores.GetValueOrDefault(kind.Type))));

    private game.RankTopNInfo Describe(Kind kind, Row row)
    {
        if (IsOfGuilds(kind))
        {
            // A guild may be gone since the ranking was made; its row then stays, with an empty
            // name and zeros.
            var guild = world.Family<GuildsFamily>().Find(row.Id);
            return new game.RankTopNInfo
            {
                userId = row.Id, roleName = guild?.Name ?? "", roleIcon = guild?.Icon ?? 0, guildMembersCount = guild?.Members.Count ?? 0,
                country = world.Tables.CountryIconConfig[0].Id, score = row.Score,
            };
        }
        // The ids come from the standings, which hold only players that were found when they were
        // read.
        var card = world.CardOf(world.Players.Find(row.Id)!);
        return new game.RankTopNInfo
        {
            userId = row.Id, roleName = card.Name, roleIcon = card.Icon, iconFrame = card.IconFrame, level = card.Level, country = card.Country,
            guildName = card.GuildName, guildIcon = card.GuildIcon, haveGoldForce = card.HasGoldPass,
            achievementId = card.AchievementId, achievementLevel = card.AchievementLevel,
            heroId = kind.Hero, score = row.Score,
        };
    }

    private Standing Read(Player player)
    {
        var card = world.CardOf(player);
        var wardrobe = player.Part<Wardrobe>();
        var log = player.Look<BattleLog>();
        var stars = wardrobe.Heroes.ToDictionary(static hero => hero.Key, static hero => hero.Value.Stars);
        // Takes the numbers out of the player once, so that making a ranking needs no look at his
        // record. The season score stands under two types because guild sums look it up by their
        // own.
        return new Standing(card.Country, (int)card.GuildId, new()
        {
            [game.RankType.RANKTYPE_GLOBAL] = stars.Values.Sum(),
            [game.RankType.RANKTYPE_HONOR] = card.SeasonScore,
            [game.RankType.RANKTYPE_SECTION] = stars.Values.DefaultIfEmpty().Max(),
            [game.RankType.RANKTYPE_WIN_FR] = log.WinsIn(game.GameMode.FORCERITE),
            [game.RankType.RANKTYPE_WIN_MOBA] = log.WinsIn(game.GameMode.MOBA),
            [game.RankType.RANKTYPE_WIN_GANK] = log.WinsIn(game.GameMode.GANK),
            [game.RankType.RANKTYPE_GUILD_HONOR] = card.SeasonScore,
            [game.RankType.RANKTYPE_GUILD_ACTIVE] = card.Activity,
            [game.RankType.RANKTYPE_COUNT_HERO] = wardrobe.Heroes.Count,
            [game.RankType.RANKTYPE_COUNT_SKIN] = wardrobe.Skins.Count,
            [game.RankType.RANKTYPE_COUNT_FORCE] = wardrobe.Forces.Count,
            [game.RankType.RANKTYPE_COUNT_HEADWEAR] = wardrobe.HeadWears.Count,
            [game.RankType.RANKTYPE_COUNT_WEAPON] = wardrobe.Weapons.Count,
            [game.RankType.RANKTYPE_ABYSMGANK] = player.Part<Purse>().AbyssScore,
        }, stars);
    }
}
