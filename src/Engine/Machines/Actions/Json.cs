/*
 * Reads JSON text into machine variables. The actions do their reading in Enter: TryParse opens
 * the document and hands its root to a reader, which finds keys with TryFind and stores values
 * with ParseJsonValue or ParseElements. A reader that returns false, or text that is no JSON,
 * leads to a logged error, not to an event. Either way the inherited Update finishes the action.
 */
using System.Text.Json;

namespace Engine.Actions;

/// <summary>Base of actions that read JSON. They do it on entry and are done one frame later.</summary>
public abstract class JsonAction : MachineAction
{
    public Param<string> json = new();

    public override void Update() => Finish();

    /// <summary>False when the text isn't what the reader wants.</summary>
    protected bool TryParse(Func<JsonElement, bool> read)
    {
        try
        {
            // The document is disposed on return, so read has to take its values out before it
            // ends and keep no JsonElement.
            using var document = JsonDocument.Parse(json.Value);
            return read(document.RootElement);
        }
        catch (JsonException)
        {
            return false;
        }
    }

    /// <summary>Stores a value as the variable's kind wants it. False when it is of another kind.</summary>
    protected static bool ParseJsonValue(JsonElement value, Variable? store)
    {
        // No variable, or a kind without a case that fits, stores nothing and still gives true.
        switch (store?.Kind)
        {
            case VariableKind.Int:
                // 2.0 and 3000000000 both fail: the first is written with a fraction, the second
                // doesn't fit an int.
                if (!IsWhole(value, out int whole))
                    return false;
                store.Int = whole;
                break;
            case VariableKind.Bool:
                if (value.ValueKind is not (JsonValueKind.True or JsonValueKind.False))
                    return false;
                store.Bool = value.GetBoolean();
                break;
            case VariableKind.Float:
                if (value.ValueKind != JsonValueKind.Number)
                    return false;
                store.Float = value.GetSingle();
                break;
            case VariableKind.Text:
                // What isn't a string is kept as it is written, so a number becomes its digits and
                // an object its JSON.
                store.Text = value.ValueKind == JsonValueKind.String ? value.GetString()! : value.GetRawText();
                break;
            case VariableKind.Array when value.ValueKind == JsonValueKind.Array:
                ParseElements(value, store);
                break;
        }
        return true;
    }

    /// <summary>Elements of another kind leave their slot as it is.</summary>
    protected static void ParseElements(JsonElement list, Variable array)
    {
        // Sized first, so that each element has a slot. For an Int list, [1, "a", 3] sets slots 0
        // and 2 and leaves slot 1, because skipped elements are counted too.
        array.Resize(list.GetArrayLength());
        int slot = 0;
        foreach (var element in list.EnumerateArray())
        {
            // Stricter than ParseJsonValue: a Float needs a fraction or an exponent, so 2 is
            // passed over and 2.0 taken, and a Text takes strings and objects alone.
            object? value = array.ElementKind switch
            {
                VariableKind.Int when IsWhole(element, out int whole) => whole,
                VariableKind.Bool when element.ValueKind is JsonValueKind.True or JsonValueKind.False => element.GetBoolean(),
                VariableKind.Float when element.ValueKind == JsonValueKind.Number && HasFraction(element) => element.GetSingle(),
                VariableKind.Text when element.ValueKind == JsonValueKind.String => element.GetString(),
                VariableKind.Text when element.ValueKind == JsonValueKind.Object => element.GetRawText(),
                _ => null,
            };
            if (value is not null)
                array.SetSlot(slot, value);
            slot++;
        }
    }

    protected static bool TryFind(JsonElement top, string key, out JsonElement value)
    {
        value = default;
        // TryGetProperty throws on anything but an object, so the kind is asked first.
        return top.ValueKind == JsonValueKind.Object && top.TryGetProperty(key, out value);
    }

    private static bool IsWhole(JsonElement value, out int whole)
    {
        whole = 0;
        // The kind comes first because TryGetInt32 throws on what is no number.
        return value.ValueKind == JsonValueKind.Number && !HasFraction(value) && value.TryGetInt32(out whole);
    }

    /// <summary>By how it is written: 2.0 has one.</summary>
    private static bool HasFraction(JsonElement number) => number.GetRawText().AsSpan().IndexOfAny('.', 'e', 'E') >= 0;
}

/// <summary>Reads one value of a JSON object.</summary>
public sealed class ParseJson : JsonAction
{
    public Param<string> key = new();
    public Variable? storeResult;

    public override void Enter()
    {
        if (!TryParse(top => TryFind(top, key.Value, out var value) && ParseJsonValue(value, storeResult)))
            LogError($"JsonData Parse Error {json.Value}");
    }
}

/// <summary>Reads a JSON list, or the one at a key.</summary>
public sealed class ParseArrayJson : JsonAction
{
    /// <summary>Empty when the whole text is the list.</summary>
    public Param<string> key = new();

    [ListOf] public Variable? storeArray;

    public override void Enter()
    {
        if (!TryParse(Read))
            LogError($"json info {json.Value} To Object Error");
    }

    private bool Read(JsonElement top)
    {
        var list = top;
        if (key.Value.Length > 0 && !TryFind(top, key.Value, out list))
            return false;
        // null at a key is accepted and leaves the stored list untouched; as the whole text it is
        // an error.
        if (list.ValueKind == JsonValueKind.Null && key.Value.Length > 0)
            return true;
        if (list.ValueKind != JsonValueKind.Array)
            return false;
        if (storeArray is not null)
            ParseElements(list, storeArray);
        return true;
    }
}

/// <summary>Reads several values of a JSON object. Those that are missing or of another kind stay empty.</summary>
public sealed class ParseJsons : JsonAction
{
    public Param<string>[] keys = [];
    public Variable?[] storeResults = [];

    public override void Enter()
    {
        // Cleared before reading, so no value from an earlier run survives a missing key or broken
        // text.
        foreach (var store in storeResults)
            store?.Clear();
        if (!TryParse(ReadAll))
            LogError($"JsonData Parse Error {json.Value}");
    }

    public override string? ErrorCheck()
    {
        if (keys.Length == 0)
            return "keys 长度不能为 0！";
        if (storeResults.Length == 0)
            return "storeResults 长度不能为 0！";
        return keys.Length != storeResults.Length ? "keys 和 storeResults 数量不同！" : null;
    }

    private bool ReadAll(JsonElement top)
    {
        bool all = true;
        // The right side of &= runs even when all is already false, so later keys are still read.
        // With {"b": 1}, the keys a and b and two Int variables, a stays empty, b gets 1 and a
        // single error is logged.
        for (int i = 0; i < keys.Length && i < storeResults.Length; i++)
            all &= TryFind(top, keys[i].Value, out var value) && ParseJsonValue(value, storeResults[i]);
        return all;
    }
}
