namespace ZyQ;

public partial class GameManager
{
    /// <summary>Runs a script's text under a chunk name. Set by the script bridge; none runs nothing.</summary>
    public static Action<string, string> ScriptRunner { get; set; }

    /// <summary>Runs a script's text in a table of its own, then calls the function of that name in it with the text.</summary>
    public static Action<string, string, string> ScriptCaller { get; set; }

    /// <summary>Runs one of the client's own scripts because the server named it.</summary>
    public static void RunServerScript(string name, string param)
    {
        try
        {
            if (string.IsNullOrEmpty(name) || name.AsSpan().ContainsAny('/', '\\') || name.Contains("..", StringComparison.Ordinal))
                throw new ArgumentException("no plain script name");
            string file = name + ".lua";
            var script = ResourceMgr.Instance.GetObj<TextAsset>("Lua/" + file, file, false).Alive()
                ?? throw new ArgumentException("no such script");
            ScriptCaller?.Invoke(script.Text, name, param);
        }
        catch (Exception e)
        {
            Log.Error($"Load {name} Lua Error {e.Message}");
        }
    }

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
