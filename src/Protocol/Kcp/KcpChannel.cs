using System.Buffers.Binary;

namespace Protocol;

public delegate void SendDatagram(ReadOnlySpan<byte> datagram);

/// <summary>
/// One end of a channel without its socket: a conversation whose data travels with error correction. Both servers and
/// clients use it, and tests drive it by a clock of their own.
/// </summary>
public sealed class KcpChannel
{
    private readonly KcpConversation conversation;
    private readonly SendDatagram output;
    private readonly SendDatagram deliver;
    private readonly ShardReceiver? receiver;
    private readonly ShardSender? sender;
    private uint time;

    /// <summary>An end that does not speak first learns from the other whether data is to be protected.</summary>
    private bool isProtected;

    public KcpChannel(uint id, KcpSettings settings, SendDatagram output, bool speaksFirst = true)
    {
        this.output = output;
        deliver = datagram => conversation!.Input(datagram, time);
        if (settings.ParityShards > 0)
        {
            sender = new ShardSender(id, settings, output);
            receiver = new ShardReceiver(settings);
            isProtected = speaksFirst;
            settings = settings with { Mtu = settings.Mtu - Shard.HeaderLength - Shard.LengthBytes };
        }
        conversation = new KcpConversation(id, settings, Send);
    }

    public uint Id => conversation.Id;
    public bool IsLost => conversation.IsLost;

    /// <summary>Pieces that the other end hasn't acknowledged yet.</summary>
    public int Unsent => conversation.Unsent;

    public bool Send(ReadOnlySpan<byte> bytes) => conversation.Send(bytes);

    public int Receive(Span<byte> into) => conversation.Receive(into);

    public void Input(ReadOnlySpan<byte> datagram, uint now)
    {
        time = now;
        if (datagram.Length > 4 && datagram[4] is Shard.Data or Shard.Parity)
        {
            if (receiver == null || BinaryPrimitives.ReadUInt32LittleEndian(datagram) != Id)
                return;
            isProtected = true;
            receiver.Input(datagram, deliver);
        }
        else
            conversation.Input(datagram, now);
    }

    /// <summary>To be called every few milliseconds.</summary>
    public void Update(uint now)
    {
        time = now;
        conversation.Update(now);
        sender?.Update(now);
    }

    private void Send(ReadOnlySpan<byte> datagram, bool carriesData)
    {
        if (carriesData && isProtected)
            sender!.Send(datagram, time);
        else
            output(datagram);
    }
}
