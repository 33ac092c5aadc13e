using Protocol;

namespace Server;

/// <summary>One client's connection to the game server, and who he has proved to be.</summary>
internal sealed class Session(Link link, string address)
{
    /// <summary>Far more than a player's hands can ask for.</summary>
    private const int MostRequests = 50;

    /// <summary>Clients ask for the time every few seconds. Whoever is silent for so long has lost his line.</summary>
    private const double Patience = 120;

    /// <summary>Their first word is who they are.</summary>
    private const double StrangerPatience = 10;

    private double silent;
    private int requests;
    private double? closesIn;

    /// <summary>What is left of his token.</summary>
    public byte[]? TokenHash { get; set; }

    /// <summary>Whose account it is, even before he has entered.</summary>
    public Player? Player { get; set; }

    /// <summary>The same once he has entered, and by this line. Nobody else speaks for him.</summary>
    public Player? Present => Player?.Session == this ? Player : null;

    /// <summary>By which of its addresses the client reached this machine.</summary>
    public string Address => address;

    public bool IsOpen => link.IsOpen;

    /// <summary>Somebody who is being sent away isn't heard any more.</summary>
    public IMessage? Read()
    {
        if (closesIn is not null || link.Read() is not { } message)
            return null;
        silent = 0;
        if (++requests <= MostRequests)
            return message;
        link.Close();
        return null;
    }

    public void Send(byte[] frame) => link.Send(frame);

    public void Flush() => link.Flush();

    public void Close() => link.Close();

    /// <summary>Closes the line once the client had the time to read why.</summary>
    public void CloseSoon() => closesIn ??= 1;

    public void Pass(double seconds)
    {
        closesIn -= seconds;
        silent += seconds;
        if (closesIn <= 0 || silent > (TokenHash is null ? StrangerPatience : Patience))
            link.Close();
    }

    public void BeginSecond() => requests = 0;
}
