/*
 * Opens, watches over and ends TCP connections, one at a time. Open makes a Link, Begin starts its
 * connect, and OnConnect marks it up, tells the listeners and starts receiving; Disconnect or Fail
 * ends it through Close. The field link names the current connection, and late completions compare
 * their own Link with it to learn whether they still count. The gate guards this state, while the
 * telling lock orders the callbacks; where both are needed, telling is taken first.
 */
using System.Net;
using System.Net.Sockets;

namespace ZyQ;

/// <summary>
/// A connection over TCP. Every operation belongs to one link; once that link is gone, whatever its operations still
/// report is only logged. So a lost link is told exactly once, however many sends were waiting.
/// </summary>
public sealed partial class SocketClient : BaseClient
{
    private const int SilenceLimit = 60;

    private sealed class Link
    {
        public Socket Socket;
        public SocketAsyncEventArgs Receive;
        public SocketAsyncEventArgs Send;
        public byte[] Received;
        public readonly Queue<byte[]> Waiting = new();
        /// <summary>
        /// Set after Receive, Send and Received have been filled, which are null while connecting;
        /// Send relies on this.
        /// </summary>
        public bool IsUp;
        public bool IsSending;
    }

    private readonly BufferManager m_bufferMgr;
    private readonly int bufferSize;

    private readonly System.Threading.Lock gate = new();

    // Held while something is told on, so that a link's error comes after its last bytes. Never taken under the other lock.
    private readonly System.Threading.Lock telling = new();
    /// <summary>
    /// Written only under the gate, but volatile because several methods read it without that lock.
    /// </summary>
    private volatile Link link;
    private int lastRecvTime;

    public SocketClient(int bufferSize, int buffCount)
    {
        this.bufferSize = bufferSize;
        // One block of memory for all buffers, cut into pieces of bufferSize.
        m_bufferMgr = new BufferManager(bufferSize * buffCount, bufferSize);
        m_bufferMgr.InitBuffer();
    }

    private static int Now => (int)(Clock.UtcNow - DateTime.UnixEpoch).TotalSeconds;

    public override bool Connected()
    {
        lock (gate)
            return link != null && link.IsUp && link.Socket.Connected;
    }

    public override void Connect(string host, int port)
    {
        // The link is set as soon as a connect begins, so this also refuses a second call while
        // the first is still under way.
        if (link != null)
            Log.Error("Connect on connecting socket");
        else
            base.Connect(host, port);
    }

    public override void ReConnect()
    {
        if (link != null)
            Log.Error("Reconnect on connecting socket");
        else
            base.ReConnect();
    }

    public override void DoConnect() => Open(NewAttempt(), m_hostEndPoint);

    protected override void Open(int mine, IPEndPoint target)
    {
        var opened = new Link();
        var connect = new SocketAsyncEventArgs { RemoteEndPoint = target, UserToken = opened };
        connect.Completed += OnConnect;
        // Stays as it is when the target leads nowhere, so that case is reported without a socket
        // being made; otherwise Begin replaces it.
        int refusal = SocketError.HostNotFound;
        bool pending = false;
        lock (gate)
        {
            // Disconnect also takes a new attempt number, so an Open that comes late with an older
            // one ends here without a report.
            if (!IsCurrent(mine))
                return;
            m_hostEndPoint = target;
            stopbyUser = false;
            if (!LeadsNowhere(target))
                refusal = Begin(opened, connect, out pending);
        }
        // Reported outside the gate, since listeners are called. After a refusal by Begin the link
        // is null again, so ProcessError goes to the base class.
        if (refusal != SocketError.None)
            ProcessError(refusal);
        else if (!pending)
            OnConnect(this, connect);
    }

    /// <summary>Once this returns, nothing more of the old link is told.</summary>
    public override bool Disconnect(bool user)
    {
        // Waits for a callback running on another thread; a callback may itself call this, as the
        // lock can be taken again by its holder. Without a link the result is false, but a pending
        // attempt is still made out of date.
        lock (telling)
        lock (gate)
        {
            NewAttempt();
            if (link == null)
                return false;
            Close(user);
            return true;
        }
    }

    public override void ProcessError(int code)
    {
        // Read once, because another thread may clear the field between the test and the use; Fail
        // compares again under the gate.
        var current = link;
        if (current != null)
            Fail(current, code);
        else
            base.ProcessError(code);
    }

    /// <summary>Gives what kept the system from even trying, or 0.</summary>
    private int Begin(Link opened, SocketAsyncEventArgs connect, out bool pending)
    {
        pending = false;
        try
        {
            opened.Socket = new Socket(connect.RemoteEndPoint.AddressFamily, SocketType.Stream, ProtocolType.Tcp)
            {
                NoDelay = true,
                SendTimeout = 0,
                ReceiveTimeout = 0,
                LingerState = new LingerOption(false, 0),
            };
            lastRecvTime = Now;
            // Set before the connect starts: its completion may run on another thread at once and
            // would otherwise take itself for outdated.
            link = opened;
            pending = opened.Socket.ConnectAsync(connect);
            return SocketError.None;
        }
        catch (SocketException e)
        {
            link = null;
            opened.Socket?.Dispose();
            return (int)e.SocketErrorCode;
        }
    }

    private void OnConnect(object sender, SocketAsyncEventArgs connect)
    {
        var opened = (Link)connect.UserToken;
        var result = connect.SocketError;
        connect.Dispose();
        if (result != System.Net.Sockets.SocketError.Success)
        {
            Log.Error($"SocketClient OnConnect ProcessError {result}");
            Fail(opened, (int)result);
            return;
        }
        opened.Received = new byte[bufferSize];
        opened.Receive = new SocketAsyncEventArgs { UserToken = opened };
        opened.Receive.Completed += IOCompleted;
        opened.Send = new SocketAsyncEventArgs { UserToken = opened };
        opened.Send.Completed += IOCompleted;
        lock (telling)
        {
            // The link may have been ended while it was connecting; then no connect event is
            // fired.
            if (opened != link)
                return;
            // Up before the event, so that a listener can send from within its callback. Receiving
            // starts only after the event, so no bytes are told before it.
            opened.IsUp = true;
            FireConnectEvent(new SocketEventArgs(new SocketError(SocketError.None)));
        }
        PostReceive(opened);
    }

    /// <summary>Ends the link and reports the code, unless that link is gone already.</summary>
    private bool Fail(Link failed, int code)
    {
        var error = new SocketError(code);
        lock (gate)
        {
            // Only the first failure of a link gets past here. If a broken line fails both the
            // receive and the send, one closes the link and returns true, the other is logged and
            // returns false.
            if (failed != link)
            {
                Log.Info($"an ended connection reports {error}");
                return false;
            }
            Log.Error("ProcessError SocketException: " + error);
            Close(false);
        }
        // Taken only after the gate is released, to keep the lock order. The link is null by now,
        // so a listener may connect again from its callback.
        lock (telling)
            FireErrorEvent(error);
        return true;
    }

    /// <summary>
    /// The caller must hold the gate and have checked that link is not null.
    /// </summary>
    private void Close(bool user)
    {
        var socket = link.Socket;
        // Cleared before the socket is closed, so that the operations which the closing aborts
        // find their link gone and report no error.
        link = null;
        stopbyUser = user;
        try
        {
            if (socket.Connected)
                socket.Shutdown(SocketShutdown.Both);
        }
        catch (SocketException e)
        {
            // Shutdown can fail when the other side is already gone; the socket is closed all the
            // same.
            Log.Info($"shutdown: {e.SocketErrorCode}");
        }
        socket.Close();
        Log.Info("Disconnect a connected socket. Game Server!");
    }
}
