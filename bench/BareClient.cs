using System.Net;
using System.Net.Sockets;
using Protocol;

namespace Bench;

/// <summary>A line to a server, without a game around it.</summary>
internal sealed class BareClient : IDisposable
{
    private readonly Socket socket = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
    private readonly FrameBuffer received = new();
    private readonly byte[] buffer = new byte[65536];

    /// <param name="systemBytes">What the system keeps until it is read; 0: as much as it likes.</param>
    public BareClient(int port, int systemBytes = 0)
    {
        if (systemBytes > 0)
            socket.ReceiveBufferSize = systemBytes;
        socket.Connect(IPAddress.Loopback, port);
    }

    /// <summary>A login, also of somebody without an account.</summary>
    public void LogIn(AccountKey key, string name)
    {
        Send(new game.RoleReq { token = key.TokenFor((IPEndPoint)socket.RemoteEndPoint!, DateTime.UtcNow.Ticks), version = 1 });
        if (name.Length > 0)
            Send(new game.CreateRoleReq { roleName = name });
        Send(new game.LoginReq());
    }

    /// <summary>Messages so far.</summary>
    public int Received { get; private set; }

    public void Send(IMessage message) => socket.Send(Frame.Write(message));

    /// <summary>Says it unless the server has stopped listening, or hung up.</summary>
    public void TrySend(IMessage message)
    {
        byte[] frame = Frame.Write(message);
        socket.Blocking = false;
        socket.Send(frame, 0, frame.Length, SocketFlags.None, out _);
        socket.Blocking = true;
    }

    public void Until<T>(Action update)
    {
        var clock = System.Diagnostics.Stopwatch.StartNew();
        while (!Listen().Any(static message => message is T))
        {
            if (clock.Elapsed.TotalSeconds > 60)
                throw new TimeoutException($"no {typeof(T).Name}");
            update();
        }
    }

    public List<IMessage> Listen()
    {
        var heard = new List<IMessage>();
        while (socket.Poll(0, SelectMode.SelectRead) && socket.Receive(buffer, SocketFlags.None, out _) is > 0 and var count)
        {
            received.Append(buffer.AsSpan(0, count));
            while (received.TryTake(out var frame))
                heard.Add(Frame.Read(frame));
        }
        Received += heard.Count;
        return heard;
    }

    public void Dispose() => socket.Dispose();
}
