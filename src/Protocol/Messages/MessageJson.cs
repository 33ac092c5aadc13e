using System.Buffers;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Protocol;

/// <summary>
/// Messages as JSON: every field in the schema's order under its own name, enumerations as numbers. The text is also
/// what both sides take a battle record's digest of, so its form must not change.
/// </summary>
public sealed class MessageJson
{
    // These let their reader log in as the player or name his device.
    private static readonly HashSet<string> secrets =
        ["token", "battleToken", "imei", "idfa", "mac", "deviceId", "bindId", "ma"];

    private readonly Utf8JsonWriter json;
    private readonly bool withSecrets;

    private MessageJson(Utf8JsonWriter json, bool withSecrets)
    {
        this.json = json;
        this.withSecrets = withSecrets;
    }

    /// <summary>The whole message.</summary>
    public static string Write(IMessage message) => Write(message, true);

    /// <summary>The message without what must not stand in a log.</summary>
    public static string WriteForLog(IMessage message) => Write(message, false);

    private static string Write(IMessage message, bool withSecrets)
    {
        var text = new ArrayBufferWriter<byte>();
        using (var json = new Utf8JsonWriter(text, new JsonWriterOptions { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping }))
            new MessageJson(json, withSecrets).Value(message);
        return Encoding.UTF8.GetString(text.WrittenSpan);
    }

    public void Field(string name, long value) => json.WriteNumber(name, value);

    public void Field(string name, bool value) => json.WriteBoolean(name, value);

    public void Field(string name, float value)
    {
        if (float.IsFinite(value))
            json.WriteNumber(name, value);
        else
            json.WriteNull(name);
    }

    public void Field(string name, string? value)
    {
        if (withSecrets || !secrets.Contains(name))
            json.WriteString(name, value);
    }

    public void Field(string name, byte[]? value)
    {
        if (value == null)
            json.WriteNull(name);
        else
            json.WriteBase64String(name, value);
    }

    public void Field(string name, IMessage? value)
    {
        json.WritePropertyName(name);
        Value(value);
    }

    public void Field(string name, List<int> values)
    {
        json.WriteStartArray(name);
        foreach (int value in values)
            json.WriteNumberValue(value);
        json.WriteEndArray();
    }

    public void Field(string name, List<long> values)
    {
        json.WriteStartArray(name);
        foreach (long value in values)
            json.WriteNumberValue(value);
        json.WriteEndArray();
    }

    public void Field(string name, List<bool> values)
    {
        json.WriteStartArray(name);
        foreach (bool value in values)
            json.WriteBooleanValue(value);
        json.WriteEndArray();
    }

    public void Field<T>(string name, List<T> values) where T : IMessage
    {
        json.WriteStartArray(name);
        foreach (var value in values)
            Value(value);
        json.WriteEndArray();
    }

    private void Value(IMessage? message)
    {
        if (message == null)
        {
            json.WriteNullValue();
            return;
        }
        json.WriteStartObject();
        message.WriteJson(this);
        json.WriteEndObject();
    }
}
