/*
 * Carries values between C# and the Lua stack: Push sends them over, Read takes them back. Tables
 * and functions stay in Lua, pinned in its registry under a number that a ScriptHandle owns. Game
 * objects stay in C#, and Lua gets only their number in the objects list. Call, ReadField and
 * ReadList begin with ReleaseDropped, which refuses a lost state and then unpins what the
 * finaliser has queued, and they leave the Lua stack as high as they found it.
 */
using System.Collections;
using KeraLua;
using Lua = KeraLua.Lua;

namespace ZyQ;

/// <summary>How values cross: whole numbers stay whole, lists become tables that count from 1, objects of the game become handles.</summary>
public partial class LuaEnvironment
{
    private const string ObjectClass = "object of the game";

    /// <summary>What scripts hold, by the number in its handle.</summary>
    private readonly List<object> objects = new();

    /// <summary>
    /// Numbers to use again, so a slot is refilled in place and the numbers in other handles stay
    /// right.
    /// </summary>
    private readonly Stack<int> freeObjects = new();

    /// <summary>Fits a script's value to what a member takes.</summary>
    internal static object Convert(object value, Type wanted)
    {
        if (!wanted.IsInstanceOfType(value))
        {
            // Lua knows only 64-bit numbers, so they are narrowed before the general conversion; a
            // whole number wraps, and 4294967295 becomes -1.
            value = value switch
            {
                ScriptTable table => table.ToArray(),
                ScriptFunction function when wanted == typeof(Action<object>) => (Action<object>)(given => function.Call(given)),
                long number => unchecked((int)number),
                double number => (float)number,
                _ => value,
            };
        }
        if (Values.TryConvert(value, wanted, out object fitting))
            return fitting;
        throw new ScriptException($"{wanted.Name} expected, got {value?.GetType().Name ?? "nil"}");
    }

    internal object Call(int function, ReadOnlySpan<object> arguments)
    {
        ReleaseDropped();
        lua.RawGetInteger(LuaRegistry.Index, function);
        foreach (object argument in arguments)
            Push(lua, argument);
        bool isGood = Call(arguments.Length);
        // One result or one error lies on top now. Reading it can throw in Carry, so the height to
        // return to is taken first.
        int below = lua.GetTop() - 1;
        try
        {
            return isGood ? Read(lua, -1) : throw new ScriptException(Complaint());
        }
        finally
        {
            lua.SetTop(below);
        }
    }

    internal object ReadField(int table, string name)
    {
        ReleaseDropped();
        lua.RawGetInteger(LuaRegistry.Index, table);
        object value = ReadField(name);
        lua.Pop(1);
        return value;
    }

    internal object[] ReadList(int table)
    {
        ReleaseDropped();
        // Inside a running script the lists add up until its call ends; outside, each list starts
        // from zero.
        if (depth == 0)
            carried = 0;
        int below = lua.GetTop();
        try
        {
            lua.RawGetInteger(LuaRegistry.Index, table);
            // Counted before the array exists, so a huge table is refused first: a million entries
            // cost 8,000,000 bytes where pointers have 8.
            Carry(IntPtr.Size * (long)lua.RawLen(-1));
            object[] values = new object[lua.RawLen(-1)];
            for (int i = 0; i < values.Length; i++)
            {
                lua.RawGetInteger(-1, i + 1);
                values[i] = Read(lua, -1);
                lua.Pop(1);
            }
            return values;
        }
        finally
        {
            lua.SetTop(below);
        }
    }

    internal void Release(int place)
    {
        // A lost state may still be in use by the script left behind on its thread.
        if (!IsLost)
            lua.Unref(LuaRegistry.Index, place);
    }

    internal void ReleaseLater(int place)
    {
        // Finalisers run on a thread of their own, which may not touch Lua, so the number only
        // waits here.
        lock (dropped)
            dropped.Enqueue(place);
    }

    private void ReleaseDropped()
    {
        if (IsLost)
            throw new ScriptException("an earlier script has never ended");
        if (dropped.Count == 0)
            return;
        lock (dropped)
        {
            while (dropped.TryDequeue(out int place))
                Release(place);
        }
    }

    /// <summary>Of the table on top.</summary>
    private object ReadField(string name)
    {
        lua.PushString(name);
        lua.RawGet(-2);
        object value = Read(lua, -1);
        lua.Pop(1);
        return value;
    }

    private static int Keep(Lua from, int index)
    {
        // Ref pops the copy, so the value at the index stays where it was.
        from.PushCopy(index);
        return from.Ref(LuaRegistry.Index);
    }

    private object Read(Lua from, int index)
    {
        switch (from.Type(index))
        {
            case LuaType.Boolean:
                return from.ToBoolean(index);
            case LuaType.Number:
                // Without the cast both branches would become double, and a whole 3 would arrive
                // as 3.0.
                return from.IsInteger(index) ? (object)from.ToInteger(index) : from.ToNumber(index);
            case LuaType.String:
                // Lua counts UTF-8 bytes, and none yields more than one char, so two bytes for
                // each is an upper bound.
                Carry(sizeof(char) * (long)from.RawLen(index));
                return from.ToString(index);
            case LuaType.Table:
                return new ScriptTable(this, Keep(from, index));
            case LuaType.Function:
                return new ScriptFunction(this, Keep(from, index));
            case LuaType.UserData:
                return ObjectAt(from, index);
            default:
                return null;
        }
    }

    private void Push(Lua to, object value)
    {
        switch (value)
        {
            case null: to.PushNil(); break;
            case bool yes: to.PushBoolean(yes); break;
            case int number: to.PushInteger(number); break;
            case long number: to.PushInteger(number); break;
            case float number: to.PushNumber(number); break;
            case double number: to.PushNumber(number); break;
            case string text: to.PushString(text); break;
            case ScriptHandle held: to.RawGetInteger(LuaRegistry.Index, held.Place); break;
            case IList list: PushList(to, list); break;
            // Enums and number types not listed above, such as byte, also end up here as handles.
            default: PushObject(to, value); break;
        }
    }

    private void PushList(Lua to, IList list)
    {
        // Room for the table, a handle in it and that handle's metatable; nested lists ask again
        // for themselves.
        to.CheckStack(3);
        to.CreateTable(list.Count, 0);
        for (int i = 0; i < list.Count; i++)
        {
            Push(to, list[i]);
            to.RawSetInteger(-2, i + 1);
        }
    }

    private void PushObject(Lua to, object value)
    {
        if (!freeObjects.TryPop(out int number))
        {
            number = objects.Count;
            objects.Add(null);
        }
        objects[number] = value;
        // Lua's block holds just the number; the list entry keeps the object alive.
        System.Runtime.InteropServices.Marshal.WriteInt32(to.NewUserData(sizeof(int)), number);
        to.GetMetaTable(ObjectClass);
        to.SetMetaTable(-2);
    }

    /// <summary>None for anything that isn't one of our handles.</summary>
    private object ObjectAt(Lua from, int index)
    {
        var handle = from.TestUserData(index, ObjectClass);
        return handle == IntPtr.Zero ? null : objects[System.Runtime.InteropServices.Marshal.ReadInt32(handle)];
    }
}
