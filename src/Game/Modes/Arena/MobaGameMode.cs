/*
 * Builds the arena from tables and holds what its other methods share: the altar, the healing
 * points and the lists of summoned units. PreloadPools requests the buildings and loads the wild
 * monsters that OnSecond later brings in. InitActorsImpl then creates the heroes, sets up the
 * towers and healing points, places the heroes, and prepares their bars.
 */
namespace ZyQ;

/// <summary>Two camps with towers and an altar; the fall of a main tower decides.</summary>
public partial class MobaGameMode : TwoCampGameMode
{
    private const string AltarFolder = "Prefab/Moba/Moba_Boss/";
    private const string MonsterFolder = "Prefab/Player/Mst/";

    /// <summary>Null until its template has loaded.</summary>
    public Altar altarActor;

    public SkillBase redRecoverHPPoint;
    public SkillBase blueRecoverHPPoint;

    /// <summary>Living summoned units.</summary>
    public List<NPC> redNpcs = new();

    /// <inheritdoc cref="redNpcs"/>
    public List<NPC> blueNpcs = new();

    public bool isSpawnWildMonsters = true;
    public bool isSpawnAltar = true;

    public MobaGameMode() => GameManager.Ins.Alive()?.CurGameMode = GameModeType.MOBA;

    /// <summary>
    /// False as well while the altar has not loaded, so callers need no null check of their own.
    /// </summary>
    public bool IsAltarOpen() => altarActor.Alive() is { } altar && altar.IsOpen();
    public SkillBase GetRecoverHPPoint(Camp camp) => camp == Camp.Red ? redRecoverHPPoint : blueRecoverHPPoint;

    protected override void PreloadPools()
    {
        ObjectPool.PreloadMobaSpawnPools();
        foreach (var row in DataManager.GameData.MobaBuildingInfo)
        {
            var pos = Common.Position2Vector(row.Position);
            // The altar arrives through the callback, so altarActor must not be read straight
            // after this call.
            if (row.Type == BuildingType.Altar && isSpawnAltar)
                ActorManager.SpawnAltar(AltarFolder, row.Res, pos, altar => altarActor = altar);
            else
                SpawnTower(row.Type, row.Res, pos, (Camp)row.Camp);
        }
        foreach (var row in DataManager.GameData.WildMonsterInfo)
            ActorManager.LoadWildMonster(MonsterFolder, row.Res);
    }

    protected override void InitImpl(game.StartRoomNtf ntf, game.ReBattleInfo reBattleInfo) => gLoading = new NormalGameLoading();

    protected override void InitActorsImpl()
    {
        var tuning = DataManager.Constant;
        // Comes first, because the loops below take the heroes from ActorManager.GetPlayers.
        CreateHeroes(tuning.Moba_BlueSpawnPoints, tuning.Moba_RedSpawnPoints);
        ActorManager.InitTowers();
        SpawnRecoverPoints();
        PlaceHeroes();
        foreach (var player in ActorManager.GetPlayers())
        {
            player.InitMapDisplayRange();
            // A starting value for each hero, so the table has an entry before the first death;
            // Hero_Dead_EventCallback overwrites it.
            playerReliveTimes[player] = tuning.Moba_ReliveStartTime;
        }
        GameManager.Ins.InitAllActorHPBar();
        // A second loop, because these calls follow InitAllActorHPBar; merged into the first, they
        // would run before it.
        foreach (var player in ActorManager.GetPlayers())
        {
            player.ShowForceBar(false);
            player.ShowGrowProperty(false);
        }
    }

    private void SpawnRecoverPoints()
    {
        foreach (var row in DataManager.GameData.MobaBuildingInfo)
        {
            if (row.Type != BuildingType.RecoverHPPoint)
                continue;
            var point = SkillManager.SpawnSkill(
                row.Res, (Camp)row.Camp, Common.Position2Vector(row.Position), FixVector2.zero, ActorManager.mapActor, delayTime: 0);
            // One point is kept for each side: with several rows for a camp, all are spawned but
            // the last one is remembered. Any camp but Red counts as blue.
            if (row.Camp == BuildingCamp.Red)
                redRecoverHPPoint = point;
            else
                blueRecoverHPPoint = point;
        }
    }
}
