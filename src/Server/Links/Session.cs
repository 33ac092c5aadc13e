using System.Net;
using System.Net.Sockets;
using Protocol;

namespace Server;

/// <summary>One client's connection to the game server, and who he has proved to be.</summary>
internal sealed class Session(TcpLink link)
{
    /// <summary>Far more than a player's hands can ask for.</summary>
    private const int MostRequests = 50;

    /// <summary>Clients ask for the time every few seconds. Whoever is silent for so long has lost his line.</summary>
    private const double Patience = 120;

    /// <summary>Their first word is who they are.</summary>
    private const double StrangerPatience = 10;

    /// <summary>Seconds until a client has read what he was sent; what he says before that was under way already.</summary>
    private const double Reading = 1;

    private readonly Queue<(double At, Action Forget)> told = [];
    private double age;
    private double silent;
    private int requests;
    private double? closesIn;
    private Player? player;

    /// <summary>What nobody may read before the disk has what it tells of.</summary>
    private readonly List<byte[]> held = [];

    /// <summary>By which he has proved which account is his, whether it exists or not.</summary>
    public AccountToken? Token { get; set; }

    /// <summary>Whose account it is, even before he has entered.</summary>
    public Player? Player
    {
        get => player;
        set => link.IsKnown = (player = value) is not null;
    }

    /// <summary>The same once he has entered, and by this line. Nobody else speaks for him.</summary>
    public Player? Present => Player?.Session == this ? Player : null;

    /// <summary>By which of its addresses the client reached this machine.</summary>
    public IPEndPoint Here => link.Here;

    public IPAddress From => link.From;

    public bool IsOpen => link.IsOpen;

    /// <summary>Null for somebody who is being sent away.</summary>
    public Socket? Socket => closesIn is null ? link.Socket : null;

    /// <summary>
    /// Milliseconds that his requests have taken lately: who has cost least is heard first. It isn't 0 at the beginning, or whoever comes
    /// anew each time would always be the first.
    /// </summary>
    public double Cost { get; set; } = 20;

    /// <summary>Somebody who is being sent away isn't heard any more.</summary>
    public bool HasRequest() => closesIn is null && link.HasMessage();

    public IMessage? Read()
    {
        if (link.Read() is not { } message)
            return null;
        silent = 0;
        if (++requests <= MostRequests)
            return message;
        link.Close();
        return null;
    }

    /// <summary>For what is told only once: it goes when the client is heard again, for then he has it. A dead line says nothing.</summary>
    /// <param name="isAwaited">He asks for nothing more before it has come.</param>
    public void WhenRead(Action forget, bool isAwaited) => told.Enqueue((isAwaited ? age : age + Reading, forget));

    /// <summary>What goes with the message that has just come. Clients ask for the time whatever they wait for.</summary>
    public bool TryForget(IMessage heard, out Action forget)
    {
        bool isRead = told.TryPeek(out var next) && next.At <= (heard is game.GamePingReq ? age - Reading : age);
        forget = next.Forget;
        if (isRead)
            told.Dequeue();
        return isRead;
    }

    public void Send(byte[] frame) => held.Add(frame);

    /// <summary>What it tells of hasn't happened. What would have been forgotten with it comes again.</summary>
    public void TakeBack()
    {
        held.Clear();
        told.Clear();
    }

    public void Flush()
    {
        held.ForEach(link.Send);
        held.Clear();
        link.Flush();
    }

    public void Close() => link.Close();

    /// <summary>Closes the line once the client had the time to read why.</summary>
    public void CloseSoon() => closesIn ??= 1;

    public void Pass(double seconds)
    {
        link.Pass(seconds);
        age += seconds;
        closesIn -= seconds;
        silent += seconds;
        if (closesIn <= 0 || silent > (Token is null ? StrangerPatience : Patience))
            link.Close();
    }

    public void BeginSecond()
    {
        requests = 0;
        Cost /= 2;
    }
}
