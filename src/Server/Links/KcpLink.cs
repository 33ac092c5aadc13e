using Protocol;

namespace Server;

internal sealed class KcpLink(KcpSession session, int mostBytes) : Link(mostBytes, session.From)
{
    /// <summary>Datagrams that may wait for a client that takes none.</summary>
    private const int MostWaiting = 16_000;

    private const int DatagramBytes = 1280;

    public override bool IsOpen => session.IsOpen;

    protected override bool IsBehind => session.Unsent > MostUnread / DatagramBytes;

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
        Span<byte> buffer = stackalloc byte[8192];
        into.Append(buffer[..session.Receive(buffer)]);
    }
}
