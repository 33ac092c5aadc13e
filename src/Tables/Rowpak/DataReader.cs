using System.Buffers.Binary;
using System.Runtime.CompilerServices;
using System.Text;

namespace rowpak;

public enum FieldType
{
    None = 0,
    Int32 = 1,
    Int64 = 2,
    UInt32 = 3,
    UInt64 = 4,
    Float = 5,
    String = 6,
    Bool = 7,
    Enum = 8,
    Struct = 9,
}

/// <summary>The bytes of a table file and the place up to which they have been read.</summary>
internal sealed class ByteReader(byte[] bytes, int count)
{
    public int Position { get; private set; }

    /// <summary>The next bytes; an error when the data ends before them.</summary>
    public ReadOnlySpan<byte> Take(int size)
    {
        if (size < 0)
            throw new InvalidDataException($"A negative length in a table file: {size}");
        if (size > count - Position)
            throw new EndOfStreamException("The table file ends too early");
        var taken = new ReadOnlySpan<byte>(bytes, Position, size);
        Position += size;
        return taken;
    }
}

/// <summary>
/// Reads the tagged values of a table file in one pass. A reader made from another shares its place in the file and
/// has a bound of its own, so the inner one must be done before the outer one reads on.
/// </summary>
public sealed class DataReader
{
    public const int CombineFileVersion = 2;
    public const string FileHeader = "ROWPAK";

    private static readonly UTF8Encoding encoding = new(false);

    private readonly ByteReader _reader;
    private readonly long _boundPos = -1;

    public DataReader(Stream stream, long boundpos)
    {
        var copy = new MemoryStream();
        stream.CopyTo(copy);
        _reader = new ByteReader(copy.GetBuffer(), (int)copy.Length);
        _boundPos = boundpos;
    }

    public DataReader(byte[] bytes)
    {
        _reader = new ByteReader(bytes, bytes.Length);
        _boundPos = bytes.Length;
    }

    public DataReader(DataReader reader, long boundpos)
    {
        _reader = reader._reader;
        _boundPos = boundpos;
    }

    public bool IsDataEnough(int size) => _reader.Position + (long)size <= _boundPos;

    public void ConsumeData(int size)
    {
        if (!IsDataEnough(size))
            throw new InvalidDataException("Out of struct bound");
    }

    public bool ReadHeader() => ReadString() == FileHeader && ReadInt32() == CombineFileVersion;

    /// <summary>The next tag, or -1 at the end of this reader's part.</summary>
    public int ReadTag() => IsDataEnough(4) ? ReadInt32() : -1;

    public int ReadInt32() => BinaryPrimitives.ReadInt32LittleEndian(Read(4));

    public long ReadInt64() => BinaryPrimitives.ReadInt64LittleEndian(Read(8));

    public uint ReadUInt32() => BinaryPrimitives.ReadUInt32LittleEndian(Read(4));

    public ulong ReadUInt64() => BinaryPrimitives.ReadUInt64LittleEndian(Read(8));

    public float ReadFloat() => BinaryPrimitives.ReadSingleLittleEndian(Read(4));

    public bool ReadBool() => Read(1)[0] != 0;

    public string ReadString()
    {
        int size = ReadInt32();
        return size == 0 ? "" : encoding.GetString(Read(size));
    }

    /// <summary>The number as it stands, also when the enumeration has no member for it.</summary>
    public T ReadEnum<T>() where T : unmanaged, Enum
    {
        int value = ReadInt32();
        return Unsafe.As<int, T>(ref value);
    }

    public T ReadStruct<T>(DeserializeHandler<T> handler) where T : DataObject, new()
    {
        int size = ReadLength();
        var row = new T();
        handler(row, new DataReader(this, _reader.Position + (long)size));
        return row;
    }

    /// <summary>Passes over a row that belongs to no table.</summary>
    public void SkipStruct() => _reader.Take(ReadLength());

    // Only the end of the data bounds the length of a row, not the row around it.
    private int ReadLength() => BinaryPrimitives.ReadInt32LittleEndian(_reader.Take(4));

    private ReadOnlySpan<byte> Read(int size)
    {
        ConsumeData(size);
        return _reader.Take(size);
    }
}
