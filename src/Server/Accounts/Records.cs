using System.Text.Json;
using System.Text.Json.Serialization;
using Protocol;

namespace Server;

/// <summary>Reads the parts of records, and writes back those that changed. Nobody has to say what he changed.</summary>
internal sealed class Records(Store store)
{
    private static readonly JsonSerializerOptions form = new()
    {
        PreferredObjectCreationHandling = JsonObjectCreationHandling.Populate,
        IncludeFields = true,
        Converters = { new MessageForm() },
    };

    private readonly List<(Record Record, StoredPart Part)> touched = [];
    private readonly List<(Record Record, StoredPart Part)> unsafeParts = [];
    private readonly List<(Record Record, StoredPart Part)> broken = [];
    private readonly Dictionary<Type, byte[]> untouched = [];
    private readonly Dictionary<string, Record> known = new(StringComparer.Ordinal);

    /// <summary>Hears of each record that a request has changed.</summary>
    public event Action<Record>? Changed;

    /// <summary>The record of that name; players have theirs by themselves.</summary>
    public Record Find(string key)
    {
        if (!known.TryGetValue(key, out var record))
            known.Add(key, record = new Record(key, this));
        return record;
    }

    public StoredPart Load(Type type, Record record)
    {
        string name = Record.NameOf(type);
        byte[] stored = store.Read(record.Key, name) ?? EmptyOf(type);
        try
        {
            return new StoredPart(JsonSerializer.Deserialize(stored, type, form) ?? throw new JsonException("nothing"), name, stored);
        }
        catch (Exception e) when (e is JsonException or WireException or FormatException)
        {
            // One part that can't be read keeps nobody from the others. It begins anew, and what it was is kept.
            store.Write(record.Key, $"{name}.damaged", stored);
            var anew = new StoredPart(Activator.CreateInstance(type)!, name, []);
            broken.Add((record, anew));
            return anew;
        }
    }

    /// <summary>Those of which a part was lost in this request.</summary>
    public Record[] TakeBroken()
    {
        Record[] all = [.. broken.Select(static each => each.Record)];
        broken.Clear();
        return all;
    }

    public void Touch(Record record, StoredPart part)
    {
        if (part.IsTouched)
            return;
        part.IsTouched = true;
        touched.Add((record, part));
    }

    /// <summary>The request is done.</summary>
    public void Keep()
    {
        foreach (var (record, part) in touched)
        {
            byte[] now = JsonSerializer.SerializeToUtf8Bytes(part.Value, form);
            if (!now.AsSpan().SequenceEqual(part.Stored))
            {
                store.Write(record.Key, part.Name, now);
                unsafeParts.Add((record, part));
                Changed?.Invoke(record);
            }
            part.Stored = now;
            part.IsTouched = false;
        }
        touched.Clear();
        store.Keep();
    }

    /// <summary>The request has failed: its changes are forgotten, and the next one reads what was before.</summary>
    public void Undo()
    {
        foreach (var (record, part) in touched.Concat(broken))
            record.Forget(part);
        touched.Clear();
        broken.Clear();
        store.Undo();
    }

    /// <summary>The disk has all that was kept.</summary>
    public void Commit() => unsafeParts.Clear();

    /// <summary>It has nothing of it.</summary>
    public void TakeBack()
    {
        foreach (var (record, part) in unsafeParts)
            record.Forget(part);
        unsafeParts.Clear();
    }

    private byte[] EmptyOf(Type type)
    {
        if (!untouched.TryGetValue(type, out byte[]? text))
            untouched.Add(type, text = JsonSerializer.SerializeToUtf8Bytes(Activator.CreateInstance(type), form));
        return text;
    }

    /// <summary>Messages are stored as they travel, unknown fields included.</summary>
    private sealed class MessageForm : JsonConverterFactory
    {
        public override bool CanConvert(Type type) => type.IsAssignableTo(typeof(IMessage)) && !type.IsAbstract;

        public override JsonConverter CreateConverter(Type type, JsonSerializerOptions options) =>
            (JsonConverter)Activator.CreateInstance(typeof(MessageForm<>).MakeGenericType(type))!;
    }

    private sealed class MessageForm<T> : JsonConverter<T> where T : IMessage, new()
    {
        public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            Messages.Decode<T>(reader.GetBytesFromBase64());

        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) =>
            writer.WriteBase64StringValue(Messages.EncodeShared(value));
    }
}
