namespace ZyQ;

/// <summary>The season pass: points bring awards, one track of them for everybody and one for owners of the gold pass.</summary>
public static partial class Login
{
    public static SForceInfo forceinfo = new();

    /// <summary>The one that runs; null if the tables don't know it.</summary>
    public static SeasonConfig Season => DataManager.GameData.GetSeasonConfigById(userData.seasonId);

    [ScreenEvent(ZyQUIEvent.ForcePassReq)]
    public static void OnForcePassReq(game.ForcePassType track, int index, int wait = 10) =>
        Ask<game.ForcePassAck>(new game.ForcePassReq { tp = track, index = index }, wait, _ =>
        {
            if (track == game.ForcePassType.free)
                forceinfo.freelist.Add(index);
            else if (track == game.ForcePassType.gold)
                forceinfo.goldList.Add(index);
            UIEventSystem.DispachEvent(ZyQUIEvent.ForcePassReqSuccess);
        });

    [ScreenEvent(ZyQUIEvent.BuyGoldForcePassReq)]
    public static void OnBuyGoldForcePassReq(int wait = 10) =>
        Ask<game.BuyGoldForcePassAck>(new game.BuyGoldForcePassReq(), wait, static _ =>
        {
            IsHaveForcePass = forceinfo.purchased = true;
            UIEventSystem.DispachEvent(ZyQUIEvent.BuyGoldForcePassReqSuccess);
        });

    /// <summary>The points themselves come with the next notice.</summary>
    [ScreenEvent(ZyQUIEvent.BuyPassPointReq)]
    public static void OnBuyPassPointReq(int number, int wait = 10) =>
        Ask<game.BuyPassPointAck>(new game.BuyPassPointReq { number = number }, wait,
            static _ => UIEventSystem.DispachEvent(ZyQUIEvent.BuyPassPointReqSuccess));

    [ServerNotice]
    public static void OnForcePassProgressNtf(game.ForcePassNtf ntf)
    {
        forceinfo.curForcePass = ntf.curForcePass;
        forceinfo.seasonEndTime = ntf.seasonEndTime;
        IsHaveForcePass = forceinfo.purchased = ntf.purchased;
        forceinfo.freelist = [.. ntf.freeList];
        forceinfo.goldList = [.. ntf.goldList];
        userData.preSeasonForceCurrency = ntf.originalRecv;
        UIManager.Ins.Alive()?.BroadcastEvent("RefreshForcePassEvent");
    }

    /// <summary>What the new season brings comes with notices of its own.</summary>
    [ServerNotice]
    public static void OnSeasonStartNtf(game.SeasonStartNtf ntf)
    {
        if (ntf.seasonId != 0)
            BeginSeason(ntf.seasonId);
        UIManager.Ins.Alive()?.SetGlobalVariableValue("g_IsNewSeason", true);
        UIManager.Ins.Alive()?.BroadcastEvent("NewSeasonStartNtfEvent");
    }

    /// <summary>An award waits. It takes more points than the award's score to light the mark.</summary>
    public static bool RewardPreviewRedDotStayus() =>
        Season is { } season &&
        (forceinfo.purchased && HasOpenAward(season.ForcePassPayAwards, forceinfo.goldList) || HasOpenAward(season.ForcePassFreeAwards, forceinfo.freelist));

    /// <summary>What an award or a privilege of the pass is good for; null for others.</summary>
    public static string GainDecribe(int id)
    {
        if ((Season?.ForcePassFreeAwards.Find(award => award.ID == id) ?? Season?.ForcePassPayAwards.Find(award => award.ID == id)) is { } found)
            return Lang.Text(found.DescId);
        return DataManager.Constant.ForcePassRes.Find(privilege => privilege.PrivilegeType == id) is { } right ? Lang.Text(right.PrivilegeText) : null;
    }

    /// <summary>How much of its currency the season can bring.</summary>
    public static int PreSeasonForceCurrencyMaxLimit()
    {
        if (Season is not { OpenTime.Length: > 0, EndTime.Length: > 0 } season)
            return 0;
        var length = Dates.Read(season.EndTime) - Dates.Read(season.OpenTime);
        int days = length.Days == 0 && length > TimeSpan.Zero ? 1 : length.Days;
        return DataManager.Constant.ExtraOriginal * days;
    }

    private static bool HasOpenAward(List<ForcePassAwards> awards, List<int> taken)
    {
        for (int i = 0; i < awards.Count; i++)
        {
            if (awards[i].ForceScore < forceinfo.curForcePass && !taken.Contains(i))
                return true;
        }
        return false;
    }
}
