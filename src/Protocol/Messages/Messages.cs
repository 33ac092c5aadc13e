namespace Protocol;

/// <summary>Messages as bytes and by name.</summary>
public static partial class Messages
{
    [ThreadStatic]
    private static byte[]? scratch;

    /// <summary>A new message of the class with this full name, or null when the schema has none.</summary>
    public static IMessage? Create(string fullName) => Makers.TryGetValue(fullName, out var make) ? make() : null;

    public static byte[] Encode(IMessage message) => EncodeShared(message).ToArray();

    /// <summary>The body in a buffer of this thread: it holds until the thread's next encoding.</summary>
    public static ReadOnlySpan<byte> EncodeShared(IMessage message)
    {
        var writer = new WireWriter(scratch ??= new byte[4096]);
        message.Encode(ref writer);
        if (writer.Buffer.Length <= 1 << 20)
            scratch = writer.Buffer;
        return writer.Buffer.AsSpan(0, writer.Position);
    }

    public static T Decode<T>(ReadOnlySpan<byte> body) where T : IMessage, new()
    {
        var message = new T();
        var reader = new WireReader(body);
        message.Merge(ref reader);
        return message;
    }

    /// <summary>Decodes into the class with this full name; a name that the schema lacks is an error.</summary>
    public static IMessage Decode(string fullName, ReadOnlySpan<byte> body)
    {
        var message = Create(fullName) ?? throw new WireException($"no message is called {fullName}");
        var reader = new WireReader(body);
        message.Merge(ref reader);
        return message;
    }
}
