using System.Globalization;

namespace ZyQ;

/// <summary>Activities and their rewards, and what goes on everywhere at once.</summary>
public static partial class Login
{
    /// <summary>Something that goes on for everybody, between two seconds of the server's clock.</summary>
    public class GlobalActivety
    {
        public int itemType;
        public long starTime;
        public long endTime;
        public int param1;
        public string param1_desc;
        public int param2;
        public string param2_desc;
    }

    private const int DailyActivity = 1;

    public static List<GlobalActivety> globalActivety = new();

    [ScreenEvent(ZyQUIEvent.ActivityReward)]
    public static void OnActivityRewardReq(int id, int actType, int wait = 10)
    {
        var row = RewardOf(id, actType);
        if (row is not { Rewarded: false })
        {
            Log.Error($"活动奖励 {id} {actType} 不存在或者已领取！");
            return;
        }
        Ask<game.ActivityRewardAck>(new game.ActivityRewardReq { id = id, actType = actType }, wait, _ =>
        {
            row.Rewarded = true;
            SortActivityRewardConfig();
            UIEventSystem.DispachEvent(ZyQUIEvent.ActivityRewardSuccess);
        });
    }

    [ServerNotice]
    public static void OnActivityRewardNtf(game.ActivityRewardNtf ntf)
    {
        foreach (var info in ntf.list)
        {
            if (!TakeOver(DataManager.GameData.GetActivityRewardConfigById(info.Id), info))
                continue;
            // A number of one digit is no player.
            if (info.param1_desc.Length > 1 && int.TryParse(info.param1_desc, NumberStyles.Integer, CultureInfo.InvariantCulture, out int inviter))
                referrerId = inviter;
        }
        foreach (var info in ntf.dailyList)
            TakeOver(DataManager.GameData.GetDailyActivityRewardConfigById(info.Id), info);
        SortActivityRewardConfig();
    }

    [ServerNotice]
    public static void OnGlobalActivetyNtf(game.GlobalActivetyNtf ntf) => globalActivety = ntf.list.ConvertAll(static item => new GlobalActivety
    {
        itemType = item.itmetype, starTime = item.starttime, endTime = item.endtime,
        param1 = item.param1, param1_desc = item.param1_desc, param2 = item.param2, param2_desc = item.param2_desc,
    });

    /// <summary>What can be taken comes first, and what was taken last.</summary>
    public static void SortActivityRewardConfig()
    {
        StableSort.Sort(DataManager.GameData.ActivityRewardConfig, InOrder);
        StableSort.Sort(DataManager.GameData.DailyActivityRewardConfig, InOrder);
    }

    /// <summary>The period of such an activity that runs now; 0 for none.</summary>
    public static int OpenActivityID(int which)
    {
        var now = LocalTime.FromUnix(GameServerSeconds);
        return DataManager.GameData.ActivityConfig.Find(period => (int)period.WhichActivity == which && period.IsOpen(now))?.Id ?? 0;
    }

    public static bool GlobalActivetyIsOpen(int type)
    {
        int now = GameServerSeconds;
        return globalActivety.Exists(activity => activity.itemType == type && activity.starTime <= now && activity.endTime >= now);
    }

    private static IActivityReward RewardOf(int id, int actType) => actType == DailyActivity
        ? DataManager.GameData.GetDailyActivityRewardConfigById(id)
        : DataManager.GameData.GetActivityRewardConfigById(id);

    private static bool TakeOver(IActivityReward row, game.ActivityRewardData info)
    {
        if (row is null)
            return false;
        row.Rewarded = info.rewarded;
        row.CanRewarded = info.available;
        row.SetProgress(info.param1, info.param1_desc, info.param2, info.param2_desc);
        return true;
    }

    private static int InOrder(IActivityReward a, IActivityReward b)
    {
        int byPlace = PlaceOf(a).CompareTo(PlaceOf(b));
        return byPlace != 0 ? byPlace : a.Id.CompareTo(b.Id);
    }

    private static int PlaceOf(IActivityReward row) => row.Rewarded ? 2 : row.CanRewarded ? 0 : 1;
}
