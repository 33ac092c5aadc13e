namespace Server;

/// <summary>Notices whose line is gone, and when a new day begins for those who stay.</summary>
internal sealed class Presence(World world)
{
    /// <summary>As many as a clock may jump over and back without a day that comes again.</summary>
    private const int MostDays = 60;

    private DateOnly today;

    public void Update(List<Session> sessions)
    {
        foreach (var session in sessions)
        {
            if (!session.IsOpen && session.Present is { } player)
                world.DoAndTell(() => Leave(world, player), nameof(Leave));
        }
        sessions.RemoveAll(static session => !session.IsOpen);
        if (today == world.Today || world.Trouble != game.ErrorCode.ec_none)
            return;
        world.Do(CompareClock, nameof(CompareClock));
        foreach (var player in world.Players.Online.ToArray())
            world.DoAndTell(() => BeginDay(world, player), nameof(BeginDay));
        // A day that the disk doesn't take begins again, for those for whom it hasn't.
        if (world.Trouble == game.ErrorCode.ec_none)
            today = world.Today;
    }

    /// <summary>A host has to know why players tell of days that haven't come. Around midnight a clock may well be set back by one.</summary>
    private void CompareClock()
    {
        var calendar = world.Shared.Part<Calendar>();
        if (calendar.Today.DayNumber - world.Today.DayNumber > 1)
            world.Log($"The clock showed {calendar.Today:yyyy-MM-dd}, and now it is {world.Today:yyyy-MM-dd}. What had begun by then doesn't begin again, and nobody waits for it");
        calendar.Today = world.Today;
    }

    public static void Leave(World world, Player player)
    {
        player.Session = null;
        world.Players.Online.Remove(player);
        foreach (var family in world.All<IPresence>())
            family.Leave(player);
    }

    /// <summary>Each day of the calendar begins once for a player, however often the clock comes to it.</summary>
    public static void BeginDay(World world, Player player)
    {
        var days = player.Part<LoginDays>();
        // One that is set back across midnight comes to the end of the day before.
        if (days.Last.DayNumber - world.Today.DayNumber is 0 or 1 || days.Past.Contains(world.Today))
            return;
        days.Past.Add(days.Last);
        if (days.Past.Count > MostDays)
            days.Past.RemoveAt(0);
        days.Last = world.Today;
        days.Count++;
        foreach (var family in world.All<IDaily>())
            family.BeginDay(player);
    }
}

/// <summary>The day that the server saw last.</summary>
[Stored("calendar")]
internal sealed class Calendar
{
    public DateOnly Today { get; set; }
}

/// <summary>On which days a player was there.</summary>
[Stored("days")]
internal sealed class LoginDays
{
    /// <summary>The one that runs for him: whatever is of a day belongs to it.</summary>
    public DateOnly Last { get; set; }

    /// <summary>Those before it.</summary>
    public List<DateOnly> Past { get; } = [];

    public int Count { get; set; }
}
