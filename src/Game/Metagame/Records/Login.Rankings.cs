/*
 * Loads the rankings of players and guilds into GameData and keeps count of how far they have
 * come. The first page of a list clears both through BeginRanking, and later pages add to what is
 * there. ListPlayers or ListGuilds appends the new rows and moves startRank to the place of the
 * last one. RankingPage reads startRank and endOfRequest to decide whether and from where to ask
 * again, so both must be settled before the success event.
 */
namespace ZyQ;

/// <summary>The ranking lists. They come page by page, and each page begins with the last row of the one before.</summary>
public static partial class Login
{
    /// <summary>
    /// The place of the last row listed, from which the next page is asked. After places 1 to 50 it
    /// is 50: the next page's first row is 50 again and is skipped, and its second becomes 51.
    /// </summary>
    public static int startRank = 1;
    public static bool endOfRequest;
    public static int playerRanking;
    public static int myRank;
    public static int myDungeonRank;
    public static int dungeonScore;

    [ScreenEvent(ZyQUIEvent.RankTopN)]
    public static void OnRankTopNReq(game.RankType type, int heroId, int country, int wait, int startRanking)
    {
        var request = new game.RankTopNReq { rankType = type, heroId = heroId, country = country, startRanking = startRanking };
        Ask<game.RankTopNAck>(request, wait, answer =>
        {
            // Clearing waits for the answer, so the old rows stay until there are new ones. It
            // must precede the checks below, because it sets endOfRequest back.
            if (startRanking <= 1)
                BeginRanking();
            // A page with fewer rows than a full one is the last.
            if (answer.tops.Count < DataManager.Constant.TopnReqRowsNum)
                endOfRequest = true;
            playerRanking = answer.playerRanking;
            if (type is game.RankType.RANKTYPE_GUILD_HONOR or game.RankType.RANKTYPE_GUILD_ACTIVE)
                ListGuilds(answer.tops);
            else
                ListPlayers(answer, type == game.RankType.RANKTYPE_GLOBAL);
            // A page that leads no further would be the next one, too.
            if (startRank <= Math.Max(1, startRanking))
                endOfRequest = true;
            UIEventSystem.DispachEvent(ZyQUIEvent.RankTopNSuccess);
        });
    }

    private static void BeginRanking()
    {
        DataManager.GameData.ClearRankingRank();
        DataManager.GameData.ClearRankingUnionActive();
        endOfRequest = false;
        startRank = 1;
    }

    /// <summary>In the list of all players the first places have to be earned: it ends at the first one who is too weak for his.</summary>
    private static void ListPlayers(game.RankTopNAck page, bool isOfAll)
    {
        var data = DataManager.GameData;
        // For other lists both limits are 0; as places begin at 1, the check against them never
        // holds.
        int earned = isOfAll ? DataManager.Constant.Hero_Number : 0;
        int least = isOfAll ? DataManager.Constant.Hero_Rankings : 0;
        for (int i = 0; i < page.tops.Count; i++)
        {
            var player = page.tops[i];
            // Skipped rows are counted too. If the third of a first page has no score, the fourth
            // still gets place 4.
            int place = startRank + i;
            // Leaves out players without a score and those already listed, such as the row that
            // two pages share.
            if (player.score <= 0 || data._RankingRankByUserId.ContainsKey(player.userId))
                continue;
            // With limits of 3 places and 1000 points, a second player with 900 would end the list
            // after one row, while a fourth with 900 would be listed.
            if (place <= earned && player.score < least)
            {
                endOfRequest = true;
                break;
            }
            data.Add(RowOf(player, place));
        }
        userData.myScore = page.myScore;
        // Taken from the rows really listed. A page that starts at 50 and adds nothing leaves it
        // at 50, by which the caller knows the end.
        startRank = data.RankingRank.Count > 1 ? data.RankingRank[^1].Ranking : 1;
    }

    private static RankingRank RowOf(game.RankTopNInfo player, int place) => new()
    {
        UserId = player.userId,
        RoleName = player.roleName,
        RoleIcon = player.roleIcon,
        IconFrame = player.iconFrame,
        Level = player.level,
        ChampionCount = player.score,
        Ranking = place,
        LastRanking = player.rankiChange,
        ComeFrom = player.country,
        UnionName = player.guildName,
        UnionIcon = player.guildIcon,
        IsJoinUnion = player.guildName.Length > 0,
        IsHaveForcePass = player.haveGoldForce,
    };

    /// <summary>
    /// Guilds come in the same rows as players: userId carries the guild's id and roleName its
    /// name. No place has to be earned here, but scores of 0 and repeated guilds are skipped
    /// likewise.
    /// </summary>
    private static void ListGuilds(List<game.RankTopNInfo> page)
    {
        var data = DataManager.GameData;
        for (int i = 0; i < page.Count; i++)
        {
            var guild = page[i];
            string id = GuildIdToString(guild.userId);
            if (guild.score <= 0 || data._RankingUnionActiveByUserId.ContainsKey(id))
                continue;
            data.Add(new RankingUnionActive
            {
                UserId = id,
                FactionsName = guild.roleName,
                RoleIcon = guild.roleIcon,
                ChampionCount = guild.score,
                Ranking = startRank + i,
                HistoryRankId = guild.rankiChange,
                ComeFrom = guild.country,
                OnLineMember = guild.guildMembersCount,
                Member = DataManager.Constant.MaxGuildPlayer,
            });
        }
        startRank = data.RankingUnionActive.Count > 1 ? data.RankingUnionActive[^1].Ranking : 1;
    }
}
