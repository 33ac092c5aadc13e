using System.Diagnostics;
using System.Runtime.InteropServices;
using KeraLua;
using Lua = KeraLua.Lua;

namespace ZyQ;

/// <summary>
/// What scripts call of ours. Nothing is raised from here: an error would jump over our own frames. Each answers whether it went well,
/// then the results, or what was wrong; the prelude raises that.
/// </summary>
public partial class LuaEnvironment
{
    /// <summary>Classes that scripts know by name; of these, too, only what is marked.</summary>
    private static readonly Type[] classes = [typeof(GameManager), typeof(Login), typeof(LuaValueHelpers), typeof(LuaMessage)];

    /// <summary>Held, since Lua knows their addresses only.</summary>
    private readonly List<LuaFunction> host = new();

    /// <summary>A class in place of an object.</summary>
    private sealed record StaticSide(Type Class);

    /// <summary>The table that the prelude takes.</summary>
    private void PushHost()
    {
        lua.NewTable();
        Offer("overdue", TellOverdue);
        Offer("write", Safely(Write));
        Offer("module", Safely(LoadModule));
        Offer("get", Safely(Get));
        Offer("set", Safely(Set));
        Offer("call", Safely(CallMember));
        lua.GetMetaTable(ObjectClass);
        Offer("__gc", Forget);
        lua.SetField(-2, "object");
        lua.NewTable();
        foreach (var known in classes)
        {
            PushObject(lua, new StaticSide(known));
            lua.SetField(-2, known.Name);
        }
        lua.SetField(-2, "classes");
    }

    private void Offer(string name, LuaFunction function)
    {
        host.Add(function);
        lua.PushCFunction(function);
        lua.SetField(-2, name);
    }

    private LuaFunction Safely(Func<Lua, int> work) => state =>
    {
        var from = Lua.FromIntPtr(state);
        bool wasLimited = isLimited;
        isLimited = false;
        carried = 0;
        int results = 0;
        thread.Ask(() => results = Answer(work, from));
        isLimited = wasLimited;
        return results;
    };

    private int Answer(Func<Lua, int> work, Lua from)
    {
        try
        {
            int results = work(from);
            from.PushBoolean(true);
            from.Insert(-1 - results);
            return results + 1;
        }
        catch (Exception) when (IsLost)
        {
            return 0;
        }
        catch (Exception e)
        {
            from.PushBoolean(false);
            from.PushString(e.Message);
            return 2;
        }
    }

    private int TellOverdue(IntPtr state)
    {
        isOverdue |= Stopwatch.GetTimestamp() - began > patience;
        Lua.FromIntPtr(state).PushBoolean(isOverdue);
        return 1;
    }

    private int Forget(IntPtr state)
    {
        int number = Marshal.ReadInt32(Lua.FromIntPtr(state).ToUserData(1));
        objects[number] = null;
        freeObjects.Push(number);
        return 0;
    }

    private static int Write(Lua from)
    {
        Log.Info(from.ToString(1));
        return 0;
    }

    private int LoadModule(Lua from)
    {
        string path = from.Type(1) == LuaType.String ? from.ToString(1) : throw new ScriptException("a module has a name");
        byte[] text = Loader?.Invoke(path) ?? throw new ScriptException($"there is no module '{path}'");
        return from.LoadBuffer(text, path, "t") == LuaStatus.OK ? 1 : throw new ScriptException(from.ToString(-1));
    }

    /// <summary>The value, or nil and true for a method.</summary>
    private int Get(Lua from)
    {
        var (target, member) = Find(from);
        if (member.Call is not null)
        {
            from.PushNil();
            from.PushBoolean(true);
            return 2;
        }
        Push(from, member.Get is null ? throw new ScriptException("it can't be read") : member.Get(target));
        return 1;
    }

    private int Set(Lua from)
    {
        var (target, member) = Find(from);
        if (member.Set is null)
            throw new ScriptException("it can't be changed");
        member.Set(target, Convert(Read(from, 3), member.Type));
        return 0;
    }

    private int CallMember(Lua from)
    {
        var (target, member) = Find(from);
        int given = from.GetTop() - 2;
        if (member.Call is null || given > member.Parameters.Length)
            throw new ScriptException($"{from.ToString(2)} can't be called with {given} values");
        object[] arguments = new object[member.Parameters.Length];
        for (int i = 0; i < arguments.Length; i++)
            arguments[i] = i < given ? Convert(Read(from, i + 3), member.Parameters[i]) : member.Defaults[i];
        object result = member.Call(target, arguments);
        // It may have called a script that was given up, and is still at work in the same state.
        if (IsLost)
            throw new ScriptException("nobody waits for this any more");
        Push(from, result);
        return 1;
    }

    /// <summary>The first two arguments: whose member, and its name.</summary>
    private (object Target, Member Member) Find(Lua from)
    {
        object target = ObjectAt(from, 1);
        if (target is null or EngineObject { IsDestroyed: true })
            throw new ScriptException("the object is gone, or the call has '.' in place of ':'");
        string name = from.Type(2) == LuaType.String ? from.ToString(2) : "";
        var side = target as StaticSide;
        var member = Members.Find(side?.Class ?? target.GetType(), name);
        return member is not null && (side is null || member.IsStatic) ? (target, member) : throw new ScriptException($"there is no member '{name}' for scripts");
    }
}
