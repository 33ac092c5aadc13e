using System.Collections;

namespace ZyQ;

/// <summary>Sends one form and tells how it went. Used once; whoever added it takes it away.</summary>
public class PostUrl : Component
{
    public string url = "";
    public string[] dataname = [];
    public string[] data = [];

    /// <summary>The answer, or what was wrong.</summary>
    public string retdata = "";

    public Action<bool, string> action;

    public void StartUpload() => Run(Upload());

    public IEnumerator Upload()
    {
        if (dataname.Length != data.Length)
        {
            retdata = "提交数据错误，名称和数据长度不相等";
            yield break;
        }
        var fields = new KeyValuePair<string, string>[data.Length];
        for (int i = 0; i < fields.Length; i++)
            fields[i] = new KeyValuePair<string, string>(dataname[i], data[i]);
        var request = WebRequest.Post(url, fields);
        yield return request;
        bool isGood = request.Error is null;
        Log.Info(request.Error ?? "Form upload complete!");
        retdata = request.Error ?? request.Text;
        action?.Invoke(isGood, retdata);
    }
}
