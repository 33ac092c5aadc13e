/*
 * Awards the battle's honours, stores each player's score and picks a best player from those
 * scores. ComputeHonours is the entry point: it hands each camp to HonourCamp, which for each pair
 * in campHonours lets FindMostXXXIndex find a top player and SetFlag mark whoever equals him. It
 * then stores the scores. GetMVPUserIdByCamp and GetPlayerMVPUserId read the stored score instead
 * of computing it, so ComputeHonours has to run first. The players' statistics in BettleField are
 * the shared state.
 */
namespace ZyQ;

/// <summary>Honours, and the best player.</summary>
public partial class GameManager
{
    /// <summary>
    /// Each pair names the flag to set and the statistic that decides it within a camp. The honour
    /// for force is missing here because ComputeHonours awards it across the camps.
    /// </summary>
    private static readonly (StatField Flag, StatField Stat)[] campHonours =
    {
        (StatField.Assist, StatField.AsstCount),
        (StatField.MostKill, StatField.KillCount),
        (StatField.MostHero, StatField.AmountAttackHurt),
        (StatField.MostTreat, StatField.SkillHealing),
    };

    /// <summary>Among equals the last one counts; -1 for a camp without players.</summary>
    public int FindMostXXXIndex(Camp camp, List<Player> players, StatField stat)
    {
        int best = -1;
        for (int i = 0; i < players.Count; i++)
        {
            // The test for best < 0 comes first, so StatOf is not asked for players[-1]. With
            // values 3, 7, 7 in one camp the result is the index of the second 7.
            if (players[i].camp == camp && (best < 0 || StatOf(players[i], stat) >= StatOf(players[best], stat)))
                best = i;
        }
        return best;
    }

    public void SetFlag(Camp camp, List<Player> players, StatField flag, int index, StatField stat)
    {
        // FindMostXXXIndex gives -1 for a camp without players, and that ends here without a flag.
        if (index < 0 || index >= players.Count)
            return;
        int best = StatOf(players[index], stat);
        // Being best with zero earns nothing; otherwise a whole camp without a kill would share
        // the honour for kills.
        if (best <= 0)
            return;
        foreach (var player in players)
        {
            // Equals share the honour: with kills of 5, 5 and 2 the first two are flagged.
            if (player.camp == camp && StatOf(player, stat) == best)
                BettleField.StatSetValue(player.Object, (int)flag, true);
        }
    }

    public float ComputeMVPScore(int kills, int assists, int deaths, int forceCount)
    {
        // Assists count half a kill, and the divisor stays at 1 up to two deaths. For 10 kills, 4
        // assists, 5 deaths and a force count of 10: 6 + (10 + 2) / 2 = 12.
        float score = forceCount * 0.6f + (kills + assists * 0.5f) / Math.Max(1, deaths * 0.4f);
        return (float)Math.Min(Math.Round((double)score, 1), DataManager.Constant.MvpHighestScore);
    }

    public int GetMVPUserIdByCamp(Camp camp)
    {
        // Other camps get 0, while a blue or red camp without a good enough player gets
        // int.MinValue, so callers meet two different answers for nobody.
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
        // What stays has exactly the best score. The caller's own list shrinks here, which is why
        // GetMVPUserIdByCamp passes a fresh one.
        players.RemoveAll(player => ScoreOf(player) < best);
        StableSort.Sort(players, static (a, b) =>
        {
            // Among equal scores more kills win, then the lower user id, so the order of the list
            // does not decide.
            int byKills = StatOf(b, StatField.KillCount).CompareTo(StatOf(a, StatField.KillCount));
            return byKills != 0 ? byKills : a.userID.CompareTo(b.userID);
        });
        return players[0].userID;
    }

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
        // The maximum is taken over the players of all camps, unlike the honours per camp, and
        // equals share the flag as long as it is above zero.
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

    /// <summary>What the battle changes in the player's records.</summary>
    public partial void UpdateHeroInfo(RoundResult result);
}
