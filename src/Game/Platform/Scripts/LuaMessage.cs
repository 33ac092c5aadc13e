namespace ZyQ;

/// <summary>How a request that a script shaped has ended.</summary>
public enum LuaNetReq
{
    /// <summary>Answered and handled.</summary>
    NONE = 0,

    /// <summary>It wasn't sent.</summary>
    NETERROR = 1,

    /// <summary>The script that makes the request failed.</summary>
    LUAERROR = 2,

    /// <summary>The script that takes the answer failed.</summary>
    RECALLERROR = 3,

    TIMEDOUT = 4,
}

/// <summary>Who waits for which answer to a script's request. All of them come as one kind of message.</summary>
public static class LuaMessage
{
    /// <summary>One for each name of an answer.</summary>
    private static readonly Dictionary<string, Action<object>> LuaMess = new(StringComparer.Ordinal);

    private static readonly CommandHandlerBase.MessageHandler answered = static message =>
    {
        var ack = (game.LuaCallAck)message;
        ReCallLua(ack.callname, ack.param);
    };

    /// <summary>False when somebody waits under that name already.</summary>
    [Scripted]
    public static bool Req(string name, Action<object> action) => LuaMess.TryAdd(name, action);

    /// <summary>Each is called once; it may ask again under its name.</summary>
    [Scripted]
    public static void ReCallLua(string name, object param)
    {
        if (LuaMess.Remove(name, out var action))
            GameManager.Try(name, () => action(param));
    }

    [Scripted]
    public static bool RemoveCall(string name) => LuaMess.Remove(name);

    [Scripted]
    public static bool SendMessage(string reqname, string reqparam, string ackname, Action<object> action, int timedout) =>
        Req(ackname, action) && Login.SendGameServerMsg(new game.LuaCallReq { callname = reqname, param = reqparam }, "game.LuaCallAck", answered, timedout);

    public static void Reset() => LuaMess.Clear();
}
