using System.Buffers.Binary;

namespace Protocol;

/// <summary>Hands on the datagrams of a group as they come, and those that were lost once enough parity is there.</summary>
internal sealed class ShardReceiver
{
    private const int KeptGroups = 16;

    private sealed class Group
    {
        public ushort Number;
        public bool IsUsed;
        public bool IsWhole;
        public int Pieces;
        public int[] Lengths = [];
        public byte[][] Shards = [];
    }

    private readonly KcpSettings settings;
    private readonly Group[] groups = new Group[KeptGroups];

    public ShardReceiver(KcpSettings settings)
    {
        this.settings = settings;
        int count = settings.DataShards + settings.ParityShards;
        for (int i = 0; i < KeptGroups; i++)
        {
            groups[i] = new Group { Lengths = new int[count], Shards = new byte[count][] };
            Array.Fill(groups[i].Shards, []);
        }
    }

    public void Input(ReadOnlySpan<byte> datagram, SendDatagram deliver)
    {
        if (datagram.Length < Shard.HeaderLength)
            return;
        bool isData = datagram[4] == Shard.Data;
        int index = datagram[5];
        int pieces = datagram[8];
        var body = datagram[Shard.HeaderLength..];
        if (index >= (isData ? settings.DataShards : settings.ParityShards) || !isData && (pieces < 1 || pieces > settings.DataShards) || body.Length > settings.Mtu)
            return;
        if (isData)
            deliver(body);

        var group = Find(BinaryPrimitives.ReadUInt16LittleEndian(datagram[6..]));
        if (group == null || group.IsWhole)
            return;
        int place = isData ? index : settings.DataShards + index;
        if (group.Lengths[place] > 0)
            return;
        Store(group, place, body, isData);
        if (!isData)
            group.Pieces = pieces;
        if (group.Pieces > 0)
            Recover(group, deliver);
    }

    private Group? Find(ushort number)
    {
        var group = groups[number % KeptGroups];
        if (group.IsUsed && group.Number == number)
            return group;
        if (group.IsUsed && (short)(number - group.Number) < 0)
            return null;
        group.IsUsed = true;
        group.Number = number;
        group.IsWhole = false;
        group.Pieces = 0;
        Array.Clear(group.Lengths);
        return group;
    }

    private static void Store(Group group, int place, ReadOnlySpan<byte> body, bool isData)
    {
        int head = isData ? Shard.LengthBytes : 0;
        if (group.Shards[place].Length < head + body.Length)
            group.Shards[place] = new byte[head + body.Length];
        var shard = group.Shards[place];
        if (isData)
            BinaryPrimitives.WriteUInt16LittleEndian(shard, (ushort)body.Length);
        body.CopyTo(shard.AsSpan(head));
        group.Lengths[place] = head + body.Length;
    }

    private void Recover(Group group, SendDatagram deliver)
    {
        Span<int> missing = stackalloc int[ErrorCorrection.MostShards];
        int lost = 0;
        for (int i = 0; i < group.Pieces; i++)
        {
            if (group.Lengths[i] == 0)
                missing[lost++] = i;
        }
        if (lost == 0)
        {
            group.IsWhole = true;
            return;
        }
        Span<int> parity = stackalloc int[ErrorCorrection.MostShards];
        int found = 0;
        for (int row = 0; row < settings.ParityShards && found < lost; row++)
        {
            if (group.Lengths[settings.DataShards + row] > 0)
                parity[found++] = row;
        }
        if (found < lost)
            return;

        group.IsWhole = true;
        var rows = new byte[lost][];
        var factors = new byte[lost, lost];
        for (int at = 0; at < lost; at++)
        {
            int shard = settings.DataShards + parity[at];
            rows[at] = group.Shards[shard].AsSpan(0, group.Lengths[shard]).ToArray();
            if (rows[at].Length != rows[0].Length || !TakeAwayKnown(group, rows[at], parity[at]))
                return;
            for (int i = 0; i < lost; i++)
                factors[at, i] = ErrorCorrection.Factor(parity[at], missing[i]);
        }
        ErrorCorrection.Solve(rows, factors, lost);
        foreach (var piece in rows)
        {
            int length = piece.Length < Shard.LengthBytes ? 0 : BinaryPrimitives.ReadUInt16LittleEndian(piece);
            if (length > 0 && length <= piece.Length - Shard.LengthBytes)
                deliver(piece.AsSpan(Shard.LengthBytes, length));
        }
    }

    /// <summary>False when a piece is longer than its parity: they can't belong together.</summary>
    private static bool TakeAwayKnown(Group group, byte[] row, int parity)
    {
        for (int i = 0; i < group.Pieces; i++)
        {
            int length = group.Lengths[i];
            if (length > row.Length)
                return false;
            if (length > 0)
                ErrorCorrection.Add(row, group.Shards[i].AsSpan(0, length), ErrorCorrection.Factor(parity, i));
        }
        return true;
    }
}
