namespace ZyQ;

public static partial class ObjectPool
{
    /// <summary>Pools that gave an effect or object already, by its id.</summary>
    private static readonly Dictionary<string, PrefabPool> effectPools = new(StringComparer.Ordinal);

    /// <summary>Fails for an id that no pool has.</summary>
    public static T CreateObjectFromPool<T>(string objectId, Transform parent) where T : class =>
        mainPool.Spawn(mainPool.prefabs[objectId], parent).Alive()?.Get<T>();

    public static UiRect CreateUIFromPool(string uiid, Transform parent) => CreateObjectFromPool<UiRect>(uiid, parent);

    /// <summary>The template's own component; nothing is spawned.</summary>
    public static T GetPrefabFromPool<T>(string objectId) where T : Component =>
        mainPool.Alive() is not null && mainPool.prefabs.TryGetValue(objectId, out var prefab) ? prefab.Prototype.Get<T>() : null;

    /// <summary>None, and a line in the log, when no pool has the effect. None, too, of what has no particles.</summary>
    public static ParticleSystem CreateParticleEffect(string effectID, Vec2 pos = default)
    {
        if (!effectPools.TryGetValue(effectID, out var pool))
        {
            pool = FindPool(effectID);
            if (pool is null)
            {
                Log.Error(effectID + " 特效没有加入到 Pool 中！");
                Log.Error("创建特效 [" + effectID + "] 错误！");
                return null;
            }
            TakeSettings(pool);
            effectPools.Add(effectID, pool);
        }
        // Nobody could give back what isn't handed out.
        if (pool.prefab.Prototype.Get<ParticleSystem>().Alive() is null)
            return null;
        var made = mainPool.Spawn(pool, null);
        if (made.Alive() is null)
            return null;
        made.LocalPosition = pos;
        GameLogicProcess.MirrorDepth(made);
        var particles = made.Get<ParticleSystem>();
        particles.Play();
        return particles;
    }

    public static ParticleSystem CreateParticleEffect(string effectID, float x, float y) => CreateParticleEffect(effectID, new Vec2(x, y));

    /// <summary>A passing effect. None outside the main player's view, while missed frames are caught up, or without a name.</summary>
    public static ParticleSystem CreateParticleEffectInMainPlayerView(string effectID, Vec2 pos) =>
        !string.IsNullOrEmpty(effectID) && GameLogicProcess.Sees(pos)
            ? CreateParticleEffect(effectID, pos)
            : null;

    public static ParticleSystem CreateParticleEffectInMainPlayerView(string effectID, float x, float y) =>
        CreateParticleEffectInMainPlayerView(effectID, new Vec2(x, y));

    public static SceneObject CreateGameObject(string objectId, Vec2 pos)
    {
        if (!effectPools.TryGetValue(objectId, out var pool))
        {
            pool = FindPool(objectId);
            if (pool is null)
            {
                Log.Error(objectId + " 没有加入到 Pool 中！");
                Log.Error("创建对象 [" + objectId + "] 错误！");
                return null;
            }
            effectPools.Add(objectId, pool);
        }
        var made = mainPool.Spawn(pool, null);
        if (made.Alive() is null)
            return null;
        made.LocalPosition = pos;
        return made.Object;
    }

    /// <summary>Ignores what no pool gave out or what is back already.</summary>
    public static void RecycleObject(SceneObject go)
    {
        if (go.Alive() is null || !allObjects.Remove(go, out var pool) || go.IsDestroyed)
            return;
        pool.DespawnInstance(go.Transform);
    }

    public static void RecycleParticleSystem(ParticleSystem particle)
    {
        if (particle.Alive() is null)
            return;
        particle.Stop(children: true, clear: true);
        RecycleObject(particle.Object);
    }

    private static PrefabPool FindPool(string id) => mainPool.Alive()?.GetPrefabPool(id);

    private static void TakeSettings(PrefabPool pool)
    {
        if (pool.prefab.Prototype.Get<ParticleSystem>().Alive() is null)
            return;
        var config = pool.prefab.Prototype.Get<PoolConfig>();
        if (config.Alive() is null)
        {
            Log.Error($"{pool.prefab.Name} 没有缓存配置组件");
            return;
        }
        pool.preloadAmount = config.preloadAmount;
        pool.cullAbove = config.cullAbove;
        pool.cullDelay = config.cullDelay;
        pool.cullMaxPerPass = config.cullMaxPerPass;
    }
}
