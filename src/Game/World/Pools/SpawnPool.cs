namespace ZyQ;

/// <summary>Owns a pool for each template and the place where their instances wait.</summary>
public class SpawnPool : Component
{
    [Authored] public string poolName = "";
    /// <summary>Copies take the pool's own scale and layer.</summary>
    [Authored] public bool matchPoolScale;
    [Authored] public bool matchPoolLayer;
    /// <summary>Idle copies stay where they are in the tree.</summary>
    [Authored] public bool dontReparent;
    /// <summary>Outlives the match.</summary>
    [Authored] public bool _dontDestroyOnLoad;
    [Authored] public bool logMessages;
    [Authored] public List<PrefabPool> _perPrefabPoolOptions = new();
    /// <summary>Without effect: effects go back by themselves, see <see cref="PoolConfig"/>.</summary>
    [Authored] public float maxParticleDespawnTime = 300;

    public Transform group;
    public readonly PrefabsDict prefabs = new();
    public Func<Template, Vec3, Rot, SceneObject> instantiateDelegates;
    public Action<SceneObject> destroyDelegates;

    /// <summary>Struck off the register already.</summary>
    internal bool isForgotten;

    private readonly Dictionary<string, PrefabPool> _prefabPools = new(StringComparer.Ordinal);
    private readonly List<PrefabPool> _prefabPoolList = new();

    public Dictionary<string, PrefabPool> prefabPools => _prefabPools;

    /// <summary>The pools in order of registration.</summary>
    public IReadOnlyList<PrefabPool> prefabPoolList => _prefabPoolList;

    protected override void OnCreated()
    {
        if (_dontDestroyOnLoad)
            Scene.Keep(Object);
        group = Transform;
        if (poolName.Length == 0)
            poolName = Name.Replace("Pool", "", StringComparison.Ordinal).Replace("(Clone)", "", StringComparison.Ordinal);
        foreach (var options in _perPrefabPoolOptions)
        {
            if (options.prefab.Alive() is null)
                Log.Warn($"Initialization Warning: Pool '{poolName}' contains a PrefabPool with no prefab reference. Skipping.");
            else
                CreatePrefabPool(options);
        }
        PoolManager.Pools.Add(this);
    }

    protected override void OnDestroyed()
    {
        if (logMessages)
            Log.Info($"SpawnPool {poolName}: Destroying...");
        if (!PoolManager.Pools.Remove(this) && !isForgotten)
            Log.Error($"SpawnPool {poolName}: it is not registered");
        foreach (var pool in _prefabPoolList)
            pool.SelfDestruct();
        _prefabPools.Clear();
        _prefabPoolList.Clear();
        prefabs.Clear();
    }

    /// <summary>Takes a pool in, also from another spawn pool; then it keeps its instances and changes its owner.</summary>
    public void CreatePrefabPool(PrefabPool prefabPool)
    {
        var prefab = prefabPool.prefab;
        if (GetPrefabPool(prefab) is not null)
            throw new InvalidOperationException($"Prefab '{prefab.Name}' is already in  SpawnPool '{poolName}'. Prefabs can be in more than 1 SpawnPool but cannot be in the same SpawnPool twice.");
        prefabPool.spawnPool = this;
        _prefabPools.Add(prefab.Name, prefabPool);
        _prefabPoolList.Add(prefabPool);
        prefabs.Add(prefab.Name, prefab);
        if (prefabPool.preloaded)
            return;
        if (prefabPool.logMessages)
            Log.Info($"SpawnPool {poolName}: Preloading {prefabPool.preloadAmount} {prefab.Name}");
        prefabPool.PreloadInstances();
    }

    public PrefabPool GetPrefabPool(Template prefab)
    {
        // Names are unique in a pool, so the one of that name is the only candidate.
        return prefab.Alive() is not null && _prefabPools.TryGetValue(prefab.Name, out var pool) && pool.prefabGO == prefab ? pool : null;
    }

    public PrefabPool GetPrefabPool(string prefabName) => _prefabPools.GetValueOrDefault(prefabName);

    /// <summary>Under the parent when there is one, else under this pool. None when the template's limit is reached.</summary>
    public Transform Spawn(Template prefab, Transform parent = null)
    {
        if (!_prefabPools.TryGetValue(prefab.Name, out var pool))
        {
            pool = new PrefabPool(prefab);
            CreatePrefabPool(pool);
        }
        return Spawn(pool, parent);
    }

    internal Transform Spawn(PrefabPool pool, Transform parent)
    {
        var instance = pool.SpawnInstance(Vec3.Zero, Rot.Identity);
        if (instance.Alive() is null)
            return null;
        if (parent.Alive() is not null)
            instance.Object.SetParent(parent.Object, keepWorld: false);
        else if (!dontReparent)
            instance.Object.SetParent(group.Object);
        return instance;
    }

    public void Despawn(PrefabPool prefabPool, Transform instance) => prefabPool.DespawnInstance(instance);

    public void Tick(float delta)
    {
        for (int i = 0; i < _prefabPoolList.Count; i++)
            _prefabPoolList[i].Tick(delta);
    }
}
