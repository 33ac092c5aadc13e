namespace ZyQ;

/// <summary>
/// The one way to assets: from the built-in content by path, or from downloaded packs, where the path finds the
/// pack and the name the asset in it.
/// </summary>
public class ResourceMgr
{
    private static ResourceMgr instance;

    protected ResourceType resType = ResourceType.RT_RESOURCES;

    public static ResourceMgr Instance => instance ??= new ResourceMgr();

    /// <summary>Set at the start, when the program has packs.</summary>
    public static IAssetPacks Packs { get; set; }

    public bool InPacks => resType == ResourceType.RT_ASSETBUNDLE;

    public void SetResType(ResourceType rt) => resType = rt;
    public float GetResourceVersion() => Packs?.GetResourceVersion() ?? 0;

    public T GetObj<T>(string param, string name, bool keep) where T : EngineObject => (T)GetObjByType(typeof(T), param, name, keep);

    public EngineObject GetObjByType(Type type, string param, string name, bool keep)
    {
        if (string.IsNullOrEmpty(name))
        {
            Log.Warn("Param = " + param);
            return null;
        }
        if (!InPacks)
            return type == typeof(EngineObject) ? Assets.LoadAny(param) : Assets.Load(param, type);
        var found = Assets.IsSafe(param) ? Packs?.Load(type, param, name, keep) : null;
        if (found.Alive() is null)
            Log.Error("GetObj not found=>param:" + param + ",name:" + name);
        return found;
    }

    /// <summary>Only registered asset classes are found by name.</summary>
    public EngineObject GetObjByType(string typeName, string param, string name, bool keep)
    {
        var type = Types.FindSettings(typeName[(typeName.LastIndexOf('.') + 1)..]) ?? Assets.FindClass(typeName);
        if (type is not null)
            return GetObjByType(type, param, name, keep);
        Log.Error($"no asset is of the class {typeName}");
        return null;
    }

    /// <summary>A new object from a template, and its component of the kind asked for.</summary>
    public T Instantiate<T>(string param, string name, bool keep) where T : Component => Instantiate(param, name, keep).Alive()?.Get<T>();

    public SceneObject Instantiate(string param, string name, bool keep)
    {
        var template = GetObj<Template>(param, name, keep);
        if (template.Alive() is null)
        {
            Log.Error("Instantiate not found=>param:" + param + ",name:" + name);
            return null;
        }
        var made = Assets.Instantiate(template);
        made.Name = name;
        return made;
    }

    public ResAsyncRequest GetObjAsync<T>(string param, string name, Action<T> cb, bool keep) where T : EngineObject =>
        Start<T>(param, name, keep) is { } job ? new ResAsyncRequest(job, cb is null ? null : asset => cb((T)asset)) : null;

    public ResAsyncRequest GetObjAsync<T>(string param, string name, bool keep, bool isSpawnPool) where T : EngineObject =>
        Start<T>(param, name, keep) is { } job ? new ResAsyncRequest(job, isSpawnPool) : null;

    /// <summary>Does nothing while a round loads, runs or ends.</summary>
    public void UnloadUnusedAssets()
    {
        if (GameLogicProcess.NeedsAssets)
            return;
        Assets.ReleaseUnused();
        if (InPacks)
            Packs?.UnloadUnused();
    }

    private LoadJob Start<T>(string param, string name, bool keep) where T : EngineObject
    {
        if (!InPacks)
            return Assets.LoadAsync<T>(param);
        var job = Assets.IsSafe(param) ? Packs?.LoadAsync(typeof(T), param, name, keep) : null;
        if (job is null)
            Log.Error("GetObjAsync not found=>param:" + param + ",name:" + name);
        return job;
    }
}
