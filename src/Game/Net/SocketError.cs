namespace ZyQ;

/// <summary>
/// What ended a connection, or 0 for a connect that went well. The numbers are the same on every platform: 10060 time-out,
/// 10061 refused, 10054 reset, 0 closed by the server, -1 silence.
/// </summary>
public sealed class SocketError
{
    public const int Silence = -1;
    public const int None = 0;
    public const int BadAddress = 10014;
    public const int MessageSize = 10040;
    public const int TimedOut = 10060;
    public const int NoRecovery = 11004;
    public const int HostNotFound = 11001;

    public SocketError(int code) => Code = code;

    public int Code { get; }

    public override string ToString() => $"{(System.Net.Sockets.SocketError)Code} ({Code})";
}

/// <summary>Told of a connect (code 0) or an error. The sender is the connection.</summary>
public delegate void NetEventHandler(object sender, SocketError error);

public sealed class SocketEventArgs : EventArgs
{
    private readonly SocketError m_error;
    private readonly byte[] m_data;

    public SocketEventArgs(SocketError error, byte[] data = null)
    {
        m_error = error;
        m_data = data;
    }

    public SocketError Error => m_error;
    public byte[] Data => m_data;
}
