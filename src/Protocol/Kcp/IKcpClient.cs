namespace Protocol;

public enum KcpStatus
{
    NotStarted = -1,
    Connecting = 0,
    Connected = 1,

    /// <summary>The connect failed, or the other end is gone.</summary>
    Lost = 2,
    Closed = 3,
}

/// <summary>A client's channel to a server. Not for several threads at once.</summary>
public interface IKcpClient
{
    /// <summary>Starts to connect. What becomes of it shows in <see cref="Status"/>.</summary>
    void DoConnecting(string host, int port, KcpSettings settings);

    bool Connected();
    void Close();

    /// <summary>Back to the state before the first connect.</summary>
    void Destroy();

    /// <summary>Takes in what came and sends what is due. To be called every few milliseconds.</summary>
    void Update();

    KcpStatus Status();

    /// <summary>False when the frame can't be sent.</summary>
    bool SendData(ReadOnlySpan<byte> frame);

    /// <summary>Copies received bytes, 0 when none wait.</summary>
    int ReceiveData(Span<byte> into);
}
