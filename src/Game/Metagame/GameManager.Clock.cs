using System.Globalization;

namespace ZyQ;

/// <summary>Count-downs and dates by the server's clock. Without a connection there is nothing to count.</summary>
public partial class GameManager
{
    /// <summary>Of the shops that change each day, the one that closes for good once it has sold out.</summary>
    private const int FishShop = 4;

    [Scripted] public int RankToNextHourTime => Login.RankToNextHourTime;

    [Scripted] public int NowToTomorrowZeroSeconds() => Login.gameServerNet?.serverTime?.NowToTomorrowZeroSeconds ?? 0;

    [Scripted]
    public int GetSecondToTomorrow()
    {
        if (Login.gameServerNet is null)
            return 0;
        return Login.userData.rewardGoldCD = NowToTomorrowZeroSeconds();
    }

    /// <summary>Below 0 when it is over.</summary>
    [Scripted]
    public int GetRemainSecondOnCurrentSeason()
    {
        if (Login.gameServerNet?.serverTime is not { } clock || Login.Season is not { EndTime.Length: > 0 } season)
            return 0;
        return (int)(Dates.Read(season.EndTime) - clock.Date(Login.GameServerSeconds, 0)).TotalSeconds;
    }

    /// <param name="snatchType">1 for the gold pool's adverts; else those of the force pool.</param>
    [Scripted]
    public int GetNextWatchVideoTime(int snatchType)
    {
        if (Login.gameServerNet is null)
            return 0;
        long next = snatchType == 1 ? Login.userData.nextWatchVideoGoldTime : Login.userData.nextWatchVideoForceTime;
        return (int)Math.Clamp(next - Login.GameServerSeconds, 0, int.MaxValue);
    }

    /// <summary>So many days after the role was made.</summary>
    [Scripted] public DateTime GetCreateRoleDatetime(int days) =>
        Login.IsConnectedGameServer() ? Login.gameServerNet.serverTime.Date((int)Login.createRoleTime, days) : new DateTime(1970, 1, 1);

    [Scripted] public string GetCreateRoleDatetimeStr(int days) => GetCreateRoleDatetime(days).ToString("yyyy/M/d", CultureInfo.InvariantCulture);

    /// <param name="activityTime">In days since the role was made.</param>
    [Scripted] public bool IsActivityExpired(int activityTime) =>
        !Login.IsConnectedGameServer() || Login.gameServerNet.serverTime.Date(Login.GameServerSeconds, 0) > GetCreateRoleDatetime(activityTime);

    /// <summary>For scripts; the server's word begins a new day by itself.</summary>
    [Scripted]
    public void TodayZeroReset()
    {
        Login.ResetDailyTaskInfo();
        var shops = DataManager.GameData.RandomShop;
        if (shops.Count > FishShop && !shops[FishShop].ShopItems.Exists(static item => item.remainCount > 0))
            Login.closeFishShop = true;
    }
}
