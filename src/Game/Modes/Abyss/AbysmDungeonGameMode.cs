namespace ZyQ;

/// <summary>Four camps around a boss; the force that their heroes carry ranks them when the time is up.</summary>
public partial class AbysmDungeonGameMode : BattleGameMode
{
    private const string BossFolder = "Prefab/AbyssDungeon/AbyssDungeon_Boss/";
    private const string MonsterFolder = "Prefab/AbyssDungeon/";

    /// <summary>The boss; null until its template has loaded.</summary>
    public AbysmAltar altarActor;

    public bool isSpawnAltar = true;

    /// <summary>All heroes, in the registry's order.</summary>
    public List<Player> battlePlayers = new();

    public List<Player> bluePlayers = new();
    public List<Player> redPlayers = new();
    public List<Player> pinkPlayers = new();
    public List<Player> greenPlayers = new();

    public AbysmDungeonGameMode() => GameManager.Ins.Alive()?.CurGameMode = GameModeType.AbysmDungeon;

    public bool IsAltarOpen() => altarActor.Alive() is { } altar && altar.IsOpen();

    protected override void PreloadPools()
    {
        ObjectPool.PreloadAbysmDungeonBattleSpawnPools();
        foreach (var row in DataManager.GameData.AbysmDungeonBuildingInfo)
        {
            var pos = Common.Position2Vector(row.Position);
            if (row.Type == BuildingType.Altar && isSpawnAltar)
                ActorManager.SpawnAbysmAltar(BossFolder, row.Res, pos, altar => altarActor = altar);
            else
                SpawnTower(row.Type, row.Res, pos, (Camp)row.Camp);
        }
        foreach (var row in DataManager.GameData.AbysmDungeonMonsterInfo)
            ActorManager.LoadWildMonster(MonsterFolder, row.Res);
    }

    protected override void InitImpl(game.StartRoomNtf ntf, game.ReBattleInfo reBattleInfo) => gLoading = new AbysmDungeonBattleGameLoading();

    protected override void InitActorsImpl()
    {
        var root = GameManager.Ins;
        var tuning = DataManager.Constant;
        teamForceDicStart.Clear();
        teamForceDicSort.Clear();
        isResult = true;
        root.AbysmDungeonCreateAllActors();
        ActorManager.InitTowers();
        PlaceHeroes();
        root.InitAllActorHPBar();
        foreach (int seconds in tuning.AD_Tips)
            ad_TipsTime.Add(new TimeTip { secondsLeft = seconds, isUnshown = true });
        foreach (var player in battlePlayers)
        {
            player.Force = tuning.ADModeHeroForceCount;
            BettleField.StatSetValue(player.Object, (int)StatField.AddForceCount, player.Force);
        }
        BettleField.StatSetValue((int)StatField.DungeonAllAlive, root.blueUseGameInfoList.Count);
        BettleField.StatSetValue((int)StatField.DungeonAllAliveAmount, root.blueUseGameInfoList.Count);
        SpawnGoods();
        OnForceChanged(false);
        ShowOwnCamp();
    }

    private void PlaceHeroes()
    {
        var points = GetBornPoints();
        var players = ActorManager.GetPlayers();
        for (int i = 0; i < players.Count; i++)
        {
            var player = players[i];
            var pos = points[Math.Min(i, points.Count - 1)];
            player.Pos = pos;
            player.spawnPoint = pos.ToVector2;
            player.canRespawn = false;
            PlayersOf(player.camp).Add(player);
            battlePlayers.Add(player);
            playerReliveTimes[player] = DataManager.Constant.Moba_ReliveStartTime;
        }
    }

    private List<Player> PlayersOf(Camp camp) => camp switch
    {
        Camp.Red => redPlayers,
        Camp.Pink => pinkPlayers,
        Camp.Green => greenPlayers,
        _ => bluePlayers,
    };
}
