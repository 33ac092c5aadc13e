namespace ZyQ;

/// <summary>What the login and the gains ask of families that are still to come. Whoever brings one takes its lines away.</summary>
public static partial class Login
{
    static partial void GuildClearInviteInfoCache();
    static partial void ClearInviteInfoCache();
    static partial void ClearTalk();
    static partial void ClearTeamTalk();
    static partial void ClearAccumulateRewardData();
    static partial void ForgetInviters();
    static partial void ForgetSystemMessages();
    static partial void ForgetDraws();

    // When another account logs in.
    static partial void ForgetDayPrizes();
    static partial void ForgetApplications();
    static partial void ForgetInvitations();

    static partial void StartQuestTimes();
    static partial void AddMatchRoomInfo(game.RoomMemberNtf member);
    static partial void EnterGuild(long id, string name, int position);

    static partial void ModifyDailyTask(game.TaskInfo task);
    static partial void ModifySpecialTask(game.TaskInfo task);
    static partial void TakeDailyActivity(int value);
    static partial void TakeSeasonStars(int value);
    static partial void SetMaxTagOfSnatchShop(int id);
}
