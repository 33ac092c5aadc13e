namespace Engine;

/// <summary>A load that goes on in the background. It is done only at the start of a frame, in the order of all requests.</summary>
public sealed class LoadJob : IJob
{
    public string Path { get; internal set; } = "";
    public float Progress { get; internal set; }
    public bool Done { get; internal set; }

    /// <summary>None until done, and none after a failed load.</summary>
    public EngineObject? Result { get; internal set; }
}

/// <summary>Loads content by its path below the content folder, without the extension.</summary>
public static class Assets
{
    /// <summary>The folder with the compiled content.</summary>
    public static string Root { get; set; } = "";

    /// <summary>Loads at once. None, and no error, when there is no such file of that kind.</summary>
    public static T? Load<T>(string path) where T : EngineObject => (T?)Load(path, typeof(T));

    public static EngineObject? Load(string path, Type type) => default /*shape*/;

    public static LoadJob LoadAsync<T>(string path) where T : EngineObject => LoadAsync(path, typeof(T));

    public static LoadJob LoadAsync(string path, Type type) => new() /*shape*/;

    /// <summary>A new object from a template, created and active on return. Its name ends in "(Clone)".</summary>
    public static SceneObject Instantiate(Template template, SceneObject? parent = null, bool keepWorld = false) => new() /*shape*/;

    /// <summary>Forgets what nothing refers to any more.</summary>
    public static void ReleaseUnused() { /*shape*/ }

    /// <summary>Hands over finished loads in the order in which they were asked for.</summary>
    internal static void Pump() { /*shape*/ }

    internal static void Reset() { /*shape*/ }
}
