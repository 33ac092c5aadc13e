using ZyQBase;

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

    public void SetResType(ResourceType rt) => resType = rt;
    public float GetResourceVersion() => default /*shape*/;

    public T GetObj<T>(string param, string name, bool keep) where T : EngineObject => default /*shape*/;

    public EngineObject GetObjByType(Type type, string param, string name, bool keep) => default /*shape*/;

    /// <summary>Only registered asset and table classes are found by name.</summary>
    public EngineObject GetObjByType(string typeName, string param, string name, bool keep) => default /*shape*/;

    /// <summary>A new object from a template, and its component of the kind asked for.</summary>
    public T Instantiate<T>(string param, string name, bool keep) where T : Component => default /*shape*/;
    public SceneObject Instantiate(string param, string name, bool keep) => default /*shape*/;

    public ResAsyncRequest GetObjAsync<T>(string param, string name, Action<T> cb, bool keep) where T : EngineObject => default /*shape*/;
    public ResAsyncRequest GetObjAsync<T>(string param, string name, bool keep, bool isSpawnPool) where T : EngineObject => default /*shape*/;

    /// <summary>Does nothing while a round loads, runs or ends.</summary>
    public void UnloadUnusedAssets() { /*shape*/ }
}
