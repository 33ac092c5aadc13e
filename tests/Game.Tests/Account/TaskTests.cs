using ZyQ;

namespace Game.Tests.Account;

/// <summary>Daily tasks, achievements, activities and errands.</summary>
public sealed class TaskTests : IDisposable
{
    private readonly GameServerSide server = new();

    public void Dispose() => server.Dispose();

    private static GameData Data => DataManager.GameData;

    [Fact]
    public void Only_what_can_be_had_is_asked_for()
    {
        UIEventSystem.DispachEvent(ZyQUIEvent.DailyTaskIdReward, 2, 10);
        UIEventSystem.DispachEvent(ZyQUIEvent.DailyTaskIdReward, 77, 10);
        UIEventSystem.DispachEvent(ZyQUIEvent.DailyTaskReward, 1, 10);
        UIEventSystem.DispachEvent(ZyQUIEvent.AchievementChangeGridReq, 10);
        UIEventSystem.DispachEvent(ZyQUIEvent.ActivityReward, 999, 0, 10);
        Data.GetDailyTaskById(1).Count = 3;
        UIEventSystem.DispachEvent(ZyQUIEvent.DailyTaskIdReward, 1, 10);
        Assert.Equal(1, server.Read<game.DTIdRewardReq>().id);
        Assert.Equal(["game.DTIdRewardReq"], Login.intercept.Keys);
        server.Tell(new game.DTIdRewardAck());
        Assert.Equal(1, Data.DailyTask[^1].Id);
    }

    [Fact]
    public void A_prize_comes_once_a_day()
    {
        Data.DailyTask.ForEach(static task => task.IsComplete = task.Id <= 2);
        UIEventSystem.DispachEvent(ZyQUIEvent.DailyTaskReward, 1, 10);
        server.Read<game.DTRewardReq>();
        var answer = new game.DTRewardAck();
        answer.rrs.Add(new game.DTReward { id = 21000000, count = 50 });
        server.Tell(answer);
        Assert.True(server.Root.HasGetTaskReward(1));
        Assert.Equal(CommonRewardType.Other, Assert.Single(Data.CommonReward).Type);

        Login.intercept.Clear();
        UIEventSystem.DispachEvent(ZyQUIEvent.DailyTaskReward, 1, 10);
        Assert.Empty(Login.intercept);
        Login.Begin(Until.Midnight);
        Assert.False(server.Root.HasGetTaskReward(1));
        Assert.DoesNotContain(Data.DailyTask, static task => task.IsComplete);
    }

    [Fact]
    public void An_achievement_earned_later_comes_back_to_the_card()
    {
        Tell(Earned(2, 1), Earned(3, 3), Earned(9, 2));
        Assert.Equal([2, 9, 3], server.Root.PlayerAchSort());
        Tell(Earned(5, 2), Earned(900, 2));
        Assert.Equal([2, 9, 5, 3], server.Root.PlayerAchSort());
        Assert.Equal(AchievementLevel.AL_HARD, Login.achievementLevel);
        Assert.True(server.Root.UnreceivedAchievement(0));
        server.Tell(new game.AchievementInfoNtf());
        Assert.Equal((0, AchievementLevel.AL_NONE), (Login.AchievementID, Login.achievementLevel));

        void Tell(params game.AchievementData[] data)
        {
            var notice = new game.AchievementInfoNtf { AchievementId = 3 };
            notice.info.AddRange(data);
            server.Tell(notice);
        }
        static game.AchievementData Earned(int id, int level) => new() { id = id, Level = (game.AchievementLevel)level };
    }

    [Fact]
    public void What_can_be_taken_from_an_activity_comes_first()
    {
        var notice = new game.ActivityRewardNtf();
        notice.list.Add(new game.ActivityRewardData { Id = 101, rewarded = true, param1_desc = "5" });
        notice.list.Add(new game.ActivityRewardData { Id = 103, available = true, param1_desc = "100042" });
        notice.dailyList.Add(new game.ActivityRewardData { Id = 2, available = true, param1_desc = "100043" });
        server.Tell(notice);
        Assert.Equal((103, 102, 101), (Data.ActivityRewardConfig[0].Id, Data.ActivityRewardConfig[1].Id, Data.ActivityRewardConfig[^1].Id));
        Assert.Equal((2, 100042), (Data.DailyActivityRewardConfig[0].Id, Login.referrerId));

        UIEventSystem.DispachEvent(ZyQUIEvent.ActivityReward, 2, 1, 10);
        server.Read<game.ActivityRewardReq>();
        server.Tell(new game.ActivityRewardAck());
        Assert.Equal((2, true), (Data.DailyActivityRewardConfig[^1].Id, Data.DailyActivityRewardConfig[^1].Rewarded));
        Assert.Equal((false, true), (server.Root.IsActivityAllRewarded(1), server.Root.IsActivityAllRewarded(77)));
    }

    [Theory]
    [InlineData(23, 7, 8)]
    [InlineData(13, 5, 6)]
    [InlineData(5, 1, 8)]
    [InlineData(12, 6, 6)] // an hour has passed from its first second on
    public void New_errands_come_at_fixed_hours(int now, int left, int period) =>
        Assert.Equal((left * 3600, period * 3600), Login.NextRefresh([6, 12, 18, 22], (24 - now) * 3600));

    [Fact]
    public void An_errand_ends_when_it_should_however_often_the_player_logs_in()
    {
        server.Root.CurQuestAutoRefreshTime = 0;
        var quest = new QuestDoing { Id = 1 };
        Data.QuestDoing.Add(quest);
        Login.gameServerNet.serverTime.Init(1000);
        quest.QuestTime = 1600;
        Login.ResumeQuests();
        Login.ResumeQuests();
        Assert.InRange(quest.QuestTime, 598, 600);
        Assert.Equal(1, quest.QuestBtnStatu);
        Login.gameServerNet.serverTime.Init(1700);
        Login.ResumeQuests();
        Assert.True(server.Root.HasQuestReward());
    }
}
