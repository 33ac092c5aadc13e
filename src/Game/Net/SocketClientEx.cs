/*
 * Carries a KCP conversation over a UDP socket and moves forward only when Update is called.
 * DoConnect merely resets the state; the following Update sends a hello, and repeats it at
 * intervals until a datagram comes back for Begin to judge. Each socket has a listening task that
 * only queues datagrams, so the conversation, the status and the events are handled under the gate
 * by the public calls. Disconnect says bye, drops the conversation and then the socket.
 */
using System.Net.Sockets;
using Protocol;

namespace ZyQ;

/// <summary>A connection over plain KCP, without error correction. The battle server takes it too.</summary>
public sealed class SocketClientEx : BaseClient
{
    public enum ClientStatus
    {
        InConnect = 0,
        Connected = 1,
        ConnectFail = 2,
    }

    private const int MostTries = 5;
    private const int TryInterval = 1000;

    /// <summary>
    /// Without stream mode KCP keeps the borders of each frame, so one Receive gives one whole
    /// message.
    /// </summary>
    private static readonly KcpSettings settings = new() { ParityShards = 0, StreamMode = false, SendWindow = 32 };

    private readonly System.Threading.Lock gate = new();
    private readonly SwitchQueue<byte[]> received = new();
    /// <summary>
    /// Reused for each message and grown when one is larger. A receive handler must go by the count
    /// it gets, since older bytes may follow, and the next message overwrites the content.
    /// </summary>
    private byte[] message = new byte[1024];
    /// <summary>
    /// Volatile because Listen compares it without holding the gate.
    /// </summary>
    private volatile Socket m_UdpSocket;
    private KcpConversation m_Kcp;
    private int m_TryConnecting;
    private uint triedAt;

    public ClientStatus Status { get; private set; } = ClientStatus.ConnectFail;

    private static uint Now => KcpClock.Now;

    public override bool Connected() => Status == ClientStatus.Connected;

    public override void DoConnect()
    {
        lock (gate)
        {
            m_TryConnecting = 0;
            // Dates the last try 1001 back, so the next Update tries at once. Unsigned arithmetic
            // may wrap: at 500 this gives 4294966795, and 500 minus that is 1001 again.
            triedAt = Now - TryInterval - 1;
            m_Kcp = null;
            received.Clear();
            Status = ClientStatus.InConnect;
        }
    }

    public override void Update() => Update(Now);

    public void Update(uint now)
    {
        lock (gate)
        {
            // Datagrams that arrive during the loop go to the other queue and wait for the next
            // Update. The loop empties this one, so nothing old is left behind to be overtaken
            // after the next exchange.
            received.Switch();
            while (received.Pop() is { } datagram)
                TakeIn(datagram, now);
            // Comes after the datagrams, so that an answer already waiting connects and no
            // needless hello is sent.
            if (Status == ClientStatus.InConnect)
                TryConnecting(now);
            // Connected implies that m_Kcp is set: Begin assigns it before the status, and whoever
            // clears it changes the status too.
            if (Status != ClientStatus.Connected)
                return;
            m_Kcp.Update(now);
            if (m_Kcp.IsLost)
                ProcessError(SocketError.TimedOut);
        }
    }

    public override void Send(byte[] frame)
    {
        lock (gate)
        {
            // Before the handshake is done a frame is dropped without an error or a send event.
            if (m_Kcp == null)
                return;
            if (m_Kcp.Send(frame))
            {
                FireSendEvent();
                return;
            }
            Log.Error("m_Kcp.Send n = -1");
            ProcessError(SocketError.MessageSize);
        }
    }

    public override bool Disconnect(bool user)
    {
        lock (gate)
        {
            stopbyUser = user;
            Status = ClientStatus.ConnectFail;
            NewAttempt();
            if (m_UdpSocket == null)
                return false;
            // The bye needs both the conversation's id and an open socket, so it goes out before
            // either is given up.
            if (m_Kcp != null)
                Output(Handshake.Write(m_Kcp.Id, Handshake.Bye));
            m_Kcp = null;
            m_UdpSocket.Dispose();
            m_UdpSocket = null;
            Log.Info("Disconnect a connected socket.  Battle Server!");
            return true;
        }
    }

    private void TryConnecting(uint now)
    {
        // The unsigned difference stays right when the clock wraps.
        if (now - triedAt <= TryInterval)
            return;
        triedAt = now;
        // Five hellos are sent at most. With the first at 0, the others follow at 1001, 2002, 3003
        // and 4004 at the earliest, and the error comes at 5005.
        if (m_TryConnecting >= MostTries || LeadsNowhere(m_hostEndPoint))
        {
            Log.Error("Connecting m_TryConnecting = " + m_TryConnecting);
            ProcessError(SocketError.TimedOut);
            return;
        }
        m_TryConnecting++;
        try
        {
            // Every try gets a fresh socket. Disposing the old one ends its Listen, and what that
            // one still receives is ignored because it no longer matches the field.
            m_UdpSocket?.Dispose();
            m_UdpSocket = new Socket(m_hostEndPoint.AddressFamily, SocketType.Dgram, ProtocolType.Udp);
            m_UdpSocket.Connect(m_hostEndPoint);
            _ = Listen(m_UdpSocket);
        }
        catch (SocketException e)
        {
            Log.Error("Connecting Exception = " + e.Message);
            ProcessError(SocketError.BadAddress);
            return;
        }
        Output(Handshake.Write(Handshake.ClientNumber, Handshake.Hello));
    }

    private async System.Threading.Tasks.Task Listen(Socket own)
    {
        var buffer = new byte[2048];
        try
        {
            while (true)
            {
                int count = await own.ReceiveAsync(buffer).ConfigureAwait(false);
                // The buffer is filled again by the next receive, so the queue needs a copy of
                // exactly the bytes received.
                if (own == m_UdpSocket)
                    received.Push(buffer.AsSpan(0, count).ToArray());
            }
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException)
        {
            // A closed socket ends its listening this way; an unanswered hello is tried again.
            if (own == m_UdpSocket)
                Log.Info("KcpReceiveCallback Exception = " + e.Message);
        }
    }

    private void TakeIn(byte[] datagram, uint now)
    {
        // Until connected, any datagram is taken as the answer to the hello, and a wrong one ends
        // the attempt.
        if (Status == ClientStatus.InConnect)
        {
            Begin(datagram);
            return;
        }
        // An earlier datagram of the same Update may have ended the conversation; the rest of the
        // queue then has no receiver.
        if (m_Kcp == null)
            return;
        // Handshake datagrams never reach KCP. A repeated hello is ignored, and a bye counts only
        // with this conversation's id.
        if (Handshake.TryRead(datagram, out uint number, out byte kind))
        {
            if (kind == Handshake.Bye && number == m_Kcp.Id)
                ProcessError(SocketError.TimedOut);
            return;
        }
        if (!m_Kcp.Input(datagram, now))
        {
            Log.Error("process_recv_queue m_Kcp.Input SocketError n = -1");
            ProcessError(SocketError.NoRecovery);
            return;
        }
        // One datagram can complete several messages. The conversation is checked each round
        // because a receive handler may disconnect.
        while (m_Kcp != null && m_Kcp.NextSize() is > 0 and var size)
        {
            if (message.Length < size)
                message = new byte[size];
            FireReceiveEvent(message, m_Kcp.Receive(message));
        }
    }

    private void Begin(byte[] answer)
    {
        bool known = Handshake.TryRead(answer, out uint id, out byte kind);
        if (!known || kind != Handshake.Hello)
        {
            Log.Error("process_recv_queue KCP.ikcp_decode8u SocketError cmd = " + kind);
            ProcessError(SocketError.NoRecovery);
            return;
        }
        if (id == 0)
        {
            Log.Error("process_recv_queue KCP.ikcp_decode32u SocketError conv = " + id);
            ProcessError(SocketError.NoRecovery);
            return;
        }
        Log.Info("process_recv_queue init_kcp....");
        // The conversation and the status are set before the event, so that a handler can already
        // send from within it.
        m_Kcp = new KcpConversation(id, settings, (datagram, _) => Output(datagram));
        Log.Info("process_recv_queue init_kcp success!");
        Status = ClientStatus.Connected;
        FireConnectEvent(new SocketEventArgs(new SocketError(SocketError.None)));
    }

    private void Output(ReadOnlySpan<byte> datagram)
    {
        try
        {
            m_UdpSocket?.Send(datagram);
        }
        catch (SocketException e)
        {
            // The conversation sends again what is lost here.
            Log.Info("DoConnecting Exception = " + e.Message);
        }
    }
}
