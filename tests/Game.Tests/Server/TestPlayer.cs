using System.Net;
using System.Net.Sockets;
using Protocol;

namespace Game.Tests.Servers;

/// <summary>A client that knows the protocol and nothing else.</summary>
internal sealed class TestPlayer : IDisposable
{
    private readonly TestServer server;
    private readonly FrameBuffer received = new();
    private readonly byte[] buffer = new byte[65536];
    private readonly Socket socket;

    public TestPlayer(TestServer server, AccountKey key, int port)
    {
        this.server = server;
        Key = key;
        socket = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        socket.Connect(IPAddress.Loopback, port);
    }

    public AccountKey Key { get; }

    /// <summary>Another one for each login.</summary>
    public string Token => Key.TokenFor(new IPEndPoint(IPAddress.Loopback, server.Server.Port), Clock.UtcNow.Ticks);

    /// <summary>His number, once he has entered.</summary>
    public int Id { get; private set; }

    /// <summary>What has come and nobody asked about, the oldest first.</summary>
    public List<IMessage> Heard { get; } = [];

    public bool IsCut { get; private set; }

    /// <summary>From an account that exists to the open menu.</summary>
    public void Enter()
    {
        Assert.Equal(game.ErrorCode.ec_none, Ask<game.RoleAck>(new game.RoleReq { token = Token, version = 1 }).ec);
        Assert.Equal(game.ErrorCode.ec_none, Ask<game.LoginAck>(new game.LoginReq()).ec);
        Id = Take<game.UserInfoNtf>().userId;
        Take<game.LoginEndNtf>();
    }

    public void Send(IMessage message) => Send(Frame.Write(message));

    public void Send(byte[] bytes)
    {
        try
        {
            socket.Send(bytes);
        }
        catch (SocketException)
        {
            IsCut = true;
        }
    }

    /// <summary>The answer to a request. What came before it stays in <see cref="Heard"/>.</summary>
    public T Ask<T>(IMessage request) where T : IMessage
    {
        Heard.Clear();
        Send(request);
        return Take<T>();
    }

    /// <summary>Waits for a message of this kind, and takes it out of <see cref="Heard"/>.</summary>
    public T Take<T>() where T : IMessage
    {
        for (int i = 0; i < 200; i++)
        {
            int at = Heard.FindIndex(static message => message is T);
            if (at >= 0)
            {
                var found = (T)Heard[at];
                Heard.RemoveAt(at);
                return found;
            }
            Assert.False(IsCut, $"cut off instead of {typeof(T).Name}");
            Listen();
        }
        throw new TimeoutException($"no {typeof(T).Name}; heard {string.Join(", ", Heard.Select(static m => m.FullName))}");
    }

    /// <summary>Lets the server run for a moment and takes in what it says.</summary>
    public void Listen()
    {
        server.Run();
        if (!socket.Poll(1000, SelectMode.SelectRead))
            return;
        int count = socket.Receive(buffer, SocketFlags.None, out var error);
        IsCut |= count == 0 || error != SocketError.Success;
        received.Append(buffer.AsSpan(0, count));
        while (received.TryTake(out var frame))
            Heard.Add(Frame.Read(frame));
    }

    public void Dispose() => socket.Dispose();
}
