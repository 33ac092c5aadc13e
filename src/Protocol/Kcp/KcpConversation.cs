using System.Buffers.Binary;

namespace Protocol;

/// <summary>A datagram on its way out. One that only acknowledges needs no protection: the next one repeats it.</summary>
public delegate void DatagramOutput(ReadOnlySpan<byte> datagram, bool carriesData);

/// <summary>
/// One end of a KCP conversation: brings bytes over datagrams that may be lost, doubled or out of order. It has neither
/// socket nor clock: the owner hands in datagrams and the time in milliseconds, which may wrap. Congestion control is
/// off: battle frames are few and small, and late ones are worthless.
/// </summary>
public sealed partial class KcpConversation
{
    /// <summary>After so long without an acknowledgement the other end is taken for gone.</summary>
    public const int LostAfter = 10_000;

    private const int LeastPatience = 30;
    private const int LeastPatienceDelayed = 100;
    private const int MostPatience = 60_000;
    private const int FirstProbe = 7_000;
    private const int MostProbe = 120_000;

    private readonly uint id;
    private readonly KcpSettings settings;
    private readonly DatagramOutput output;
    private readonly int most;
    private readonly Stack<KcpSegment> spare = new();

    private readonly Queue<KcpSegment> waiting = new();
    private readonly KcpSegment?[] underway;
    private KcpSegment? last;
    private uint sendFirst;
    private uint sendNext;
    private int otherWindow = 32;

    private readonly KcpSegment?[] arrived;
    private readonly Queue<KcpSegment> ready = new();
    private uint receiveNext;

    public KcpConversation(uint id, KcpSettings settings, DatagramOutput output)
    {
        this.id = id;
        this.settings = settings;
        this.output = output;
        most = settings.Mtu - KcpSegment.HeaderLength;
        underway = new KcpSegment?[settings.SendWindow];
        arrived = new KcpSegment?[settings.ReceiveWindow];
        datagram = new byte[settings.Mtu];
    }

    public uint Id => id;

    /// <summary>The other end has not answered for <see cref="LostAfter"/>.</summary>
    public bool IsLost { get; private set; }

    /// <summary>Pieces that are sent but not acknowledged, or not yet sent.</summary>
    public int Unsent => waiting.Count + (int)(sendNext - sendFirst);

    /// <summary>Takes a message to send. False when it has too many pieces to be put together again.</summary>
    public bool Send(ReadOnlySpan<byte> message)
    {
        if (settings.StreamMode)
        {
            SendStream(message);
            return true;
        }
        int pieces = Math.Max(1, (message.Length + most - 1) / most);
        if (pieces > 128)
            return false;
        for (int i = pieces - 1; i >= 0; i--)
        {
            var piece = message[..Math.Min(most, message.Length)];
            Enqueue(piece, (byte)i);
            message = message[piece.Length..];
        }
        return true;
    }

    /// <summary>Bytes of the next whole message, or -1.</summary>
    public int NextSize()
    {
        if (!ready.TryPeek(out var first) || ready.Count < first.Following + 1)
            return -1;
        if (first.Following == 0)
            return first.Length;
        int size = 0;
        foreach (var segment in ready)
        {
            size += segment.Length;
            if (segment.Following == 0)
                break;
        }
        return size;
    }

    /// <summary>
    /// Copies the next whole message, in stream mode as many pieces as fit, and answers the number of bytes. 0 when none
    /// waits or it doesn't fit.
    /// </summary>
    public int Receive(Span<byte> into)
    {
        bool wasFull = ready.Count >= arrived.Length;
        int copied = 0;
        if (settings.StreamMode)
        {
            while (ready.TryPeek(out var next) && copied + next.Length <= into.Length)
                copied += TakeReady(into[copied..]);
        }
        else if (NextSize() is >= 0 and var size && size <= into.Length)
        {
            bool more = true;
            while (more)
            {
                more = ready.Peek().Following > 0;
                copied += TakeReady(into[copied..]);
            }
        }
        MoveArrived();
        if (wasFull && ready.Count < arrived.Length)
            tellWindow = true;
        return copied;
    }

    private int TakeReady(Span<byte> into)
    {
        var segment = ready.Dequeue();
        segment.Data.AsSpan(0, segment.Length).CopyTo(into);
        spare.Push(segment);
        return segment.Length;
    }

    private void SendStream(ReadOnlySpan<byte> bytes)
    {
        if (last != null && last.Length < most && waiting.Count > 0)
        {
            var more = bytes[..Math.Min(bytes.Length, most - last.Length)];
            more.CopyTo(last.Data.AsSpan(last.Length));
            last.Length += more.Length;
            bytes = bytes[more.Length..];
        }
        while (!bytes.IsEmpty)
        {
            var piece = bytes[..Math.Min(most, bytes.Length)];
            Enqueue(piece, 0);
            bytes = bytes[piece.Length..];
        }
    }

    private void Enqueue(ReadOnlySpan<byte> piece, byte following)
    {
        var segment = NewSegment();
        if (segment.Data.Length < most)
            segment.Data = new byte[most];
        segment.Fill(piece);
        segment.Following = following;
        waiting.Enqueue(segment);
        last = segment;
    }

    private KcpSegment NewSegment()
    {
        if (!spare.TryPop(out var segment))
            return new KcpSegment();
        segment.Sends = 0;
        segment.Overtaken = 0;
        return segment;
    }

    private ref KcpSegment? Underway(uint number) => ref underway[number % (uint)underway.Length];

    private ref KcpSegment? Arrived(uint number) => ref arrived[number % (uint)arrived.Length];

    private static uint Read(ReadOnlySpan<byte> data, int offset) => BinaryPrimitives.ReadUInt32LittleEndian(data[offset..]);

    /// <summary>Below 0 when <paramref name="a"/> comes before <paramref name="b"/>; both may have wrapped.</summary>
    private static int Compare(uint a, uint b) => (int)(a - b);
}
