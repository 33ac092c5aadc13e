namespace Engine.Actions;

/// <summary>
/// Sends a form to a web server and waits for its answer. It stays in its state until the event leads on; a state that is
/// left earlier hears no more of it.
/// </summary>
public sealed class PostRequest : MachineAction
{
    private const float LongestWait = 60;

    public Param<string> url = "";
    public Param<string>[] dataname = [];
    public Param<string>[] data = [];

    /// <summary>The answer, or what went wrong.</summary>
    public Param<string> retdata = new();
    public MachineEvent? success;
    public MachineEvent? error;

    private WebRequest? request;

    internal override bool WantsUpdate => request is not null;

    public override void Enter()
    {
        if (dataname.Length != data.Length)
        {
            retdata.Value = "提交数据错误，名称和数据长度不相等";
            Finish();
            return;
        }
        var fields = new KeyValuePair<string, string>[data.Length];
        for (int i = 0; i < fields.Length; i++)
            fields[i] = new(dataname[i].Value, data[i].Value);
        request = WebRequest.Post(url.Value, fields, LongestWait);
    }

    public override void Update()
    {
        if (request is not { Done: true } answered)
            return;
        request = null;
        if (answered.Error is { } wrong)
        {
            Log.Error(wrong);
            retdata.Value = wrong;
            Send(error);
            return;
        }
        Log.Info("Form upload complete!");
        retdata.Value = answered.Text;
        Send(success);
    }

    /// <summary>What is on its way still arrives.</summary>
    public override void Exit() => request = null;

    public override string? ErrorCheck() => dataname.Length != data.Length ? "dataname and data are not equally many" : null;
}
