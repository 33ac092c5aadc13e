namespace ZyQ;

/// <summary>Tasks of the day: each has a reward of its own, and a number of finished ones brings a prize.</summary>
public static partial class Login
{
    /// <summary>Prizes taken today.</summary>
    [Lasts(Until.Midnight)] public static List<int> taskRewardsInfo = new();

    /// <summary>Asks only for what can be had.</summary>
    [ScreenEvent(ZyQUIEvent.DailyTaskIdReward)]
    public static void OnDTIdRewardReq(int id, int wait = 10)
    {
        var data = DataManager.GameData;
        if (data.GetTaskInfoById(id) is not { } task || data.GetDailyTaskById(id) is not { } row || row.Count < task.AccomplishTimes)
            return;
        Ask<game.DTIdRewardAck>(new game.DTIdRewardReq { id = id }, wait, _ =>
        {
            row.Rewarded = true;
            SortDailyTask();
            UIEventSystem.DispachEvent(ZyQUIEvent.DailyTaskIdRewardSuccess);
        });
    }

    /// <inheritdoc cref="OnDTIdRewardReq"/>
    [ScreenEvent(ZyQUIEvent.DailyTaskReward)]
    public static void OnDTRewardReq(int prize, int wait = 10)
    {
        var data = DataManager.GameData;
        int finished = data.DailyTask.FindAll(static task => task.IsComplete).Count;
        if (taskRewardsInfo.Contains(prize) || data.GetQuestProgressInfoById(prize) is not { } row || finished < row.AccomplishQuestCount)
            return;
        Ask<game.DTRewardAck>(new game.DTRewardReq { idx = prize }, wait, answer =>
        {
            taskRewardsInfo.Add(prize);
            HandOver(CommonRewardType.Other, answer.rrs.ConvertAll(static reward => (reward.id, reward.count)));
            UIEventSystem.DispachEvent(ZyQUIEvent.DailyTaskRewardSuccess);
        });
    }

    /// <summary>They are the day's, and it begins as a whole.</summary>
    public static void ResetDailyTaskInfo()
    {
        Begin(Until.Midnight);
        SortDailyTask();
    }

    /// <summary>What is still to be done or taken comes first, and of that the finished ones.</summary>
    public static void SortDailyTask() => StableSort.Sort(DataManager.GameData.DailyTask, static (a, b) =>
    {
        if (a.Rewarded != b.Rewarded)
            return a.Rewarded.CompareTo(b.Rewarded);
        return a.IsComplete != b.IsComplete ? b.IsComplete.CompareTo(a.IsComplete) : a.Id.CompareTo(b.Id);
    });

    /// <summary>From the list that the server has just sent; it counts what the player does.</summary>
    private static void TakeOverDailyTasks()
    {
        var data = DataManager.GameData;
        foreach (var task in data.Task)
        {
            if (data.GetDailyTaskById(task.Id) is { } row)
                (row.Count, row.IsComplete, row.Rewarded) = (task.Completed, task.IsCompleted, task.Rewarded);
        }
        foreach (var prize in data.QuestProgressInfo)
        {
            if (data.GetTaskById(DayPrizes.ListedAs(prize)) is not null && !taskRewardsInfo.Contains(prize.Id))
                taskRewardsInfo.Add(prize.Id);
        }
        SortDailyTask();
    }
}
