/*
 * Translates the record of a finished match into deeds for one player. AfterBattle first hands the
 * pay to RewardsFamily, then reports what he did through World.Count, and leaves winning and
 * losing to CountOutcome. Two small tables add a deed of the mode's own where there is one.
 */
namespace Server;

/// <summary>Fills a player's tracks behind a battle, and tells his tasks and achievements what he did. Battles among friends don't count.</summary>
internal sealed class BattleDeeds(World world) : IFamily, IAfterBattle
{
    private const int FirstPlace = 1;

    public void Register(Requests on)
    {
    }

    public void AfterBattle(Player player, BattleRecord record)
    {
        if (!record.IsMatch)
            return;
        world.Family<RewardsFamily>().Add(player, record.Pay.Activity, record.Pay.SeasonStars);
        var did = record.Member;
        world.Count(player, Deed.FinishBattle);
        // Kills, assists and deaths may be zero; World.Count drops those.
        world.Count(player, Deed.Kill, did.kill);
        world.Count(player, Deed.Assist, did.assist);
        world.Count(player, Deed.Die, did.death);
        if (did.mvp)
            world.Count(player, Deed.BeBest);
        // Counts once per battle, however many friends were in the team.
        if (record.Team.Any(mate => player.Part<Friendships>().Friends.Contains(mate.userId)))
            world.Count(player, Deed.PlayWithFriend);
        // The same kills count again under the mode: 5 in FORCERITE give 5 to Kill and 5 to
        // KillInForceRite.
        if (KillIn(record.Mode) is { } kill)
            world.Count(player, kill, did.kill);
        CountOutcome(player, record);
    }

    private void CountOutcome(Player player, BattleRecord record)
    {
        // A place, if there is one, outweighs the verdict: second place with a Win verdict is no
        // win. Only place 0 leaves it to the verdict.
        if (record.Place == FirstPlace || record.Place == 0 && record.Verdict == BattleVerdict.Win)
        {
            world.Count(player, Deed.Win);
            world.Count(player, Deed.WinAgain);
            if (WinIn(record.Mode) is { } win)
                world.Count(player, win);
            return;
        }
        // Whatever isn't a win breaks the row, but only a Defeat verdict counts as Lose. The event
        // must be the one that WinAgain carries.
        world.Family<TasksFamily>().BreakRow(player, ZyQ.AccomplishEvent.WinningSteak);
        if (record.Verdict == BattleVerdict.Defeat)
            world.Count(player, Deed.Lose);
    }

    private static Deed? WinIn(game.GameMode mode) => mode switch
    {
        game.GameMode.FORCERITE => Deed.WinForceRite,
        game.GameMode.MOBA => Deed.WinArena,
        game.GameMode.GANK => Deed.WinDungeon,
        game.GameMode.ABYSMGANK => Deed.WinAbyss,
        _ => null,
    };

    private static Deed? KillIn(game.GameMode mode) => mode switch
    {
        game.GameMode.FORCERITE => Deed.KillInForceRite,
        game.GameMode.GANK => Deed.KillInDungeon,
        _ => null,
    };
}
