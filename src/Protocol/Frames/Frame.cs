using System.Buffers.Binary;

namespace Protocol;

/// <summary>
/// How a message travels: total length (4 bytes, big-endian), a flag (1: the body is deflated), the message's number
/// (2 bytes, big-endian), the body.
/// </summary>
public static class Frame
{
    public const int HeaderLength = 7;

    /// <summary>Longer bodies are deflated.</summary>
    public const int CompressLimit = 512;

    /// <summary>The most that a frame, or the body it inflates to, may take. The longest rejoin has some ten million bytes.</summary>
    public const int MostBytes = 64 << 20;

    public static byte[] Write(short id, ReadOnlySpan<byte> body)
    {
        bool deflate = body.Length > CompressLimit;
        if (deflate)
            body = Zlib.Deflate(body);
        var frame = new byte[HeaderLength + body.Length];
        BinaryPrimitives.WriteInt32BigEndian(frame, frame.Length);
        frame[4] = deflate ? (byte)1 : (byte)0;
        BinaryPrimitives.WriteInt16BigEndian(frame.AsSpan(5), id);
        body.CopyTo(frame.AsSpan(HeaderLength));
        return frame;
    }

    /// <summary>The frame of a message under the schema's own number.</summary>
    public static byte[] Write(IMessage message) => Write(MessageIds.IdOf(message.FullName), Messages.EncodeShared(message));

    /// <summary>
    /// The message in a whole frame. An unknown number, an unknown flag, a damaged body, and one that inflates to more than
    /// <paramref name="most"/> bytes are errors.
    /// </summary>
    public static IMessage Read(ArraySegment<byte> frame, int most = MostBytes)
    {
        short id = BinaryPrimitives.ReadInt16BigEndian(frame.AsSpan(5));
        string name = MessageIds.NameOf(id) ?? throw new WireException($"no message has the number {id}");
        switch (frame[4])
        {
            case 0:
                return Messages.Decode(name, frame.AsSpan(HeaderLength));
            case 1:
                var body = new MemoryStream();
                string? fault = Zlib.Inflate(frame.Array!, frame.Offset + HeaderLength, frame.Count - HeaderLength, body, most);
                if (fault != null)
                    throw new WireException(fault);
                return Messages.Decode(name, body.GetBuffer().AsSpan(0, (int)body.Length));
            default:
                throw new WireException($"no body has the flag {frame[4]}");
        }
    }
}
