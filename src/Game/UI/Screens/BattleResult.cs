namespace ZyQ;

/// <summary>A player's figures as they stand at the end, kept apart from the battle that is torn down.</summary>
public sealed class BattleResult
{
    public MatchInfo Player;
    public Camp Camp;
    public bool IsMe;
    public int Kills;
    public int Deaths;
    public int Assists;
    public int Damage;
    public float Score;

    /// <summary>0 where sides win and lose, and for whoever still stood at the end.</summary>
    public int Place;

    /// <summary>The clock when he fell for good; null for whoever still stood, and where nobody falls for good.</summary>
    public string Lasted;

    /// <summary>What he carried at the end.</summary>
    public int Force;
    public readonly List<SingleHonorConfig> Honours = new();

    /// <summary>All players in the order of their places; of two sides the own one comes first, and the better before the others.</summary>
    public static List<BattleResult> Collect(bool hasTeams)
    {
        var results = new List<BattleResult>();
        foreach (var player in Match.Players)
            results.Add(Read(player));
        if (!hasTeams)
        {
            results.ForEach(static r => r.Honours.Clear());
            StableSort.Sort(results, static (a, b) => a.Place != b.Place ? a.Place.CompareTo(b.Place) : b.Score.CompareTo(a.Score));
            return results;
        }
        var mine = results.Find(static r => r.IsMe)?.Camp ?? Camp.Blue;
        StableSort.Sort(results, (a, b) =>
        {
            if (a.Place != b.Place)
                return a.Place.CompareTo(b.Place);
            int byCamp = (a.Camp == mine ? -1 : (int)a.Camp).CompareTo(b.Camp == mine ? -1 : (int)b.Camp);
            return byCamp != 0 ? byCamp : b.Score.CompareTo(a.Score);
        });
        return results;
    }

    private static BattleResult Read(MatchInfo player)
    {
        Match.GetMatchInfoCamp(player.matchUserInfo.userId, out var camp);
        var result = new BattleResult { Player = player, Camp = camp, IsMe = player.matchUserInfo.userId == GameManager.Ins.loginServerID };
        if (ActorManager.GetUser(player.matchUserInfo.userId).Alive() is not { } hero)
            return result;
        var stats = hero.Object;
        result.Camp = hero.camp;
        result.Force = hero.Force;
        result.Place = GameManager.Ins.gameMode switch
        {
            DungeonBattleGameMode ruins => ruins.PlaceOf(hero.userID),
            AbysmDungeonGameMode maw => maw.PlaceOf(hero.camp),
            _ => 0,
        };
        result.Lasted = (GameManager.Ins.gameMode as DungeonBattleGameMode)?.EndOf(hero.userID);
        result.Kills = BettleField.GetIntValue(stats, (int)StatField.KillCount);
        result.Deaths = BettleField.GetIntValue(stats, (int)StatField.DeadCount);
        result.Assists = BettleField.GetIntValue(stats, (int)StatField.AsstCount);
        result.Damage = BettleField.GetIntValue(stats, (int)StatField.AmountAttackHurt);
        result.Score = BettleField.GetFloatValue(stats, (int)StatField.Score);
        result.Honours.AddRange(ShownHonours.Of(honour =>
            honour.SingleHonor < SingleHonor.Run && BettleField.GetBoolValue(stats, (int)StatField.ThreeKill + (int)honour.SingleHonor)));
        return result;
    }
}
