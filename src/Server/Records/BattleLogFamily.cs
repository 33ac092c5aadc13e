/*
 * AfterBattle puts each battle at the front of the player's BattleLog and, if it was matched, adds
 * its numbers to the totals by mode and by hero. The handlers set up in Register read the same log
 * back as rows, as one battle's details, as mode totals or as a list of heroes. They look it up by
 * the user id in the request, not by who asks. The list of battles is cut while the totals go on
 * counting, so totals can't be worked out again from the list.
 */
namespace Server;

/// <summary>Remembers battles, and tells everybody who asks what a player has done in them.</summary>
internal sealed class BattleLogFamily(World world) : IFamily, IAfterBattle
{
    private const int MostBattles = 20;

    public void Register(Requests on)
    {
        on.Answer<game.FightLogReq, game.FightLogAck>((_, request, answer) =>
        {
            answer.fls.AddRange(LogOf(request.userId).Last.Select(static battle => battle.Row));
            return game.ErrorCode.ec_none;
        });
        on.Answer<game.FightLogDetailsReq, game.FightLogDetailsAck>(Detail);
        on.Answer<game.FightEvaluateReq, game.FightEvaluateAck>((_, request, answer) =>
        {
            answer.fe.AddRange(LogOf(request.userId).Modes.Values);
            return game.ErrorCode.ec_none;
        });
        on.Answer<game.FightHeroLogReq, game.FightHeroLogAck>(ListHeroes);
    }

    /// <summary>
    /// The battle goes into the list whether matched or not; the totals follow only after the check
    /// for a matched one.
    /// </summary>
    public void AfterBattle(Player player, BattleRecord record)
    {
        var log = player.Part<BattleLog>();
        log.Last.Insert(0, new LoggedBattle { Row = Describe(record), Battle = record.Battle, Dungeon = record.Dungeon });
        // One row comes in with each call, so taking out index 20, the oldest of 21, is enough to
        // keep the limit.
        if (log.Last.Count > MostBattles)
            log.Last.RemoveAt(MostBattles);
        // RankingsFamily takes its wins from the mode totals, so counting unmatched battles here
        // would let friends' games into the rankings.
        if (!record.IsMatch)
            return;
        CountMode(log, record);
        CountHero(log, record);
    }

    /// <summary>
    /// Gives an empty log for an unknown id, so callers need no null check. That log belongs to
    /// nobody: what is written to it is lost.
    /// </summary>
    private BattleLog LogOf(int userId) => world.Players.Find(userId)?.Look<BattleLog>() ?? new BattleLog();

    /// <summary>
    /// The duration comes from whichever of Battle and Dungeon is there. The team diamonds exist
    /// only in a Battle and are 0 for a dungeon. The date is the moment of logging, not the start
    /// of the battle.
    /// </summary>
    private game.FightLogData Describe(BattleRecord record) => new()
    {
        bId = record.BattleId,
        gameMode = record.Mode,
        win = (int)record.Verdict,
        mvp = record.Member.mvp,
        heroId = record.Member.heroId,
        kill = record.Member.kill,
        death = record.Member.death,
        assist = record.Member.assist,
        diamond = record.Member.diamond,
        dateTime = world.Now,
        ranking = record.Place,
        teamCount = Lineup.TeamsOf(record.Mode),
        durationTime = record.Battle?.time ?? record.Dungeon?.time ?? 0,
        team1Diamonds = record.Battle?.team1Diamonds ?? 0,
        team2Diamonds = record.Battle?.team2Diamonds ?? 0,
        team3Diamonds = record.Battle?.team3Diamonds ?? 0,
        team4Diamonds = record.Battle?.team4Diamonds ?? 0,
    };

    private static void CountMode(BattleLog log, BattleRecord record)
    {
        // The new total is put into the log before it is counted up, so the additions below land
        // in the stored object.
        if (!log.Modes.TryGetValue(record.Mode, out var total))
            log.Modes.Add(record.Mode, total = new game.FightEvaluateData { gameMode = record.Mode });
        total.count++;
        total.win += record.Verdict == BattleVerdict.Win ? 1 : 0;
        total.kill += record.Member.kill;
        total.death += record.Member.death;
        total.assist += record.Member.assist;
    }

    private static void CountHero(BattleLog log, BattleRecord record)
    {
        int id = record.Member.heroId;
        if (!log.Heroes.TryGetValue(id, out var hero))
            log.Heroes.Add(id, hero = new game.FightHeroLog { heroId = id });
        hero.kill += record.Member.kill;
        hero.death += record.Member.death;
        hero.assist += record.Member.assist;
        int won = record.Verdict == BattleVerdict.Win ? 1 : 0;
        // Each battle counts in just one of three groups. A won GANK takes gankcount from 4 to 5
        // and gankmvpcount from 2 to 3, and leaves count, win and mvp alone. In both dungeon modes
        // the second counter follows the win, not the mvp mark.
        switch (record.Mode)
        {
            case game.GameMode.GANK: (hero.gankcount, hero.gankmvpcount) = (hero.gankcount + 1, hero.gankmvpcount + won); break;
            case game.GameMode.ABYSMGANK: (hero.abysmCount, hero.abysmMvpCount) = (hero.abysmCount + 1, hero.abysmMvpCount + won); break;
            default: (hero.count, hero.win, hero.mvp) = (hero.count + 1, hero.win + won, hero.mvp + (record.Member.mvp ? 1 : 0)); break;
        }
    }

    /// <summary>Heroes that haven't fought yet are on the list, too.</summary>
    private game.ErrorCode ListHeroes(Player asker, game.FightHeroLogReq request, game.FightHeroLogAck answer)
    {
        if (world.Players.Find(request.userId) is not { } player)
            return game.ErrorCode.ec_none;
        var log = player.Look<BattleLog>();
        // Walks the heroes he owns, not those in the log. Looks and stars come from the wardrobe
        // as it is now, fights from the log.
        foreach (var (id, hero) in player.Part<Wardrobe>().Heroes)
        {
            // A row made here goes into the answer only, so asking adds no hero to the log.
            if (!log.Heroes.TryGetValue(id, out var row))
                row = new game.FightHeroLog { heroId = id };
            (row.heroQuality, row.heroScore) = (hero.Quality, hero.Stars);
            (row.skinId, row.weaponId, row.headWearId, row.forceId) = (hero.Skin, hero.Weapon, hero.HeadWear, hero.Force);
            answer.fhls.Add(row);
        }
        return game.ErrorCode.ec_none;
    }

    private game.ErrorCode Detail(Player asker, game.FightLogDetailsReq request, game.FightLogDetailsAck answer)
    {
        answer.bId = request.bId;
        // Only the battles still in the list can be found; one that has dropped out of the last 20
        // is refused like an unknown id.
        if (LogOf(request.userId).Last.Find(battle => battle.Row.bId == request.bId) is not { } found)
            return game.ErrorCode.ec_notinbattle;
        (answer.binfo, answer.ginfo) = (found.Battle, found.Dungeon);
        return game.ErrorCode.ec_none;
    }
}
