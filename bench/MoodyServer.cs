/*
 * Puts a TCP relay before a real game server and lets it, depending on the mood, pass requests on,
 * refuse them or cut everybody off. Update drives it all: it moves the date, accepts guests,
 * carries bytes along every Line and then updates the server, so nothing moves between two calls.
 * Requests are cut into frames because some are to be refused; what the server sends goes back as
 * raw bytes. Door and folder outlive the server, so each new one is reached at the same port and
 * works on the same folder.
 */
using System.Net;
using System.Net.Sockets;
using Game.Tests.Account;
using Protocol;
using Server;

namespace Bench;

internal enum Mood
{
    /// <summary>
    /// Every complete frame of a guest goes on to the server unchanged.
    /// </summary>
    Answers,

    /// <summary>Lets players in, and grants them nothing.</summary>
    Refuses,
    /// <summary>
    /// The server is disposed and all lines are cut. The door still listens, but closes each guest
    /// at the next Update.
    /// </summary>
    Gone,
}

/// <summary>The real server behind a door that has moods. All of it runs in the caller's thread and by his clock.</summary>
internal sealed class MoodyServer : IDisposable
{
    /// <summary>
    /// Without ec_none, so that a refusal always carries an error.
    /// </summary>
    private static readonly game.ErrorCode[] refusals = [.. Enum.GetValues<game.ErrorCode>().Where(static code => code != game.ErrorCode.ec_none)];

    private readonly string folder = Directory.CreateTempSubdirectory("restless").FullName;
    /// <summary>
    /// Port 0 lets the system choose a free one.
    /// </summary>
    private readonly TcpListener door = new(IPAddress.Loopback, 0);
    private readonly List<Line> lines = [];
    private readonly List<string> log = [];
    private readonly Random random;
    /// <summary>
    /// Null exactly while the mood is Gone, and after Dispose.
    /// </summary>
    private GameServer? server;
    private DateTimeOffset date = new(2026, 5, 4, 12, 0, 0, TimeSpan.Zero);

    public MoodyServer(Random random)
    {
        this.random = random;
        // Must come before Port is read, as the chosen port is known only once the door listens.
        door.Start();
        Port = ((IPEndPoint)door.LocalEndpoint).Port;
        Open();
    }

    /// <summary>The door's; it stays the same whoever is behind it.</summary>
    public int Port { get; }

    /// <summary>Past the door, for who is always welcome; 0 while the server is gone.</summary>
    public int InnerPort => server?.Port ?? 0;

    public Mood Mood { get; private set; }

    /// <summary>What the server had to say since the last time.</summary>
    public List<string> TakeLog()
    {
        // A copy, because the server goes on writing to the list that is cleared here.
        var taken = new List<string>(log);
        log.Clear();
        return taken;
    }

    /// <summary>
    /// Changing between Answers and Refuses keeps the server and its lines. Only coming back from
    /// Gone opens a new server, and with it the date jumps.
    /// </summary>
    public void Turn(Mood mood)
    {
        Mood = mood;
        if (mood == Mood.Gone)
            Shut();
        else if (server is null)
            Open();
    }

    /// <summary>In what a player's client is wrong about his account.</summary>
    public List<string> Differences(int player) => server?.World.Players.Find(player) is { } account ? Ledger.Differences(account) : [];

    public void Tell(string command) => server?.Tell(command);

    /// <summary>
    /// Requests are passed on before the server is updated, so it can handle them in the same call.
    /// What it then answers is carried back in the next call at the earliest.
    /// </summary>
    public void Update(double seconds)
    {
        date = date.AddSeconds(seconds);
        while (door.Pending())
            Greet(door.AcceptSocket());
        foreach (var line in lines)
            Pass(line);
        lines.RemoveAll(static line => line.IsOver);
        server?.UpdateBattles(seconds);
        server?.Update(seconds, date);
    }

    public void Dispose()
    {
        // The server has to be disposed before its folder is deleted.
        Shut();
        door.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Days may have passed since it went.</summary>
    private void Open()
    {
        // Moves the date on by 0 to 239 whole hours, at the very first opening too.
        date = date.AddHours(random.Next(10 * 24));
        server = new GameServer(new ServerSettings { Folder = folder, Log = log.Add });
    }

    private void Shut()
    {
        foreach (var line in lines)
            line.Dispose();
        lines.Clear();
        server?.Dispose();
        server = null;
    }

    private void Greet(Socket guest)
    {
        if (server is null)
            guest.Dispose();
        else
            lines.Add(new Line(guest, server.Port));
    }

    private void Pass(Line line)
    {
        // Fills the buffer from which the frames are then taken. An incomplete frame stays there
        // until a later Update brings the rest.
        line.Carry();
        while (line.TryTake(out var frame))
        {
            if (Mood == Mood.Refuses && RefusalOf(Frame.Read(frame)) is { } refusal)
                line.Answer(Frame.Write(refusal));
            else
                line.Send(frame);
        }
    }

    /// <summary>None for those that only want to come in, and for what has no code in its answer.</summary>
    private IMessage? RefusalOf(IMessage request)
    {
        if (!request.FullName.EndsWith("Req", StringComparison.Ordinal) || request is game.RoleReq or game.LoginReq or game.CreateRoleReq)
            return null;
        // The answer is found by name: a request ending in "FooReq" is answered by "FooAck". If
        // that message has no error code, null is returned and the request reaches the server
        // after all.
        if (Messages.Create(request.FullName[..^3] + "Ack") is not IAnswer answer)
            return null;
        answer.ec = refusals[random.Next(refusals.Length)];
        return (IMessage)answer;
    }

    /// <summary>From a guest to the server and back.</summary>
    private sealed class Line : IDisposable
    {
        private readonly Socket guest;
        private readonly Socket inner = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        private readonly FrameBuffer asked = new();
        private readonly byte[] buffer = new byte[65536];

        public Line(Socket guest, int port)
        {
            this.guest = guest;
            guest.NoDelay = true;
            inner.Connect(IPAddress.Loopback, port);
        }

        public bool IsOver { get; private set; }

        public bool TryTake(out ArraySegment<byte> frame) => asked.TryTake(out frame);

        public void Carry()
        {
            // Both loops empty their socket completely, and share one buffer: each piece is handed
            // on before the next is read.
            while (Read(guest) is > 0 and var count)
                asked.Append(buffer.AsSpan(0, count));
            while (Read(inner) is > 0 and var count)
                Answer(buffer.AsMemory(0, count));
            if (IsOver)
                Dispose();
        }

        public void Send(ReadOnlyMemory<byte> bytes) => Write(inner, bytes);

        public void Answer(ReadOnlyMemory<byte> bytes) => Write(guest, bytes);

        public void Dispose()
        {
            IsOver = true;
            guest.Dispose();
            inner.Dispose();
        }

        /// <summary>
        /// Returns 0 when nothing waits as well as when the line has ended; only IsOver tells the
        /// two apart.
        /// </summary>
        private int Read(Socket from)
        {
            try
            {
                // Polling with no wait keeps Receive from blocking the caller's thread. A socket
                // that is readable and yet yields 0 bytes was closed by the other side.
                if (IsOver || !from.Poll(0, SelectMode.SelectRead))
                    return 0;
                int count = from.Receive(buffer);
                IsOver |= count == 0;
                return count;
            }
            catch (SocketException)
            {
                IsOver = true;
                return 0;
            }
        }

        /// <summary>
        /// A failure ends the line instead of throwing, and on an ended line nothing is sent.
        /// </summary>
        private void Write(Socket to, ReadOnlyMemory<byte> bytes)
        {
            try
            {
                if (!IsOver)
                    to.Send(bytes.Span);
            }
            catch (SocketException)
            {
                IsOver = true;
            }
        }
    }
}
