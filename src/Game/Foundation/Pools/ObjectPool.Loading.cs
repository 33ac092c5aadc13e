using ZyQBase;

namespace ZyQ;

public static partial class ObjectPool
{
    /// <summary>The last progress told, 0 to 1.</summary>
    public static float curLoadingProgress;

    public static void LoadAsyncSpawnPoolByPath(string path, string spawnPoolId, bool poolSuffix) { /*shape*/ }

    /// <summary>Loads the template at path + name. The callback comes on the main thread, in the order of the requests.</summary>
    public static void LoadResourceAsync(string path, string templateId, bool keep, Action<Template> cb = null) { /*shape*/ }

    public static float GetResourcesLoadProgress() => default /*shape*/;

    /// <summary>Polled once a drawn frame; takes in at most one finished pool a call.</summary>
    public static bool IsAllAsyncResourcesLoadFinished() => default /*shape*/;

    public static SpawnPool AddSpawnPool(string spawnPoolId, Template preGo) => default /*shape*/;
    public static SpawnPool LoadSpawnPoolByPath(string path, string spawnPoolId) => default /*shape*/;
    public static void AppendToMainSpawnPool(SpawnPool loadPool) { /*shape*/ }

    /// <summary>The path is the whole one; the name finds the asset in its pack.</summary>
    public static void AppendToMainSpawnPool(string loadSpawnPoolPath, string loadSpawnPoolName) { /*shape*/ }

    public static void PreloadCommonUIPools()
    {
        LoadAsyncSpawnPoolByPath("Prefab/", CommonPoolId, true);
        LoadAsyncSpawnPoolByPath("Prefab/UI/", UIPoolId, true);
    }

    public static void PreloadLobbySpawnPools() => PreloadCommonUIPools();

    public static void PreloadMobaSpawnPools()
    {
        PreloadCommonUIPools();
        LoadAsyncSpawnPoolByPath("Prefab/Player/Mst/", WildMonsterPoolId, true);
        LoadAsyncSpawnPoolByPath("Prefab/Npc/", NpcMonsterPoolId, true);
        LoadAsyncSpawnPoolByPath("Prefab/Battle/", MobaPoolId, true);
    }

    public static void PreloadForceRiteSpawnPools()
    {
        PreloadCommonUIPools();
        LoadAsyncSpawnPoolByPath("Prefab/Battle/", ForceRitePoolId, true);
    }

    public static void PreloadDungeonBattleSpawnPools()
    {
        PreloadCommonUIPools();
        LoadAsyncSpawnPoolByPath("Prefab/Dungeon/", DungeonPoolId, true);
        LoadAsyncSpawnPoolByPath("Prefab/Player/Mst/", WildMonsterPoolId, true);
    }

    public static void PreloadAbysmDungeonBattleSpawnPools()
    {
        PreloadCommonUIPools();
        LoadAsyncSpawnPoolByPath("Prefab/Battle/", AbysmDungeonPoolId, true);
        LoadAsyncSpawnPoolByPath("Prefab/Player/Mst/", WildMonsterPoolId, true);
        LoadAsyncSpawnPoolByPath("Prefab/Npc/", NpcMonsterPoolId, true);
    }
}
