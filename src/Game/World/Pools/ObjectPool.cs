namespace ZyQ;

/// <summary>The battle's objects are taken here and given back here. All pools of a round end up in one, the main pool.</summary>
public static partial class ObjectPool
{
    public const string MainPoolId = "Main";
    public const string UIPoolId = "UI";
    public const string CommonPoolId = "Common";
    public const string BattlePoolId = "Battle";
    public const string MobaPoolId = "Moba";
    public const string ForceRitePoolId = "ForceRite";
    public const string WildMonsterPoolId = "WildMonster";
    public const string NpcMonsterPoolId = "Npc";
    public const string DungeonPoolId = "Dungeon";
    public const string AbysmDungeonPoolId = "AbyssDungeon";

    /// <summary>None until the first pool of a round is there.</summary>
    public static SpawnPool mainPool;

    private static readonly Dictionary<string, SpawnPool> allSpawnPools = new(StringComparer.Ordinal);
    private static readonly List<SpawnPool> spawnPoolList = new();
    private static readonly Dictionary<SceneObject, PrefabPool> allObjects = new();

    /// <summary>Tells the pools how to make, destroy and announce instances. Once, at the start.</summary>
    public static void Init()
    {
        InstanceHandler.InstantiateDelegates = static (prefab, pos, rot) =>
        {
            var made = Assets.Instantiate(prefab);
            if (made.Rect.Alive() is not null)
                return made;
            made.Transform.Position = pos;
            made.Transform.Rotation = rot;
            return made;
        };
        InstanceHandler.DestroyDelegates = static go => go.DestroyNow();
        InstanceHandler.OnSpawnDelegates = OnSpawnObject;
    }

    public static void OnSpawnObject(PrefabPool prefabPool, SceneObject go) => allObjects[go] = prefabPool;

    public static SpawnPool GetPool(string spawnPoolId)
    {
        if (!allSpawnPools.TryGetValue(spawnPoolId, out var pool))
            PoolManager.Pools.TryGetValue(spawnPoolId, out pool);
        return pool.Alive();
    }

    /// <summary>Advances the culling by one logic step.</summary>
    public static void Tick() => mainPool.Alive()?.Tick((float)GameTime.deltaTime);

    /// <summary>Destroys every pool and its objects, and forgets what was still to be loaded for them.</summary>
    public static void CleanSpawnPool()
    {
        asyncLoadResources.Clear();
        allObjects.Clear();
        mainPool = null;
        foreach (var pool in spawnPoolList)
            pool.Alive()?.Object.DestroyNow();
        PoolManager.Pools.DestroyAll();
        ResourceMgr.Instance.UnloadUnusedAssets();
        allSpawnPools.Clear();
        spawnPoolList.Clear();
        effectPools.Clear();
    }
}
