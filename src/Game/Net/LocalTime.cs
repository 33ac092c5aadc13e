namespace ZyQ;

/// <summary>Unix time as the player's calendar shows it, and back, by his zone's rule for that very moment.</summary>
public static class LocalTime
{
    /// <summary>What a clock on the player's wall shows.</summary>
    public static DateTime Now => FromUnix(NowMilliseconds / 1000);

    public static double NowMilliseconds => (Clock.UtcNow - DateTime.UnixEpoch).TotalMilliseconds;

    public static DateTime FromUnix(double seconds)
    {
        var moment = DateTime.UnixEpoch.AddTicks((long)(seconds * TimeSpan.TicksPerSecond));
        return DateTime.SpecifyKind(moment + Clock.Zone.GetUtcOffset(moment), DateTimeKind.Unspecified);
    }

    public static double ToUnix(DateTime local)
    {
        var zone = Clock.Zone;
        local = DateTime.SpecifyKind(local, DateTimeKind.Unspecified);
        // The hour that is left out in spring: the clock shows the hour after it.
        var offset = zone.GetUtcOffset(zone.IsInvalidTime(local) ? local.AddHours(-1) : local);
        return (local - offset - DateTime.SpecifyKind(DateTime.UnixEpoch, DateTimeKind.Unspecified)).TotalSeconds;
    }
}
