namespace ZyQ;

/// <summary>Errands on which heroes are sent: they take their time, and new ones come at fixed hours.</summary>
public static partial class Login
{
    private const int HourSeconds = 3600;
    private const int DaySeconds = 24 * HourSeconds;

    private enum QuestStatus
    {
        Running = 1,
        Finished = 2,
    }

    public static int questBuyCount;

    /// <summary>Heroes who are away. Nothing sends them yet.</summary>
    public static List<int> questHeroIdLis = new();

    public static List<int> goQuestHeroIdLis = new();

    /// <summary>Heroes proposed for the next errand; 0 where none is free.</summary>
    public static int[] HeroIdLis;

    public static int[] awayRewardsId;
    public static int[] awayRewardsCount;

    /// <summary>When each errand ends, by the server's clock. Its row counts down what is left.</summary>
    [Lasts(Until.Exit)] private static Dictionary<QuestDoing, int> questEnds = new();

    /// <summary>With each login. A row comes with the errand's end in place of the time left.</summary>
    public static void ResumeQuests()
    {
        foreach (var quest in DataManager.GameData.QuestDoing)
        {
            if (!questEnds.TryGetValue(quest, out int end))
                questEnds[quest] = end = quest.QuestTime;
            quest.QuestTime = Math.Max(0, end - GameServerSeconds);
            quest.QuestBtnStatu = (int)(quest.QuestTime == 0 ? QuestStatus.Finished : QuestStatus.Running);
        }
        lastUpateTaskTime = (float)Clock.RealTime;
        UpdateQuestAutoRefreshTime();
    }

    public static void SortQuestDoing() => StableSort.Sort(DataManager.GameData.QuestDoing, static (a, b) =>
        a.QuestBtnStatu != b.QuestBtnStatu ? b.QuestBtnStatu.CompareTo(a.QuestBtnStatu) : a.QuestTime.CompareTo(b.QuestTime));

    public static void SortQuestAccept() => StableSort.Sort(DataManager.GameData.QuestAccept, static (a, b) =>
        a.BuyIsIcon != b.BuyIsIcon ? b.BuyIsIcon.CompareTo(a.BuyIsIcon) : b.Id.CompareTo(a.Id));

    public static void GetGoHero(int heroCout)
    {
        var free = DataManager.GameData.Hero.FindAll(IsAtHome).ConvertAll(static hero => hero.HeroId);
        StableSort.Sort(free, static (a, b) => a.CompareTo(b));
        HeroIdLis = new int[heroCout];
        for (int i = 0; i < Math.Min(heroCout, free.Count); i++)
            HeroIdLis[i] = free[i];
    }

    public static int GetAvalibleHeroCount() => DataManager.GameData.Hero.FindAll(IsAtHome).Count;

    public static void UpdateQuestAutoRefreshTime()
    {
        if (gameServerNet is null || GameManager.Ins.Alive() is not { } root)
            return;
        var (seconds, period) = NextRefresh(DataManager.Constant.QuestEvent_Refresh, gameServerNet.serverTime.NowToTomorrowZeroSeconds);
        root.CurQuestAutoRefreshTime = seconds;
        root.QuestAutoRefreshTimeRate = (float)seconds / period;
    }

    /// <summary>Seconds to the next of these hours, and from the one before it. An hour has passed from its first second on.</summary>
    public static (int Seconds, int Period) NextRefresh(List<int> hours, int toMidnight)
    {
        int overNight = (24 - hours[^1] + hours[0]) * HourSeconds;
        int now = DaySeconds - toMidnight;
        int next = hours.FindIndex(hour => hour * HourSeconds > now);
        if (next < 0)
            return (toMidnight + hours[0] * HourSeconds, overNight);
        return (hours[next] * HourSeconds - now, next == 0 ? overNight : (hours[next] - hours[next - 1]) * HourSeconds);
    }

    static partial void TaskTimesCountDown(int seconds)
    {
        foreach (var quest in DataManager.GameData.QuestDoing)
        {
            if (quest.QuestTime <= 0)
                continue;
            quest.QuestTime = Math.Max(quest.QuestTime - seconds, 0);
            if (quest.QuestTime == 0)
                quest.QuestBtnStatu = (int)QuestStatus.Finished;
        }
        UpdateQuestAutoRefreshTime();
    }

    private static bool IsAtHome(Hero hero) => !questHeroIdLis.Contains(hero.HeroId);
}
