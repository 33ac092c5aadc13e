using System.Collections;

namespace ZyQ;

/// <summary>Fetches one text from the web.</summary>
public class GetUrl : Component
{
    public string url = "";

    /// <summary>Called once, at the end: whether it worked, and the text or what went wrong.</summary>
    public Action<bool, string> action;

    public string retdata;

    public void StartUpload() => Run(Fetch());

    private IEnumerator Fetch()
    {
        using var request = WebRequest.Get(url);
        yield return request;
        bool worked = request.Error is null;
        retdata = worked ? request.Text : request.Error;
        if (worked)
            Log.Info("upload complete!");
        else
            Log.Error(retdata);
        action?.Invoke(worked, retdata);
    }
}
