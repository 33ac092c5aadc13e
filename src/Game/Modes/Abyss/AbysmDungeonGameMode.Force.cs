namespace ZyQ;

public partial class AbysmDungeonGameMode
{
    private const int Teams = 4;

    public int blueForceAmount;
    public int redForceAmount;
    public int pinkForceAmount;
    public int greenForceAmount;

    /// <summary>The ranking, highest first.</summary>
    public List<TeamForce> teamForceDicStart = new();

    /// <summary>Scratch list of one ranking pass.</summary>
    public List<TeamForce> teamForceDicSort = new();

    public void AddPlayerForce(Player player, int force)
    {
        CarriedForce.Add(player, force);
        OnForceChanged(true);
    }

    public void RemovePlayerForce(Player player, int force)
    {
        CarriedForce.Remove(player, force);
        OnForceChanged(true);
    }

    public void OnForceChanged(bool isShowForceMax)
    {
        bool isChanged = CarriedForce.Sum(bluePlayers, ref blueForceAmount);
        isChanged |= CarriedForce.Sum(redPlayers, ref redForceAmount);
        isChanged |= CarriedForce.Sum(pinkPlayers, ref pinkForceAmount);
        isChanged |= CarriedForce.Sum(greenPlayers, ref greenForceAmount);
        if (isChanged)
            SetBattleFieldStatForceAmount();
        // Also while nobody has any force: the end of the time needs a ranking.
        if (isChanged || teamForceDicStart.Count == 0)
            RankTeams();
        if (isShowForceMax)
            ShowForcesMaxPlayIcon();
    }

    public void SetBattleFieldStatForceAmount()
    {
        BettleField.StatSetValue((int)StatField.MyScore, redForceAmount);
        BettleField.StatSetValue((int)StatField.EnemyScore, blueForceAmount);
        BettleField.StatSetValue((int)StatField.PinkEnemyScore, pinkForceAmount);
        BettleField.StatSetValue((int)StatField.GreenEnemyScore, greenForceAmount);
    }

    /// <summary>Camps with equal totals share the lowest place of their tie.</summary>
    /// <param name="position">0 for the top of the ranking.</param>
    public RoundResult Rank(int position)
    {
        while (position + 1 < teamForceDicStart.Count && teamForceDicStart[position + 1].force == teamForceDicStart[position].force)
            position++;
        return RoundResult.First + position;
    }

    /// <summary>Equal totals keep their former order.</summary>
    private void RankTeams()
    {
        if (teamForceDicStart.Count == 0)
        {
            for (int team = 0; team < Teams; team++)
                teamForceDicStart.Add(new TeamForce { team = team });
        }
        teamForceDicSort.Clear();
        foreach (var former in teamForceDicStart)
            teamForceDicSort.Add(new TeamForce { team = former.team, force = TotalOf(former.team) });
        StableSort.Sort(teamForceDicSort, static (a, b) => b.force.CompareTo(a.force));
        ShowRanks();
        (teamForceDicStart, teamForceDicSort) = (teamForceDicSort, teamForceDicStart);
        teamForceDicSort.Clear();
    }

    private int TotalOf(int team) => team switch
    {
        0 => blueForceAmount,
        1 => redForceAmount,
        2 => pinkForceAmount,
        _ => greenForceAmount,
    };

    public struct TeamForce
    {
        /// <summary>The camp's number less one.</summary>
        public int team;

        public int force;
    }
}
