namespace Engine;

/// <summary>A parameter of an action, whatever its kind.</summary>
public abstract class Param : IParameter
{
    public bool IsNone { get; private protected set; } = true;

    /// <summary>The variable behind it; null for values that were written out.</summary>
    public Variable? Variable { get; private protected set; }

    internal abstract void SetValue(object? value);
    internal abstract void Lead(Variable variable);
}

/// <summary>
/// A value written out, a variable, or none, which is not the same as empty.
/// What an action writes into a variable's parameter lands in the variable; into none it is dropped.
/// </summary>
public sealed class Param<T> : Param
{
    private Variable<T>? typed;
    private T value = Empty;

    public Param()
    {
    }

    public Param(T value)
    {
        this.value = value;
        IsNone = false;
    }

    private static T Empty => typeof(T) == typeof(string) ? (T)(object)"" : typeof(T) == typeof(Color) ? (T)(object)Color.Black : default!;

    public T Value
    {
        get
        {
            if (typed is not null)
                return typed.Value;
            if (Variable is null)
                return value is EngineObject { IsDestroyed: true } ? default! : value;
            return Variable.Raw is { } raw && Values.TryConvert(raw, typeof(T), out object? converted) ? (T)converted! : Empty;
        }
        set
        {
            if (typed is not null)
                typed.Value = value;
            else if (Variable is not null)
                Variable.TrySetRaw(value);
            else if (!IsNone)
                this.value = value;
        }
    }

    public static implicit operator Param<T>(T value) => new(value);

    internal override void SetValue(object? next)
    {
        value = (T)next!;
        IsNone = false;
    }

    internal override void Lead(Variable variable)
    {
        Variable = variable;
        typed = variable as Variable<T>;
        IsNone = false;
    }
}

/// <summary>The object that an action works on: the machine's owner unless the author names another, or none.</summary>
public sealed class Target : IParameter
{
    private readonly Machine? machine;
    private readonly Param<SceneObject?>? chosen;

    public Target()
    {
    }

    internal Target(Machine machine) => this.machine = machine;

    internal Target(Param<SceneObject?> chosen) => this.chosen = chosen;

    internal bool IsUnbound => chosen is null && machine is null;

    /// <summary>None when there is no such object, or no more.</summary>
    public SceneObject? Value => chosen is null ? machine?.Object.Alive() : chosen.Value.Alive();
}
