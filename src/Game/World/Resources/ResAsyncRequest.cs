/*
 * Ties a LoadJob to what follows it, a callback or a spawn pool mark; the callback runs only when
 * someone calls OnDone.
 */
namespace ZyQ;

/// <summary>A load under way, polled by the pools.</summary>
public class ResAsyncRequest
{
    public readonly LoadJob request;
    public readonly Action<EngineObject> loadedCB;
    public readonly bool isSpawnPool;

    public ResAsyncRequest(LoadJob req, bool spawnPool)
    {
        request = req;
        isSpawnPool = spawnPool;
    }

    public ResAsyncRequest(LoadJob req, Action<EngineObject> cb)
    {
        request = req;
        loadedCB = cb;
    }

    public float progress => request.Progress;
    public bool isDone => request.Done;
    public EngineObject asset => request.Result;

    /// <summary>
    /// Passes on the result as it stands at the call, without looking at isDone.
    /// </summary>
    public void OnDone() => loadedCB?.Invoke(asset);
}
