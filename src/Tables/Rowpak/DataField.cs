using System.Runtime.CompilerServices;

namespace rowpak;

/// <summary>The place of one column inside a row.</summary>
public delegate ref T FieldPlace<T>(DataObject row);

/// <summary>One column of a row class, reached by name: screens read and write rows through it.</summary>
public abstract class DataField(string name, FieldType type, bool isList, Type elementType, Type valueType)
{
    public string Name { get; } = name;

    /// <summary>Kind of the value, or of one element when the column holds a list.</summary>
    public FieldType Type { get; } = type;

    public bool IsList { get; } = isList;

    public Type ElementType { get; } = elementType;

    /// <summary>Type of the whole value: for a list that of the list.</summary>
    public Type ValueType { get; } = valueType;

    public abstract object? GetValue(DataObject row);

    public abstract void SetValue(DataObject row, object? value);

    /// <summary>The number in an int or enumeration column.</summary>
    public abstract int GetInt(DataObject row);

    /// <summary>The column itself, to read or write without boxing. T must be its exact type.</summary>
    public ref T At<T>(DataObject row) => ref ((DataField<T>)this).Place(row);

    public float GetFloat(DataObject row) => At<float>(row);

    public bool GetBool(DataObject row) => At<bool>(row);

    public string GetText(DataObject row) => At<string>(row);
}

public sealed class DataField<T>(string name, FieldType type, bool isList, Type elementType, FieldPlace<T> place)
    : DataField(name, type, isList, elementType, typeof(T))
{
    public FieldPlace<T> Place { get; } = place;

    public override object? GetValue(DataObject row) => Place(row);

    public override void SetValue(DataObject row, object? value) => Place(row) = (T)value!;

    public override int GetInt(DataObject row)
    {
        if (IsList || Type is not (FieldType.Int32 or FieldType.Enum))
            throw new InvalidCastException($"Column {Name} holds no int");
        return Unsafe.As<T, int>(ref Place(row));
    }
}

/// <summary>The columns of one row class, made when first asked for.</summary>
public sealed class DataFields(Func<DataField[]> make)
{
    private DataField[]? all;
    private Dictionary<string, DataField>? byName;

    public IReadOnlyList<DataField> All => all ??= make();

    /// <summary>The column of exactly that name, or none.</summary>
    public DataField? Find(string? name)
    {
        byName ??= All.ToDictionary(field => field.Name, StringComparer.Ordinal);
        return name is null ? null : byName.GetValueOrDefault(name);
    }
}
