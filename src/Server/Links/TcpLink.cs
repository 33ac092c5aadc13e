using System.Net.Sockets;
using Protocol;

namespace Server;

internal sealed class TcpLink : Link
{
    /// <summary>What may wait for a client that reads slowly: more than the frames of the longest battle that he comes back to.</summary>
    private const int MostWaiting = 16 << 20;

    private readonly Socket socket;
    private readonly byte[] buffer = new byte[8192];
    private readonly Queue<byte[]> waiting = new();
    private int waitingBytes;
    private int sentOfFirst;

    public TcpLink(Socket socket, int mostBytes) : base(mostBytes)
    {
        this.socket = socket;
        socket.Blocking = false;
        socket.NoDelay = true;
    }

    public override bool IsOpen => isOpen;

    private bool isOpen = true;

    public override void Send(byte[] frame)
    {
        if (!isOpen)
            return;
        waiting.Enqueue(frame);
        waitingBytes += frame.Length;
        if (waitingBytes > MostWaiting)
            Close();
    }

    public override void Flush()
    {
        while (isOpen && waiting.TryPeek(out byte[]? frame))
        {
            int sent = socket.Send(frame, sentOfFirst, frame.Length - sentOfFirst, SocketFlags.None, out var error);
            if (error == SocketError.WouldBlock)
                return;
            if (error != SocketError.Success)
            {
                Close();
                return;
            }
            sentOfFirst += sent;
            if (sentOfFirst < frame.Length)
                continue;
            waiting.Dequeue();
            waitingBytes -= frame.Length;
            sentOfFirst = 0;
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
        int count = socket.Receive(buffer, SocketFlags.None, out var error);
        if (error == SocketError.WouldBlock)
            return;
        if (error != SocketError.Success || count == 0)
            Close();
        else
            into.Append(buffer.AsSpan(0, count));
    }
}
