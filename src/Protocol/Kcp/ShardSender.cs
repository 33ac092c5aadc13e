using System.Buffers.Binary;

namespace Protocol;

/// <summary>
/// Sends datagrams in groups, each followed by parity. A group waits for its next datagram only a moment: fifteen small
/// datagrams a second would else be protected too late to be worth it.
/// </summary>
internal sealed class ShardSender
{
    private const int LongestGap = 15;

    private readonly uint id;
    private readonly KcpSettings settings;
    private readonly SendDatagram output;
    private readonly byte[] datagram;
    private readonly byte[][] parity;
    private ushort group;
    private int pieces;
    private int longest;
    private uint closeAt;

    public ShardSender(uint id, KcpSettings settings, SendDatagram output)
    {
        this.id = id;
        this.settings = settings;
        this.output = output;
        datagram = new byte[settings.Mtu];
        parity = new byte[settings.ParityShards][];
        for (int row = 0; row < parity.Length; row++)
            parity[row] = new byte[settings.Mtu];
    }

    public void Send(ReadOnlySpan<byte> piece, uint now)
    {
        if (pieces == 0)
            closeAt = now + LongestGap;
        Shard.WriteHeader(datagram, id, Shard.Data, pieces, group, 0);
        piece.CopyTo(datagram.AsSpan(Shard.HeaderLength));
        output(datagram.AsSpan(0, Shard.HeaderLength + piece.Length));

        Span<byte> length = stackalloc byte[Shard.LengthBytes];
        BinaryPrimitives.WriteUInt16LittleEndian(length, (ushort)piece.Length);
        for (int row = 0; row < parity.Length; row++)
        {
            byte factor = ErrorCorrection.Factor(row, pieces);
            ErrorCorrection.Add(parity[row], length, factor);
            ErrorCorrection.Add(parity[row].AsSpan(Shard.LengthBytes), piece, factor);
        }
        longest = Math.Max(longest, Shard.LengthBytes + piece.Length);
        pieces++;
        if (pieces == settings.DataShards)
            Close();
    }

    public void Update(uint now)
    {
        if (pieces > 0 && (int)(now - closeAt) >= 0)
            Close();
    }

    private void Close()
    {
        // A group that isn't full gets its share of the parity, but never none.
        int rows = (parity.Length * pieces + settings.DataShards - 1) / settings.DataShards;
        for (int row = 0; row < parity.Length; row++)
        {
            var sum = parity[row].AsSpan(0, longest);
            if (row < rows)
            {
                Shard.WriteHeader(datagram, id, Shard.Parity, row, group, pieces);
                sum.CopyTo(datagram.AsSpan(Shard.HeaderLength));
                output(datagram.AsSpan(0, Shard.HeaderLength + longest));
            }
            sum.Clear();
        }
        group++;
        pieces = 0;
        longest = 0;
    }
}
