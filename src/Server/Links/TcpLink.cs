using System.Net;
using System.Net.Sockets;
using Protocol;

namespace Server;

internal sealed class TcpLink : Link
{
    /// <summary>What the system keeps for a client that doesn't read; by itself it would take megabytes.</summary>
    private const int SystemBytes = 128 << 10;

    /// <summary>Frames that the system takes at once.</summary>
    private const int MostTogether = 64;

    private readonly Socket socket;
    private readonly int mostWaiting;
    private readonly Queue<byte[]> waiting = new();
    private readonly List<ArraySegment<byte>> together = [];
    private int waitingBytes;
    private int sentOfFirst;

    private bool isOpen = true;

    private TcpLink(Socket socket, int mostBytes, int mostWaiting) : base(mostBytes, ((IPEndPoint)socket.RemoteEndPoint!).Address)
    {
        this.socket = socket;
        this.mostWaiting = mostWaiting;
        socket.Blocking = false;
        socket.NoDelay = true;
        socket.SendBufferSize = SystemBytes;
        Here = (IPEndPoint)socket.LocalEndPoint!;
    }

    public override bool IsOpen => isOpen;

    public override Socket? Socket => isOpen && !IsBehind ? socket : null;

    protected override bool IsBehind => waitingBytes > MostUnread;

    /// <summary>By which of its addresses the client reached this machine.</summary>
    public IPEndPoint Here { get; }

    /// <summary>The line of whoever knocks next; null when nobody does.</summary>
    /// <param name="mostWaiting">Bytes that may wait for a client that reads slowly.</param>
    public static TcpLink? Accept(TcpListener listener, int mostBytes, int mostWaiting)
    {
        try
        {
            return listener.Pending() ? new TcpLink(listener.AcceptSocket(), mostBytes, mostWaiting) : null;
        }
        catch (SocketException)
        {
            // He hung up before he was greeted, or the system has no line left for him: then he still knocks when it has.
            return null;
        }
    }

    public override void Send(byte[] frame)
    {
        if (!isOpen)
            return;
        waiting.Enqueue(frame);
        waitingBytes += frame.Length;
        if (waitingBytes > mostWaiting)
            Close();
    }

    /// <summary>All in one: each call of the system costs more than what it takes along.</summary>
    public override void Flush()
    {
        while (isOpen && waiting.Count > 0)
        {
            together.Clear();
            foreach (byte[] frame in waiting.Take(MostTogether))
                together.Add(together.Count == 0 ? new ArraySegment<byte>(frame)[sentOfFirst..] : frame);
            int sent = socket.Send(together, SocketFlags.None, out var error);
            if (error == SocketError.WouldBlock)
                return;
            if (error != SocketError.Success)
            {
                Close();
                return;
            }
            sentOfFirst += sent;
            while (waiting.TryPeek(out byte[]? frame) && sentOfFirst >= frame.Length)
            {
                waiting.Dequeue();
                waitingBytes -= frame.Length;
                sentOfFirst -= frame.Length;
            }
        }
    }

    public override void Close()
    {
        if (!isOpen)
            return;
        isOpen = false;
        waiting.Clear();
        socket.Dispose();
    }

    protected override void Receive(FrameBuffer into)
    {
        if (!isOpen)
            return;
        Span<byte> buffer = stackalloc byte[8192];
        int count = socket.Receive(buffer, SocketFlags.None, out var error);
        if (error == SocketError.WouldBlock)
            return;
        if (error != SocketError.Success || count == 0)
            Close();
        else
            into.Append(buffer[..count]);
    }
}
