/*
 * Queues each mode's pools with LoadAsyncSpawnPoolByPath and returns before they are loaded.
 * Polling TakeFinishedLoads or IsAllAsyncResourcesLoadFinished then registers what has arrived and
 * merges it into the main pool. An id that is already registered or queued is skipped, so a
 * repeated call adds no second request.
 */
namespace ZyQ;

/// <summary>What each mode has loaded before its round.</summary>
public static partial class ObjectPool
{
    public static void PreloadCommonUIPools()
    {
        // The true appends "_Pool" to the id, so this asks for "Prefab/Common_Pool".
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
        // The asset name comes from the constant's value, giving
        // "Prefab/Battle/AbyssDungeon_Pool".
        LoadAsyncSpawnPoolByPath("Prefab/Battle/", AbysmDungeonPoolId, true);
        LoadAsyncSpawnPoolByPath("Prefab/Player/Mst/", WildMonsterPoolId, true);
        LoadAsyncSpawnPoolByPath("Prefab/Npc/", NpcMonsterPoolId, true);
    }
}
