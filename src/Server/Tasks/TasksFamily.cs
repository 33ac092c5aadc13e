/*
 * Counts deeds towards daily and weekly tasks and pays for finished ones. Progress lives in the
 * player's TaskBook: Count raises it, BreakRow sets it back, and BeginDay forgets it when a day or
 * week is over. Each payment for a task goes through Take, whether a request asks for it or Count
 * finds that the task pays by itself. Prizes for the number of daily tasks done are kept and paid
 * separately by TakePrize.
 */
using ZyQ;

namespace Server;

/// <summary>
/// Tasks, new each day or each week. Those of the season pass are claimed there, all others on the page of the day, so that none pays
/// twice.
/// </summary>
internal sealed class TasksFamily(World world) : IFamily, IDaily, ICountsDeeds
{
    /// <summary>
    /// Values of TaskType in the tables; requests are cast to the same numbers.
    /// </summary>
    private const int Daily = 1, Weekly = 2;

    public void Register(Requests on)
    {
        on.Login<game.TaskInfoNtf>(Describe);
        on.Answer<game.TaskReq, game.TaskAck>(List);
        on.Answer<game.ReceiveTaskReq>(TakeOfPass);
        on.Answer<game.DTIdRewardReq>(TakeOfDay);
        on.Answer<game.DTRewardReq, game.DTRewardAck>(TakePrize);
    }

    public void BeginDay(Player player)
    {
        var book = player.Part<TaskBook>();
        book.Prizes.Clear();
        Renew(book, Daily);
        // Compares Mondays instead of waiting for one, so a player who stayed away still gets new
        // tasks. If Week is Monday the 3rd and he comes on Wednesday the 12th, Monday is the 10th
        // and they renew; on the 13th they stay.
        if (book.Week != world.Monday)
            Renew(book, Weekly);
        book.Week = world.Monday;
        // Has to follow Renew, which would wipe this visit from the new day's tasks. Tell comes
        // last, to show it counted.
        world.Count(player, Deed.ComeBy);
        world.Count(player, Deed.ComeByToday);
        Tell(player);
    }

    public void Count(Player player, Deed deed, int times)
    {
        if (deed.Task is not { } happened)
            return;
        var book = player.Part<TaskBook>();
        foreach (var task in world.Tables.TaskInfo)
        {
            // Finished tasks are passed over, so they cause no more notices. Tasks for gold owners
            // count for everybody, although TasksOf hides them from others.
            int before = book.CountOf(task.Id);
            if (task.AccomplishEvent != happened || before >= task.AccomplishTimes)
                continue;
            // Stops at what is needed: 8 and 5 more of 10 give 10. The sum is a long, so that a
            // huge times can't overflow.
            book.Counts[task.Id] = (int)Math.Min((long)before + times, task.AccomplishTimes);
            // Take tells the progress itself for a task that pays by itself; a notice is needed
            // here only if it didn't pay.
            if (!PaysByItself(task) || !Take(player, task))
                TellProgress(player, task);
        }
    }

    /// <summary>What has to happen in a row begins anew.</summary>
    public void BreakRow(Player player, AccomplishEvent row)
    {
        var book = player.Part<TaskBook>();
        foreach (var task in world.Tables.TaskInfo)
        {
            // A finished row stays finished: of 3 wins needed, 2 fall back to none, but 3 remain
            // and can be claimed. A count of zero has nothing to tell.
            if (task.AccomplishEvent != row || book.CountOf(task.Id) is 0 || IsDone(book, task))
                continue;
            book.Counts.Remove(task.Id);
            TellProgress(player, task);
        }
    }

    public void Tell(Player player)
    {
        var notice = new game.TaskInfoNtf();
        Describe(player, notice);
        player.Send(notice);
    }

    private void Describe(Player player, game.TaskInfoNtf notice)
    {
        notice.dti = new game.DailyTaskInfo();
        notice.sti = new game.SpecialTaskInfo();
        // Only tasks of the pass go into this notice; the others are answered by List.
        notice.dti.daily.AddRange(TasksOf(player, Daily).Where(static task => task.HaveForcePass).Select(task => Info(player, task)));
        notice.sti.special.AddRange(TasksOf(player, Weekly).Where(static task => task.HaveForcePass).Select(task => Info(player, task)));
    }

    private game.ErrorCode List(Player player, game.TaskReq request, game.TaskAck answer)
    {
        answer.taskType = request.taskType;
        answer.curForcePass = player.Part<PassState>().Points;
        answer.endTime = world.Family<Season>().End;
        answer.tasklist.AddRange(TasksOf(player, (int)request.taskType).Select(task => Info(player, task)));
        // Taken prizes are listed among the daily tasks, as finished rows.
        if (request.taskType == game.TaskType.daily)
            answer.tasklist.AddRange(TakenPrizes(player));
        return game.ErrorCode.ec_none;
    }

    private game.ErrorCode TakeOfPass(Player player, game.ReceiveTaskReq request)
    {
        // Searching in TasksOf refuses a task of another type, or one for gold owners if he isn't
        // one. Take runs only after that, as it pays at once.
        if (TasksOf(player, (int)request.taskType).FirstOrDefault(task => task.Id == request.taskId) is not { HaveForcePass: true } task || !Take(player, task))
            return game.ErrorCode.ec_buylimit;
        if (task.QuestRewards.Find(static reward => reward.ID == Gains.Original) is { } currency)
            world.Family<PassFamily>().Receive(player, currency.Count);
        return game.ErrorCode.ec_none;
    }

    private game.ErrorCode TakeOfDay(Player player, game.DTIdRewardReq request) =>
        world.Tables.GetTaskInfoById(request.id) is { HaveForcePass: false } task && Take(player, task) ? game.ErrorCode.ec_none : game.ErrorCode.ec_buylimit;

    private game.ErrorCode TakePrize(Player player, game.DTRewardReq request, game.DTRewardAck answer)
    {
        var book = player.Part<TaskBook>();
        // Counts daily tasks that are done, whether or not their own reward was claimed. Rows
        // without a task in the tables don't count.
        int finished = world.Tables.DailyTask.Count(row => world.Tables.GetTaskInfoById(row.Id) is { } task && IsDone(book, task));
        if (world.Tables.GetQuestProgressInfoById(request.idx) is not { } prize || book.Prizes.Contains(prize.Id) || finished < prize.AccomplishQuestCount)
            return game.ErrorCode.ec_buylimit;
        book.Prizes.Add(prize.Id);
        Give(Gains.Gold, prize.Gold);
        Give(Gains.Original, prize.Token);
        // Next leaves out its upper end, hence the 1: Min 2 and Max 4 give 2, 3 or 4. A Max below
        // Min gives just Min.
        foreach (var reward in prize.AccomplishQuestRewards)
            Give(reward.ID, world.Chance.Next(reward.Min, Math.Max(reward.Min, reward.Max) + 1));
        return game.ErrorCode.ec_none;

        void Give(int id, int count)
        {
            if (count <= 0)
                return;
            // The answer names what Award returned, not what was asked for.
            var won = world.Gains.Award(player, id, count);
            answer.rrs.Add(new game.DTReward { id = won.ID, count = won.Count });
        }
    }

    private IEnumerable<game.TaskInfo> TakenPrizes(Player player) =>
        world.Tables.QuestProgressInfo.Where(prize => player.Part<TaskBook>().Prizes.Contains(prize.Id)).Select(static prize => new game.TaskInfo
        {
            Id = DayPrizes.ListedAs(prize), completed = prize.AccomplishQuestCount, total = prize.AccomplishQuestCount, rewarded = true,
        });

    /// <summary>
    /// Pays a task once, and returns false with nothing changed if it isn't done or was paid.
    /// Whether the player may have it is for the caller to check.
    /// </summary>
    private bool Take(Player player, TaskInfo task)
    {
        var book = player.Part<TaskBook>();
        if (!IsDone(book, task) || book.Rewarded.Contains(task.Id))
            return false;
        // Marked before TellProgress, so that the notice shows it as rewarded.
        book.Rewarded.Add(task.Id);
        foreach (var reward in task.QuestRewards)
            world.Gains.Award(player, reward.ID, reward.Count);
        if (task.HaveForcePass)
            TellProgress(player, task);
        return true;
    }

    /// <summary>Points of the pass: no mark would tell that they wait.</summary>
    private static bool PaysByItself(TaskInfo task) => task is { HaveForcePass: true, InitiativeReceive: false, DailyOwn: false };

    private static bool IsDone(TaskBook book, TaskInfo task) => book.CountOf(task.Id) >= task.AccomplishTimes;

    /// <summary>Some are for owners of the gold pass.</summary>
    private IEnumerable<TaskInfo> TasksOf(Player player, int type)
    {
        bool hasGold = player.Part<PassState>().HasGold;
        return world.Tables.TaskInfo.Where(task => task.TaskType == type && (hasGold || !task.DailyOwn));
    }

    private void Renew(TaskBook book, int type)
    {
        // Forgets the mark of payment along with the count, so a task can be earned again; a
        // reward not claimed by then is gone.
        foreach (var task in world.Tables.TaskInfo)
        {
            if (task.TaskType == type)
                book.Forget(task.Id);
        }
    }

    /// <summary>The page of the day asks by itself.</summary>
    private void TellProgress(Player player, TaskInfo task)
    {
        if (task.HaveForcePass)
            world.Gains.Tell(player, new game.GainData { dt = task.TaskType == Weekly ? game.DataType.SPECIALTASK : game.DataType.DAILYTASK, dti = Info(player, task) });
    }

    private static game.TaskInfo Info(Player player, TaskInfo task)
    {
        var book = player.Part<TaskBook>();
        return new game.TaskInfo { Id = task.Id, completed = book.CountOf(task.Id), total = task.AccomplishTimes, rewarded = book.Rewarded.Contains(task.Id) };
    }
}
