/*
 * Gives the network tests both ends of a connection without a running game. LoopbackPeer takes TCP
 * connections and wraps each in a PeerLink, which writes messages as frames and cuts the incoming
 * bytes back into frames. Rig is the client's end: Work moves what the connector received through
 * the dispatcher's queue to the handlers, which fill Messages, while Connects and Errors are
 * filled by the connector's callbacks. Messages reach that list only while a test calls Until,
 * Settle or Work. The log, the message numbers and the dispatcher are static, so the newest Rig
 * takes them over from the one before.
 */
using System.IO;
using System.Net;
using System.Net.Sockets;
using System.Threading;
using Protocol;
using ZyQ;

namespace Game.Tests.Net;

/// <summary>The other end of a TCP connection on this machine, speaking the same frames.</summary>
public sealed class LoopbackPeer : IDisposable
{
    private readonly TcpListener listener = new(IPAddress.Loopback, 0);

    public LoopbackPeer() => listener.Start();

    public int Port => ((IPEndPoint)listener.LocalEndpoint).Port;

    public bool Pending => listener.Pending();

    public PeerLink Accept() => new(listener.AcceptTcpClient());

    public void Dispose() => listener.Dispose();
}

public sealed class PeerLink : IDisposable
{
    private readonly TcpClient client;
    private readonly FrameBuffer received = new();

    public PeerLink(TcpClient client)
    {
        this.client = client;
        client.NoDelay = true;
        // Makes a blocking Read fail after five seconds instead of hanging the test run.
        client.ReceiveTimeout = 5000;
    }

    /// <summary>The other side has hung up, and nothing of it is left to read.</summary>
    public bool IsOver => client.Client.Poll(0, SelectMode.SelectRead) && client.Available == 0;

    public void Send(IMessage message) => Send(Frame.Write(message));

    public void Send(byte[] bytes) => client.GetStream().Write(bytes);

    public IMessage Read()
    {
        var buffer = new byte[4096];
        ArraySegment<byte> frame;
        // A single read may have brought several frames, so what is left over is served before the
        // socket is asked again.
        while (!received.TryTake(out frame))
        {
            int count = client.GetStream().Read(buffer);
            if (count == 0)
                throw new EndOfStreamException();
            received.Append(buffer.AsSpan(0, count));
        }
        return Frame.Read(frame);
    }

    /// <summary>Doesn't wait.</summary>
    public bool TryRead(out IMessage message)
    {
        var buffer = new byte[4096];
        ArraySegment<byte> frame;
        while (!received.TryTake(out frame))
        {
            message = null;
            // Also true once the other side has closed; IsOver tells the two apart.
            if (client.Available == 0)
                return false;
            received.Append(buffer.AsSpan(0, client.Client.Receive(buffer)));
        }
        message = Frame.Read(frame);
        return true;
    }

    /// <summary>Breaks the connection off instead of closing it.</summary>
    public void Reset()
    {
        // Lingering for zero seconds makes Close send a reset instead of the orderly end.
        client.LingerState = new LingerOption(true, 0);
        client.Close();
    }

    public void Dispose() => client.Dispose();
}

/// <summary>A connector with its owner, its network thread's work and its main thread's work in one hand.</summary>
public sealed class Rig : CommandHandlerBase, INetOwner
{
    public readonly NetConnector Connector;
    public readonly List<int> Connects = new();
    public readonly List<int> Errors = new();
    public readonly List<IMessage> Messages = new();
    public volatile int PingAcks;

    public Rig(BaseClient client = null)
    {
        Log.Output = null;
        NetworkPacket.Use(NetworkPacket.DeserializeMsgIdMap(MessageIds.ToJson()));
        // A dispatcher left by an earlier rig is ended before Create is called, so that this rig
        // doesn't go on with the old one.
        ProtoCommandDispatcher.Instance?.Terminate();
        ProtoCommandDispatcher.Create().SetCommandHandle(this);
        Connector = new NetConnector(this, client ?? new SocketClient(1024, 100))
        {
            OnConnect = (_, error) => Connects.Add(error.Code),
            OnSocketError = (_, error) => Errors.Add(error.Code),
        };
    }

    public double Ping { get; set; }

    public override void RegisterMessage()
    {
        foreach (var (_, name) in MessageIds.All)
            Register(name, message => Messages.Add((IMessage)message));
    }

    public void PingServer() => Connector.Send(new game.GamePingReq());

    public void OnGamePingAck(IMessage message) => PingAcks++;

    public void OnBattlePingAck(IMessage message) => PingAcks++;

    /// <summary>Works until the condition holds; a test that waits five seconds has failed.</summary>
    public void Until(Func<bool> condition, int milliseconds = 5000)
    {
        // The condition is tried before any work, and after the deadline the assertion ends the
        // test.
        long end = Environment.TickCount64 + milliseconds;
        while (!condition())
        {
            Assert.True(Environment.TickCount64 < end, "waited too long");
            if (!Work())
                Thread.Sleep(1);
        }
    }

    /// <summary>Works on for a while, to see that nothing more comes.</summary>
    public void Settle(int milliseconds = 30)
    {
        for (long end = Environment.TickCount64 + milliseconds; Environment.TickCount64 < end;)
        {
            if (!Work())
                Thread.Sleep(1);
        }
    }

    public bool Work()
    {
        // Tells only whether a message was dispatched; events alone leave it false, and Until then
        // sleeps a millisecond.
        bool worked = Connector.DispactchMessage();
        Connector.ProcessEvent();
        while (!IsMsgQueueEmpty())
            ProcessMessages();
        return worked;
    }
}
