/*
 * Compares the names and variables of a table query with the row classes before the query runs.
 * RowClass turns a model and a table name into a class, and Columns, Inputs, Inner and Filters
 * take that class and look up each column in it. A null class or a name that isn't written out
 * makes them skip the check, so null means that nothing wrong could be found, not that all was
 * checked. The first mistake ends a check, which lets callers chain them with ??.
 */
using rowpak;

namespace ZyQ;

/// <summary>
/// What the build can know of a query that has its names written out: whether the table and its columns are there, and
/// whether the variables can hold what they get. Each answers with what is wrong, or with null.
/// </summary>
public static class TableCheck
{
    public const string UnequalLists = "字段名列表和存储列表数量不同！";
    public const string NoStructNames = "structFieldNames 长度不能为 0！";
    private const string NoNames = "fieldNames 长度不能为 0！";

    /// <summary>Empty ones, to ask for the classes of their rows.</summary>
    private static readonly Dictionary<string, TableRoot> roots = new(StringComparer.Ordinal)
    {
        ["GameData"] = new GameData(),
        ["LanguageData"] = new LanguageData(),
    };

    /// <summary>
    /// Names are looked at before variables, so two empty lists give noNames. Two names with three
    /// variables give UnequalLists. Callers pass another noNames when their list of names is called
    /// something else.
    /// </summary>
    public static string Lists(Param<string>[] names, Variable[] variables, string noNames = NoNames)
    {
        if (names.Length == 0)
            return noNames;
        if (variables.Length == 0)
            return "storeValues 长度不能为 0！";
        return names.Length != variables.Length ? UnequalLists : null;
    }

    public static string Table(Param<string> model, Param<string> table)
    {
        // Only a table without a model is reported here; when both are missing, the next test lets
        // them through.
        if (model.IsNone && !table.IsNone)
            return "dataModelName is missing: \"GameData\" has the main tables, \"LanguageData\" the texts";
        if (!IsWritten(model))
            return null;
        // Keys are compared by ordinal, so 'gamedata' isn't found though 'GameData' is.
        if (!roots.TryGetValue(model.Value, out var root))
            return $"there are no tables '{model.Value}'; {string.Join(" and ", roots.Keys)} are there";
        return IsWritten(table) && root.RowTypeOf(table.Value) is null ? $"{model.Value} has no table '{table.Value}'" : null;
    }

    /// <summary>None when it only shows while the screen runs.</summary>
    public static Type RowClass(Param<string> model, Param<string> table) =>
        IsWritten(model) && IsWritten(table) ? roots.GetValueOrDefault(model.Value)?.RowTypeOf(table.Value) : null;

    /// <summary>
    /// A variable list that is too short is no mistake here: the names beyond its end are still
    /// looked up, with no variable to fit. Lists is what compares the lengths.
    /// </summary>
    public static string Columns(Type rowClass, Param<string>[] names, Variable[] variables, bool inSlots = false)
    {
        for (int i = 0; i < names.Length; i++)
        {
            if (Column(rowClass, names[i], i < variables.Length ? variables[i] : null, inSlots) is { } wrong)
                return wrong;
        }
        return null;
    }

    /// <summary><paramref name="inSlots"/>: the variable is an array, and each slot gets the column of another row.</summary>
    public static string Column(Type rowClass, Param<string> name, Variable variable, bool inSlots = false)
    {
        if (rowClass is null || !IsWritten(name))
            return null;
        if (GetDataValue.GetFieldInfo(name.Value, rowClass) is not { } column)
            return $"{rowClass.Name} has no column '{name.Value}'";
        // The variable can't be null in the message, because Fits accepts null.
        return Fits(column, rowClass, variable, inSlots) ? null : $"'{variable.Name}' can't hold the column {column.Name} of {rowClass.Name}, {Describe(column)}";
    }

    /// <summary>Values that are written into columns.</summary>
    public static string Inputs(Type rowClass, Param<string>[] names, Variable[] values)
    {
        // Reads values by the index of names, so callers must have compared the lengths first, as
        // SetDataValues does.
        for (int i = 0; i < names.Length; i++)
        {
            // Without a variable, Column only checks that the name exists. Whether the value suits
            // is left to Takes, since writing into a column has other rules than reading from it.
            if (Column(rowClass, names[i], null) is { } wrong)
                return wrong;
            if (rowClass is null || !IsWritten(names[i]) || values[i] is null)
                continue;
            // Never null here: Column has just found the same name in the same class.
            var column = GetDataValue.GetFieldInfo(names[i].Value, rowClass);
            if (!Takes(column, values[i]))
                return $"the column {column.Name} of {rowClass.Name}, {Describe(column)}, can't hold '{values[i].Name}'";
        }
        return null;
    }

    /// <summary>A column that holds rows, and the fields of these.</summary>
    public static string Inner(Type rowClass, Param<string> name, bool isList, Param<string>[] fields, Variable[] variables)
    {
        if (rowClass is null || !IsWritten(name))
            return null;
        if (GetDataValue.GetFieldInfo(name.Value, rowClass) is not { } column)
            return $"{rowClass.Name} has no column '{name.Value}'";
        // Type tells what one element is and IsList whether there are many, so a list of rows has
        // the type Struct as well.
        if (column.Type != FieldType.Struct || column.IsList != isList)
            return $"{(isList ? "a column with a list of rows" : "a column with a row")} is wanted; {name.Value} of {rowClass.Name} is {Describe(column)}";
        // The fields are looked up in the class of the inner rows, not in rowClass. For a list,
        // each field needs an array: three inner rows fill three slots.
        return Columns(column.ElementType, fields, variables, inSlots: isList);
    }

    /// <summary>
    /// The three lists run in parallel: operations and values need an entry for each written name
    /// once the class is known.
    /// </summary>
    public static string Filters(Type rowClass, Param<string>[] names, Param<FilterOperation>[] operations, Variable[] values)
    {
        for (int i = 0; i < names.Length; i++)
        {
            if (Column(rowClass, names[i], null) is { } wrong)
                return wrong;
            if (rowClass is not null && IsWritten(names[i]) && !IsSensible(GetDataValue.GetFieldInfo(names[i].Value, rowClass), operations[i], values[i]))
                return $"the column {names[i].Value} of {rowClass.Name} can't be compared like that";
        }
        return null;
    }

    /// <summary>
    /// A name taken from a variable is only known while the screen runs, and an empty one names
    /// nothing to look up.
    /// </summary>
    private static bool IsWritten(Param<string> name) => name.Variable is null && name.Value.Length > 0;

    private static bool IsSensible(DataField column, Param<FilterOperation> operation, Variable value)
    {
        // An operation chosen by a variable can't be judged yet, so it passes.
        if (operation.Variable is not null)
            return true;
        // Equality wants the same type on both sides, and for enumerations the very same one. The
        // order comparisons only look at the column, which must be int or float; this matches what
        // GetDataValuesByFieldName.Passes can answer.
        return operation.Value switch
        {
            FilterOperation.Equal or FilterOperation.NotEqual => column.ValueType.IsEnum ? value.EnumType == column.ValueType : Values.TypeOf(value.Kind) == column.ValueType,
            FilterOperation.Contain or FilterOperation.NotContain => column.ValueType == typeof(string),
            _ => column.ValueType == typeof(int) || column.ValueType == typeof(float),
        };
    }

    private static bool Fits(DataField column, Type rowClass, Variable variable, bool inSlots)
    {
        // An object variable keeps the value whole, so any column suits it, even one with rows.
        if (variable is null || variable.Kind == VariableKind.Object)
            return true;
        bool isArray = variable.Kind == VariableKind.Array;
        // An array is needed for a list column, or for a plain column read from many rows. A list
        // column read from many rows would need arrays inside an array and is refused. Rows fit
        // only the object variables accepted above.
        if (isArray != (column.IsList || inSlots) || column.IsList && inSlots || column.Type == FieldType.Struct)
            return false;
        var kind = isArray ? variable.ElementKind : variable.Kind;
        // StoreDataValue replaces such ids with a text or the name of a picture, so an int column
        // of this sort suits a Text variable but not an Int one.
        if (IsShown(column.Name, rowClass))
            return kind == VariableKind.Text;
        // Not symmetrical: Int accepts a Float column and Float an Int32 one, but an Int64 column
        // fits Int and not Float.
        return kind switch
        {
            VariableKind.Text => true,
            VariableKind.Int => column.Type is FieldType.Int32 or FieldType.Int64 or FieldType.Float or FieldType.Enum,
            VariableKind.Float => column.Type is FieldType.Int32 or FieldType.Float,
            VariableKind.Bool => column.Type == FieldType.Bool,
            VariableKind.Enum => column.ElementType == variable.EnumType,
            _ => false,
        };
    }

    /// <summary>
    /// The opposite direction of Fits: whether a variable's value may go into the column. Columns
    /// with rows can't be written, and a list column takes an array only.
    /// </summary>
    private static bool Takes(DataField column, Variable value)
    {
        if (column.Type == FieldType.Struct || column.IsList != (value.Kind == VariableKind.Array))
            return false;
        var kind = column.IsList ? value.ElementKind : value.Kind;
        // A text column takes every kind. An enumeration column takes a plain Int or a member of
        // its own enumeration, but not of another.
        return column.Type switch
        {
            FieldType.String => true,
            FieldType.Int32 => kind is VariableKind.Int or VariableKind.Float or VariableKind.Enum,
            FieldType.Int64 => kind == VariableKind.Int,
            FieldType.Float => kind is VariableKind.Int or VariableKind.Float,
            FieldType.Bool => kind == VariableKind.Bool,
            FieldType.Enum => kind == VariableKind.Int || value.EnumType == column.ElementType,
            _ => false,
        };
    }

    /// <summary>The column's ids come as texts.</summary>
    private static bool IsShown(string column, Type rowClass)
    {
        // The questions are asked of a row, not of its class, so an empty one is made. Row classes
        // therefore need a public constructor without parameters.
        var row = (DataObject)Activator.CreateInstance(rowClass);
        return row.IsFieldLangText(column) || row.IsFieldCountryIcon(column) || row.IsFieldUserIcon(column);
    }

    /// <summary>
    /// Names the column's type for the messages: an Int32 list becomes 'int[]', a single Struct or
    /// Enum column the name of its class.
    /// </summary>
    private static string Describe(DataField column)
    {
        string kind = column.Type switch
        {
            FieldType.Struct or FieldType.Enum => column.ElementType.Name,
            FieldType.Int32 => "int",
            FieldType.Int64 => "long",
            FieldType.String => "text",
            _ => column.Type.ToString().ToLowerInvariant(),
        };
        return column.IsList ? kind + "[]" : kind;
    }
}
