/*
 * Holds the values that machines, code and scripts pass around, each in a cell with a fixed kind.
 * Create picks the cell: Variable<T> for plain values, ReferenceVariable for engine objects and
 * enumerations, ArrayVariable for lists. Typed access through Int, Float, Bool and Text goes
 * straight to a Variable<T> of the same type and otherwise converts by way of Raw and TrySetRaw.
 * Each cell decides in TryStore what it accepts, with the rules of Values, and a refused value
 * leaves the old one in place.
 */
namespace Engine;

/// <summary>
/// The order is used elsewhere: MachineText.KindNames is indexed by these numbers, and
/// Values.KindOf counts from Int up to Array. A new kind goes before Array, with its name at the
/// same index.
/// </summary>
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
    /// <summary>
    /// Tells something only for an Array; other variables keep the default, Int.
    /// </summary>
    public VariableKind ElementKind { get; private init; }

    /// <summary>Of an enumeration, or of an array of them.</summary>
    public Type? EnumType { get; private init; }
    public bool IsGlobal { get; private init; }

    /// <summary>
    /// The type argument must be the class that Values.TypeOf gives for the kind, as
    /// Variable&lt;T&gt; casts converted values to it. Elements' kind is used for arrays only, and
    /// an enumeration starts as none until a member is stored.
    /// </summary>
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
        // Gives 0 where the value can't be converted. Texts are not parsed, so a text "12" reads
        // as 0.
        get => this is Variable<int> own ? own.Value : Values.TryConvert(Raw, VariableKind.Int, null, out object? value) ? (int)value! : 0;
        set => Store(value);
    }

    public float Float
    {
        // An Int of 3 reads as 3.0; a member of an enumeration reads as 0, since Float takes only
        // int and float.
        get => this is Variable<float> own ? own.Value : Values.TryConvert(Raw, VariableKind.Float, null, out object? value) ? (float)value! : 0;
        set => Store(value);
    }

    public bool Bool
    {
        // True only for a Bool variable that is set; an Int of 1 reads as false.
        get => this is Variable<bool> { Value: true };
        set => Store(value);
    }

    public string Text
    {
        // Works for each kind; an array gives its slots with commas between them.
        get => this is Variable<string> own ? own.Value : Values.ToText(Raw);
        set => Store(value ?? "");
    }

    /// <summary>The boxed value, a member or none of an enumeration, an object or none, the slots of an array.</summary>
    public abstract object? Raw { get; }

    /// <summary>Converts where the kinds allow it; otherwise false with a line in the log, and the value is kept.</summary>
    public bool TrySetRaw(object? value)
    {
        // TryStore keeps silent about a refusal, so the line in the log comes from here.
        if (TryStore(value))
            return true;
        Log.Error($"the variable '{Name}' of kind {Kind} can't hold {(value is null ? "nothing" : value.GetType().Name)}");
        return false;
    }

    /// <summary>The empty value of its kind. An enumeration has none and stays.</summary>
    public abstract void Clear();

    /// <summary>
    /// The members for slots do nothing on variables that are no arrays, so callers may loop over
    /// any variable without asking its kind.
    /// </summary>
    public virtual int Length => 0;

    /// <summary>As it was stored; null in slots that the array grew by.</summary>
    public virtual object? Slot(int index) => null;
    public virtual bool SetSlot(int index, object? value) => false;
    public virtual void Resize(int length)
    {
    }

    /// <summary>The slots of a list of texts, empty ones as empty texts.</summary>
    public string[] Texts()
    {
        string[] texts = new string[Length];
        // Takes only slots that are texts already; a slot with the number 3 comes out as an empty
        // text.
        for (int i = 0; i < texts.Length; i++)
            texts[i] = Slot(i) as string ?? "";
        return texts;
    }

    /// <summary>
    /// False must leave the value as it was. Null means none or empty and is accepted by each kind
    /// of cell.
    /// </summary>
    internal abstract bool TryStore(object? value);

    private void Store<T>(T value)
    {
        // Writes without boxing when the types agree. Otherwise an int of 3 put into a Float
        // variable becomes 3.0, while a bool put there is refused with a line in the log.
        if (this is Variable<T> own)
            own.Value = value;
        else
            TrySetRaw(value);
    }
}

/// <summary>A variable whose value is read and written without boxing.</summary>
public sealed class Variable<T> : Variable
{
    /// <summary>
    /// Kept per variable because it is not always the default of T: a text has "", a color black, a
    /// rotation the identity.
    /// </summary>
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

    /// <summary>
    /// A destroyed object reads as none from then on, though the field still refers to it.
    /// </summary>
    public override object? Raw => value is EngineObject { IsDestroyed: true } ? null : value;

    public override void Clear()
    {
        if (Kind != VariableKind.Enum)
            value = null;
    }

    internal override bool TryStore(object? next)
    {
        // Null skips the conversion and is stored, even for an enumeration, which Clear would
        // leave alone. A number is refused for an enumeration, and so is a member of another one.
        if (next is not null && !Values.TryConvert(next, Kind, EnumType, out next))
            return false;
        value = next;
        return true;
    }
}

/// <summary>
/// Keeps its slots in a store that may be longer than the list, so only the first length entries
/// count.
/// </summary>
internal sealed class ArrayVariable(string name) : Variable(name, VariableKind.Array)
{
    /// <summary>
    /// At least as long as length, and null in each entry beyond it; Resize depends on that when it
    /// grows within the store.
    /// </summary>
    private object?[] slots = [];

    /// <summary>
    /// The range makes a new array, so changes to it don't reach the variable.
    /// </summary>
    public override object? Raw => slots[..Length];
    public override int Length => length;

    private int length;

    public override void Clear() => Resize(0);

    /// <summary>
    /// As uint a negative index becomes a huge number, so one comparison catches both ends: -1
    /// turns into 4294967295.
    /// </summary>
    public override object? Slot(int index) =>
        (uint)index >= (uint)length || slots[index] is EngineObject { IsDestroyed: true } ? null : slots[index];

    public override bool SetSlot(int index, object? value)
    {
        // The message counts from one: index 5 in an array of 5 is reported as "has 5 slots, not
        // 6".
        if ((uint)index >= (uint)length)
        {
            Log.Error($"the array '{Name}' has {length} slots, not {index + 1}");
            return false;
        }
        // Null empties the slot without a conversion, so in a list of texts it stays null and
        // doesn't become "".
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
        // Grows at least twofold, so that adding slots one by one rarely copies: a store of 4
        // asked for 5 becomes 8.
        if (wanted > slots.Length)
            Array.Resize(ref slots, Math.Max(wanted, slots.Length * 2));
        // Going from 5 to 2 wipes the slots 2 to 4. Otherwise their old values would come back
        // when the list grows again. It needs the old length, so it stands before the assignment.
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
        // Built aside and put in place only when all slots have passed, so a bad slot leaves the
        // old list whole. The caller's list is copied and not kept.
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
