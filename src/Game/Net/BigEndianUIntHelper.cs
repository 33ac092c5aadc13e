using System.Buffers.Binary;

namespace ZyQ;

/// <summary>Numbers in network byte order, as packet headers hold them.</summary>
public static class BigEndianUIntHelper
{
    public static int ParseToInt32(byte[] data, int offset) => BinaryPrimitives.ReadInt32BigEndian(data.AsSpan(offset));

    public static short ParseToShort(byte[] data, int offset) => BinaryPrimitives.ReadInt16BigEndian(data.AsSpan(offset));

    public static byte ParseToByte(byte[] data, int offset) => data[offset];

    public static ushort ParseToUShort(byte[] data, int offset) => BinaryPrimitives.ReadUInt16BigEndian(data.AsSpan(offset));

    /// <summary>Missing low bytes count as 0.</summary>
    public static uint ParseToUInt32(byte[] data, int offset)
    {
        uint value = 0;
        for (int i = 0; i < 4; i++)
            value = value << 8 | (offset + i < data.Length ? data[offset + i] : 0u);
        return value;
    }

    /// <summary>Little-endian; missing high bytes count as 0.</summary>
    public static int ParseToInt32Normal(byte[] data, int offset)
    {
        int value = 0;
        for (int i = 0; i < 4 && offset + i < data.Length; i++)
            value |= data[offset + i] << 8 * i;
        return value;
    }

    public static short ParseToShortNormal(byte[] data, int offset) => BinaryPrimitives.ReadInt16LittleEndian(data.AsSpan(offset));

    /// <summary>The bytes from the last to the first, such as "0A-FF-01".</summary>
    public static string ParseToString(byte[] data, int offset, int count)
    {
        var part = data.AsSpan(offset, count).ToArray();
        Array.Reverse(part);
        return BitConverter.ToString(part);
    }

    public static byte[] ToBytes(int value) => ToBytes((uint)value);

    public static byte[] ToBytes(uint value)
    {
        var bytes = new byte[4];
        BinaryPrimitives.WriteUInt32BigEndian(bytes, value);
        return bytes;
    }

    public static byte[] ToBytes(short value) => ToBytes((ushort)value);

    public static byte[] ToBytes(ushort value)
    {
        var bytes = new byte[2];
        BinaryPrimitives.WriteUInt16BigEndian(bytes, value);
        return bytes;
    }

    /// <summary>The bytes of a Base64 text.</summary>
    public static byte[] ToBytes(string value, int size) => Convert.FromBase64String(value);
}
