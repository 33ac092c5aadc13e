using ZyQBase;

namespace ZyQ;

public static partial class ObjectPool
{
    /// <summary>Pools that gave an effect or object already, by its id.</summary>
    private static readonly Dictionary<string, PrefabPool> effectPools = new(StringComparer.Ordinal);

    public static T CreateObjectFromPool<T>(string objectId, Transform parent) where T : class => default /*shape*/;
    public static UiRect CreateUIFromPool(string uiid, Transform parent) => default /*shape*/;

    /// <summary>The template's own component; nothing is spawned.</summary>
    public static T GetPrefabFromPool<T>(string objectId) where T : Component => default /*shape*/;

    public static ParticleSystem CreateParticleEffect(string effectID, Vec2 pos = default) => default /*shape*/;
    public static ParticleSystem CreateParticleEffect(string effectID, float x, float y) => CreateParticleEffect(effectID, new Vec2(x, y));

    /// <summary>None outside the main player's view.</summary>
    public static ParticleSystem CreateParticleEffectInMainPlayerView(string effectID, Vec2 pos) => default /*shape*/;
    public static ParticleSystem CreateParticleEffectInMainPlayerView(string effectID, float x, float y) =>
        CreateParticleEffectInMainPlayerView(effectID, new Vec2(x, y));

    public static SceneObject CreateGameObject(string objectId, Vec2 pos) => default /*shape*/;

    /// <summary>Ignores what no pool gave out or what is back already.</summary>
    public static void RecycleObject(SceneObject go) { /*shape*/ }
    public static void RecycleParticleSystem(ParticleSystem particle) { /*shape*/ }
}
