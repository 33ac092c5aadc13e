using System.Buffers.Binary;

namespace Protocol;

/// <summary>A piece of the stream with the header it travels under, and what the sender remembers about it.</summary>
internal sealed class KcpSegment
{
    public const int HeaderLength = 24;

    public const byte Push = 81;
    public const byte Ack = 82;
    public const byte AskWindow = 83;
    public const byte TellWindow = 84;

    public uint Number;
    public uint SentAt;

    /// <summary>Pieces of the same message that follow.</summary>
    public byte Following;

    public int Length;
    public byte[] Data = [];

    public uint FirstSentAt;
    public uint ResendAt;
    public int Patience;
    public int Overtaken;
    public int Sends;

    public static void WriteHeader(Span<byte> to, uint id, byte command, byte following, int window, uint time, uint number, uint next, int length)
    {
        BinaryPrimitives.WriteUInt32LittleEndian(to, id);
        to[4] = command;
        to[5] = following;
        BinaryPrimitives.WriteUInt16LittleEndian(to[6..], (ushort)window);
        BinaryPrimitives.WriteUInt32LittleEndian(to[8..], time);
        BinaryPrimitives.WriteUInt32LittleEndian(to[12..], number);
        BinaryPrimitives.WriteUInt32LittleEndian(to[16..], next);
        BinaryPrimitives.WriteInt32LittleEndian(to[20..], length);
    }

    public void Fill(ReadOnlySpan<byte> bytes)
    {
        if (Data.Length < bytes.Length)
            Data = new byte[bytes.Length];
        bytes.CopyTo(Data);
        Length = bytes.Length;
    }
}
