using System.Globalization;

namespace Engine;

public enum VariableKind
{
    Int,
    Float,
    Bool,
    Text,
    Enum,
    SceneObject,
    Object,
    Material,
    Texture,
    Vec2,
    Vec3,
    Box,
    Color,
    Rotation,
    Array,
}

/// <summary>A cell that machines, code and scripts share by reference.</summary>
public abstract class Variable
{
    private protected Variable(string name, VariableKind kind)
    {
        Name = name;
        Kind = kind;
    }

    /// <summary>Empty for a value that was written out in place of a variable.</summary>
    public string Name { get; }
    public VariableKind Kind { get; }
    public VariableKind ElementKind { get; private init; }

    /// <summary>Of an enumeration, or of an array of them.</summary>
    public Type? EnumType { get; private init; }
    public bool IsGlobal { get; private init; }

    public static Variable Create(string name, VariableKind kind, VariableKind elementKind = VariableKind.Int, Type? enumType = null, bool isGlobal = false) => kind switch
    {
        VariableKind.Int => new Variable<int>(name, kind, 0) { IsGlobal = isGlobal },
        VariableKind.Float => new Variable<float>(name, kind, 0) { IsGlobal = isGlobal },
        VariableKind.Bool => new Variable<bool>(name, kind, false) { IsGlobal = isGlobal },
        VariableKind.Text => new Variable<string>(name, kind, "") { IsGlobal = isGlobal },
        VariableKind.Vec2 => new Variable<Vec2>(name, kind, default) { IsGlobal = isGlobal },
        VariableKind.Vec3 => new Variable<Vec3>(name, kind, default) { IsGlobal = isGlobal },
        VariableKind.Box => new Variable<Box2>(name, kind, default) { IsGlobal = isGlobal },
        VariableKind.Color => new Variable<Color>(name, kind, Color.Black) { IsGlobal = isGlobal },
        VariableKind.Rotation => new Variable<Rot>(name, kind, Rot.Identity) { IsGlobal = isGlobal },
        VariableKind.Array => new ArrayVariable(name) { ElementKind = elementKind, EnumType = enumType, IsGlobal = isGlobal },
        _ => new ReferenceVariable(name, kind) { EnumType = enumType, IsGlobal = isGlobal },
    };

    public int Int
    {
        get => this is Variable<int> own ? own.Value : Values.TryConvert(Raw, VariableKind.Int, null, out object? value) ? (int)value! : 0;
        set => Store(value);
    }

    public float Float
    {
        get => this is Variable<float> own ? own.Value : Values.TryConvert(Raw, VariableKind.Float, null, out object? value) ? (float)value! : 0;
        set => Store(value);
    }

    public bool Bool
    {
        get => this is Variable<bool> { Value: true };
        set => Store(value);
    }

    public string Text
    {
        get => this is Variable<string> own ? own.Value : Values.ToText(Raw);
        set => Store(value ?? "");
    }

    /// <summary>The boxed value, a member or none of an enumeration, an object or none, the slots of an array.</summary>
    public abstract object? Raw { get; }

    /// <summary>Converts where the kinds allow it; otherwise false with a line in the log, and the value is kept.</summary>
    public bool TrySetRaw(object? value)
    {
        if (TryStore(value))
            return true;
        Log.Error($"the variable '{Name}' of kind {Kind} can't hold {(value is null ? "nothing" : value.GetType().Name)}");
        return false;
    }

    /// <summary>The empty value of its kind. An enumeration has none and stays.</summary>
    public abstract void Clear();

    public virtual int Length => 0;

    /// <summary>As it was stored; null in slots that the array grew by.</summary>
    public virtual object? Slot(int index) => null;
    public virtual bool SetSlot(int index, object? value) => false;
    public virtual void Resize(int length)
    {
    }

    internal abstract bool TryStore(object? value);

    private void Store<T>(T value)
    {
        if (this is Variable<T> own)
            own.Value = value;
        else
            TrySetRaw(value);
    }
}

/// <summary>A variable whose value is read and written without boxing.</summary>
public sealed class Variable<T> : Variable
{
    private readonly T empty;

    internal Variable(string name, VariableKind kind, T empty) : base(name, kind)
    {
        this.empty = empty;
        Value = empty;
    }

    public T Value { get; set; }
    public override object? Raw => Value;
    public override void Clear() => Value = empty;

    internal override bool TryStore(object? value)
    {
        if (value is null)
            Clear();
        else if (Values.TryConvert(value, Kind, null, out object? converted))
            Value = (T)converted!;
        else
            return false;
        return true;
    }
}

/// <summary>An engine object or a member of an enumeration, or none.</summary>
internal sealed class ReferenceVariable(string name, VariableKind kind) : Variable(name, kind)
{
    private object? value;

    public override object? Raw => value is EngineObject { IsDestroyed: true } ? null : value;

    public override void Clear()
    {
        if (Kind != VariableKind.Enum)
            value = null;
    }

    internal override bool TryStore(object? next)
    {
        if (next is not null && !Values.TryConvert(next, Kind, EnumType, out next))
            return false;
        value = next;
        return true;
    }
}

internal sealed class ArrayVariable(string name) : Variable(name, VariableKind.Array)
{
    private object?[] slots = [];

    public override object? Raw => slots[..Length];
    public override int Length => length;

    private int length;

    public override void Clear() => Resize(0);

    public override object? Slot(int index) =>
        (uint)index >= (uint)length || slots[index] is EngineObject { IsDestroyed: true } ? null : slots[index];

    public override bool SetSlot(int index, object? value)
    {
        if ((uint)index >= (uint)length)
        {
            Log.Error($"the array '{Name}' has {length} slots, not {index + 1}");
            return false;
        }
        if (value is not null && !Values.TryConvert(value, ElementKind, EnumType, out value))
        {
            Log.Error($"the array '{Name}' of kind {ElementKind} can't hold such a value");
            return false;
        }
        slots[index] = value;
        return true;
    }

    public override void Resize(int wanted)
    {
        wanted = Math.Max(0, wanted);
        if (wanted > slots.Length)
            Array.Resize(ref slots, Math.Max(wanted, slots.Length * 2));
        if (wanted < length)
            Array.Clear(slots, wanted, length - wanted);
        length = wanted;
    }

    internal override bool TryStore(object? value)
    {
        if (value is null)
        {
            Clear();
            return true;
        }
        if (value is not System.Collections.IList list)
            return false;
        object?[] next = new object?[list.Count];
        for (int i = 0; i < next.Length; i++)
        {
            next[i] = list[i];
            if (next[i] is not null && !Values.TryConvert(next[i], ElementKind, EnumType, out next[i]))
                return false;
        }
        slots = next;
        length = next.Length;
        return true;
    }
}

/// <summary>How boxed values pass between variables, members and scripts.</summary>
public static class Values
{
    public static string ToText(object? value) => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";

    public static bool TryConvert(object? value, VariableKind kind, Type? enumType, out object? result)
    {
        result = value;
        switch (kind)
        {
            case VariableKind.Int:
                result = value switch
                {
                    int => value,
                    float f => Scalar.ToInt(f),
                    long l => unchecked((int)l),
                    Enum e => unchecked((int)((IConvertible)e).ToInt64(CultureInfo.InvariantCulture)),
                    _ => null,
                };
                return result is not null;
            case VariableKind.Float:
                if (value is int whole)
                    result = (float)whole;
                return result is float;
            case VariableKind.Text:
                result = value as string ?? ToText(value);
                return true;
            case VariableKind.Enum:
                return value is Enum && (enumType is null || value.GetType() == enumType);
            case VariableKind.Array:
                return false;
            default:
                return TypeOf(kind).IsInstanceOfType(value);
        }
    }

    /// <summary>The same rules for a member of code, whose class is known.</summary>
    public static bool TryConvert(object? value, Type type, out object? result)
    {
        result = value;
        if (value is null)
            return !type.IsValueType || Nullable.GetUnderlyingType(type) is not null;
        if (type.IsInstanceOfType(value))
            return true;
        return !type.IsEnum && KindOf(type) is { } kind && kind is VariableKind.Int or VariableKind.Float or VariableKind.Text
            && TryConvert(value, KindOf(type)!.Value, null, out result);
    }

    public static Type TypeOf(VariableKind kind) => kind switch
    {
        VariableKind.Int => typeof(int),
        VariableKind.Float => typeof(float),
        VariableKind.Bool => typeof(bool),
        VariableKind.Text => typeof(string),
        VariableKind.SceneObject => typeof(SceneObject),
        VariableKind.Material => typeof(Material),
        VariableKind.Texture => typeof(Texture),
        VariableKind.Vec2 => typeof(Vec2),
        VariableKind.Vec3 => typeof(Vec3),
        VariableKind.Box => typeof(Box2),
        VariableKind.Color => typeof(Color),
        VariableKind.Rotation => typeof(Rot),
        VariableKind.Enum => typeof(Enum),
        VariableKind.Array => typeof(Array),
        _ => typeof(EngineObject),
    };

    /// <summary>The kind of variable that a parameter of that class leads to; none for classes that no variable holds.</summary>
    public static VariableKind? KindOf(Type type)
    {
        if (type.IsEnum)
            return VariableKind.Enum;
        for (var kind = VariableKind.Int; kind < VariableKind.Array; kind++)
        {
            if (TypeOf(kind) == type)
                return kind;
        }
        return typeof(EngineObject).IsAssignableFrom(type) ? VariableKind.Object : null;
    }
}
