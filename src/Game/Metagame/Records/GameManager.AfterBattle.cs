/*
 * Books a finished battle on the played hero and on the account. UpdateHeroInfo is the way in: it
 * picks the update for the current mode, which counts the round and gets the earnings from
 * BattlePay. Stars and gold then go through the small helpers, and the hero's segment is worked
 * out last, from the new stars. Gold passes a weekly cap that depends on the server's clock and on
 * the gold pass.
 */
namespace ZyQ;

/// <summary>What a battle changes in the player's records.</summary>
public partial class GameManager
{
    public partial void UpdateHeroInfo(RoundResult result)
    {
        var hero = DataManager.GameData.GetHeroByHeroId(Login.curHeroId);
        // A replay would book the same battle a second time, and rooms of another type than
        // rt_match leave the records alone.
        if (GameLogicProcess.IsReplaying || hero is null || Login.roomType != game.RoomType.rt_match)
            return;
        // Must come before the switch: ChangeRank writes the state only when stars change, so the
        // mark of the last battle would otherwise stay.
        Login.userData.heroRankState = Login.HeroRankState.None;
        switch (CurGameMode)
        {
            case GameModeType.ForceRite:
            case GameModeType.MOBA:
                UpdateAfterTeamBattle(hero, result);
                break;
            case GameModeType.Dungeon:
                UpdateAfterDungeon(hero);
                break;
            case GameModeType.AbysmDungeon:
                UpdateAfterAbyss(hero);
                break;
        }
        Login.GetStarsSegment(hero, hero.Stars);
        Login.UpdateDailySeasonActiveRewardCountIndex();
    }

    /// <summary>
    /// A win adds StarIntegral to each member, a draw changes nothing, and a defeat takes stars
    /// only above the guard: with a FailureGuard of 5, a member with 5 stars keeps them and one
    /// with 6 loses StarIntegral.
    /// </summary>
    public void UpdateHeroRankOfRoom(RoundResult result)
    {
        var tuning = DataManager.Constant;
        foreach (var member in DataManager.GameData.MatchRoom)
        {
            if (result == RoundResult.Win)
                member.Stars += tuning.StarIntegral;
            else if (result == RoundResult.Lose && tuning.FailureGuard < member.Stars)
                member.Stars -= tuning.StarIntegral;
            Login.GetStarsSegment(member.Stars, out member.RankIcon, out member.RankStars, out member.RankShowStars, out member.RankTitle);
        }
    }

    /// <summary>
    /// Counts to the next Monday at midnight by the server's clock and keeps the result in
    /// rewardGoldCD. Wednesday noon is 8 - 3 = 5 days before that Monday's date, less the half day
    /// gone: 388800 seconds. Sunday is 0 in DayOfWeek and would give 8 days, hence its own case.
    /// </summary>
    [Scripted]
    public int GetSecondsToThisWeekend()
    {
        if (!Login.IsConnectedGameServer())
            return 0;
        var now = Login.gameServerNet.serverTime.Date(Login.GameServerSeconds, 0);
        int days = now.DayOfWeek == DayOfWeek.Sunday ? 1 : 8 - (int)now.DayOfWeek;
        return Login.userData.rewardGoldCD = (int)(now.Date.AddDays(days) - now).TotalSeconds;
    }

    public void UpdateRewardGold(int gold)
    {
        var account = Login.userData;
        // The cap needs the week's sum as it was before this battle; only what is left after the
        // cap is then added to that sum.
        account.curRewardGold = BattlePay.CapGold(DataManager.Constant, gold, account.acccumulateGoldInWeek, Login.forceinfo.purchased);
        account.acccumulateGoldInWeek += account.curRewardGold;
    }

    [Scripted] public int GetFightGoldWeekMax() => BattlePay.WeekLimit(DataManager.Constant, Login.forceinfo.purchased);

    private void RewardGold(int gold)
    {
        // Without a connection the seconds are 0 and no gold is booked. The call also renews
        // rewardGoldCD.
        if (GetSecondsToThisWeekend() > 0)
            UpdateRewardGold(gold);
    }

    /// <summary>
    /// The stars are held twice, in the hero and in its info row, and both must change together.
    /// </summary>
    private static void ChangeStars(Hero hero, int change)
    {
        hero.Stars += change;
        if (DataManager.GameData.GetHeroInfoById(hero.HeroId) is { } row)
            row.Stars = hero.Stars;
    }

    private static void ChangeRank(Hero hero, int change)
    {
        ChangeStars(hero, change);
        if (change != 0)
            Login.userData.heroRankState = change > 0 ? Login.HeroRankState.RankUp : Login.HeroRankState.RankDown;
    }

    /// <summary>
    /// Rounds down, so 2 of 3 gives 66, and no rounds at all give 0 instead of a division by zero.
    /// The product is taken as long because it leaves the range of int from about 21 million on.
    /// </summary>
    internal static int Percent(int part, int whole) => whole == 0 ? 0 : (int)((long)part * 100 / whole);

    private void UpdateAfterTeamBattle(Hero hero, RoundResult result)
    {
        if (Login.InRoom())
            UpdateHeroRankOfRoom(result);
        bool hasWon = result == RoundResult.Win;
        // The pay is worked out from the stars before the battle, so this has to stand ahead of
        // Take, which changes them.
        var pay = BattlePay.ForTeams(DataManager.Constant, CurGameMode == GameModeType.MOBA, hasWon, hero.Stars);
        Take(hero, pay);
        hero.TotalUsage++;
        if (hasWon)
        {
            Login.userData.curRewardSeasonStar = pay.SeasonStars;
            hero.WinCount++;
            if (IsMe(GetMVPUserIdByCamp(Camp.Red)) || IsMe(GetMVPUserIdByCamp(Camp.Blue)))
                hero.MVPRate++;
        }
        hero.WinRate = Percent(hero.WinCount, hero.TotalUsage);
    }

    private void UpdateAfterDungeon(Hero hero)
    {
        int rank = BettleField.GetIntValue((int)StatField.DungeonRank);
        hero.TotalUsageInDungeon++;
        if (rank == 1)
            hero.DominateCount++;
        hero.DominateRate = Percent(hero.DominateCount, hero.TotalUsageInDungeon);

        int kills = mainPlayer.Alive() is { } me ? StatOf(me, StatField.KillCount) : 0;
        var pay = BattlePay.ForDungeon(DataManager.Constant, rank, kills, hero.Stars);
        Take(hero, pay);
        Login.userData.curRewardSeasonStar = pay.SeasonStars;
    }

    private void UpdateAfterAbyss(Hero hero)
    {
        int rank = BettleField.GetIntValue((int)StatField.DungeonRank);
        // The record counts first places, as the server's own log does.
        hero.TotalUsageInAD++;
        if (rank == 1)
            hero.ADCount++;
        hero.ADRate = hero.ADCount / hero.TotalUsageInAD;
        var pay = BattlePay.ForAbyss(DataManager.Constant, rank);
        // A place that earns nothing ends here, but its round is already counted above.
        if (pay == default)
            return;
        Login.userData.curRewardActiveValue = pay.Activity;
        RewardGold(pay.Gold);
        Login.userData.curRewardSeasonStar = pay.SeasonStars;
        Login.userData.curAbysmDungeonScoreNum = pay.AbyssScore;
        // Goes past ChangeRank, so heroRankState stays at None after this mode even when stars
        // change.
        ChangeStars(hero, pay.HeroStars);
    }

    private void Take(Hero hero, BattlePay pay)
    {
        Login.userData.curRewardActiveValue = pay.Activity;
        RewardGold(pay.Gold);
        ChangeRank(hero, pay.HeroStars);
    }
}
