namespace ZyQ;

/// <summary>Honours, the best player, and what a battle changes in the player's records.</summary>
public partial class GameManager
{
    private static readonly (StatField Flag, StatField Stat)[] campHonours =
    {
        (StatField.Assist, StatField.AsstCount),
        (StatField.MostKill, StatField.KillCount),
        (StatField.MostHero, StatField.AmountAttackHurt),
        (StatField.MostTreat, StatField.AddHPCount),
    };

    /// <summary>Among equals the last one counts; -1 for a camp without players.</summary>
    public int FindMostXXXIndex(Camp camp, List<Player> players, StatField stat)
    {
        int best = -1;
        for (int i = 0; i < players.Count; i++)
        {
            if (players[i].camp == camp && (best < 0 || StatOf(players[i], stat) >= StatOf(players[best], stat)))
                best = i;
        }
        return best;
    }

    public void SetFlag(Camp camp, List<Player> players, StatField flag, int index, StatField stat)
    {
        if (index < 0 || index >= players.Count)
            return;
        int best = StatOf(players[index], stat);
        if (best <= 0)
            return;
        foreach (var player in players)
        {
            if (player.camp == camp && StatOf(player, stat) == best)
                BettleField.StatSetValue(player.Object, (int)flag, true);
        }
    }

    public float ComputeMVPScore(int kills, int assists, int deaths, int forceCount)
    {
        float score = forceCount * 0.6f + (kills + assists * 0.5f) / Math.Max(1, deaths * 0.4f);
        return (float)Math.Min(Math.Round((double)score, 1), DataManager.Constant.MvpHighestScore);
    }

    public int GetMVPUserIdByCamp(Camp camp)
    {
        if (camp is not (Camp.Blue or Camp.Red))
            return 0;
        var members = new List<Player>();
        foreach (var player in ActorManager.GetPlayers())
        {
            if (player.camp == camp)
                members.Add(player);
        }
        return GetPlayerMVPUserId(members);
    }

    /// <summary>The smallest int when nobody is good enough. The list is changed.</summary>
    public int GetPlayerMVPUserId(List<Player> players)
    {
        if (players.Count == 0)
            return int.MinValue;
        float best = float.MinValue;
        foreach (var player in players)
            best = Math.Max(best, ScoreOf(player));
        if (best < DataManager.Constant.MvpLowestScore)
            return int.MinValue;
        players.RemoveAll(player => ScoreOf(player) < best);
        StableSort.Sort(players, static (a, b) =>
        {
            int byKills = StatOf(b, StatField.KillCount).CompareTo(StatOf(a, StatField.KillCount));
            return byKills != 0 ? byKills : a.userID.CompareTo(b.userID);
        });
        return players[0].userID;
    }

    public void UpdateHeroInfo(RoundResult result)
    {
        var hero = DataManager.GameData.GetHeroByHeroId(Login.curHeroId);
        if (GameLogicProcess.IsReplaying || hero is null || Login.roomType != game.RoomType.rt_match)
            return;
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
        account.curRewardGold = BattlePay.CapGold(DataManager.Constant, gold, account.acccumulateGoldInWeek, Login.forceinfo.purchased);
        account.acccumulateGoldInWeek += account.curRewardGold;
    }

    [Scripted] public int GetFightGoldWeekMax() => BattlePay.WeekLimit(DataManager.Constant, Login.forceinfo.purchased);

    private static int StatOf(Player player, StatField stat) => BettleField.GetIntValue(player.Object, (int)stat);

    private static float ScoreOf(Player player) => BettleField.GetFloatValue(player.Object, (int)StatField.Score);

    private void ComputeHonours()
    {
        var players = ActorManager.GetPlayers();
        HonourCamp(Camp.Blue, players);
        HonourCamp(Camp.Red, players);
        if (IsAbysmDungeonBattleGameMode)
        {
            HonourCamp(Camp.Pink, players);
            HonourCamp(Camp.Green, players);
        }
        int mostForce = 0;
        foreach (var player in players)
            mostForce = Math.Max(mostForce, StatOf(player, StatField.AddForceCount));
        foreach (var player in players)
        {
            int force = StatOf(player, StatField.AddForceCount);
            float score = ComputeMVPScore(StatOf(player, StatField.KillCount), StatOf(player, StatField.AsstCount), StatOf(player, StatField.DeadCount), force);
            BettleField.StatSetValue(player.Object, (int)StatField.Score, score);
            if (force > 0 && force == mostForce)
                BettleField.StatSetValue(player.Object, (int)StatField.MostForce, true);
        }
    }

    private void HonourCamp(Camp camp, List<Player> players)
    {
        foreach (var (flag, stat) in campHonours)
            SetFlag(camp, players, flag, FindMostXXXIndex(camp, players, stat), stat);
    }

    private void RewardGold(int gold)
    {
        if (GetSecondsToThisWeekend() > 0)
            UpdateRewardGold(gold);
    }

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

    internal static int Percent(int part, int whole) => whole == 0 ? 0 : (int)((long)part * 100 / whole);

    private void UpdateAfterTeamBattle(Hero hero, RoundResult result)
    {
        if (Login.InRoom())
            UpdateHeroRankOfRoom(result);
        bool hasWon = result == RoundResult.Win;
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
        if (pay == default)
            return;
        Login.userData.curRewardActiveValue = pay.Activity;
        RewardGold(pay.Gold);
        Login.userData.curRewardSeasonStar = pay.SeasonStars;
        Login.userData.curAbysmDungeonScoreNum = pay.AbyssScore;
        ChangeStars(hero, pay.HeroStars);
    }

    private void Take(Hero hero, BattlePay pay)
    {
        Login.userData.curRewardActiveValue = pay.Activity;
        RewardGold(pay.Gold);
        ChangeRank(hero, pay.HeroStars);
    }
}
