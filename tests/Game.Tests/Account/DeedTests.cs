using System.Reflection;
using Game.Tests.Servers;
using Server;
using ZyQ;

namespace Game.Tests.Account;

/// <summary>What players do in battles and for each other counts for their goals.</summary>
public sealed class DeedTests : IDisposable
{
    private const int Bot = 7;

    private readonly TestServer server = new();
    private readonly TestPlayer anna, bert;

    public DeedTests() => (anna, bert) = (server.Join("Anna"), server.Join("Bert"));

    public void Dispose() => server.Dispose();

    [Fact]
    public void A_battle_beside_a_friend_counts_for_both_until_somebody_loses()
    {
        for (int i = 0; i < 2; i++)
        {
            anna.Ask<game.AddFriendAck>(new game.AddFriendReq { targetId = bert.Id });
            bert.Ask<game.AgreeFriendAck>(new game.AgreeFriendReq { agreeId = anna.Id, isAgree = true });
            if (i == 0)
                anna.Ask<game.DelFriendAck>(new game.DelFriendReq { targetId = bert.Id });
        }
        Fight(BattleVerdict.Win);
        for (int i = 0; i < 2; i++)
            anna.Ask<game.BattleEndAddLikeCountAck>(new game.BattleEndAddLikeCountReq { targetId = bert.Id });

        Assert.Equal((1, 1, 1, 0), Count(anna));
        Assert.Equal((1, 1, 1, 1), Count(bert));
        var row = server.World.Tables.TaskInfo.First(static task => task.AccomplishEvent == AccomplishEvent.WinningSteak && task.AccomplishTimes > 1);
        Assert.Equal(1, Account(anna).Part<TaskBook>().CountOf(row.Id));
        Fight(BattleVerdict.Defeat);
        Assert.Equal(0, Account(anna).Part<TaskBook>().CountOf(row.Id));
        Assert.Equal((1, 1, 2, 0), Count(anna));
    }

    /// <summary>The tables offer more events than happen.</summary>
    [Fact]
    public void Every_goal_can_be_reached()
    {
        var tables = server.World.Tables;
        var deeds = typeof(Deed).GetFields(BindingFlags.Public | BindingFlags.Static).Select(static field => (Deed)field.GetValue(null)).ToList();
        Assert.All(tables.TaskInfo, task => Assert.True(deeds.Exists(deed => deed.Task == task.AccomplishEvent), $"task {task.Id} waits for {task.AccomplishEvent}, which no Deed is"));
        Assert.All(tables.AchievementInfo, row => Assert.True(deeds.Exists(deed => deed.Achievement == row.AchievementEvent), $"achievement {row.Id} waits for {row.AchievementEvent}, which no Deed is"));
        Assert.All(tables.ActivityRewardConfig.Concat<IActivityReward>(tables.DailyActivityRewardConfig),
            row => Assert.True(deeds.Exists(deed => deed.Activity == row.ActivityEvent), $"reward {row.Id} of activity {row.ActivityId} waits for {row.ActivityEvent}, which no Deed is"));
    }

    [Fact]
    public void Who_plays_among_bots_can_praise_them_for_the_task_of_the_day()
    {
        var task = server.World.Tables.TaskInfo.First(static task => task.AccomplishEvent == AccomplishEvent.LikeTimes);
        Fight(BattleVerdict.Win);
        foreach (int target in new[] { anna.Id, Bot + 1, Bot, Bot })
            anna.Ask<game.BattleEndAddLikeCountAck>(new game.BattleEndAddLikeCountReq { targetId = target });
        Assert.Equal(1, Account(anna).Part<TaskBook>().CountOf(task.Id));
    }

    [Fact]
    public void Tasks_of_the_pass_bring_their_points_by_themselves_and_once()
    {
        var task = server.World.Tables.TaskInfo.First(static task => task is { HaveForcePass: true, AccomplishEvent: AccomplishEvent.Match });
        for (int i = 0; i < task.AccomplishTimes; i++)
            Fight(BattleVerdict.Defeat);
        int points = Account(anna).Part<PassState>().Points;
        Assert.True(points >= task.QuestRewards[0].Count);
        Assert.NotEqual(game.ErrorCode.ec_none, anna.Ask<game.ReceiveTaskAck>(new game.ReceiveTaskReq { taskType = game.TaskType.daily, taskId = task.Id }).ec);
        Assert.Equal(points, Account(anna).Part<PassState>().Points);
    }

    [Fact]
    public void Cards_double_the_next_victories_or_a_whole_day()
    {
        var bonuses = new Bonuses();
        bonuses.Add(isGold: true, new StateAddition { StateType = StateType.Added_Field, ReachRequest = 1 }, now: 1000);
        Assert.Equal((1, 1), bonuses.Use(1000, hasWon: false));
        Assert.Equal((2, 1), bonuses.Use(1000, hasWon: true));
        Assert.Equal((1, 1), bonuses.Use(1000, hasWon: true));
        bonuses.Add(isGold: false, new StateAddition { StateType = StateType.Added_Time, ReachRequest = 1 }, now: 1000);
        Assert.Equal((1, 2), bonuses.Use(1000 + 86399, hasWon: false));
        Assert.Equal((1, 1), bonuses.Use(1000 + 86400, hasWon: true));
    }

    private (int Friends, int Wins, int WithFriend, int Praise) Count(TestPlayer player)
    {
        var counts = Account(player).Part<Achievements>().Counts;
        return (Of(AchievementEvent.FriendsNum), Of(AchievementEvent.WinNum), Of(AchievementEvent.PlayWithFriNum), Of(AchievementEvent.GetWinksNum));

        int Of(AchievementEvent happened) => counts.GetValueOrDefault(happened);
    }

    private void Fight(BattleVerdict verdict)
    {
        List<game.BattleMember> team = [new() { userId = anna.Id, kill = 2 }, new() { userId = bert.Id, assist = 1 }];
        server.World.DoAndTell(
            () => team.ForEach(member => server.World.Family<Wages>().Pay(server.World.Players.Find(member.userId), new BattleRecord
            {
                BattleId = "A", Mode = game.GameMode.MOBA, IsMatch = true, Member = member, Team = team, Everybody = [anna.Id, bert.Id, Bot], Verdict = verdict, Battle = new game.BattleInfo(),
            })),
            "battle");
    }

    private global::Server.Player Account(TestPlayer player) => server.World.Players.Find(player.Id);
}
