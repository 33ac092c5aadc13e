/*
 * Keeps a registry of spawn pools by name, and a separate lookup of templates by name. The
 * registry holds a dictionary for lookups and a list for membership and teardown, and both must
 * change together. Callbacks can be attached to a name before its pool exists, and Add calls them
 * once the pool is registered.
 */
namespace ZyQ;

public static class PoolManager
{
    /// <summary>All spawn pools alive, by name.</summary>
    public static readonly SpawnPoolsDict Pools = new();
}

public class SpawnPoolsDict
{
    private readonly Dictionary<string, SpawnPool> _pools = new(StringComparer.Ordinal);
    private readonly List<SpawnPool> _poolList = new();
    /// <summary>
    /// Outlives the pools: neither Remove nor DestroyAll clears it, so a callback fires again when
    /// a pool of that name is next added.
    /// </summary>
    private readonly Dictionary<string, Action<SpawnPool>> onCreatedDelegates = new(StringComparer.Ordinal);

    public bool TryGetValue(string poolName, out SpawnPool spawnPool) => _pools.TryGetValue(poolName, out spawnPool);

    /// <summary>False when the name is taken.</summary>
    public bool Add(SpawnPool spawnPool)
    {
        if (!_pools.TryAdd(spawnPool.poolName, spawnPool))
        {
            Log.Error($"A pool with the name '{spawnPool.poolName}' already exists. This should only happen if a SpawnPool with this name is added to a scene twice.");
            return false;
        }
        _poolList.Add(spawnPool);
        // Runs after both collections are filled, so a callback can already look the pool up.
        if (onCreatedDelegates.TryGetValue(spawnPool.poolName, out var created))
            created(spawnPool);
        return true;
    }

    /// <summary>False when it is not registered, or another pool has its name.</summary>
    public bool Remove(SpawnPool spawnPool)
    {
        // The instance is checked before the name. A duplicate that Add refused is not in the
        // list, so it can't unregister the pool that holds its name.
        if (!_poolList.Remove(spawnPool))
            return false;
        _pools.Remove(spawnPool.poolName);
        return true;
    }

    public void AddOnCreatedDelegate(string poolName, Action<SpawnPool> created)
    {
        // A missing entry leaves null, and null + created is just created. Pools already
        // registered are not announced.
        onCreatedDelegates.TryGetValue(poolName, out var all);
        onCreatedDelegates[poolName] = all + created;
    }

    public void RemoveOnCreatedDelegate(string poolName, Action<SpawnPool> created)
    {
        if (!onCreatedDelegates.TryGetValue(poolName, out var all))
            return;
        all -= created;
        // Removing the last callback yields null; dropping the entry keeps Add from invoking it.
        if (all is null)
            onCreatedDelegates.Remove(poolName);
        else
            onCreatedDelegates[poolName] = all;
    }

    /// <summary>The pools go at the end of the frame, their names at once.</summary>
    public void DestroyAll()
    {
        foreach (var pool in _poolList)
        {
            pool.isForgotten = true;
            pool.Destroy();
        }
        _pools.Clear();
        _poolList.Clear();
    }
}

/// <summary>A spawn pool's templates by name.</summary>
public class PrefabsDict
{
    private readonly Dictionary<string, Template> _prefabs = new(StringComparer.Ordinal);

    /// <summary>
    /// For names that must exist; the error lists the known ones. Use TryGetValue where absence is
    /// normal.
    /// </summary>
    public Template this[string key] => _prefabs.TryGetValue(key, out var prefab)
        ? prefab
        : throw new KeyNotFoundException($"A Prefab with the name '{key}' not found. \nPrefabs={this}");

    public bool TryGetValue(string prefabName, out Template prefab) => _prefabs.TryGetValue(prefabName, out prefab);
    /// <summary>
    /// Throws on a duplicate name, so check first.
    /// </summary>
    public void Add(string prefabName, Template prefab) => _prefabs.Add(prefabName, prefab);
    public void Clear() => _prefabs.Clear();
    public override string ToString() => "[" + string.Join(", ", _prefabs.Keys) + "]";
}
