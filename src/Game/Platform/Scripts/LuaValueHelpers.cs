using System.Globalization;

namespace ZyQ;

/// <summary>Conversions that scripts call for.</summary>
[Scripted]
public static class LuaValueHelpers
{
    /// <summary>Null for anything but a member of an enumeration.</summary>
    public static object EnumToInt(object value) => value is Enum ? System.Convert.ToInt32(value, CultureInfo.InvariantCulture) : null;

    /// <inheritdoc cref="EnumToInt"/>
    public static object EnumToString(object value) => value is Enum ? value.ToString() : null;

    /// <summary>The member of that name or number. Scripts know no classes: for them, any other member stands for its enumeration.</summary>
    public static object ToEnum(object from, object to)
    {
        var kind = to as Type ?? to?.GetType();
        return from is not null && kind is { IsEnum: true } ? Enum.Parse(kind, System.Convert.ToString(from, CultureInfo.InvariantCulture)) : null;
    }

    public static int[] ToIntArray(ScriptTable table) => table?.ToArray<int>();
    public static float[] ToFloatArray(ScriptTable table) => table?.ToArray<float>();
    public static bool[] ToBoolArray(ScriptTable table) => table?.ToArray<bool>();
    public static string[] ToStringArray(ScriptTable table) => table?.ToArray<string>();
    public static object[] LuaTableToObjectArray(ScriptTable table) => table?.ToArray();
    public static object[] ToObjectArray(object[] values) => values;

    public static void SetFsmIntValue(Variable variable, int v) => variable.Int = v;
    public static void SetFsmFloatValue(Variable variable, float v) => variable.Float = v;
    public static void SetIntArrayValue(Variable array, int k, int v) => array.SetSlot(k, v);
    public static void SetFloatArrayValue(Variable array, int k, float v) => array.SetSlot(k, v);
    public static void SetFsmArrayValue(Variable array, ScriptTable table) => array.TrySetRaw(ToList(table));

    /// <summary>The first value decides for all: with a fraction, whole, text or yes and no. Other lists stay as they came.</summary>
    internal static System.Collections.IList ToList(ScriptTable table) => table.ToArray() switch
    {
        [double, ..] => table.ToArray<float>(),
        [long, ..] => table.ToArray<int>(),
        [string, ..] => table.ToArray<string>(),
        [bool, ..] => table.ToArray<bool>(),
        var others => others,
    };

    /// <summary>What a script gave back, as variables of screens hold it.</summary>
    internal static void Store(Variable variable, object result)
    {
        if (result is null)
            throw new ScriptException("the function returned nothing");
        variable?.TrySetRaw(result switch
        {
            double number => (float)number,
            long number => unchecked((int)number),
            ScriptTable table => ToList(table),
            _ => result,
        });
    }
}
