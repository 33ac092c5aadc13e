using Protocol;

namespace Server;

internal sealed class KcpLink(KcpSession session, int mostBytes) : Link(mostBytes)
{
    /// <summary>Datagrams that may wait for a client that takes none.</summary>
    private const int MostWaiting = 16_000;

    private readonly byte[] buffer = new byte[8192];

    public override bool IsOpen => session.IsOpen;

    public override void Send(byte[] frame)
    {
        session.Send(frame);
        if (session.Unsent > MostWaiting)
            Close();
    }

    /// <summary>The listener sends when it is due.</summary>
    public override void Flush() { }

    public override void Close() => session.Close();

    protected override void Receive(FrameBuffer into)
    {
        int count = session.Receive(buffer);
        if (count > 0)
            into.Append(buffer.AsSpan(0, count));
    }
}
