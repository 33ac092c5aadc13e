namespace ZyQ;

/// <summary>The way from the common road of assets into the downloaded packs.</summary>
public sealed class AssetPacks : IAssetPacks
{
    public EngineObject Load(Type type, string param, string name, bool keep) =>
        Find(type, param, name, keep) is { } path ? type == typeof(EngineObject) ? Assets.LoadAny(path) : Assets.Load(path, type) : null;

    public LoadJob LoadAsync(Type type, string param, string name, bool keep) =>
        Find(type, param, name, keep) is { } path ? Assets.LoadAsync(path, type) : null;

    public float GetResourceVersion() => AssetBundleMgr.GetResourceVersion();

    public void UnloadUnused() => AssetBundleMgr.UnloadUnusedAssetBundles();

    /// <summary>The entry with the whole path and, without one, the first of that plain name. Capitals don't count.</summary>
    private static string Find(Type type, string param, string name, bool keep)
    {
        if (AssetBundleMgr.GetAssetBundle(type, param, keep) is not { } pack)
            return null;
        string kind = Assets.KindOf(type);
        if (pack.Contains(kind, param))
            return param;
        string byName = null;
        foreach (var (known, path) in pack.Names)
        {
            if (type != typeof(EngineObject) && known != kind)
                continue;
            if (path.Equals(param, StringComparison.OrdinalIgnoreCase))
                return path;
            if (byName is null && AllABInfoData.LastPart(path).Equals(name, StringComparison.OrdinalIgnoreCase))
                byName = path;
        }
        return byName;
    }
}
