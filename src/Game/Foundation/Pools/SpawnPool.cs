namespace ZyQ;

/// <summary>Owns a pool for each template and the place where their instances wait.</summary>
public class SpawnPool : Component
{
    [Authored] public string poolName = "";
    [Authored] public bool matchPoolScale;
    [Authored] public bool matchPoolLayer;
    [Authored] public bool dontReparent;
    [Authored] public bool _dontDestroyOnLoad;
    [Authored] public bool logMessages;
    [Authored] public List<PrefabPool> _perPrefabPoolOptions = new();
    [Authored] public float maxParticleDespawnTime = 300;

    public Transform group;
    public readonly PrefabsDict prefabs = new();
    public Func<Template, Vec3, Rot, SceneObject> instantiateDelegates;
    public Action<SceneObject> destroyDelegates;

    private readonly Dictionary<string, PrefabPool> _prefabPools = new(StringComparer.Ordinal);
    private readonly List<PrefabPool> _prefabPoolList = new();

    public Dictionary<string, PrefabPool> prefabPools => _prefabPools;

    /// <summary>The pools in order of registration.</summary>
    public IReadOnlyList<PrefabPool> prefabPoolList => _prefabPoolList;

    protected override void OnCreated() { /*shape*/ }
    protected override void OnDestroyed() { /*shape*/ }

    /// <summary>Takes a pool in, also from another spawn pool; then it keeps its instances and changes its owner.</summary>
    public void CreatePrefabPool(PrefabPool prefabPool) { /*shape*/ }

    public PrefabPool GetPrefabPool(Template prefab) => default /*shape*/;
    public PrefabPool GetPrefabPool(string prefabName) => default /*shape*/;

    public Transform Spawn(Template prefab, Transform parent = null) => default /*shape*/;
    public void Despawn(PrefabPool prefabPool, Transform instance) { /*shape*/ }
    public void Tick(float delta) { /*shape*/ }
}
