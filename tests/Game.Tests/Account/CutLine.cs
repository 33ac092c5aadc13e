using System.IO;
using System.Net.Sockets;
using Game.Tests.Net;
using Protocol;

namespace Game.Tests.Account;

/// <summary>
/// A line between a client and a server on this machine that breaks behind any message of either side. What is said next goes
/// nowhere; the next connection is whole again.
/// </summary>
internal sealed class CutLine(int serverPort) : IDisposable
{
    private readonly LoopbackPeer door = new();
    private readonly List<(PeerLink Client, PeerLink Server)> links = [];
    private int left = int.MaxValue;
    private string fatal;

    public int Port => door.Port;

    public bool IsCut { get; private set; }

    /// <summary>Nobody is connected.</summary>
    public bool IsIdle => links.Count == 0;

    /// <summary>The last message that came through.</summary>
    public string Last { get; private set; } = "";

    /// <summary>Called for each message before it goes on: to change it, or to count.</summary>
    public Action<IMessage> Passing { get; set; } = static _ => { };

    /// <summary>Breaks once, when so many more messages have passed.</summary>
    public void CutBehind(int messages) => (left, IsCut, Last, fatal) = (messages, false, "", null);

    /// <summary>What was to break and hasn't yet stays whole.</summary>
    public void Spare() => (left, fatal) = (int.MaxValue, null);

    /// <summary>Breaks before the next message of this kind.</summary>
    public void CutAt(string message)
    {
        CutBehind(int.MaxValue);
        fatal = message;
    }

    /// <summary>Says something to the client that the server hasn't said.</summary>
    public void Tell(IMessage message)
    {
        foreach (var (client, _) in links)
            TrySend(client, message);
    }

    /// <summary>Carries on what both sides have said.</summary>
    public void Run()
    {
        while (door.Pending)
            links.Add((door.Accept(), new PeerLink(new TcpClient("127.0.0.1", serverPort))));
        foreach (var (client, server) in links.ToArray())
        {
            bool isWhole = Carry(client, server) && Carry(server, client);
            if (isWhole && !client.IsOver && !server.IsOver)
                continue;
            client.Dispose();
            server.Dispose();
            links.Remove((client, server));
        }
    }

    public void Dispose()
    {
        foreach (var (client, server) in links)
        {
            client.Dispose();
            server.Dispose();
        }
        door.Dispose();
    }

    /// <summary>False when the line breaks here.</summary>
    private bool Carry(PeerLink from, PeerLink to)
    {
        while (left > 0)
        {
            if (!from.TryRead(out var message))
                return true;
            if (message.FullName == fatal)
                break;
            Passing(message);
            if (!TrySend(to, message))
                return false;
            // Pings come when they like.
            if (message is game.GamePingReq or game.GamePingAck or game.BattlePingReq or game.BattlePingAck)
                continue;
            Last = message.FullName;
            left--;
        }
        (IsCut, left, fatal) = (true, int.MaxValue, null);
        return false;
    }

    /// <summary>False when nobody listens any more.</summary>
    private static bool TrySend(PeerLink to, IMessage message)
    {
        try
        {
            to.Send(message);
            return true;
        }
        catch (Exception e) when (e is IOException or InvalidOperationException)
        {
            return false;
        }
    }
}
