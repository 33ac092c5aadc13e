/*
 * Loads the battle log and the totals by mode for one player, with a request of its own for each.
 * The log replaces the table of fights, is sorted and then announced. The totals are spread over
 * two places: the dungeon gets a table row, the other modes go to fields of Card. Each screen
 * event is sent only after its data is in place.
 */
namespace ZyQ;

/// <summary>The last battles of the player on screen, and what they add up to in each mode.</summary>
public static partial class Login
{
    [ScreenEvent(ZyQUIEvent.GetPlayerWarData)]
    public static void OnGetPlayerWarDataReq(int userId, int wait = 10) =>
        Ask<game.FightLogAck>(new game.FightLogReq { userId = userId }, wait, static answer =>
        {
            var data = DataManager.GameData;
            data.ClearPlayerFightData();
            foreach (var fight in answer.fls)
                data.Add(RowOf(fight));
            // Newest first. The sort is stable, so battles with the same time stay in the order in
            // which the server sent them.
            StableSort.Sort(data.PlayerFightData, static (a, b) => b.DateTime.CompareTo(a.DateTime));
            UIEventSystem.DispachEvent(ZyQUIEvent.GetPlayerWarDataSuccess);
        });

    [ScreenEvent(ZyQUIEvent.GetPlayerFightData)]
    public static void OnGetPlayerFightDataReq(int userId, int wait = 10) =>
        AskFor<game.FightEvaluateAck>(new game.FightEvaluateReq { userId = userId }, wait, static answer =>
        {
            // Cleared before the answer is checked: after a bad one the dungeon table is empty,
            // the totals on Card stay as they were, and no success event is sent.
            DataManager.GameData.ClearPlayerDataDungeon();
            if (!IsGood(answer))
                return;
            FillTotals(answer.fe);
            UIEventSystem.DispachEvent(ZyQUIEvent.GetPlayerFightDataSuccess);
        });

    /// <summary>
    /// Keeps the time twice: DateTime as it came, which the sorting compares, and DateTimeStr as
    /// text. Rank is the place that FightSigns.Of shows when it is above 1.
    /// </summary>
    private static PlayerFightData RowOf(game.FightLogData fight) => new()
    {
        BId = fight.bId,
        FightResult = (FightResult)fight.win,
        MVP = fight.mvp,
        HeroId = fight.heroId,
        Kill = fight.kill,
        Death = fight.death,
        Assist = fight.assist,
        DateTime = fight.dateTime,
        DateTimeStr = Common.TimerTimeCycle(fight.dateTime),
        GameMode = (int)fight.gameMode,
        Rank = fight.ranking,
        MatchType = fight.teamCount,
        CryStalCount = fight.diamond,
        Team1Diamonds = fight.team1Diamonds,
        Team2Diamonds = fight.team2Diamonds,
    };

    private static void FillTotals(List<game.FightEvaluateData> totals)
    {
        // The answer may lack a mode, and its numbers on Card would then still be those of an
        // earlier request. So the fields are set to 0 before the loop fills in what has come.
        var card = Card;
        (card.ForceRound, card.Force, card.ForceWinRate) = (0, 0, 0);
        (card.AmountRound, card.WinTimes, card.WinRate) = (0, 0, 0);
        (card.AbyssRound, card.AbyssWin, card.AbyssRate) = (0, 0, 0);
        var dungeon = new PlayerDataDungeon();
        foreach (var total in totals)
        {
            // A whole percentage, rounded down: 3 wins in 8 rounds give 37, and a mode with 0
            // rounds gives 0.
            int rate = GameManager.Percent(total.win, total.count);
            switch (total.gameMode)
            {
                case game.GameMode.FORCERITE: (card.ForceRound, card.Force, card.ForceWinRate) = (total.count, total.win, rate); break;
                case game.GameMode.MOBA: (card.AmountRound, card.WinTimes, card.WinRate) = (total.count, total.win, rate); break;
                case game.GameMode.GANK: (dungeon.TotalRound, dungeon.Dominate, dungeon.WinRate) = (total.count, total.win, rate); break;
                case game.GameMode.ABYSMGANK: (card.AbyssRound, card.AbyssWin) = (total.count, total.win); break;
            }
        }
        // Added even when the answer had no dungeon totals, so after a good answer the table holds
        // a row, if need be one that was never filled in.
        DataManager.GameData.Add(dungeon);
    }
}
