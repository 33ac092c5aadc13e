using System.Buffers.Binary;
using System.Runtime.CompilerServices;
using System.Text;

namespace Protocol;

/// <summary>Writes fields into an array that grows as needed. A field's key is its tag times 8 plus its wire type.</summary>
public ref struct WireWriter
{
    private byte[] buffer;
    private int position;

    /// <summary>Writing starts at <paramref name="start"/>: what is left free before it can take a packet's header.</summary>
    public WireWriter(byte[] buffer, int start = 0)
    {
        this.buffer = buffer;
        position = start;
    }

    /// <summary>The array written to; another one than was given when that was too small.</summary>
    public readonly byte[] Buffer => buffer;

    public readonly int Position => position;

    public void Int32(uint key, int value)
    {
        Room(15);
        Key(key);
        if (value >= 0)
            Varint((uint)value);
        else
            Varint((ulong)(long)value);
    }

    public void Int64(uint key, long value)
    {
        Room(15);
        Key(key);
        Varint((ulong)value);
    }

    public void Bool(uint key, bool value)
    {
        Room(6);
        Key(key);
        buffer[position++] = value ? (byte)1 : (byte)0;
    }

    public void Float(uint key, float value)
    {
        Room(9);
        Key(key);
        BinaryPrimitives.WriteSingleLittleEndian(buffer.AsSpan(position), value);
        position += 4;
    }

    public void String(uint key, string value)
    {
        int most = Encoding.UTF8.GetMaxByteCount(value.Length);
        int length = most < 128 ? -1 : Encoding.UTF8.GetByteCount(value);
        Room(10 + (length < 0 ? most : length));
        Key(key);
        if (length < 0)
        {
            length = Encoding.UTF8.GetBytes(value, buffer.AsSpan(position + 1));
            buffer[position++] = (byte)length;
        }
        else
        {
            Varint((uint)length);
            Encoding.UTF8.GetBytes(value, buffer.AsSpan(position));
        }
        position += length;
    }

    public void Bytes(uint key, ReadOnlySpan<byte> value)
    {
        Room(10 + value.Length);
        Key(key);
        Varint((uint)value.Length);
        value.CopyTo(buffer.AsSpan(position));
        position += value.Length;
    }

    /// <summary>Begins a nested message; the result goes to <see cref="End"/> once its body is written.</summary>
    public int Begin(uint key)
    {
        Room(6);
        Key(key);
        return ++position;
    }

    /// <summary>Puts the body's length before it. One byte was kept for it; only a body of 128 bytes and more has to move.</summary>
    public void End(int start)
    {
        int length = position - start;
        if (length < 128)
        {
            buffer[start - 1] = (byte)length;
            return;
        }
        int extra = 0;
        for (int rest = length >> 7; rest > 0; rest >>= 7)
            extra++;
        Room(extra);
        System.Buffer.BlockCopy(buffer, start, buffer, start + extra, length);
        position = start - 1;
        Varint((uint)length);
        position += length;
    }

    public void Extensions(ExtensionStore? store)
    {
        if (store == null)
            return;
        var bytes = store.Bytes;
        Room(bytes.Length);
        bytes.CopyTo(buffer.AsSpan(position));
        position += bytes.Length;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private void Key(uint key)
    {
        if (key < 128)
            buffer[position++] = (byte)key;
        else
            Varint(key);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private void Varint(uint value)
    {
        if (value < 128)
            buffer[position++] = (byte)value;
        else
            Varint((ulong)value);
    }

    private void Varint(ulong value)
    {
        var to = buffer;
        int at = position;
        while (value >= 128)
        {
            to[at++] = (byte)(value | 128);
            value >>= 7;
        }
        to[at++] = (byte)value;
        position = at;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private void Room(int count)
    {
        if (buffer.Length - position < count)
            Grow(count);
    }

    private void Grow(int count) => Array.Resize(ref buffer, Math.Max(buffer.Length * 2, checked(position + count)));
}
