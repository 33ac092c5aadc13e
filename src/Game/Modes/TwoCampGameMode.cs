namespace ZyQ;

/// <summary>Blue against Red: the arena and the force rite.</summary>
public abstract partial class TwoCampGameMode : BattleGameMode
{
    public RoundResult result = RoundResult.Win;
    public bool isHeroCanRespawn = true;
    public List<Player> redPlayers = new();
    public List<Player> bluePlayers = new();
    public List<Position> avalibleBluePlayerSpawnPoints = new();
    public List<Position> avalibleRedPlayerSpawnPoints = new();

    /// <summary>The last spawn point handed out, to either camp.</summary>
    public FixVector2 spawnPos;

    /// <summary>A place that no other hero got; the last one again when all are taken.</summary>
    public FixVector2 GetHeroSpawnPosition(Camp camp)
    {
        var points = camp == Camp.Red ? avalibleRedPlayerSpawnPoints : avalibleBluePlayerSpawnPoints;
        if (points.Count > 0)
            spawnPos = Common.Position2Vector(CommonHelper.RandomUnique(points));
        return spawnPos;
    }

    public void StartBattleTime()
    {
        StopSeconds();
        OnStartRound();
        UpdateBettleTime();
        StartSeconds();
    }

    protected virtual void OnStartRound()
    {
        GameLogicProcess.SetCameraShakeEffectUpdate(GameManager.Ins.CorrectCameraPos);
        hasShowBattleSettle = false;
        Login.ResetRoomAllMemberReadyState();
    }

    protected virtual void OnEndRoundImpl()
    {
        GameManager.Ins.EndRound(result);
        UIManager.Ins.Alive()?.BroadcastEvent("EndGame");
    }

    /// <summary>Spawns both rosters and puts each hero on a place of its camp.</summary>
    protected void CreateHeroes(List<Position> bluePoints, List<Position> redPoints)
    {
        avalibleBluePlayerSpawnPoints = new List<Position>(bluePoints);
        avalibleRedPlayerSpawnPoints = new List<Position>(redPoints);
        GameManager.Ins.CreateAllActors();
        MirrorForRed();
    }

    protected void PlaceHeroes()
    {
        foreach (var player in ActorManager.GetPlayers())
        {
            var pos = GetHeroSpawnPosition(player.camp);
            player.Pos = pos;
            player.spawnPoint = pos.ToVector2;
            player.canRespawn = false;
            (player.camp == Camp.Red ? redPlayers : bluePlayers).Add(player);
        }
    }

    protected static RoundResult ResultFor(bool isWonByMainPlayer) => isWonByMainPlayer ? RoundResult.Win : RoundResult.Lose;
}
