using System.Buffers.Binary;

namespace Protocol;

/// <summary>Puts the pieces of a byte stream together again and cuts it into frames of at most so many bytes.</summary>
public sealed class FrameBuffer(int most = Frame.MostBytes)
{
    /// <summary>What it shrinks to when a flood is over.</summary>
    private const int CalmSize = 65536;

    private byte[] data = [];
    private int start;
    private int end;
    private volatile bool closed;

    /// <summary>An impossible length was read: nothing that follows can be trusted.</summary>
    public bool IsBroken { get; private set; }

    public int Count => end - start;

    public void Append(ReadOnlySpan<byte> bytes)
    {
        ObjectDisposedException.ThrowIf(closed, this);
        if (end + bytes.Length > data.Length)
            MakeRoom(bytes.Length);
        bytes.CopyTo(data.AsSpan(end));
        end += bytes.Length;
    }

    /// <summary>Takes the next whole frame off the front. Its bytes hold until the next <see cref="Append"/>.</summary>
    public bool TryTake(out ArraySegment<byte> frame)
    {
        frame = default;
        if (IsBroken || Count < Frame.HeaderLength)
            return false;
        int length = BinaryPrimitives.ReadInt32BigEndian(data.AsSpan(start));
        if (length < Frame.HeaderLength || length > most)
        {
            IsBroken = true;
            return false;
        }
        if (Count < length)
            return false;
        frame = new ArraySegment<byte>(data, start, length);
        start += length;
        return true;
    }

    /// <summary>Forgets what a lost connection left behind.</summary>
    public void Clear()
    {
        start = end = 0;
        IsBroken = false;
    }

    /// <summary>Any thread. Whatever arrives later is an error.</summary>
    public void Close() => closed = true;

    private void MakeRoom(int count)
    {
        int kept = Count;
        int needed = kept + count;
        var target = data;
        if (needed > data.Length)
            target = new byte[Math.Max(needed, data.Length * 2)];
        else if (data.Length > CalmSize * 16 && needed <= CalmSize)
            target = new byte[CalmSize];
        Buffer.BlockCopy(data, start, target, 0, kept);
        data = target;
        start = 0;
        end = kept;
    }
}
