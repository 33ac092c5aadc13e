/*
 * Sits between one player and the server and passes on TCP streams and UDP datagrams, late and
 * partly lost. Run, on a thread of its own, moves the traffic: each round accepts connections,
 * carries the streams, takes in datagrams and sends those that are due. The player starts at Port,
 * the account's address; Redirect picks the battle port out of the server's messages, keeps it in
 * battlePort and puts the line's own in its place, after which the battle traffic comes through
 * here too. From outside, a running line is steered by IsDown and Breaks.
 */
#nullable disable
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Threading;
using Protocol;

namespace Game.Tests.Online;

/// <summary>
/// One player's line to a server on this machine, and a bad one: datagrams get lost, everything takes its time, and for a while
/// nothing may get through at all. It hands on what the account's server says, but for the address of the battles: to these, too,
/// the player has to come this way.
/// </summary>
public sealed class BadLine : IDisposable
{
    private readonly int server;
    private readonly double speed;
    private readonly Random random;
    private readonly TcpListener account = Listen();
    private readonly TcpListener battles;
    private readonly Socket datagrams;
    /// <summary>
    /// Each player address gets a socket of its own towards the server, so an answer arriving there
    /// tells whom it is for.
    /// </summary>
    private readonly Dictionary<EndPoint, Socket> senders = [];
    private readonly List<Stream> streams = [];
    private readonly PriorityQueue<(Socket From, EndPoint To, byte[] Datagram), double> underway = new();
    /// <summary>
    /// Used for every receive, by the line's thread alone, so what is read must be copied out
    /// before the next receive.
    /// </summary>
    private readonly byte[] buffer = new byte[65536];
    private readonly Thread thread;
    private volatile bool isOver;
    /// <summary>
    /// The server's real port, 0 until a message has named it.
    /// </summary>
    private int battlePort;

    public BadLine(int server, double speed = 1, int seed = 1)
    {
        this.server = server;
        this.speed = speed;
        random = new Random(seed);
        (battles, datagrams) = ListenTwice();
        thread = new Thread(Run) { IsBackground = true, Name = "line", Priority = ThreadPriority.AboveNormal };
        thread.Start();
    }

    /// <summary>Where the player finds the server.</summary>
    public int Port => PortOf(account);

    /// <summary>Of all datagrams, there and back.</summary>
    public double Loss { get; init; } = 0.1;

    /// <summary>Milliseconds one way.</summary>
    public double Delay { get; init; } = 50;

    /// <summary>By how many more it differs.</summary>
    public double Jitter { get; init; } = 20;

    /// <summary>While set nothing gets through.</summary>
    public volatile bool IsDown;

    /// <summary>Set, it breaks all streams once, as a box on the way does that has forgotten them.</summary>
    public volatile bool Breaks;

    /// <summary>
    /// Milliseconds, made to run speed times as fast: at speed 2 a Delay of 50 is over after 25
    /// real ones.
    /// </summary>
    private double Now => Stopwatch.GetTimestamp() * (1000 * speed / Stopwatch.Frequency);

    public void Dispose()
    {
        isOver = true;
        thread.Join();
        account.Dispose();
        battles.Dispose();
        datagrams.Dispose();
        foreach (var sender in senders.Values)
            sender.Dispose();
        foreach (var stream in streams)
            stream.Close();
    }

    private static int PortOf(TcpListener listener) => ((IPEndPoint)listener.LocalEndpoint).Port;

    private static TcpListener Listen()
    {
        var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        return listener;
    }

    /// <summary>Battles take streams and datagrams at the same port.</summary>
    private static (TcpListener, Socket) ListenTwice()
    {
        // The system picks the stream port, and datagrams may find the same number taken. Then
        // both are dropped and a new pair is tried.
        while (true)
        {
            var streams = Listen();
            var datagrams = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);
            try
            {
                datagrams.Bind(streams.LocalEndpoint);
                return (streams, datagrams);
            }
            catch (SocketException)
            {
                streams.Dispose();
                datagrams.Dispose();
            }
        }
    }

    private void Run()
    {
        while (!isOver)
        {
            Accept(account, server, isAccount: true);
            Accept(battles, battlePort, isAccount: false);
            if (Breaks)
            {
                // Cleared at once, so one setting breaks the streams once; the closed ones leave
                // the list below.
                Breaks = false;
                streams.ForEach(static stream => stream.Close());
            }
            // While down, streams still read and queue and only stop sending, so the held bytes
            // follow later. Datagrams that come in meanwhile are dropped in Carry.
            foreach (var stream in streams)
                stream.Carry(!IsDown);
            streams.RemoveAll(static stream => !stream.IsOpen);
            TakeDatagrams();
            while (underway.TryPeek(out var next, out double due) && due <= Now)
            {
                underway.Dequeue();
                Send(next.From, next.To, next.Datagram);
            }
            Thread.Sleep(1);
        }
    }

    private void Accept(TcpListener listener, int port, bool isAccount)
    {
        while (listener.Pending())
        {
            var near = listener.AcceptSocket();
            var far = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
            try
            {
                far.Connect(IPAddress.Loopback, port);
                // One Stream for each direction over the same two sockets. When one closes them,
                // the other fails at its next use and closes as well.
                streams.Add(new Stream(this, near, far, isAccount));
                streams.Add(new Stream(this, far, near, isAccount));
            }
            catch (Exception e) when (e is SocketException or ArgumentOutOfRangeException)
            {
                near.Dispose();
                far.Dispose();
            }
        }
    }

    private void TakeDatagrams()
    {
        EndPoint from = new IPEndPoint(IPAddress.Any, 0);
        // The answers go first: SenderOf below adds to senders, which must not happen while this
        // loop runs through it.
        foreach (var (player, sender) in senders)
        {
            while (Receive(sender, ref from) is { } datagram)
                Carry(datagrams, player, datagram);
        }
        // Without a battle port there is nowhere to send, so datagrams wait in the socket. A null
        // target means that the sender is already connected.
        while (battlePort != 0 && Receive(datagrams, ref from) is { } datagram)
            Carry(SenderOf(from), null, datagram);
    }

    private byte[] Receive(Socket socket, ref EndPoint from)
    {
        try
        {
            // Null means nothing is waiting and ends the callers' loops; an empty datagram is an
            // empty array and is carried on.
            return socket.Poll(0, SelectMode.SelectRead) ? buffer.AsSpan(0, socket.ReceiveFrom(buffer, ref from)).ToArray() : null;
        }
        catch (SocketException)
        {
            // Nobody was there for an earlier one.
            return null;
        }
    }

    private Socket SenderOf(EndPoint player)
    {
        if (senders.TryGetValue(player, out var sender))
            return sender;
        sender = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);
        sender.Connect(IPAddress.Loopback, battlePort);
        senders.Add(player, sender);
        return sender;
    }

    private void Carry(Socket from, EndPoint to, byte[] datagram)
    {
        if (!IsDown && random.NextDouble() >= Loss)
            underway.Enqueue((from, to, datagram), Arrival());
    }

    /// <summary>
    /// With the defaults 50 to 70 ms from now, so a datagram can overtake one sent up to 20 ms
    /// before.
    /// </summary>
    private double Arrival() => Now + Delay + random.NextDouble() * Jitter;

    private static void Send(Socket from, EndPoint to, byte[] datagram)
    {
        try
        {
            if (to is null)
                from.Send(datagram);
            else
                from.SendTo(datagram, to);
        }
        catch (SocketException)
        {
            // Lost, as any may be.
        }
    }

    /// <summary>What one end of a stream says to the other. Nothing of it gets lost, but what did has to be sent again.</summary>
    private sealed class Stream(BadLine line, Socket from, Socket to, bool isAccount)
    {
        private readonly Queue<(byte[] Bytes, double Due)> underway = new();
        private readonly FrameBuffer frames = new();
        /// <summary>
        /// The latest due time given so far; none after it may be earlier.
        /// </summary>
        private double last;

        public bool IsOpen { get; private set; } = true;

        public void Carry(bool isFree)
        {
            try
            {
                while (IsOpen && from.Poll(0, SelectMode.SelectRead))
                    Take(from.Receive(line.buffer));
                while (isFree && underway.TryPeek(out var next) && next.Due <= line.Now)
                    to.Send(underway.Dequeue().Bytes);
            }
            catch (Exception e) when (e is SocketException or ObjectDisposedException)
            {
                Close();
            }
        }

        public void Close()
        {
            IsOpen = false;
            from.Dispose();
            to.Dispose();
        }

        private void Take(int count)
        {
            if (count == 0)
            {
                Close();
                return;
            }
            // Battle bytes pass as they come. Account bytes have to be put together into whole
            // frames first, since Redirect reads messages.
            if (!isAccount)
            {
                Enqueue(line.buffer.AsSpan(0, count).ToArray());
                return;
            }
            frames.Append(line.buffer.AsSpan(0, count));
            while (frames.TryTake(out var frame))
                Enqueue(Redirect(frame));
        }

        private void Enqueue(byte[] bytes)
        {
            // Loss costs a stream time only: with the default Delay 4 * 50 = 200 ms more. If one
            // piece is due at 255 and the next would be at 65, the next is raised to 255 too, so
            // the order holds.
            double again = line.random.NextDouble() < line.Loss ? 4 * line.Delay : 0;
            last = Math.Max(last, line.Arrival() + again);
            underway.Enqueue((bytes, last));
        }

        private byte[] Redirect(ArraySegment<byte> frame)
        {
            var message = Frame.Read(frame);
            switch (message)
            {
                case game.MatchOkNtf match:
                    // The real port must be kept before the field is overwritten in the same
                    // object.
                    line.battlePort = match.battlePort;
                    match.battlePort = PortOf(line.battles);
                    return Frame.Write(match);
                case game.LoginEndNtf { battleRun: true } end:
                    line.battlePort = end.battlePort;
                    end.battlePort = PortOf(line.battles);
                    return Frame.Write(end);
                default:
                    return frame.ToArray();
            }
        }
    }
}
