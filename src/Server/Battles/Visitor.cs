using Protocol;

namespace Server;

/// <summary>A connection to the battle server, and the seat that it has proved to be its own.</summary>
internal sealed class Visitor(Link link)
{
    /// <summary>A client sends a few commands and a report for each frame.</summary>
    private const int MostMessages = 200;

    private double second;
    private double age;
    private int messages;
    private Seat? seat;

    public Link Link => link;

    public Seat? Seat
    {
        get => seat;
        set => link.IsKnown = (seat = value) is not null;
    }

    public IMessage? Read()
    {
        if (link.Read() is not { } message)
            return null;
        if (++messages <= MostMessages)
            return message;
        link.Close();
        return null;
    }

    /// <summary>Who never says who he is has to go.</summary>
    public void Pass(double seconds, double patience)
    {
        link.Pass(seconds);
        age += seconds;
        second += seconds;
        if (second >= 1)
            (second, messages) = (0, 0);
        if (Seat is null && age > patience)
            link.Close();
    }
}

/// <summary>A player's place in a battle. He may lose his line and come back.</summary>
internal sealed class Seat(Battle battle, int userId, string token)
{
    public Battle Battle => battle;
    public int UserId => userId;
    public string Token => token;
    public Link? Link { get; set; }
    public bool IsHere => Link is { IsOpen: true };
    public bool HasLoaded { get; set; }

    /// <summary>He has come back before the battle had a room.</summary>
    public bool IsBack { get; set; }

    /// <summary>In seconds of the battle's life.</summary>
    public double ReturnsFrom { get; set; }

    /// <summary>He plays, so his word about the battle can be waited for.</summary>
    public bool Computes => IsHere && HasLoaded && Verdict is null;

    /// <summary>The last frame that he has reported as computed.</summary>
    public int LastFrame { get; set; }

    /// <summary>How it ended, as he computed it.</summary>
    public game.GameOverReq? Report { get; set; }

    /// <summary>His verdict is out.</summary>
    public game.GameOverNtf? Verdict { get; set; }

    /// <summary>He computed something else than the others: only a battle computed anew lets him in again.</summary>
    public bool IsAstray { get; set; }

    /// <summary>He has come back from that.</summary>
    public bool HasBegunAnew { get; set; }

    /// <summary>Bytes of all his commands.</summary>
    public int Said { get; set; }

    /// <summary>His commands that wait for the next frame.</summary>
    public int Pending { get; set; }
}
