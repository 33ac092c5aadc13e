using Protocol;

namespace Server;

/// <summary>A player, present or not. Hold on to his number rather than to him.</summary>
internal sealed class Player(int id, string name, World world) : Record($"user/{id}", world.Records)
{
    public int Id => id;

    public string Name { get; set; } = name;

    /// <summary>His connection, from the end of his login on.</summary>
    public Session? Session { get; set; }

    /// <summary>By which of its addresses he reaches this machine. Its battle servers have the same.</summary>
    public string Address { get; set; } = "127.0.0.1";

    public bool IsOnline => Session is not null;

    /// <summary>Follows behind the answer to the current request. Who is away misses it.</summary>
    public void Send(IMessage notice)
    {
        if (Session is not null)
            world.Outbox.Add(Session, notice);
    }
}
