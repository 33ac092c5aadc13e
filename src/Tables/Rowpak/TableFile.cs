using System.Buffers.Binary;
using System.Numerics;

namespace rowpak;

/// <summary>
/// A whole table file. Its first row may be a seal: a row of a table that no root has, which every reader drops, with a
/// checksum of all that follows. Without one a file cut between two rows would read as a smaller, valid one.
/// </summary>
public static class TableFile
{
    private const int HeaderSize = 14;
    private const int SealTag = 0xA0000 + 37;
    private const int SealBody = 20;
    private const int SealMagic = 0x4C414553;

    /// <summary>So often that no row of a table looks like a damaged seal, nor a damaged seal like a row.</summary>
    private const int MagicWords = 3;
    private const int SealSize = 8 + SealBody;

    /// <summary>Fills the root. False when the header is wrong or the seal broken; the root is then still empty.</summary>
    public static bool TryRead(byte[] bytes, DataObject root)
    {
        var reader = new DataReader(bytes);
        if (!reader.ReadHeader() || !IsWhole(bytes))
            return false;
        root.Deserialize(reader);
        return true;
    }

    /// <summary>Puts header and seal before the rows.</summary>
    public static byte[] Pack(ReadOnlySpan<byte> rows)
    {
        byte[] file = new byte[HeaderSize + SealSize + rows.Length];
        Span<byte> rest = file;
        Put(ref rest, DataReader.FileHeader.Length);
        foreach (char letter in DataReader.FileHeader)
        {
            rest[0] = (byte)letter;
            rest = rest[1..];
        }
        Put(ref rest, DataReader.CombineFileVersion);
        int salt = 1;
        while (IsTag(Checksum(rows, salt)))
            salt++;
        Put(ref rest, SealTag);
        Put(ref rest, SealBody);
        for (int i = 0; i < MagicWords; i++)
            Put(ref rest, SealMagic);
        Put(ref rest, salt);
        Put(ref rest, Checksum(rows, salt));
        rows.CopyTo(rest);
        return file;
    }

    private static bool IsWhole(ReadOnlySpan<byte> file)
    {
        if (file.Length < HeaderSize + SealSize)
            return true;
        ReadOnlySpan<byte> seal = file[HeaderSize..];
        int magic = 0;
        for (int i = 0; i < MagicWords; i++)
            magic += Word(seal, 2 + i) == SealMagic ? 1 : 0;
        if (magic < MagicWords - 1)
            return true;
        bool isIntact = magic == MagicWords && Word(seal, 0) == SealTag && Word(seal, 1) == SealBody;
        return isIntact && Word(seal, 6) == Checksum(seal[SealSize..], Word(seal, 5));
    }

    // A root that doesn't know the seal's table takes its words for tags, so none may be one.
    private static bool IsTag(int word) => word == -1 || (word & ~0xFFFF) == 0xA0000;

    private static int Checksum(ReadOnlySpan<byte> bytes, int salt)
    {
        uint sum = BitOperations.Crc32C(~0u, (uint)salt);
        for (; bytes.Length >= 8; bytes = bytes[8..])
            sum = BitOperations.Crc32C(sum, BinaryPrimitives.ReadUInt64LittleEndian(bytes));
        foreach (byte rest in bytes)
            sum = BitOperations.Crc32C(sum, rest);
        return (int)sum;
    }

    private static int Word(ReadOnlySpan<byte> bytes, int index) => BinaryPrimitives.ReadInt32LittleEndian(bytes[(index * 4)..]);

    private static void Put(ref Span<byte> rest, int word)
    {
        BinaryPrimitives.WriteInt32LittleEndian(rest, word);
        rest = rest[4..];
    }
}
