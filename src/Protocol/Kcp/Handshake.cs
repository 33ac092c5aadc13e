using System.Buffers.Binary;

namespace Protocol;

/// <summary>
/// The datagrams that begin and end a channel: a number, a kind, the rest 0. The client says hello under a number of its
/// own and is answered with the conversation's; a farewell bears that one.
/// </summary>
public static class Handshake
{
    public const int Length = 32;
    public const uint ClientNumber = 249;
    public const byte Hello = 0x55;
    public const byte Bye = 0x56;

    public static byte[] Write(uint number, byte kind)
    {
        var datagram = new byte[Length];
        BinaryPrimitives.WriteUInt32LittleEndian(datagram, number);
        datagram[4] = kind;
        return datagram;
    }

    public static bool TryRead(ReadOnlySpan<byte> datagram, out uint number, out byte kind)
    {
        number = 0;
        kind = 0;
        if (datagram.Length != Length || datagram[4] is not (Hello or Bye))
            return false;
        number = BinaryPrimitives.ReadUInt32LittleEndian(datagram);
        kind = datagram[4];
        return true;
    }
}
