using System.Buffers.Binary;
using System.Runtime.CompilerServices;
using System.Text;

namespace Protocol;

/// <summary>Reads fields from a body. Whatever the bytes hold, it ends with a message or a <see cref="WireException"/>.</summary>
public ref struct WireReader
{
    /// <summary>
    /// Records and entries of lists in one body. An empty record takes two bytes on the wire and hundreds in memory; the
    /// longest rejoin of a battle has some hundred thousand.
    /// </summary>
    public const int MostEntries = 1_000_000;

    private const int MostGroups = 64;

    private readonly ReadOnlySpan<byte> data;
    private int position;
    private int end;
    private int fieldStart;
    private int entries;

    public WireReader(ReadOnlySpan<byte> data)
    {
        this.data = data;
        end = data.Length;
    }

    /// <summary>Reads the key of the next field, or 0 at the end of the message.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public uint Key()
    {
        if (position >= end)
            return 0;
        fieldStart = position;
        uint first = data[position];
        if (first - 8 < 120)
        {
            position++;
            return first;
        }
        return LongKey();
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public int Int32() => (int)Varint();

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public long Int64() => (long)Varint();

    public bool Bool() => Varint() != 0;

    public float Float() => BinaryPrimitives.ReadSingleLittleEndian(Take(4));

    public string String()
    {
        int length = Length();
        return length == 0 ? "" : Encoding.UTF8.GetString(Take(length));
    }

    public byte[] Bytes()
    {
        int length = Length();
        return length == 0 ? [] : Take(length).ToArray();
    }

    /// <summary>Narrows the reader to the record or packed run that begins here; the result goes to <see cref="Leave"/>.</summary>
    public int Enter()
    {
        int length = Length();
        int outer = end;
        end = position + length;
        return outer;
    }

    public readonly int Position => position;

    /// <summary>How many records a list will have if those that follow are as long as the one since <paramref name="start"/>.</summary>
    public readonly int CountAlike(int start) => Math.Min(64, 1 + (end - position) / (position - start + 1));

    public readonly bool AtEnd => position >= end;

    public void Leave(int outer) => end = outer;

    /// <summary>To be called before each record and each entry of a list.</summary>
    public void CountEntry()
    {
        if (++entries > MostEntries)
            throw new WireException($"more than {MostEntries} records and entries in one message");
    }

    /// <summary>Keeps the field whose key was read last, with its key, in the message's store.</summary>
    public void Keep(uint key, ref ExtensionStore? store)
    {
        int start = fieldStart;
        Skip(key, 0);
        (store ??= new ExtensionStore()).Append(data[start..position]);
    }

    /// <summary>The error for a known tag that arrives as another kind of value.</summary>
    public readonly WireException WrongType(string message, uint key) =>
        new($"{message}: field {key >> 3} has wire type {key & 7}");

    private void Skip(uint key, int depth)
    {
        switch (key & 7)
        {
            case 0:
                Varint();
                break;
            case 1:
                Take(8);
                break;
            case 2:
                Take(Length());
                break;
            case 3:
                SkipGroup(key, depth + 1);
                break;
            case 5:
                Take(4);
                break;
            default:
                throw new WireException($"no field begins with the key {key}");
        }
    }

    private void SkipGroup(uint open, int depth)
    {
        if (depth > MostGroups)
            throw new WireException("groups are nested too deeply");
        while (true)
        {
            uint key = Key();
            if (key == 0)
                throw new WireException("a group has no end");
            if (key == open + 1)
                return;
            Skip(key, depth);
        }
    }

    private uint LongKey()
    {
        ulong key = Varint();
        if (key is < 8 or > uint.MaxValue)
            throw new WireException($"no field begins with the key {key}");
        return (uint)key;
    }

    private int Length()
    {
        ulong length = Varint();
        if (length > (ulong)(end - position))
            throw new WireException("a length points past the end of the message");
        return (int)length;
    }

    private ReadOnlySpan<byte> Take(int count)
    {
        if (count > end - position)
            throw new WireException("the message ends within a field");
        var taken = data.Slice(position, count);
        position += count;
        return taken;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private ulong Varint()
    {
        if (position < end && data[position] < 128)
            return data[position++];
        return LongVarint();
    }

    private ulong LongVarint()
    {
        ulong value = 0;
        for (int shift = 0; shift < 70; shift += 7)
        {
            if (position >= end)
                throw new WireException("the message ends within a number");
            ulong next = data[position++];
            value |= (next & 127) << shift;
            if (next < 128)
                return value;
        }
        throw new WireException("a number is longer than ten bytes");
    }
}
