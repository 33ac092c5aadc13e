namespace ZyQ;

/// <summary>A new day or season, for all families of the account.</summary>
public static partial class Login
{
    /// <summary>
    /// When the server says so, not by a clock of one's own: its word comes in line with its answers, so what was asked yesterday is
    /// answered before it, and goes with yesterday.
    /// </summary>
    public static void BeginDay()
    {
        // This clock may not be there yet: the nearest midnight counts.
        bool isMonday = gameServerNet?.serverTime.Date(GameServerSeconds + DaySeconds / 2, 0).DayOfWeek == DayOfWeek.Monday;
        Begin(isMonday ? Until.Monday : Until.Midnight);
        loginDays++;
        loginAccumDays++;
        SortDailyTask();
    }

    /// <summary>Several notices name the season; the first one with another ends the last.</summary>
    private static void BeginSeason(int season)
    {
        if (season == userData.seasonId)
            return;
        Begin(Until.Season);
        userData.seasonId = season;
    }
}
