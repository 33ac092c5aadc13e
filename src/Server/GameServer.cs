using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using Protocol;
using rowpak;
using ZyQ;

namespace Server;

/// <summary>
/// The one door to the server. It has no thread and no clock: whoever runs it calls <see cref="Update"/> every few milliseconds,
/// or when <see cref="Wait"/> returns, and says how much time has passed and what date it is.
/// </summary>
public sealed class GameServer : IDisposable
{
    private const int MostRequestBytes = 64 << 10;

    /// <summary>A login brings far less.</summary>
    private const int MostWaitingBytes = 1 << 20;

    private const int RequestsAtOnce = 20;
    private const int MostSessions = 5000;
    private const int HeardAtDoor = 500;

    /// <summary>Of one update: whoever knocks without end holds nobody else up.</summary>
    private const int MostGuests = 20;

    /// <summary>Milliseconds of one update for requests. What is left waits for the next one.</summary>
    private const double MostCost = 15;

    /// <summary>Milliseconds between two updates when nobody says anything. A town has 15 frames a second.</summary>
    private const int PauseAlone = 100, Pause = 15;

    private readonly TcpListener listener;
    private readonly Ears ears = new();
    private readonly List<Session> sessions = [];
    private readonly List<Session> asking = [];
    private readonly Door door;
    private readonly Outcomes outcomes;
    private readonly Presence presence;
    private readonly HostCommands commands;
    private readonly Beacon? beacon;
    private double sinceSecond;
    private uint turn;

    public GameServer(ServerSettings settings)
    {
        var tables = new GameData();
        if ((settings.PatchedTables ?? TableFile.Unseal(File.ReadAllBytes(settings.Tables))) is not { } file || !TableFile.TryRead(file, tables))
            throw new InvalidDataException($"{settings.Tables} is no whole table file");
        World = new World(settings, tables);
        door = new Door(MostSessions, settings.MostOfAddress);
        outcomes = new Outcomes(World);
        presence = new Presence(World);
        commands = new HostCommands(World);
        listener = new TcpListener(settings.Address, settings.Port);
        try
        {
            listener.Start();
        }
        catch (SocketException)
        {
            World.Close();
            throw;
        }
        beacon = settings.IsOpen ? LightBeacon() : null;
    }

    public int Port => ((IPEndPoint)listener.LocalEndpoint).Port;

    /// <summary>What is wrong with it only another one can mend, on the same folder. Nobody loses a battle by that.</summary>
    public bool HasToStartAnew => World.HasToStartAnew;

    internal World World { get; }

    public void Update(double seconds, DateTimeOffset date)
    {
        World.SetDate(date);
        for (int i = 0; i < MostGuests && TcpLink.Accept(listener, MostRequestBytes, MostWaitingBytes) is { } link; i++)
            Welcome(link);
        AnswerAll(ofPlayers: true);
        AnswerAll(ofPlayers: false);
        foreach (var session in sessions)
            session.Pass(seconds);
        outcomes.Take();
        beacon?.Update();
        presence.Update(sessions);
        foreach (var family in World.All<IEveryMoment>())
            World.DoAndTell(() => family.Pass(seconds), family.GetType().Name);
        sinceSecond += seconds;
        if (sinceSecond >= 1)
            PassSecond();
        bool isStored = World.Commit();
        if (!isStored)
            sessions.ForEach(static session => session.TakeBack());
        World.Requests.Commit(isStored);
        outcomes.Commit(isStored);
        foreach (var session in sessions)
            session.Flush();
    }

    /// <summary>Runs the battles. A thread may call this by its own clock, so that no frame waits for a disk.</summary>
    public void UpdateBattles(double seconds) => World.Battles.Update(seconds);

    /// <summary>Returns when it is time for the next update.</summary>
    public void Wait() => ears.Wait(sessions.Count > 0 ? Pause : PauseAlone, listener.Server, null, sessions.Select(static session => session.Socket));

    /// <summary>The same for the battles, on their thread.</summary>
    public void WaitForBattles() => World.Battles.Wait();

    /// <summary>Carries out what a host typed, and says how it went.</summary>
    public string Tell(string command) => commands.Run(command);

    /// <summary>For an end that is meant: nobody looks for the fault in his own line then.</summary>
    public void SayGoodbye()
    {
        World.SendAll(World.Players.Online, new game.GameServerKickNtf { kr = game.KickReason.kr_maintance });
        World.Outbox.Send();
        foreach (var session in sessions)
            session.Flush();
    }

    public void Dispose()
    {
        listener.Dispose();
        beacon?.Dispose();
        foreach (var session in sessions)
            session.Close();
        World.Close();
    }

    /// <summary>One question from each before the second of any, and those first who have cost least. So nobody can make the others wait.</summary>
    /// <param name="ofPlayers">Or of those who are still at the door: neither takes the others' time.</param>
    private void AnswerAll(bool ofPlayers)
    {
        double spent = 0;
        asking.Clear();
        // Listening costs, too: where many stand at the door, each is heard in turn.
        int turns = ofPlayers ? 1 : 1 + sessions.Count / HeardAtDoor;
        for (int i = ofPlayers ? 0 : (int)(turn++ % turns); i < sessions.Count; i += turns)
        {
            if (sessions[i].Player is not null == ofPlayers)
                asking.Add(sessions[i]);
        }
        for (int i = 0; i < RequestsAtOnce; i++)
        {
            asking.RemoveAll(static session => !session.HasRequest());
            asking.Sort(static (one, other) => one.Cost.CompareTo(other.Cost));
            foreach (var session in asking)
            {
                double cost = Answer(session);
                session.Cost += cost;
                spent += cost;
                if (spent > MostCost)
                    return;
            }
        }
    }

    /// <summary>Returns the milliseconds that it took.</summary>
    private double Answer(Session session)
    {
        long start = Stopwatch.GetTimestamp();
        if (session.Read() is { } request)
        {
            // He may have heard already how his battle ended, and ask for the next one.
            outcomes.Take();
            World.Requests.Take(session, request);
        }
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    /// <summary>One server of a machine can be found by itself; the others are reached by address and port.</summary>
    private Beacon? LightBeacon()
    {
        try
        {
            return new Beacon(new IPEndPoint(IPAddress.Any, Discovery.UsualPort), Port);
        }
        catch (SocketException)
        {
            return null;
        }
    }

    private void Welcome(TcpLink link)
    {
        sessions.Add(new Session(link));
        door.Admit(link);
    }

    private void PassSecond()
    {
        // A long gap is one second, not many.
        sinceSecond %= 1;
        World.ExamineDisk();
        foreach (var session in sessions)
            session.BeginSecond();
        foreach (var family in World.All<IEverySecond>())
            World.DoAndTell(family.Pass, $"{family.GetType().Name}.Pass");
    }
}
