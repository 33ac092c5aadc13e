namespace ZyQ;

/// <summary>The instances of one template: those in use and those free, oldest first.</summary>
public partial class PrefabPool
{
    [Authored] public Template prefab;
    /// <summary>Copies made while the match loads.</summary>
    [Authored] public int preloadAmount = 1;
    /// <summary>Over several frames, which isn't possible: copies are then made as they are wanted.</summary>
    [Authored] public bool preloadTime;
    [Authored] public int preloadFrames = 2;
    [Authored] public float preloadDelay;
    /// <summary>There are never more than so many in use.</summary>
    [Authored] public bool limitInstances;
    [Authored] public int limitAmount = 100;
    /// <summary>One more takes the oldest; off, there is none.</summary>
    [Authored] public bool limitFIFO;
    /// <summary>Only warns of copies that would be made in vain: idle ones are thrown away in any case.</summary>
    [Authored] public bool cullDespawned;
    /// <summary>So many idle ones stay.</summary>
    [Authored] public int cullAbove = 50;
    /// <summary>Seconds between two times.</summary>
    [Authored] public int cullDelay = 60;
    /// <summary>All go in one step, whatever stands here.</summary>
    [Authored] public int cullMaxPerPass = 5;
    [Authored] public bool _logMessages;

    public SpawnPool spawnPool;
    public bool forceLoggingSilent;
    public bool cullingActive;
    public readonly List<Transform> _spawned = new();
    public readonly List<Transform> _despawned = new();

    protected bool _preloaded;
    protected float delayTick;

    public PrefabPool() { }
    public PrefabPool(Template prefab) => this.prefab = prefab;

    public Template prefabGO => prefab;
    public int totalCount => _spawned.Count + _despawned.Count;
    public bool preloaded => _preloaded;
    public bool logMessages => !forceLoggingSilent && (_logMessages || spawnPool.logMessages);

    private string Title => $"SpawnPool {spawnPool.poolName} ({prefab.Alive()?.Name})";

    /// <summary>None when the limit is reached.</summary>
    public Transform SpawnInstance(Vec3 pos, Rot rot)
    {
        if (limitInstances && limitFIFO && _spawned.Count >= limitAmount)
        {
            if (logMessages)
                Log.Info($"{Title}: LIMIT REACHED! FIFO=True. Calling despawning for {_spawned[0].Name}...");
            DespawnInstance(_spawned[0]);
        }
        var instance = Reuse(pos, rot).Alive() ?? SpawnNew(pos, rot);
        if (instance.Alive() is not null)
            InstanceHandler.OnSpawnDelegates?.Invoke(this, instance.Object);
        return instance;
    }

    public void DespawnInstance(Transform instance, bool sendEventMessage = false)
    {
        if (logMessages)
            Log.Info($"{Title}: Despawning '{instance.Name}'");
        _spawned.Remove(instance);
        _despawned.Add(instance);
        instance.SetActive(false);
    }

    /// <summary>Counts towards the next culling, in seconds of logic time.</summary>
    public void Tick(float delta)
    {
        delayTick += delta;
        if (delayTick < cullDelay)
            return;
        delayTick = 0;
        int kept = Math.Max(0, cullAbove);
        while (_despawned.Count > kept)
        {
            var oldest = _despawned[0];
            _despawned.RemoveAt(0);
            DestroyInstance(oldest);
            if (logMessages)
                Log.Info($"{Title}: CULLING to {cullAbove} instances. Now at {totalCount}.");
        }
    }

    /// <summary>Destroys all instances; the owning pool goes.</summary>
    public void SelfDestruct()
    {
        foreach (var instance in _spawned)
            DestroyInstance(instance);
        foreach (var instance in _despawned)
            DestroyInstance(instance);
        _spawned.Clear();
        _despawned.Clear();
        spawnPool = null;
    }

    private Transform Reuse(Vec3 pos, Rot rot)
    {
        while (_despawned.Count > 0)
        {
            var instance = _despawned[0];
            _despawned.RemoveAt(0);
            if (instance.Alive() is null)
            {
                // It went with a parent that it was left under: the next one serves as well.
                Log.Error("Make sure you didn't delete a despawned instance directly.");
                continue;
            }
            _spawned.Add(instance);
            if (logMessages)
                Log.Info($"{Title}: respawning '{instance.Name}'.");
            instance.Position = pos;
            instance.Rotation = rot;
            instance.SetActive(true);
            return instance;
        }
        return null;
    }

    private Transform SpawnNew(Vec3 pos, Rot rot)
    {
        if (limitInstances && totalCount >= limitAmount)
        {
            if (logMessages)
                Log.Info($"{Title}: LIMIT REACHED! Not creating new instances! (Returning null)");
            return null;
        }
        var group = spawnPool.group;
        if (pos.SameBits(Vec3.Zero))
            pos = group.Position;
        if (rot.SameBits(Rot.Identity))
            rot = group.Rotation;
        var make = spawnPool.instantiateDelegates ?? InstanceHandler.InstantiateDelegates;
        var made = make is null ? Assets.Instantiate(prefab) : make(prefab, pos, rot);
        if (!spawnPool.dontReparent)
            made.SetParent(group.Object, keepWorld: made.Rect.Alive() is null);
        if (spawnPool.matchPoolScale)
            made.Transform.LocalScale = Vec3.One;
        if (spawnPool.matchPoolLayer)
            SetLayer(made, group.Object.Layer);
        _spawned.Add(made.Transform);
        if (logMessages)
            Log.Info($"{Title}: Spawned new instance '{made.Name}'.");
        return made.Transform;
    }

    private static void SetLayer(SceneObject at, int layer)
    {
        at.Layer = layer;
        foreach (var child in at.Children)
            SetLayer(child, layer);
    }

    private void DestroyInstance(Transform instance)
    {
        if (instance.Alive() is null)
            return;
        var destroy = spawnPool.destroyDelegates ?? InstanceHandler.DestroyDelegates;
        if (destroy is null)
            instance.Object.Destroy();
        else
            destroy(instance.Object);
    }
}
