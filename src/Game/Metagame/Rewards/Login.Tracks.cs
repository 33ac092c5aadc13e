namespace ZyQ;

public static partial class Login
{
    /// <summary>Nothing counts towards the season's daily rewards before the account is loaded.</summary>
    public static void UpdateDailySeasonActiveRewardCountIndex() { }
}
