/*
 * Fetches how a player has done with each hero and puts the answer in two places. When the player
 * asked for is the one logged in, UpdateOwnRecords first copies the figures onto the heroes he
 * holds. ListHeroRecords then rebuilds CommonHeroRank in DataManager.GameData for whichever player
 * it was. The success event goes out last, so that its listeners find rows already filled and
 * sorted.
 */
namespace ZyQ;

/// <summary>How the player on screen has done with each of his heroes.</summary>
public static partial class Login
{
    [ScreenEvent(ZyQUIEvent.GetFightHeroLog)]
    public static void OnFightHeroLogReq(int userId, int wait = 10) =>
        Ask<game.FightHeroLogAck>(new game.FightHeroLogReq { userId = userId }, wait, answer =>
        {
            // Despite its name, loginServerID is compared with a user id here. Without this test
            // another player's figures would overwrite those of the own heroes.
            if (userId == GameManager.Ins.loginServerID)
                UpdateOwnRecords(answer.fhls);
            ListHeroRecords(answer.fhls);
            UIEventSystem.DispachEvent(ZyQUIEvent.GetFightHeroLogSuccess);
        });

    private static void UpdateOwnRecords(List<game.FightHeroLog> logs)
    {
        foreach (var log in logs)
        {
            // A hero that GameData does not know is left out here, yet still gets a row in the
            // list.
            if (DataManager.GameData.GetHeroByHeroId(log.heroId) is not { } hero)
                continue;
            hero.TotalUsage = log.count;
            hero.WinRate = GameManager.Percent(log.win, log.count);
            hero.MVPRate = log.count != 0 ? log.mvp : 0;
            hero.WinCount = log.count != 0 ? log.win : hero.WinCount;
            (hero.Kill, hero.Death, hero.Assist) = (log.kill, log.death, log.assist);
            hero.TotalUsageInDungeon = log.gankcount;
            hero.DominateCount = log.gankmvpcount;
            hero.DominateRate = GameManager.Percent(log.gankmvpcount, log.gankcount);
            hero.TotalUsageInAD = log.abysmCount;
            hero.ADCount = log.abysmMvpCount;
            hero.ADRate = log.abysmCount > 0 ? log.abysmMvpCount / log.abysmCount : 0;
        }
    }

    /// <summary>By stars, quality and victories, the best first; among equals in the order of their ids.</summary>
    private static void ListHeroRecords(List<game.FightHeroLog> logs)
    {
        var data = DataManager.GameData;
        // GameData keeps one list for all players, so rows of the last one looked at must go
        // first.
        data.ClearCommonHeroRank();
        foreach (var log in logs)
        {
            var row = new CommonHeroRank
            {
                Id = log.heroId,
                EquipRound = log.count,
                WinTimes = log.win,
                WinRate = GameManager.Percent(log.win, log.count),
                WinMVP = log.mvp,
                Gankcount = log.gankcount,
                GankMVPcount = log.gankmvpcount,
                Quality = log.heroQuality,
                Stars = log.heroScore,
                skinId = log.skinId,
                WeaponId = log.weaponId,
                HeadWearId = log.headWearId,
                ForceId = log.forceId,
            };
            // These four are filled after the initialiser, because out needs the fields of a row
            // that already exists.
            GetStarsSegment(log.heroScore, out row.RankIcon, out row.RankStars, out row.RankShowStars, out row.RankDescribe);
            data.Add(row);
        }
        // Swapping a and b turns the order round for stars, quality and win rate, while the ids
        // stay ascending. Heroes 7 and 4 with the same three figures are compared as 7 with 4, so
        // hero 4 comes first.
        StableSort.Sort(data.CommonHeroRank, static (a, b) =>
            (b.Stars, b.Quality, b.WinRate, a.Id).CompareTo((a.Stars, a.Quality, a.WinRate, b.Id)));
    }
}
