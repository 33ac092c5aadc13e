namespace ZyQ;

/// <summary>What the login and the gains ask of families that are still to come. Whoever brings one takes its lines away.</summary>
public static partial class Login
{
    static partial void ClearAccumulateRewardData();
    static partial void ForgetDraws();

    // When another account logs in.
    static partial void ForgetDayPrizes();

    static partial void StartQuestTimes();

    static partial void ModifyDailyTask(game.TaskInfo task);
    static partial void ModifySpecialTask(game.TaskInfo task);
    static partial void TakeDailyActivity(int value);
    static partial void TakeSeasonStars(int value);
    static partial void SetMaxTagOfSnatchShop(int id);
}
