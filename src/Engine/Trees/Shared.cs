namespace Engine;

/// <summary>What tasks exchange: a field of a task that leads to a variable of the tree or holds a value of its own.</summary>
public abstract class Shared : IParameter
{
    /// <summary>Name of the tree's variable; null for a value that was written out.</summary>
    public string? Name { get; internal set; }

    public abstract Type ValueType { get; }
    internal abstract void SetBoxed(object? value);
    internal abstract void Lead(Shared variable);
}

/// <summary>A variable of the tree by name, or a value written out. Games derive their own kinds from it.</summary>
public class Shared<T> : Shared
{
    private Shared<T>? source;
    private T value = typeof(T) == typeof(string) ? (T)(object)"" : default!;

    public Shared()
    {
    }

    public Shared(T value) => this.value = value;

    /// <summary>The value of now; what a task writes is seen by all that lead to the same variable.</summary>
    public T Value
    {
        get => source is null ? value : source.value;
        set
        {
            if (source is null)
                this.value = value;
            else
                source.value = value;
        }
    }

    public override Type ValueType => typeof(T);

    public static implicit operator Shared<T>(T value) => new(value);

    internal override void SetBoxed(object? next) => value = (T)next!;

    internal override void Lead(Shared variable)
    {
        source = (Shared<T>)variable;
        Name = variable.Name;
    }
}

/// <summary>The kinds of variables that trees can declare, by the word for them.</summary>
public static class TreeKinds
{
    private static readonly Dictionary<string, Func<Shared>> Known = new(StringComparer.Ordinal);

    static TreeKinds()
    {
        Register<float>("float");
        Register<int>("int");
        Register<bool>("bool");
        Register<string>("text");
        Register<SceneObject>("sceneObject");
        Register<EngineObject>("object");
        Register<Vec2>("vec2");
    }

    /// <summary>Adds a kind that the game has. Naming it again changes nothing.</summary>
    public static void Register<T>(string name) => Known[name] = static () => new Shared<T>();

    /// <summary>By the word, or by the full name of a type that the game has.</summary>
    internal static Shared Create(ContentNode kind)
    {
        if (Known.TryGetValue(kind.Text, out var make))
            return make();
        if (kind.Text.Contains('.') && Types.FindType(kind.Text) is { } type)
            return (Shared)Activator.CreateInstance(typeof(Shared<>).MakeGenericType(type))!;
        throw kind.Error($"'{kind.Text}' is none of the kinds {string.Join(", ", Known.Keys)} and no type");
    }
}
