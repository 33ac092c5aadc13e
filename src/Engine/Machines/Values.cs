/*
 * Decides which values may pass between variables and the members of code, and converts them.
 * CanTake and CanHold answer ahead of time, from kinds and classes alone, while the two public
 * TryConvert methods do the work on a value in hand: one aims at a variable's kind, the other at a
 * class, falling back on the first for numbers and texts. TypeOf and KindOf translate between the
 * two worlds. A change to a conversion has to be made in the matching question too, or a link is
 * accepted that later fails. Nothing here keeps state.
 */
using System.Collections;
using System.Globalization;

namespace Engine;

/// <summary>How boxed values pass between variables, members and scripts.</summary>
public static class Values
{
    /// <summary>Lists with commas between their slots.</summary>
    public static string ToText(object? value) =>
        value is object?[] slots ? string.Join(", ", slots.Select(ToText)) : Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";

    public static bool TryConvert(object? value, VariableKind kind, Type? enumType, out object? result)
    {
        // After a failure the result may still hold the input, so callers go by the returned bool
        // alone.
        result = value;
        switch (kind)
        {
            case VariableKind.Int:
                // Texts and bools are not converted, and null fails. A long out of range wraps
                // instead of failing: 4294967297 gives 1.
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
                // Only int and float pass; a long or a member of an enumeration is refused,
                // although Int takes both.
                if (value is int whole)
                    result = (float)whole;
                return result is float;
            case VariableKind.Text:
                // Accepts everything: null becomes the empty text, and numbers are written the
                // same way in every culture, 1.5 as "1.5".
                result = value as string ?? ToText(value);
                return true;
            case VariableKind.Enum:
                // A number is not enough here, unlike in the conversion to a class. Without an
                // enumType any enumeration will do.
                return value is Enum && (enumType is null || value.GetType() == enumType);
            case VariableKind.Array:
                // Lists are not converted by kind, so an array can't be a slot of another array;
                // ArrayVariable takes lists apart itself.
                return false;
            default:
                return TypeOf(kind).IsInstanceOfType(value);
        }
    }

    /// <summary>The same rules for a member of code, whose class is known. Lists are converted slot by slot, and a number stands for a member of an enumeration that has it.</summary>
    public static bool TryConvert(object? value, Type type, out object? result)
    {
        result = value;
        // Null fits classes and nullable values, but not a plain int or the like.
        if (value is null)
            return !type.IsValueType || Nullable.GetUnderlyingType(type) is not null;
        // Returns the same instance, so a list that already has the wanted class is shared and not
        // copied.
        if (type.IsInstanceOfType(value))
            return true;
        // With members 0 and 1, the number 1 passes and 7 fails. A combination of flags without a
        // name of its own fails too.
        if (type.IsEnum)
            return value is int number && Enum.IsDefined(type, result = Enum.ToObject(type, number));
        if (value is IList list && ElementOf(type) is { } element)
            return TryConvert(list, type, element, out result);
        // No kind stands for long, so KindOf would find none for it.
        if (type == typeof(long) && value is int whole)
        {
            result = (long)whole;
            return true;
        }
        // Other kinds need no conversion: a value of their class has already passed above.
        return KindOf(type) is { } kind and (VariableKind.Int or VariableKind.Float or VariableKind.Text) && TryConvert(value, kind, null, out result);
    }

    private static bool TryConvert(IList from, Type type, Type element, out object? result)
    {
        result = null;
        // Typed as Array on purpose of the call below: it is passed to the constructor as one
        // argument, where an object?[] would be spread out into many.
        var slots = Array.CreateInstance(element, from.Count);
        for (int i = 0; i < slots.Length; i++)
        {
            object? slot = from[i] ?? EmptyOf(element);
            // One slot that can't be converted fails the whole list, and the result stays null.
            if (!TryConvert(slot, element, out slot))
                return false;
            slots.SetValue(slot, i);
        }
        result = type.IsArray ? slots : Activator.CreateInstance(type, slots);
        return true;
    }

    /// <summary>Of an array or a list; none for other classes.</summary>
    private static Type? ElementOf(Type type) =>
        type.IsSZArray ? type.GetElementType() : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0] : null;

    private static object? EmptyOf(Type type) => type == typeof(string) ? "" : type.IsValueType ? Activator.CreateInstance(type) : null;

    /// <summary>Whether a member of that class may get such a variable's values.</summary>
    internal static bool CanTake(Type wanted, Variable from)
    {
        if (wanted == typeof(object))
            return true;
        // An empty list that was written out has no slots whose kind could clash, so it fits a
        // list of anything. A named array that is empty now may be filled later and is judged by
        // its element kind.
        if (from.Kind == VariableKind.Array)
            return ElementOf(wanted) is { } element && (from.Length == 0 && from.Name.Length == 0 || CanTake(element, from.ElementKind, from.EnumType));
        return CanTake(Nullable.GetUnderlyingType(wanted) ?? wanted, from.Kind, from.EnumType);
    }

    private static bool CanTake(Type wanted, VariableKind kind, Type? enumType)
    {
        if (wanted == typeof(string))
            return true;
        // An int variable is let through although its number may turn out to have no member; that
        // shows only when the value is converted.
        if (wanted.IsEnum)
            return kind == VariableKind.Int || kind == VariableKind.Enum && enumType == wanted;
        if (wanted == typeof(int))
            return kind is VariableKind.Int or VariableKind.Float or VariableKind.Enum;
        // A long takes an Int variable but no Float, just as the conversion does.
        if (wanted == typeof(float) || wanted == typeof(long))
            return kind == VariableKind.Int || kind == VariableKind.Float && wanted == typeof(float);
        // The second half lets an Object variable lead to a narrower engine class. Whether the
        // object really is one is seen at conversion.
        return wanted.IsAssignableFrom(TypeOf(kind)) || kind == VariableKind.Object && typeof(EngineObject).IsAssignableFrom(wanted);
    }

    /// <summary>Whether a variable can keep what a member of that class gives.</summary>
    internal static bool CanHold(Variable store, Type given)
    {
        // The class tells nothing about the value, so the decision is left to the moment of
        // storing.
        if (given == typeof(object))
            return true;
        if (store.Kind == VariableKind.Array)
            return ElementOf(given) is { } element && CanHold(store.ElementKind, store.EnumType, element);
        return CanHold(store.Kind, store.EnumType, Nullable.GetUnderlyingType(given) ?? given);
    }

    /// <summary>
    /// The last case also allows a member that is declared with a wider engine class than the
    /// variable's, since the object it gives may still fit.
    /// </summary>
    private static bool CanHold(VariableKind kind, Type? enumType, Type given) => kind switch
    {
        VariableKind.Text => given != typeof(void),
        VariableKind.Int => given.IsEnum || given == typeof(int) || given == typeof(float) || given == typeof(long),
        VariableKind.Float => given == typeof(int) || given == typeof(float),
        VariableKind.Enum => given == enumType,
        _ => TypeOf(kind).IsAssignableFrom(given) || given.IsAssignableFrom(TypeOf(kind)) && typeof(EngineObject).IsAssignableFrom(given),
    };

    /// <summary>As an author writes it, where there is such a kind.</summary>
    internal static string NameOf(Type type)
    {
        if (ElementOf(type) is { } element)
            return NameOf(element) + "[]";
        // Enumerations are named by their own type, as their kind would only say "enum".
        return !type.IsEnum && KindOf(type) is { } kind ? MachineText.NameOf(kind) : type == typeof(void) ? "nothing" : type.Name;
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
        // Asked first, because TypeOf gives the base class Enum, which no concrete enumeration
        // equals.
        if (type.IsEnum)
            return VariableKind.Enum;
        // Relies on Array being the last kind. An exact match wins, so SceneObject gets its own
        // kind, and engine classes without one end as Object.
        for (var kind = VariableKind.Int; kind < VariableKind.Array; kind++)
        {
            if (TypeOf(kind) == type)
                return kind;
        }
        return typeof(EngineObject).IsAssignableFrom(type) ? VariableKind.Object : null;
    }
}
