namespace ZyQ;

/// <summary>A step of a screen that a script takes.</summary>
public abstract class ScriptAction : MachineAction
{
    [Authored] public TextAsset Lua;
    [Authored] public Variable[] parameters = [];

    /// <summary>What the function returns.</summary>
    [Authored] public Variable storeResult;

    public override string ErrorCheck() => Lua.Alive() is null ? "there is no script" : null;

    protected object[] Parameters() => Array.ConvertAll(parameters, static one => one?.Raw);
}

/// <summary>Calls a function of the script once. After an error the action stays unfinished.</summary>
public class CallLua : ScriptAction
{
    [Authored] public string methodName = "";

    public override void Enter()
    {
        if (GameManager.Try(methodName, Run))
            Finish();
    }

    private void Run()
    {
        using var function = GameManager.Lua().RunAlone(Lua.Text, "LuaCall", methodName);
        if (function is not null)
            LuaValueHelpers.Store(storeResult, function.Call(this, Parameters()));
    }
}

/// <summary>
/// Lets a script live with a state: its functions "awake", "enter", "update" and "exit" get this action and the parameters. Only the
/// script ends it, with <see cref="End"/>.
/// </summary>
[Scripted]
public class CallLuaEx : ScriptAction
{
    private ScriptFunction luaAwake, luaEnter, luaUpdate, luaExit;

    public override void Init()
    {
        Hook(() =>
        {
            using var scope = GameManager.Lua().RunAlone(Lua.Text, "LuaCall");
            luaAwake = scope["awake"] as ScriptFunction;
            luaEnter = scope["enter"] as ScriptFunction;
            luaUpdate = scope["update"] as ScriptFunction;
            luaExit = scope["exit"] as ScriptFunction;
        });
        Call(ref luaAwake);
    }

    public override void Enter() => Call(ref luaEnter);
    public override void Update() => Call(ref luaUpdate);
    public override void Exit() => Call(ref luaExit);

    public override void Dispose()
    {
        luaAwake?.Dispose();
        luaEnter?.Dispose();
        luaUpdate?.Dispose();
        luaExit?.Dispose();
    }

    public void SetValue(object v) => LuaValueHelpers.Store(storeResult, v);

    public void End() => Finish();

    private void Call(ref ScriptFunction function)
    {
        if (function is not { } called || Hook(() => called.Call(this, Parameters())) || !GameManager.Lua().WasStopped)
            return;
        // It would hold up every frame from now on.
        called.Dispose();
        function = null;
    }

    private bool Hook(Action work) => GameManager.Try(Lua.Alive()?.Name ?? "Lua is Nil", work);
}

/// <summary>Asks the game server something that one function of the script puts into words, and lets another one take the answer.</summary>
public class CallLuaReq : ScriptAction
{
    [Authored] public string methodNameReq = "";
    [Authored] public string methodNameAck = "";
    [Authored] public int timedOut;
    [Authored] public MachineEvent successEvent;
    [Authored] public MachineEvent errorEvent;

    /// <summary>Receives a <see cref="LuaNetReq"/>.</summary>
    [Authored] public Variable storeError;

    /// <summary>In real time; 0 before the first visit.</summary>
    protected float starttime;

    public override void Enter()
    {
        starttime = (float)Clock.RealTime;
        string question = "";
        if (!GameManager.Try(methodNameReq, () => question = Ask()))
            End(LuaNetReq.LUAERROR);
        else if (!LuaMessage.SendMessage(methodNameReq, question, methodNameAck, Ack, timedOut))
        {
            LuaMessage.RemoveCall(methodNameAck);
            End(LuaNetReq.NETERROR);
        }
        else
            Hold(() => LuaMessage.RemoveCall(methodNameAck));
    }

    public override void Update()
    {
        if (starttime == 0 || (float)Clock.RealTime - starttime <= timedOut)
            return;
        LuaMessage.RemoveCall(methodNameAck);
        End(LuaNetReq.TIMEDOUT);
    }

    public void Ack(object obj)
    {
        bool isTaken = GameManager.Try(methodNameAck, () =>
        {
            using var function = GameManager.Lua().RunAlone(Lua.Text, "LuaCall", methodNameAck);
            if (function is not null)
                LuaValueHelpers.Store(storeResult, function.Call([Parameters()]));
        });
        End(isTaken ? LuaNetReq.NONE : LuaNetReq.RECALLERROR);
    }

    public void End(LuaNetReq netReq)
    {
        storeError?.TrySetRaw(netReq);
        Send(netReq == LuaNetReq.NONE ? successEvent : errorEvent);
    }

    private string Ask()
    {
        using var function = GameManager.Lua().RunAlone(Lua.Text, "LuaCall", methodNameReq) ?? throw new ScriptException("no such function");
        return function.Call([Parameters()]) switch
        {
            null => "",
            string text => text,
            _ => throw new ScriptException("the request is no text"),
        };
    }
}
