using ZyQ;

namespace Game.Tests.Account;

/// <summary>The season pass and the tasks that bring its points.</summary>
public sealed class PassTests : IDisposable
{
    private readonly GameServerSide server = new();

    public void Dispose() => server.Dispose();

    private static SeasonConfig Season => DataManager.GameData.GetSeasonConfigById(Login.userData.seasonId);

    /// <summary>Free awards at 35, 105, 175 ..., as the gold ones.</summary>
    [Theory]
    [InlineData(35, false, "", "", false)] // it takes more than the score
    [InlineData(36, false, "", "", true)]
    [InlineData(120, false, "0", "", true)]
    [InlineData(120, false, "0 1", "", false)]
    [InlineData(120, true, "0 1", "0", true)]
    [InlineData(120, true, "0 1", "0 1", false)]
    public void The_mark_says_that_an_award_waits(int points, bool hasGoldPass, string free, string gold, bool isLit)
    {
        var notice = new game.ForcePassNtf { curForcePass = points, purchased = hasGoldPass };
        notice.freeList.AddRange(Numbers(free));
        notice.goldList.AddRange(Numbers(gold));
        server.Tell(notice);
        Assert.Equal(isLit, server.Root.RewardPreviewRedDotStayus());
        Assert.Equal(hasGoldPass, Login.IsHaveForcePass);
    }

    [Theory]
    [InlineData(game.ForcePassType.free)]
    [InlineData(game.ForcePassType.gold)]
    public void A_taken_award_is_marked_on_its_track(game.ForcePassType track)
    {
        UIEventSystem.DispachEvent(ZyQUIEvent.ForcePassReq, track, 3, 10);
        var asked = server.Read<game.ForcePassReq>();
        Assert.Equal((track, 3), (asked.tp, asked.index));
        server.Tell(new game.ForcePassAck());
        Assert.True(server.Root.ForcePassisRecevice((int)track, 3));
        Assert.False(server.Root.ForcePassisRecevice(3 - (int)track, 3));
    }

    [Fact]
    public void Levels_keep_the_repeats_of_the_free_track_only()
    {
        Season.ForcePassFreeAwards = [new() { ForceScore = 10 }, new() { ForceScore = 20 }, new() { ForceScore = 20 }];
        Season.ForcePassPayAwards = [new() { ForceScore = 20 }, new() { ForceScore = 30 }, new() { ForceScore = 30 }];
        Assert.Equal([10, 20, 20, 30], server.Root.ForcePass());
    }

    [Theory]
    [InlineData("2026-01-01 00:00:00", "2026-04-01 00:00:00", 90)]
    [InlineData("2026-01-01 00:00:00", "2026-01-01 06:00:00", 1)]
    [InlineData("2026-01-03 00:00:00", "2026-01-01 00:00:00", -2)]
    public void Each_day_of_a_season_adds_to_what_it_can_bring(string open, string end, int days)
    {
        (Season.OpenTime, Season.EndTime) = (open, end);
        Assert.Equal(days * DataManager.Constant.ExtraOriginal, server.Root.PreSeasonForceCurrencyMaxLimit());
    }

    [Fact]
    public void A_list_of_tasks_takes_the_place_of_the_one_before()
    {
        Ask(TaskType.special, new game.TaskInfo { Id = 21, completed = 1, total = 10 });
        Ask(TaskType.daily, new game.TaskInfo { Id = 12, completed = 2, total = 2, rewarded = true },
            new game.TaskInfo { Id = 13, completed = 1, total = 1 }, new game.TaskInfo { Id = 14, total = 5 });
        Assert.Equal([(14, false), (13, true), (12, true)], DataManager.GameData.Task.ConvertAll(static task => (task.Id, task.IsCompleted)));
        Assert.Null(DataManager.GameData.GetTaskById(21));
    }

    [Fact]
    public void A_claimed_task_is_marked_everywhere_but_among_the_weekly_ones()
    {
        var notice = new game.TaskInfoNtf { dti = new(), sti = new() };
        notice.dti.daily.Add(new game.TaskInfo { Id = 11, completed = 1, total = 1 });
        notice.sti.special.Add(new game.TaskInfo { Id = 11, completed = 1, total = 1 });
        server.Tell(notice);
        server.Tell(new game.ForcePassNtf { purchased = true });
        Ask(TaskType.daily, new game.TaskInfo { Id = 11, completed = 1, total = 1 });
        Assert.True(server.Root.DailyTaskRedDotStatus());

        UIEventSystem.DispachEvent(ZyQUIEvent.ReceiveTaskReq, TaskType.daily, 11, 10);
        server.Read<game.ReceiveTaskReq>();
        server.Tell(new game.ReceiveTaskAck());
        Assert.True(DataManager.GameData.GetTaskById(11).Rewarded);
        Assert.Equal((false, true), (server.Root.DailyTaskRedDotStatus(), server.Root.SpecialTaskRedDotStayus()));
    }

    private void Ask(TaskType type, params game.TaskInfo[] tasks)
    {
        UIEventSystem.DispachEvent(ZyQUIEvent.TaskReq, type, 10);
        Assert.Equal((int)type, (int)server.Read<game.TaskReq>().taskType);
        var answer = new game.TaskAck();
        answer.tasklist.AddRange(tasks);
        server.Tell(answer);
    }

    private static IEnumerable<int> Numbers(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse);
}
