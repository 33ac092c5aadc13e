using ZyQBase;

namespace ZyQ;

public partial class GameManager
{
    /// <summary>Runs a script's text under a chunk name. Set by the script bridge; none runs nothing.</summary>
    public static Action<string, string> ScriptRunner { get; set; }

    private static void RunScript(string name, string complaint)
    {
        try
        {
            if (ScriptRunner is not null && ResourceMgr.Instance.GetObj<TextAsset>("Lua/" + name, name, false).Alive() is { } script)
                ScriptRunner(script.Text, "chunk");
        }
        catch (Exception e)
        {
            Log.Error($"{complaint} {e}");
        }
    }
}
