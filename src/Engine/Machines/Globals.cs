namespace Engine;

/// <summary>Variables that every machine sees. They come from assets; writing a name never makes one.</summary>
public static class Globals
{
    private static readonly Dictionary<string, Variable> Known = new(StringComparer.Ordinal);

    public static Variable? Find(string name) => Known.GetValueOrDefault(name);

    /// <summary>Adds what isn't there yet, with its authored value. Variables that exist keep theirs.</summary>
    public static void Merge(GlobalsDef? def)
    {
        if (def.Alive() is null)
            return;
        foreach (var variable in def!.Variables)
        {
            if (!Known.ContainsKey(variable.Name))
                Known[variable.Name] = variable.Create(isGlobal: true);
        }
    }

    /// <summary>An undeclared name drops the value.</summary>
    public static void Set(string name, object? value) => Find(name)?.TrySetRaw(value);

    public static void Set(string name, int value)
    {
        if (Find(name) is { } variable)
            variable.Int = value;
    }

    internal static void Reset() => Known.Clear();
}

/// <summary>A list of global variables as it was authored.</summary>
public sealed class GlobalsDef : EngineObject
{
    internal VariableDef[] Variables { get; private init; } = [];

    internal static GlobalsDef Load(AssetSource source) => Build(source.Node);

    public static GlobalsDef Build(ContentNode node) => new() { Variables = Array.ConvertAll(node.Items, static n => new VariableDef(n)) };
}

/// <summary>A variable as a machine or the globals declare it.</summary>
internal sealed class VariableDef
{
    private readonly VariableKind kind;
    private readonly VariableKind elementKind;
    private readonly Type? enumType;
    private readonly object? value;

    /// <summary>From the fields name, kind, type (of an enumeration), list and value.</summary>
    public VariableDef(ContentNode node)
    {
        Name = node.GetText("name");
        var written = node["kind"]!;
        kind = MachineText.ReadKind(written);
        if (kind == VariableKind.Enum)
        {
            var type = node["type"]!;
            enumType = Types.FindType(type.Text) is { IsEnum: true } found ? found : throw type.Error($"no enumeration is called '{type.Text}'");
        }
        if (node.GetBool("list"))
            (elementKind, kind) = (kind, VariableKind.Array);
        if (node["value"] is { } start)
            value = ReadStart(start);
    }

    public string Name { get; }
    public Type? EnumType => enumType;

    public Variable Create(bool isGlobal = false)
    {
        var made = Variable.Create(Name, kind, elementKind, enumType, isGlobal);
        if (value is not null)
            made.TryStore(value);
        return made;
    }

    private object? ReadStart(ContentNode node)
    {
        if (kind != VariableKind.Array)
            return ValueReader.Read(node, enumType ?? Values.TypeOf(kind));
        return node.Kind == NodeKind.List
            ? Array.ConvertAll(node.Items, n => ValueReader.Read(n, enumType ?? Values.TypeOf(elementKind)))
            : throw node.Error("a list is wanted here");
    }
}
