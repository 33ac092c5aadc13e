namespace ZyQ;

/// <summary>The scripts of the program itself, and those that screens and the server name.</summary>
public partial class GameManager
{
    private static LuaEnvironment _luaenv;

    /// <summary>Lives as long as the process: what scripts put among the globals stays, unless one of them has never ended.</summary>
    public static LuaEnvironment Lua() =>
        _luaenv is { IsLost: false } ? _luaenv : _luaenv = new LuaEnvironment { Loader = static path => FindScript(path).Alive()?.Bytes };

    /// <summary>Runs the script and calls its function of the same name, if it has one.</summary>
    [Scripted]
    public static void CallLua(TextAsset lua)
    {
        string name = ScriptName(lua);
        Try(name, () => CallAlone(lua.Text, "LuaCall", name));
    }

    /// <summary>Runs one of the client's own scripts because the server named it, in an answer or unasked.</summary>
    public static void RunServerScript(string name, string param, string chunk = "LuaCallNtf") => Try(name, () =>
    {
        if (string.IsNullOrEmpty(name) || name.AsSpan().ContainsAny('/', '\\') || name.Contains("..", StringComparison.Ordinal))
            throw new ScriptException("no plain script name");
        CallAlone((FindScript(name).Alive() ?? throw new ScriptException("no such script")).Text, chunk, name, param);
    });

    [Scripted]
    public static string CurrentLanguage() => Ins.language;

    public static string ScriptName(TextAsset script) => script.Name.Replace(".lua", "", StringComparison.Ordinal);

    /// <summary>A script that fails is told, and nothing else stops. False when it did.</summary>
    public static bool Try(string name, Action work)
    {
        try
        {
            work();
            return true;
        }
        catch (Exception e)
        {
            Log.Error($"Load {name} Lua Error {e.Message}");
            return false;
        }
    }

    private static void CallAlone(string text, string chunk, string function, params ReadOnlySpan<object> arguments)
    {
        using var called = Lua().RunAlone(text, chunk, function);
        called?.Call(arguments);
    }

    private static TextAsset FindScript(string path)
    {
        Log.Info($"Lua/{path}.lua");
        return Assets.IsSafe(path) ? ResourceMgr.Instance.GetObj<TextAsset>($"Lua/{path}.lua", path + ".lua", false) : null;
    }

    /// <summary>At the start and at the end of the program.</summary>
    private static void RunScript(string name, string complaint)
    {
        try
        {
            var script = ResourceMgr.Instance.GetObj<TextAsset>("Lua/" + name, name, false).Alive() ?? throw new ScriptException("no such script");
            Lua().Run(script.Text, "chunk");
        }
        catch (Exception e)
        {
            Log.Error($"{complaint} {e.Message}");
        }
    }
}
