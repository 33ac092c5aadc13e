namespace ZyQ;

/// <summary>Variables of a screen as the arguments of an event: first the single ones, then the lists.</summary>
public static class EventArguments
{
    /// <summary>None when there are no variables.</summary>
    public static object[] Pack(Variable[] vars, Variable[] varArrays)
    {
        if (vars.Length + varArrays.Length == 0)
            return null;
        var packed = new object[vars.Length + varArrays.Length];
        for (int i = 0; i < vars.Length; i++)
            packed[i] = vars[i].Raw;
        for (int i = 0; i < varArrays.Length; i++)
            packed[vars.Length + i] = PackList(varArrays[i]);
        return packed;
    }

    private static object PackList(Variable list) => list.ElementKind switch
    {
        VariableKind.Int => Collect<int>(list),
        VariableKind.Text => Collect<string>(list),
        VariableKind.Float => Collect<float>(list),
        _ => null,
    };

    private static T[] Collect<T>(Variable list)
    {
        var values = new T[list.Length];
        for (int i = 0; i < values.Length; i++)
            values[i] = list.Slot(i) is T value ? value : default;
        return values;
    }
}
