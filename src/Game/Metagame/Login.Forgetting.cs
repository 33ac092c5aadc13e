namespace ZyQ;

/// <summary>What the login empties before the server fills it again.</summary>
public static partial class Login
{
    /// <summary>Head wear, force, friends and guilds keep their rows until their next whole list.</summary>
    private static void ForgetAccount()
    {
        var data = DataManager.GameData;
        data.ClearItem();
        data.ClearHero();
        data.ClearSkin();
        data.ClearWeapon();
        data.ClearMail();
        data.ClearCommonReward();
        GuildClearInviteInfoCache();
        ClearInviteInfoCache();
        RemoveMatchRoomInfo(null);
        UIManager.Ins.Alive()?.BroadcastEvent("CloseAllTipsEvent");
        ClearTalk();
        ForgetInviters();
        ClearTeamTalk();
        ClearAccumulateRewardData();
        ForgetSystemMessages();
        ForgetDraws();
    }

    /// <summary>Another account on this device must not inherit what the last one had claimed or asked.</summary>
    private static void ForgetPlayer()
    {
        ForgetDayPrizes();
        ForgetApplications();
        ForgetInvitations();
    }
}
