using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using Protocol;

namespace Server;

/// <summary>
/// Runs battles, all on one port, over TCP and over datagrams. It knows neither accounts nor the game: it lets players in by the
/// tokens that the game server gave them, and hands their commands to everybody in numbered frames. One thread updates it;
/// orders may come from another.
/// </summary>
internal sealed class BattleServer : IDisposable
{
    private const int MostBytes = 64 << 10;

    /// <summary>More than the frames of the longest battle that somebody comes back to.</summary>
    private const int MostWaitingBytes = 16 << 20;

    private const int MostVisitors = 5000;

    /// <summary>Of one update: whoever knocks without end holds no battle up.</summary>
    private const int MostGuests = 20;
    private const double StrangerPatience = 10;

    /// <summary>Milliseconds between two updates when nobody says anything: battles have 15 frames a second, and lost datagrams are sent again.</summary>
    private const int PauseAlone = 100, Pause = 4;

    private readonly TcpListener tcp;
    private readonly KcpListener kcp;
    private readonly Ears ears = new();
    private readonly ConcurrentQueue<BattleOrder> orders = new();
    private readonly ConcurrentQueue<BattleOutcome> outcomes = new();
    private readonly List<Visitor> visitors = [];
    private readonly List<Battle> battles = [];
    private readonly Dictionary<string, Seat> seats = new(StringComparer.Ordinal);

    private readonly Action<string> log;
    private readonly Door door;

    public BattleServer(ServerSettings settings)
    {
        log = settings.Log;
        door = new Door(MostVisitors, settings.MostOfAddress);
        // Clients that can't get through with datagrams come back to the same port over TCP.
        (tcp, kcp) = Listen(settings);
    }

    public int Port => ((IPEndPoint)tcp.LocalEndpoint).Port;

    /// <summary>The battles that are known, ended ones included. For the thread that updates.</summary>
    public IReadOnlyList<Battle> Battles => battles;

    public void Order(BattleOrder order) => orders.Enqueue(order);

    public bool TryTake(out BattleOutcome outcome) => outcomes.TryDequeue(out outcome!);

    public void Update(double seconds)
    {
        OpenOrdered();
        Accept();
        foreach (var visitor in visitors)
        {
            Listen(visitor);
            visitor.Pass(seconds, StrangerPatience);
        }
        foreach (var battle in battles)
            Run(battle, seconds);
        Forget();
        foreach (var visitor in visitors)
            visitor.Link.Flush();
        visitors.RemoveAll(static visitor => !visitor.Link.IsOpen);
    }

    /// <summary>Whoever has a battle ordered comes by himself, so orders wake nobody.</summary>
    public void Wait()
    {
        bool isQuiet = visitors.Count == 0 && battles.TrueForAll(static battle => battle.IsOver);
        ears.Wait(isQuiet ? PauseAlone : Pause, tcp.Server, kcp.Socket, visitors.Select(static visitor => visitor.Link.Socket));
    }

    public void Dispose()
    {
        foreach (var visitor in visitors)
            visitor.Link.Close();
        tcp.Dispose();
        kcp.Dispose();
    }

    /// <summary>Beside the game server's port if that is free: who lets players in through a router must know it.</summary>
    private static (TcpListener, KcpListener) Listen(ServerSettings settings)
    {
        for (int port = settings.Port is 0 or IPEndPoint.MaxPort ? 0 : settings.Port + 1; ; port = 0)
        {
            var tcp = new TcpListener(settings.Address, port);
            try
            {
                tcp.Start();
                return (tcp, new KcpListener((IPEndPoint)tcp.LocalEndpoint, new KcpSettings { SendWindow = 128 }));
            }
            catch (SocketException) when (port != 0 || tcp.Server.IsBound)
            {
                tcp.Dispose();
            }
        }
    }

    /// <summary>A fault costs one player his line, and nobody else anything.</summary>
    private void Listen(Visitor visitor)
    {
        try
        {
            while (visitor.Read() is { } message)
                Handle(visitor, message);
        }
        catch (Exception e)
        {
            log($"a message to a battle failed: {e}");
            visitor.Link.Close();
        }
    }

    private void Run(Battle battle, double seconds)
    {
        try
        {
            battle.Update(seconds);
        }
        catch (Exception e)
        {
            log($"a battle failed: {e}");
            battle.Abandon();
        }
    }

    private void OpenOrdered()
    {
        while (orders.TryDequeue(out var order))
        {
            var battle = new Battle(order, outcomes.Enqueue, log);
            battles.Add(battle);
            foreach (var seat in battle.Seats)
                seats.Add(seat.Token, seat);
        }
    }

    /// <summary>Tokens of a forgotten battle open nothing any more.</summary>
    private void Forget()
    {
        foreach (var battle in battles)
        {
            if (!battle.IsForgotten)
                continue;
            foreach (var seat in battle.Seats)
            {
                seat.Link?.Close();
                seats.Remove(seat.Token);
            }
        }
        battles.RemoveAll(static battle => battle.IsForgotten);
    }

    private void Accept()
    {
        for (int i = 0; i < MostGuests && TcpLink.Accept(tcp, MostBytes, MostWaitingBytes) is { } link; i++)
            Welcome(link);
        kcp.Update();
        for (int i = 0; i < MostGuests && kcp.TryAccept(out var session); i++)
            Welcome(new KcpLink(session, MostBytes));
    }

    private void Welcome(Link link)
    {
        visitors.Add(new Visitor(link));
        door.Admit(link);
    }

    private void Handle(Visitor visitor, IMessage message)
    {
        switch (message)
        {
            case game.BattlePingReq:
                visitor.Link.Send(new game.BattlePingAck());
                break;
            case game.BattleLoginReq login:
                var (refusal, seat) = Find(login.userId, login.token);
                if (seat is not null)
                    seat.Battle.Admit(seat, visitor);
                else
                    visitor.Link.Send(new game.BattleLoginAck { ec = refusal });
                break;
            case game.ReBattleReq wanted:
                if (Find(wanted.userId, wanted.token).Seat is { } own)
                    own.Battle.Return(own, visitor, wanted.frameCount);
                else
                    visitor.Link.Send(new game.ReBattleAck { ec = game.ErrorCode.ec_notinbattle });
                break;
            default:
                // Nothing else is heard from those who haven't said who they are.
                if (visitor.Seat is { } known && known.Link == visitor.Link)
                    known.Battle.Handle(known, message);
                break;
        }
    }

    private (game.ErrorCode Refusal, Seat? Seat) Find(int userId, string token)
    {
        // A player can be faster than the round in which his battle is opened.
        OpenOrdered();
        if (seats.TryGetValue(token, out var seat) && seat.UserId == userId)
            return (game.ErrorCode.ec_none, seat);
        bool isKnown = battles.Exists(battle => !battle.IsOver && battle.Seats.Any(each => each.UserId == userId));
        return (isKnown ? game.ErrorCode.ec_tokeninvalid : game.ErrorCode.ec_notinbattle, null);
    }
}
