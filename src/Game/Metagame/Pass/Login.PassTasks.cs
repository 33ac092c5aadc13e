namespace ZyQ;

/// <summary>How far a task of the season pass has come.</summary>
public struct taskInfo
{
    public int id;
    public int completed;
    public int total;
    public bool rewarded;
}

/// <summary>Tasks that bring points for the season pass, and the list of tasks that a screen shows.</summary>
public static partial class Login
{
    public static int taskSeasonEndTime;
    public static List<taskInfo> dailyTaskInfo = new();
    public static List<taskInfo> specialTaskInfo = new();

    /// <summary>The answer takes the place of the whole list, whatever kind was there before.</summary>
    [ScreenEvent(ZyQUIEvent.TaskReq)]
    public static void OnTaskReq(TaskType type, int wait = 10) =>
        Ask<game.TaskAck>(new game.TaskReq { taskType = (game.TaskType)type }, wait, answer =>
        {
            taskSeasonEndTime = answer.endTime;
            DataManager.GameData.ClearTask();
            foreach (var task in answer.tasklist)
            {
                DataManager.GameData.Add(new Task
                {
                    Id = task.Id, TaskType = type, Rewarded = task.rewarded,
                    Completed = task.completed, Total = task.total, IsCompleted = task.completed >= task.total,
                });
            }
            TaskSort();
            TakeOverDailyTasks();
            UIEventSystem.DispachEvent(ZyQUIEvent.TaskReqSuccess);
        });

    /// <summary>Weekly tasks keep their old mark until the next notice.</summary>
    [ScreenEvent(ZyQUIEvent.ReceiveTaskReq)]
    public static void OnReceiveTaskReq(TaskType type, int taskId, int wait = 10) =>
        Ask<game.ReceiveTaskAck>(new game.ReceiveTaskReq { taskType = (game.TaskType)type, taskId = taskId }, wait, _ =>
        {
            if (DataManager.GameData.GetTaskById(taskId) is { } row)
                row.Rewarded = row.IsCompleted = true;
            for (int i = 0; i < dailyTaskInfo.Count; i++)
            {
                if (dailyTaskInfo[i].id == taskId)
                    dailyTaskInfo[i] = dailyTaskInfo[i] with { rewarded = true };
            }
            TaskSort();
            UIEventSystem.DispachEvent(ZyQUIEvent.ReceiveTaskReqSuccess);
        });

    [ServerNotice]
    public static void OnFrocePassTaskInfo(game.TaskInfoNtf ntf)
    {
        dailyTaskInfo = ntf.dti?.daily.ConvertAll(ToTask) ?? new();
        specialTaskInfo = ntf.sti?.special.ConvertAll(ToTask) ?? new();
    }

    public static void ModifyDailyTask(game.TaskInfo info) => Modify(dailyTaskInfo, info);

    public static void ModifySpecialTask(game.TaskInfo info) => Modify(specialTaskInfo, info);

    /// <summary>Those that are done go last; of each group the newest first.</summary>
    public static void TaskSort() => StableSort.Sort(DataManager.GameData.Task, static (a, b) =>
        a.Rewarded != b.Rewarded ? a.Rewarded.CompareTo(b.Rewarded) : b.Id.CompareTo(a.Id));

    public static bool DailyTaskRedDotStatus() => HasGift(dailyTaskInfo);

    public static bool SpecialTaskRedDotStayus() => HasGift(specialTaskInfo);

    private static taskInfo ToTask(game.TaskInfo info) => new() { id = info.Id, completed = info.completed, total = info.total, rewarded = info.rewarded };

    private static void Modify(List<taskInfo> tasks, game.TaskInfo info)
    {
        int place = tasks.FindIndex(task => task.id == info.Id);
        if (place < 0)
            return;
        tasks[place] = ToTask(info);
        TaskSort();
    }

    /// <summary>Owners of the gold pass find something to take at once.</summary>
    private static bool HasGift(List<taskInfo> tasks) =>
        forceinfo.purchased && tasks.Exists(static task => !task.rewarded && DataManager.GameData.GetTaskInfoById(task.id)?.InitiativeReceive == true);
}
