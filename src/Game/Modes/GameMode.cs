namespace ZyQ;

/// <summary>The rules of one round: a battle, a practice match or a stay in the lobby town.</summary>
public partial class GameMode
{
    private const string MapFolder = "Prefab/Map/";

    public string mapRes;
    public string mapDataRes;
    public string smallMapRes;
    public int mapId;
    public MapConfig mapConfig;

    /// <summary>The cards that killed heroes can drop on this map, by <c>SkillResources</c>.</summary>
    public Dictionary<string, SkillCard> skillCardDropConfigs = new();

    public List<SpawnSkillData> spawnSkillDatas = new();

    /// <param name="reBattleInfo">Null for a fresh start.</param>
    public void Init(game.StartRoomNtf ntf, game.ReBattleInfo reBattleInfo)
    {
        var root = GameManager.Ins;
        root.lastProcess = 0;
        GameLogicProcess.prvCrc = ntf.prvCrc;
        GameLogicProcess.randomSeed = ntf.seed;
        mapId = ntf.mapId;
        mapConfig = DataManager.GameData.GetMapConfigById(mapId);
        if (mapConfig is null)
        {
            Log.Error($"the room asks for map {mapId}, which is not in the tables");
            root.gameMode = null;
            Match.OnBattleFailedNtf(new game.BattleFailedNtf());
            return;
        }
        foreach (var card in mapConfig.DropSkillCrads)
            skillCardDropConfigs[card.SkillResources] = card;
        mapDataRes = mapConfig.MapDataRes;
        mapRes = mapConfig.MapRes;
        smallMapRes = mapConfig.SmallMapRes;
        var camera = mapConfig.CameraRange;
        root.moveCameraAfterDeadRange = new CameraBounds(camera.MinX, camera.MinY, camera.MaxX, camera.MaxY);
        InitImpl(ntf, reBattleInfo);
        FindOwnHero(ntf.rcRed);
        FindOwnHero(ntf.rcBlue);
        FindOwnHero(ntf.rcPink);
        FindOwnHero(ntf.rcGreen);
        nextBrokenObstacleTime = mapConfig.ElementGenerate.Interval;
        gLoading?.StartLoading(ntf);
        // The grids have said what is wrong with them; without both nobody could take a step.
        if (root.isLoadMapUnderway && (Map.CurrentMap is null || NavMap.CurrentMap is null))
        {
            root.StopBattle();
            Match.OnBattleFailedNtf(new game.BattleFailedNtf());
        }
    }

    /// <summary>Starts loading the map, its grids and the mode's pools, once per loading.</summary>
    public void Preload()
    {
        var root = GameManager.Ins;
        if (root.isLoadMapUnderway)
            return;
        root.isLoadMapUnderway = true;
        ObjectPool.LoadResourceAsync(MapFolder, mapRes, false, PutMap);
        Map.LoadMap(mapDataRes);
        NavMap.LoadMap(mapDataRes + "_Nav");
        PreloadPools();
    }

    public void InitActors()
    {
        InitActorsImpl();
        foreach (var row in mapConfig.SpawnSkills)
        {
            var data = new SpawnSkillData { config = row, skillPools = row.SkillRes.Replace(" ", "").Split(',') };
            if (row.time == 0)
                data.Spawn(row.delayTime);
            else
                spawnSkillDatas.Add(data);
        }
        GameLogicProcess.LoadLockEffect();
    }

    /// <summary>The mode's share of a logic step, last of all.</summary>
    public void Tick()
    {
        for (int i = 0; i < spawnSkillDatas.Count; i++)
            spawnSkillDatas[i].Tick();
        TickBattleUI();
    }

    public virtual void BeginRound()
    {
    }

    /// <summary>Restores what the mode changed.</summary>
    public virtual void End()
    {
    }

    public virtual void PhysicsStep()
    {
    }

    protected virtual void PreloadPools()
    {
    }

    /// <summary>Nothing for other buildings.</summary>
    protected static void SpawnTower(BuildingType type, string res, FixVector2 pos, Camp camp)
    {
        if (type == BuildingType.MainTower)
            ActorManager.SpawnMainTower(res, pos, camp);
        else if (type == BuildingType.DefenseTower)
            ActorManager.SpawnDefender(res, pos, camp);
    }

    /// <summary>Creates the mode's loading object.</summary>
    protected virtual void InitImpl(game.StartRoomNtf ntf, game.ReBattleInfo reBattleInfo)
    {
    }

    protected virtual void InitActorsImpl()
    {
    }

    /// <summary>The mode's work in every drawn frame.</summary>
    protected virtual void UpdateImpl()
    {
    }

    /// <summary>The mode's work at the end of every logic step.</summary>
    protected virtual void TickBattleUI()
    {
    }

    private void PutMap(Template template)
    {
        var root = GameManager.Ins.Alive();
        // The round may have been left while its map was still loading.
        if (template.Alive() is null || !ReferenceEquals(root?.gameMode, this))
            return;
        root.map = Assets.Instantiate(template);
        root.map.GetInChildren<MapGenerator>(inactive: true).Alive()?.ClearStaticObstaclesAllCollider();
    }

    private static void FindOwnHero(List<game.UserGameInfo> roster)
    {
        int me = GameManager.Ins.loginServerID;
        foreach (var info in roster)
        {
            if (info.userId != me)
                continue;
            Login.curHeroId = info.heroId;
            return;
        }
    }

    /// <summary>A place of the map where a skill comes back some time after it ended.</summary>
    public sealed class SpawnSkillData
    {
        public SkillBase skill;
        public string[] skillPools;

        /// <summary>Logic seconds since the last spawn; the count begins at 1.</summary>
        public Fix64 curTime = (Fix64)1;

        public SpawnSkill config;

        private int skillLife;

        /// <summary>Pooled skills come back as others, so the life counts, not the object.</summary>
        public bool IsSkillInvalid => skill.Alive() is not { isAddSkillList: true } || !skill.IsSameLife(skillLife);

        internal void Tick()
        {
            if (!IsSkillInvalid)
                return;
            if (curTime >= (Fix64)config.time)
            {
                Spawn(-1);
                curTime = (Fix64)1;
                return;
            }
            curTime += GameTime.deltaTime;
        }

        internal void Spawn(float delayTime)
        {
            string chosen = skillPools[GameLogicProcess.RandomRange(0, skillPools.Length)];
            skill = SkillManager.SpawnSkill(
                chosen, Camp.Yellow, new FixVector2(config.x, config.y), FixVector2.zero, ActorManager.mapActor, delayTime: delayTime);
            if (skill.Alive() is null)
                return;
            skillLife = skill.lifeNumber;
            skill.SetDuration((Fix64)config.lifeTime);
        }
    }
}
