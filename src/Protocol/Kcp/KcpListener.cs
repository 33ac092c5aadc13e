using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;

namespace Protocol;

/// <summary>The server's end of all channels on one UDP port. One thread calls it.</summary>
public sealed class KcpListener : IDisposable
{
    private const int SilentFor = 30_000;
    private const int MostSessions = 10_000;

    /// <summary>A hello on a channel that was heard of more recently was only overtaken on its way. Who begins anew repeats his.</summary>
    private const int OvertakenWithin = 1000;

    /// <summary>Of one update: whoever floods the port holds nobody else up.</summary>
    private const int MostDatagrams = 1000;

    private readonly Socket socket;
    private readonly KcpSettings settings;
    private readonly byte[] buffer = new byte[2048];
    private readonly SocketAddress from;
    private readonly Dictionary<SocketAddress, KcpSession> sessions = [];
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

    public int Port => ((IPEndPoint)socket.LocalEndPoint!).Port;

    /// <summary>The next client that connected.</summary>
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
            session.Channel.Update(now);
            if (!session.IsOpen || session.Channel.IsLost || (int)(now - session.HeardAt) > SilentFor)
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
            if (session == null)
            {
                // Who slept through his line's end learns of it by the first thing he says.
                if (datagram.Length >= 4)
                    try { socket.SendTo(Handshake.Write(System.Buffers.Binary.BinaryPrimitives.ReadUInt32LittleEndian(datagram), Handshake.Bye), SocketFlags.None, from); } catch (SocketException) { }
                return;
            }
            session.HeardAt = now;
            session.HasSpoken = true;
            session.Channel.Input(datagram, now);
            return;
        }
        if (kind == Handshake.Bye)
        {
            if (session != null && session.Channel.Id == number)
                End(session);
            return;
        }
        if (number != Handshake.ClientNumber)
            return;
        if (session is { HasSpoken: true })
        {
            if ((int)(now - session.HeardAt) < OvertakenWithin)
                return;
            // The same port says hello anew: its old channel is over.
            End(session);
            session = null;
        }
        session ??= Begin(now);
        session?.Output(Handshake.Write(session.Channel.Id, Handshake.Hello));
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
        accepted.Enqueue(session);
        return session;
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

    internal readonly SocketAddress Address;
    internal readonly KcpChannel Channel;
    internal uint HeardAt;
    internal bool HasSpoken;

    internal KcpSession(Socket socket, SocketAddress address, uint id, KcpSettings settings)
    {
        this.socket = socket;
        Address = address;
        Channel = new KcpChannel(id, settings, Output, speaksFirst: false);
    }

    /// <summary>False once either end has closed or the client is gone. What it sent before can still be read.</summary>
    public bool IsOpen { get; private set; } = true;

    /// <summary>Datagrams that the client hasn't acknowledged yet.</summary>
    public int Unsent => Channel.Unsent;

    public void Send(ReadOnlySpan<byte> frame)
    {
        if (IsOpen)
            Channel.Send(frame);
    }

    /// <summary>Copies received bytes, 0 when none wait.</summary>
    public int Receive(Span<byte> into) => Channel.Receive(into);

    public void Close()
    {
        if (!IsOpen)
            return;
        IsOpen = false;
        Output(Handshake.Write(Channel.Id, Handshake.Bye));
    }

    internal void Output(ReadOnlySpan<byte> datagram)
    {
        try
        {
            socket.SendTo(datagram, SocketFlags.None, Address);
        }
        catch (SocketException)
        {
            // Lost like any datagram may be.
        }
    }
}
