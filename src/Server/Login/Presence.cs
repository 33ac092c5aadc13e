namespace Server;

/// <summary>Notices whose line is gone, and when a new day begins for those who stay.</summary>
internal sealed class Presence(World world)
{
    private DateOnly today;

    public void Update(List<Session> sessions)
    {
        foreach (var session in sessions)
        {
            if (!session.IsOpen && session.Present is { } player)
                world.DoAndTell(() => Leave(world, player), nameof(Leave));
        }
        sessions.RemoveAll(static session => !session.IsOpen);
        if (today == world.Today)
            return;
        today = world.Today;
        foreach (var player in world.Players.Online.ToArray())
            world.DoAndTell(() => BeginDay(world, player), nameof(BeginDay));
    }

    public static void Leave(World world, Player player)
    {
        player.Session = null;
        world.Players.Online.Remove(player);
        foreach (var family in world.All<IPresence>())
            family.Leave(player);
    }

    /// <summary>Does nothing if this player's day has begun.</summary>
    public static void BeginDay(World world, Player player)
    {
        var days = player.Part<LoginDays>();
        // A clock that is set back across midnight comes to the same day again.
        if (days.Last.DayNumber - world.Today.DayNumber is 0 or 1)
            return;
        days.Last = world.Today;
        days.Count++;
        foreach (var family in world.All<IDaily>())
            family.BeginDay(player);
    }
}

/// <summary>On which days a player was there.</summary>
[Stored("days")]
internal sealed class LoginDays
{
    public DateOnly Last { get; set; }
    public int Count { get; set; }
}
