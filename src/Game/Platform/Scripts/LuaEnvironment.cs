using System.Diagnostics;
using System.Runtime.InteropServices;
using System.Text;
using KeraLua;
using Lua = KeraLua.Lua;

namespace ZyQ;

/// <summary>A script said something wrong, ran too long, or took too much memory.</summary>
public sealed class ScriptException(string message) : Exception(message);

/// <summary>
/// The one Lua state of the process, for the main thread only. Scripts reach what is marked as scripted, and nothing of the machine: no
/// files, processes, loaded code or reflection. One that doesn't end is stopped after a second, and where that can't be, it is left behind
/// with the whole state.
/// </summary>
public sealed partial class LuaEnvironment : IDisposable
{
    private const long MostMemory = 64 << 20;
    private const int InstructionsBetweenLooks = 1_000;
    private readonly long patience;
    private readonly TimeSpan lastPatience;
    private readonly ScriptThread thread = new();
    private readonly Lua lua;
    private readonly LuaAlloc allocate;
    private readonly int sethook, watch, relax;

    /// <summary>Handles that the collector found; only the main thread may give them back.</summary>
    private readonly Queue<int> dropped = new();

    private int depth;
    private long began;
    private long memory;

    /// <summary>Only the scripts' own work is refused memory: a refusal would jump over our frames.</summary>
    private bool isLimited;

    private bool isOverdue;

    /// <summary>Bytes that the call under way has brought over to the game.</summary>
    private long carried;

    /// <summary>A script didn't let itself be stopped. Nothing here works any more; another environment does.</summary>
    public bool IsLost => thread.IsLost;

    /// <summary>The last call had no end of its own.</summary>
    public bool WasStopped { get; private set; }

    /// <param name="patience">After so many seconds a script that doesn't end is stopped.</param>
    public LuaEnvironment(double patience = 1)
    {
        this.patience = (long)(patience * Stopwatch.Frequency);
        lastPatience = TimeSpan.FromSeconds(2 * patience);
        allocate = Allocate;
        lua = new Lua(allocate, IntPtr.Zero) { Encoding = Encoding.UTF8 };
        // Closing calls back, and the collector may have taken what it calls.
        GC.SuppressFinalize(lua);
        lua.OpenBasicLibrary();
        lua.OpenTableLibrary();
        lua.OpenStringLibrary();
        lua.OpenMathLibrary();
        lua.OpenUTF8Library();
        lua.OpenCoroutineLibrary();
        lua.OpenDebugLibrary();
        lua.SetTop(0);

        lua.NewMetaTable(ObjectClass);
        lua.SetTop(0);
        if (lua.LoadBuffer(Encoding.UTF8.GetBytes(Prelude), "prelude", "t") != LuaStatus.OK)
            throw new ScriptException(lua.ToString(-1));
        PushHost();
        if (lua.PCall(1, 3, 0) != LuaStatus.OK)
            throw new ScriptException(lua.ToString(-1));
        relax = lua.Ref(LuaRegistry.Index);
        watch = lua.Ref(LuaRegistry.Index);
        sethook = lua.Ref(LuaRegistry.Index);
    }

    /// <summary>Asks for a module's text by its path. Null: there is none.</summary>
    public Func<string, byte[]> Loader { get; set; }

    public void Dispose()
    {
        if (IsLost)
            return;
        thread.Dispose();
        lua.Close();
    }

    /// <summary>Runs the text among the globals.</summary>
    public void Run(string text, string chunk)
    {
        Load(text, chunk);
        Finish(Call(0));
    }

    /// <summary>
    /// Runs the text in a table of its own, which reads the globals through, and gives that table. It is compiled anew each time: a kept
    /// chunk would share its table with functions of earlier runs.
    /// </summary>
    public ScriptTable RunAlone(string text, string chunk)
    {
        Load(text, chunk);
        lua.NewTable();
        lua.NewTable();
        lua.PushGlobalTable();
        lua.SetField(-2, "__index");
        lua.SetMetaTable(-2);
        var scope = new ScriptTable(this, Keep(lua, -1));
        // A chunk's first upvalue is the table of its globals.
        lua.SetUpValue(-2, 1);
        Finish(Call(0));
        return scope;
    }

    /// <summary>Runs the text alone and gives the function that it left under that name; null when it left none.</summary>
    public ScriptFunction RunAlone(string text, string chunk, string function)
    {
        using var scope = RunAlone(text, chunk);
        return scope[function] as ScriptFunction;
    }

    public object GetGlobal(string name)
    {
        ReleaseDropped();
        lua.PushGlobalTable();
        object value = ReadField(name);
        lua.Pop(1);
        return value;
    }

    public void SetGlobal(string name, object value)
    {
        ReleaseDropped();
        lua.PushGlobalTable();
        lua.PushString(name);
        Push(lua, value);
        lua.RawSet(-3);
        lua.Pop(1);
    }

    private void Load(string text, string chunk)
    {
        ReleaseDropped();
        if (lua.LoadBuffer(Encoding.UTF8.GetBytes(text), chunk, "t") != LuaStatus.OK)
            Finish(false);
    }

    /// <summary>Calls the function below its arguments and leaves one result, or what went wrong.</summary>
    private bool Call(int arguments)
    {
        bool wasLimited = isLimited;
        if (depth++ == 0)
            began = Stopwatch.GetTimestamp();
        isLimited = true;
        var status = LuaStatus.OK;
        if (!thread.Run(() => status = lua.PCall(arguments, 1, 0), lastPatience))
            throw new ScriptException("the script runs too long, and can't be stopped");
        isLimited = wasLimited;
        carried = 0;
        if (--depth == 0)
        {
            WasStopped = isOverdue;
            if (isOverdue)
                Relax();
        }
        return status == LuaStatus.OK;
    }

    /// <summary>Takes the result away, or raises what stands in its place.</summary>
    private void Finish(bool isGood)
    {
        string wrong = isGood ? null : Complaint();
        lua.Pop(1);
        if (!isGood)
            throw new ScriptException(wrong);
    }

    /// <summary>What stands in the place of a result. A table could word itself, but by the script's own code, which nothing here would stop or catch.</summary>
    private string Complaint() => lua.ToString(-1, callMetamethod: false) ?? $"an error without a text: {lua.TypeName(-1)}";

    /// <summary>Behind a script that was stopped. The hook is set by a function that isn't Lua's own, or it would be stopped as well.</summary>
    private void Relax()
    {
        isOverdue = false;
        lua.RawGetInteger(LuaRegistry.Index, sethook);
        lua.RawGetInteger(LuaRegistry.Index, watch);
        lua.PushString("");
        lua.PushInteger(InstructionsBetweenLooks);
        lua.PCall(3, 0, 0);
        lua.RawGetInteger(LuaRegistry.Index, relax);
        lua.PCall(0, 0, 0);
    }

    /// <summary>What scripts hand over counts as theirs: one text in a list a million times is a million texts here.</summary>
    private void Carry(long bytes)
    {
        carried += bytes;
        if (memory + carried > MostMemory)
            throw new ScriptException("the script hands over too much");
    }

    private IntPtr Allocate(IntPtr context, IntPtr block, UIntPtr oldSize, UIntPtr newSize)
    {
        // For a new block the old size tells its kind.
        long grows = (long)newSize - (block == IntPtr.Zero ? 0 : (long)oldSize);
        if (grows > 0 && isLimited && memory + grows > MostMemory)
            return IntPtr.Zero;
        memory += grows;
        if (newSize != UIntPtr.Zero)
            return Marshal.ReAllocHGlobal(block, (IntPtr)newSize);
        Marshal.FreeHGlobal(block);
        return IntPtr.Zero;
    }
}
