using System.Linq;

namespace ZyQ;

/// <summary>Requests that scripts shape: new questions to the server without a new program.</summary>
public static partial class Login
{
    private const int ScriptWait = 20;

    /// <summary>Bytes that scripts may leave here.</summary>
    private const long MostUserData = 16 << 20;

    [Scripted]
    public static object GetLuaUserData(string key) => key is null ? null : luauserdatas.GetValueOrDefault(key);

    [Scripted]
    public static bool SetLuaUserData(string key, object value)
    {
        if (key is null)
        {
            Log.Error("SetLuaUserData Error the key is missing");
            return false;
        }
        if (luauserdatas.Where(kept => kept.Key != key).Sum(static kept => SizeOf(kept.Key) + SizeOf(kept.Value)) + SizeOf(key) + SizeOf(value) > MostUserData)
        {
            Log.Error($"SetLuaUserData Error there is no room for {key}");
            return false;
        }
        luauserdatas[key] = value;
        return true;
    }

    /// <summary>Tables live with their scripts, and count there.</summary>
    private static long SizeOf(object value) => value switch
    {
        string text => sizeof(char) * (long)text.Length,
        string[] texts => texts.Sum(static text => SizeOf(text)),
        Array list => sizeof(long) * list.LongLength,
        _ => sizeof(long),
    };

    [Scripted]
    public static void LuaCallReqSuccess() => UIEventSystem.DispachEvent(ZyQUIEvent.LuaCallReqSuccess);

    /// <param name="args">
    /// The script, then what its function gets. They move up by one and the last one stays, so the function finds it twice: scripts rely on
    /// the length.
    /// </param>
    [ScreenEvent(ZyQUIEvent.LuaCallReq)]
    public static void LuaCallReq(object[] args)
    {
        var script = (TextAsset)args[0];
        string name = GameManager.ScriptName(script);
        Array.Copy(args, 1, args, 0, args.Length - 1);
        string param = "";
        bool isMade = GameManager.Try(name, () =>
        {
            using var shape = GameManager.Lua().RunAlone(script.Text, "LuaCallReq", name);
            if (shape is not null)
                param = (string)shape.Call([args]) ?? "";
        });
        if (isMade)
            AskFor<game.LuaCallAck>(new game.LuaCallReq { callname = name, param = param }, ScriptWait, static ack => GameManager.RunServerScript(ack.callname, ack.param, "LuaCallAck"));
    }

    /// <summary>Tables of scripts go at once, not when the collector finds them.</summary>
    private static void ClearLuaUserData()
    {
        foreach (object value in luauserdatas.Values)
            (value as ScriptHandle)?.Dispose();
        luauserdatas.Clear();
    }
}
