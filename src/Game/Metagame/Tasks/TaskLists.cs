using rowpak;

namespace ZyQ;

/// <summary>The tasks of the day, those to be taken first.</summary>
public class TasksOfDay : GivenRows
{
    protected override IEnumerable<object> Records => DataManager.GameData.DailyTask.ConvertAll(static row => (object)DataManager.GameData.GetTaskInfoById(row.Id));

    protected override void OnActivated()
    {
        UIEventSystem.AddEventListen(ZyQUIEvent.TaskReqSuccess, OnNews);
        base.OnActivated();
    }

    protected override void OnDeactivated() => UIEventSystem.RemoveEventListen(ZyQUIEvent.TaskReqSuccess, OnNews);

    private void OnNews(object[] args) => Renew();
}

/// <summary>The prizes for a number of them.</summary>
public class PrizesOfDay : GivenRows
{
    protected override IEnumerable<object> Records => DataManager.GameData.QuestProgressInfo;
}

/// <summary>Asks how far the tasks of the day are whenever it comes into sight, so that a dot can tell of them. Nobody sees it waiting.</summary>
public class AsksForTasks : Component
{
    protected override void OnActivated()
    {
        if (Login.IsConnectedGameServer())
            UIEventSystem.DispachEvent(ZyQUIEvent.TaskReq, TaskType.daily, 0);
    }
}

/// <summary>Tasks that bring points for the season pass: those of the day, then those of the week.</summary>
public class PassTasks : GivenRows
{
    protected override IEnumerable<object> Records
    {
        get
        {
            foreach (var tasks in new[] { Login.dailyTaskInfo, Login.specialTaskInfo })
            {
                foreach (var task in tasks)
                {
                    if (DataManager.GameData.GetTaskInfoById(task.id) is { } row)
                        yield return row;
                }
            }
        }
    }
}

/// <summary>All achievements, also those that the player's card leaves out. What waits to be taken comes first.</summary>
public class AchievementList : GivenRows
{
    protected override IEnumerable<object> Records
    {
        get
        {
            var rows = new List<AchievementInfo>(DataManager.GameData._AchievementInfoById.Values);
            StableSort.Sort(rows, static (a, b) => Waits(a) != Waits(b) ? Waits(b).CompareTo(Waits(a)) : a.Id.CompareTo(b.Id));
            return rows;
        }
    }

    private static bool Waits(AchievementInfo row) => Goal.Of(row).CanBeTaken;
}

/// <summary>The rewards of one activity.</summary>
public class ActivityRewards : GivenRows
{
    /// <summary>0: those of the day.</summary>
    [Authored] public int activity;

    protected override IEnumerable<object> Records => activity == 0
        ? DataManager.GameData.DailyActivityRewardConfig
        : DataManager.GameData.ActivityRewardConfig.FindAll(reward => reward.ActivityId == activity);
}

/// <summary>The goods of a prize for finished tasks, whose table has a column for each kind of money.</summary>
public class PrizeGoods : Component, IShowsColumn
{
    [Authored] public GoodList goods;

    void IShowsColumn.Show(DataObject record, DataField column)
    {
        var prize = (QuestProgressInfo)record;
        var all = new List<OutcomeItem>();
        Add(DataManager.goldId, prize.Gold);
        Add(DataManager.originalCurrencyId, prize.Token);
        prize.AccomplishQuestRewards.ForEach(reward => Add(reward.ID, reward.Max));
        goods.Show(all);

        void Add(int id, int count)
        {
            if (count > 0)
                all.Add(new OutcomeItem { ID = id, Count = count });
        }
    }
}
