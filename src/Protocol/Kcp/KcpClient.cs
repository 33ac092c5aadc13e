/*
 * Runs a connection as a state machine that moves on only when its owner calls Update.
 * DoConnecting resets everything and starts the name lookup; Update then repeats a hello until an
 * answer brings the conversation's number, builds a KcpChannel under it, and from then on passes
 * datagrams between socket and channel. Only the lookup runs on another thread, and it touches
 * nothing but its own Lookup object.
 */
using System.Net;
using System.Net.Sockets;

namespace Protocol;

/// <summary>The client's end over UDP.</summary>
public sealed class KcpClient : IKcpClient
{
    private const int HelloInterval = 250;
    private const int ConnectWithin = 5000;

    /// <summary>A name that is being looked up. A later connect begins another, so an old answer reaches nobody.</summary>
    private sealed class Lookup
    {
        /// <summary>
        /// Null while the lookup runs, IPAddress.Any when it failed. Volatile because a pool thread
        /// writes it and Update reads it.
        /// </summary>
        public volatile IPAddress? Found;
    }

    private readonly byte[] buffer = new byte[2048];
    private KcpStatus status = KcpStatus.NotStarted;
    private KcpSettings settings = new();
    private Lookup lookup = new();
    private int port;
    private Socket? socket;
    private KcpChannel? channel;
    private uint startedAt;
    private uint helloAt;

    private static uint Now => KcpClock.Now;

    public KcpStatus Status() => status;

    public bool Connected() => status == KcpStatus.Connected;

    public void DoConnecting(string host, int port, KcpSettings settings)
    {
        Release();
        this.settings = settings;
        this.port = port;
        status = KcpStatus.Connecting;
        // The first hello is due at once, but the time limit already runs during the lookup.
        startedAt = helloAt = Now;
        // The closure keeps this local, not the field, so a slow answer lands in the object of its
        // own attempt.
        var mine = lookup = new Lookup();
        if (IPAddress.TryParse(host, out var address))
            mine.Found = address;
        else
            ThreadPool.QueueUserWorkItem(_ => mine.Found = Resolve(host));
    }

    public void Close()
    {
        if (status is KcpStatus.Connecting or KcpStatus.Connected)
            status = KcpStatus.Closed;
        if (channel != null)
        {
            // Nobody answers a farewell, so it is said twice.
            for (int i = 0; i < 2; i++)
                Send(Handshake.Write(channel.Id, Handshake.Bye));
        }
        // Comes after the farewells, which need the socket and the channel's number.
        Release();
    }

    public void Destroy()
    {
        Release();
        status = KcpStatus.NotStarted;
    }

    public bool SendData(ReadOnlySpan<byte> frame) => status == KcpStatus.Connected && channel!.Send(frame);

    /// <summary>
    /// Goes by the channel and not the status, so bytes that came before a loss can still be read
    /// until the channel is released.
    /// </summary>
    public int ReceiveData(Span<byte> into) => channel?.Receive(into) ?? 0;

    public void Update()
    {
        if (status is not (KcpStatus.Connecting or KcpStatus.Connected))
            return;
        uint now = Now;
        // Input comes first, so an answer that is waiting counts before the time limit is tested,
        // and a new channel gets its first update in the same call.
        if (socket != null)
            TakeIn(now);
        if (status == KcpStatus.Connecting)
            SayHello(now);
        else if (status == KcpStatus.Connected)
        {
            channel!.Update(now);
            if (channel.IsLost)
                status = KcpStatus.Lost;
        }
    }

    private static IPAddress Resolve(string host)
    {
        try
        {
            var found = Dns.GetHostAddresses(host);
            return found.Length > 0 ? found[^1] : IPAddress.Any;
        }
        catch (Exception e) when (e is SocketException or ArgumentException)
        {
            return IPAddress.Any;
        }
    }

    private void SayHello(uint now)
    {
        var address = lookup.Found;
        // The signed difference survives the clock's wrap: started at 4294967000 and now at 4705,
        // it gives 5001 and the attempt is over.
        if ((int)(now - startedAt) > ConnectWithin || IPAddress.Any.Equals(address) || IPAddress.IPv6Any.Equals(address))
        {
            status = KcpStatus.Lost;
            return;
        }
        if (address == null || (int)(now - helloAt) < 0)
            return;
        // Opened only now because the socket needs the address family; later hellos reuse it.
        if (socket == null && !TryOpen(address))
        {
            status = KcpStatus.Lost;
            return;
        }
        helloAt = now + HelloInterval;
        Send(Handshake.Write(Handshake.ClientNumber, Handshake.Hello));
    }

    private bool TryOpen(IPAddress address)
    {
        try
        {
            socket = new Socket(address.AddressFamily, SocketType.Dgram, ProtocolType.Udp);
            // For UDP this sends nothing; it fixes the peer, so Send needs no address and
            // datagrams from elsewhere are not received.
            socket.Connect(address, port);
            return true;
        }
        catch (Exception e) when (e is SocketException or ArgumentOutOfRangeException)
        {
            // No road there, or no such port.
            return false;
        }
    }

    private void TakeIn(uint now)
    {
        try
        {
            // A poll of 0 doesn't block, and each datagram is used up before the next overwrites
            // the buffer.
            while (socket != null && socket.Poll(0, SelectMode.SelectRead))
                TakeIn(buffer.AsSpan(0, socket.Receive(buffer)), now);
        }
        catch (SocketException)
        {
            // Nothing listens there (any more).
            status = KcpStatus.Lost;
        }
    }

    private void TakeIn(ReadOnlySpan<byte> datagram, uint now)
    {
        if (!Handshake.TryRead(datagram, out uint number, out byte kind))
        {
            channel?.Input(datagram, now);
            return;
        }
        // Repeated hellos may bring several answers; the first makes the channel and the rest are
        // ignored.
        if (channel == null && kind == Handshake.Hello && number != 0)
        {
            channel = new KcpChannel(number, settings, Send);
            status = KcpStatus.Connected;
        }
        else if (channel != null && kind == Handshake.Bye && number == channel.Id)
            status = KcpStatus.Lost;
    }

    /// <summary>
    /// Also the channel's output, so the status can turn to Lost in the middle of a channel update.
    /// </summary>
    private void Send(ReadOnlySpan<byte> datagram)
    {
        try
        {
            socket?.Send(datagram);
        }
        catch (SocketException e) when (e.SocketErrorCode is SocketError.ConnectionRefused or SocketError.ConnectionReset)
        {
            status = KcpStatus.Lost;
        }
        catch (SocketException)
        {
            // A full buffer or a missing route loses a datagram, as any line may.
        }
    }

    /// <summary>
    /// Leaves the status alone; callers set it. Calling it twice does no harm.
    /// </summary>
    private void Release()
    {
        socket?.Dispose();
        socket = null;
        channel = null;
    }
}
