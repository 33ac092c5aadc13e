namespace Protocol;

/// <summary>Both ends of a channel must use the same shards; the rest each end may choose.</summary>
public sealed record KcpSettings
{
    /// <summary>Bytes in the largest datagram.</summary>
    public int Mtu { get; init; } = 1280;

    /// <summary>Datagrams under way before the oldest must be acknowledged.</summary>
    public int SendWindow { get; init; } = 32;

    /// <summary>Datagrams kept for the reader. The other end is told how many still fit.</summary>
    public int ReceiveWindow { get; init; } = 128;

    /// <summary>So many datagrams are protected together ...</summary>
    public int DataShards { get; init; } = 10;

    /// <summary>... by so many more; 0 turns error correction off.</summary>
    public int ParityShards { get; init; } = 3;

    /// <summary>What is sent arrives as a stream of bytes, without borders between the sends.</summary>
    public bool StreamMode { get; init; } = true;

    /// <summary>Resends early and grows the wait slowly.</summary>
    public bool NoDelay { get; init; } = true;

    /// <summary>Milliseconds between two rounds of sending.</summary>
    public int Interval { get; init; } = 10;

    /// <summary>A datagram is sent again once so many later ones were acknowledged before it; 0: only after its time.</summary>
    public int Resend { get; init; } = 1;
}
