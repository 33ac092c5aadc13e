using System.Buffers.Binary;
using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;

namespace Protocol;

/// <summary>The server's end of all channels on one UDP port. One thread calls it.</summary>
public sealed class KcpListener : IDisposable
{
    private const int SilentFor = 30_000;
    private const int MostSessions = 10_000;

    /// <summary>Who was greeted and has said nothing yet. Anybody can say hello in others' names: behind so many the oldest is forgotten.</summary>
    private const int MostGreeted = 5000;

    /// <summary>A hello on a channel that was heard of more recently was only overtaken on its way. Who begins anew repeats his.</summary>
    private const int OvertakenWithin = 1000;

    /// <summary>Of one update: whoever floods the port holds nobody else up.</summary>
    private const int MostDatagrams = 1000;

    private readonly Socket socket;
    private readonly KcpSettings settings;
    private readonly byte[] buffer = new byte[2048];
    private readonly SocketAddress from;
    private readonly Dictionary<SocketAddress, KcpSession> sessions = [];
    private readonly Queue<(SocketAddress Address, uint Id)> greeted = new();
    private readonly Queue<KcpSession> accepted = new();
    private readonly List<KcpSession> ended = [];

    public KcpListener(IPEndPoint local, KcpSettings settings)
    {
        this.settings = settings;
        socket = new Socket(local.AddressFamily, SocketType.Dgram, ProtocolType.Udp);
        try
        {
            socket.Bind(local);
        }
        catch (SocketException)
        {
            socket.Dispose();
            throw;
        }
        from = new SocketAddress(local.AddressFamily);
    }

    /// <summary>For waiting until somebody says something.</summary>
    public Socket Socket => socket;

    public int Port => ((IPEndPoint)socket.LocalEndPoint!).Port;

    /// <summary>The next client that has said something.</summary>
    public bool TryAccept(out KcpSession session) => accepted.TryDequeue(out session!);

    /// <summary>Takes in what came and sends what is due. To be called every few milliseconds.</summary>
    public void Update()
    {
        uint now = KcpClock.Now;
        for (int i = 0; i < MostDatagrams && socket.Poll(0, SelectMode.SelectRead); i++)
        {
            int length;
            try
            {
                length = socket.ReceiveFrom(buffer, SocketFlags.None, from);
            }
            catch (SocketException)
            {
                // The last datagram to some client came back; he will be missed in time.
                continue;
            }
            TakeIn(buffer.AsSpan(0, length), now);
        }
        foreach (var session in sessions.Values)
        {
            session.Channel?.Update(now);
            if (!session.IsOpen || session.Channel is { IsLost: true } || (int)(now - session.HeardAt) > SilentFor)
                ended.Add(session);
        }
        foreach (var session in ended)
            End(session);
        ended.Clear();
    }

    public void Dispose()
    {
        foreach (var session in sessions.Values)
            session.Close();
        socket.Dispose();
    }

    private void TakeIn(ReadOnlySpan<byte> datagram, uint now)
    {
        sessions.TryGetValue(from, out var session);
        if (!Handshake.TryRead(datagram, out uint number, out byte kind))
        {
            Hear(session, datagram, now);
            return;
        }
        if (kind == Handshake.Bye)
        {
            if (session != null && session.Id == number)
                End(session);
            return;
        }
        if (number != Handshake.ClientNumber)
            return;
        if (session is { Channel: not null })
        {
            if ((int)(now - session.HeardAt) < OvertakenWithin)
                return;
            // The same port says hello anew: its old channel is over.
            End(session);
            session = null;
        }
        session ??= Begin(now);
        session?.Output(Handshake.Write(session.Id, Handshake.Hello));
    }

    private void Hear(KcpSession? session, ReadOnlySpan<byte> datagram, uint now)
    {
        // Anything shorter would get a longer answer than it is, and that in anybody's name.
        if (datagram.Length < KcpSegment.HeaderLength)
            return;
        uint number = BinaryPrimitives.ReadUInt32LittleEndian(datagram);
        if (session == null)
        {
            // Who slept through his line's end learns of it by the first thing he says.
            KcpSession.Send(socket, Handshake.Write(number, Handshake.Bye), from);
            return;
        }
        // Only who has got his greeting knows the number.
        if (number != session.Id)
            return;
        session.HeardAt = now;
        if (session.Channel == null)
            accepted.Enqueue(session);
        session.Hear(datagram, now);
    }

    private KcpSession? Begin(uint now)
    {
        if (sessions.Count >= MostSessions)
            return null;
        var address = new SocketAddress(from.Family, from.Size);
        from.Buffer.Span[..from.Size].CopyTo(address.Buffer.Span);
        uint id = (uint)RandomNumberGenerator.GetInt32(1, int.MaxValue);
        var session = new KcpSession(socket, address, id, settings) { HeardAt = now };
        sessions.Add(address, session);
        greeted.Enqueue((address, id));
        if (greeted.Count > MostGreeted)
            ForgetOldest();
        return session;
    }

    private void ForgetOldest()
    {
        var (address, id) = greeted.Dequeue();
        if (sessions.TryGetValue(address, out var session) && session.Id == id && session.Channel == null)
            sessions.Remove(address);
    }

    private void End(KcpSession session)
    {
        session.Close();
        sessions.Remove(session.Address);
    }
}

/// <summary>The server's end of one client's channel.</summary>
public sealed class KcpSession
{
    private readonly Socket socket;
    private readonly KcpSettings settings;

    internal readonly SocketAddress Address;
    internal readonly uint Id;
    internal uint HeardAt;

    internal KcpSession(Socket socket, SocketAddress address, uint id, KcpSettings settings)
    {
        this.socket = socket;
        this.settings = settings;
        Address = address;
        Id = id;
    }

    /// <summary>Where the client says he is.</summary>
    public IPAddress From => ((IPEndPoint)new IPEndPoint(IPAddress.Any, 0).Create(Address)).Address;

    /// <summary>False once either end has closed or the client is gone. What it sent before can still be read.</summary>
    public bool IsOpen { get; private set; } = true;

    /// <summary>Datagrams that the client hasn't acknowledged yet.</summary>
    public int Unsent => Channel?.Unsent ?? 0;

    /// <summary>It takes thousands of bytes: null until the client has proved by his first words that he hears what he is sent.</summary>
    internal KcpChannel? Channel { get; private set; }

    public void Send(ReadOnlySpan<byte> frame)
    {
        if (IsOpen)
            Channel?.Send(frame);
    }

    /// <summary>Copies received bytes, 0 when none wait.</summary>
    public int Receive(Span<byte> into) => Channel?.Receive(into) ?? 0;

    public void Close()
    {
        if (!IsOpen)
            return;
        IsOpen = false;
        Output(Handshake.Write(Id, Handshake.Bye));
    }

    internal void Hear(ReadOnlySpan<byte> datagram, uint now)
    {
        Channel ??= new KcpChannel(Id, settings, Output, speaksFirst: false);
        Channel.Input(datagram, now);
    }

    internal void Output(ReadOnlySpan<byte> datagram) => Send(socket, datagram, Address);

    internal static void Send(Socket socket, ReadOnlySpan<byte> datagram, SocketAddress to)
    {
        try
        {
            socket.SendTo(datagram, SocketFlags.None, to);
        }
        catch (SocketException)
        {
            // Lost like any datagram may be.
        }
    }
}
