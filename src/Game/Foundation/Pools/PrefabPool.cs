namespace ZyQ;

/// <summary>The instances of one template: those in use and those free, oldest first.</summary>
public class PrefabPool
{
    [Authored] public Template prefab;
    [Authored] public int preloadAmount = 1;
    [Authored] public bool preloadTime;
    [Authored] public int preloadFrames = 2;
    [Authored] public float preloadDelay;
    [Authored] public bool limitInstances;
    [Authored] public int limitAmount = 100;
    [Authored] public bool limitFIFO;
    [Authored] public bool cullDespawned;
    [Authored] public int cullAbove = 50;
    [Authored] public int cullDelay = 60;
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

    public void PreloadInstances() { /*shape*/ }

    /// <summary>None when the limit is reached.</summary>
    public Transform SpawnInstance(Vec3 pos, Rot rot) => default /*shape*/;
    public void DespawnInstance(Transform instance, bool sendEventMessage = false) { /*shape*/ }

    /// <summary>Counts towards the next culling, in seconds of logic time.</summary>
    public void Tick(float delta) { /*shape*/ }

    /// <summary>Destroys all instances; the owning pool goes.</summary>
    public void SelfDestruct() { /*shape*/ }
}
