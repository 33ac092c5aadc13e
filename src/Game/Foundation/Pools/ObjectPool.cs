using ZyQBase;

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
    private static readonly Dictionary<SceneObject, PrefabPool> allObjects = new();

    /// <summary>Tells the pools how to make, destroy and announce instances. Once, at the start.</summary>
    public static void Init() { /*shape*/ }

    public static void OnSpawnObject(PrefabPool prefabPool, SceneObject go) { /*shape*/ }

    public static SpawnPool GetPool(string spawnPoolId) => default /*shape*/;

    /// <summary>Advances the culling by one logic step.</summary>
    public static void Tick() { /*shape*/ }

    /// <summary>Destroys every pool and its objects.</summary>
    public static void CleanSpawnPool() { /*shape*/ }
}
