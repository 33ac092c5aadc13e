using System.Buffers.Binary;
using System.Numerics;
using System.Text;

namespace rowpak;

/// <summary>
/// A whole table file. Nothing in it tells damage, and one cut between two rows reads as a smaller one: so packs have a
/// checksum over all they hold, and a file that lies by itself is sealed.
/// </summary>
public static class TableFile
{
    private const int SealSize = sizeof(uint);

    /// <summary>Fills the root. False when the header is wrong; the root is then still empty.</summary>
    public static bool TryRead(byte[] bytes, DataObject root)
    {
        var reader = new DataReader(bytes);
        if (!reader.ReadHeader())
            return false;
        root.Deserialize(reader);
        return true;
    }

    /// <summary>Puts the header before the rows.</summary>
    public static byte[] Pack(ReadOnlySpan<byte> rows) =>
        [.. Word(DataReader.FileHeader.Length), .. Encoding.ASCII.GetBytes(DataReader.FileHeader), .. Word(DataReader.CombineFileVersion), .. rows];

    /// <summary>With a checksum at its end.</summary>
    public static byte[] Seal(ReadOnlySpan<byte> file) => [.. file, .. Word((int)Checksum(file))];

    /// <summary>What was sealed; null when a single bit of it has changed.</summary>
    public static byte[]? Unseal(ReadOnlySpan<byte> bytes)
    {
        if (bytes.Length < SealSize)
            return null;
        var file = bytes[..^SealSize];
        return BinaryPrimitives.ReadUInt32LittleEndian(bytes[^SealSize..]) == Checksum(file) ? file.ToArray() : null;
    }

    public static uint Checksum(ReadOnlySpan<byte> bytes)
    {
        uint sum = ~0u;
        for (; bytes.Length >= sizeof(ulong); bytes = bytes[sizeof(ulong)..])
            sum = BitOperations.Crc32C(sum, BinaryPrimitives.ReadUInt64LittleEndian(bytes));
        foreach (byte rest in bytes)
            sum = BitOperations.Crc32C(sum, rest);
        // As it is, it would still be right for the file with a zero behind it.
        return ~sum;
    }

    private static byte[] Word(int value)
    {
        byte[] word = new byte[sizeof(int)];
        BinaryPrimitives.WriteInt32LittleEndian(word, value);
        return word;
    }
}
