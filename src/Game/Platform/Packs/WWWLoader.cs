using System.Collections;

namespace ZyQ;

/// <summary>Loads by address, one routine for each call. It goes with its scene, and is made anew when somebody asks for it.</summary>
public class WWWLoader : Component
{
    private static WWWLoader instance;

    private readonly List<WebRequest> running = new();

    public static WWWLoader Instance => instance = instance.Alive() ?? new SceneObject(nameof(WWWLoader)).Add<WWWLoader>();

    /// <summary>How much of the last one has come.</summary>
    public float Progress => running.Count > 0 ? running[^1].Progress : 0;

    /// <summary>From a web server, or a file that came with the program. The request is only good for as long as the handler runs.</summary>
    public void Startload(string url, Action<WebRequest> handler) => Run(Load(url, handler));

    protected override void OnDestroyed()
    {
        foreach (var request in running)
            request.Dispose();
    }

    private IEnumerator Load(string url, Action<WebRequest> handler)
    {
        bool isPackaged = url.Replace('\\', '/').StartsWith(AssetBundleUtility.GetStreamingAssetsPath().Replace('\\', '/') + "/", StringComparison.Ordinal);
        using var request = isPackaged ? WebRequest.Open(url) : WebRequest.Get(url);
        running.Add(request);
        // Never at once, or a handler that asks again for what fails at once would never come back.
        do
            yield return null;
        while (!request.Done);
        running.Remove(request);
        handler?.Invoke(request);
    }
}
