using System.Net.Sockets;
using Protocol;

namespace Game.Tests.Online;

/// <summary>The server's end of one client's connection. One thread uses it, and nothing here waits.</summary>
internal abstract class ServerLink
{
    private readonly FrameBuffer received = new();
    private readonly byte[] buffer = new byte[4096];

    public abstract bool IsOpen { get; }

    /// <summary>The next whole message; a client that sends anything else is cut off.</summary>
    public bool TryRead(out IMessage message)
    {
        message = null;
        for (int count; (count = Receive(buffer)) > 0;)
            received.Append(buffer.AsSpan(0, count));
        bool whole = received.TryTake(out var frame);
        try
        {
            if (received.IsBroken)
                throw new WireException("a frame has an impossible length");
            if (whole)
                message = Frame.Read(frame);
        }
        catch (WireException)
        {
            Close();
        }
        return message is not null;
    }

    public void Send(IMessage message) => Send(Frame.Write(message));

    public abstract void Send(byte[] frame);

    public abstract void Close();

    /// <summary>0 when nothing waits.</summary>
    protected abstract int Receive(byte[] into);
}

internal sealed class TcpServerLink : ServerLink
{
    private readonly Socket socket;

    public TcpServerLink(Socket socket)
    {
        this.socket = socket;
        socket.NoDelay = true;
    }

    public override bool IsOpen => socket.Connected;

    public override void Send(byte[] frame)
    {
        try
        {
            if (IsOpen)
                socket.Send(frame);
        }
        catch (SocketException)
        {
            Close();
        }
    }

    public override void Close()
    {
        // Broken off, as a lost line would be.
        if (IsOpen)
            socket.LingerState = new LingerOption(true, 0);
        socket.Close();
    }

    protected override int Receive(byte[] into)
    {
        try
        {
            if (!IsOpen || !socket.Poll(0, SelectMode.SelectRead))
                return 0;
            int count = socket.Receive(into);
            if (count == 0)
                Close();
            return count;
        }
        catch (SocketException)
        {
            Close();
            return 0;
        }
    }
}

internal sealed class KcpServerLink(KcpSession session) : ServerLink
{
    public override bool IsOpen => session.IsOpen;

    public override void Send(byte[] frame) => session.Send(frame);

    public override void Close() => session.Close();

    protected override int Receive(byte[] into) => session.Receive(into);
}
