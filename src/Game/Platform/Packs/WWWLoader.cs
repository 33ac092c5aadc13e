using System.Collections;
using System.IO;

namespace ZyQ;

/// <summary>Loads by address, one routine for each call. It goes with its scene, and is made anew when somebody asks for it.</summary>
public class WWWLoader : Component
{
    private static WWWLoader instance;

    private readonly List<WebRequest> running = new();

    public static WWWLoader Instance => instance = instance.Alive() ?? new SceneObject(nameof(WWWLoader)).Add<WWWLoader>();

    /// <summary>Hears what breaks a routine, a handler included; without it the log alone does.</summary>
    public Action<Exception> Broken { get; set; }

    /// <summary>How much of the last one has come.</summary>
    public float Progress => running.Count > 0 ? running[^1].Progress : 0;

    /// <summary>From a web server, or a file that came with the program. The request is only good for as long as the handler runs.</summary>
    public void Startload(string url, Action<WebRequest> handler) =>
        Begin(Load(IsPackaged(url) ? WebRequest.Open(url) : WebRequest.Get(url), handler));

    /// <summary>Lays it into a file while it comes.</summary>
    public void Startload(string url, string file, long most, Action<WebRequest> handler) =>
        Begin(Load(IsPackaged(url) ? WebRequest.Copy(url, file) : WebRequest.Download(url, file, most), handler));

    public void Begin(IEnumerator routine) => Run(Guard(routine, Broken));

    /// <summary>A routine that breaks says so, and doesn't just end.</summary>
    public static IEnumerator Guard(IEnumerator routine, Action<Exception> broken)
    {
        while (true)
        {
            try
            {
                if (!routine.MoveNext())
                    yield break;
            }
            catch (Exception e) when (broken is not null)
            {
                broken(e);
                yield break;
            }
            yield return routine.Current;
        }
    }

    protected override void OnDestroyed()
    {
        foreach (var request in running)
            request.Dispose();
    }

    /// <summary>However its separators are written; and nothing that only begins like the program's folder.</summary>
    private static bool IsPackaged(string url) => Path.IsPathFullyQualified(url)
        && Path.GetFullPath(url).StartsWith(Path.GetFullPath(AssetBundleUtility.GetStreamingAssetsPath() + "/"), StringComparison.Ordinal);

    private IEnumerator Load(WebRequest started, Action<WebRequest> handler)
    {
        using var request = started;
        running.Add(request);
        // Never at once, or a handler that asks again for what fails at once would never come back.
        do
            yield return null;
        while (!request.Done);
        running.Remove(request);
        handler?.Invoke(request);
    }
}
