using System.Reflection;
using System.Runtime.CompilerServices;
using Server;
using ZyQ;

namespace Game.Tests.Account;

/// <summary>What the client knows ends with what it belongs to, and with nothing else.</summary>
public sealed class EndTests : IDisposable
{
    private readonly OwnServer own = new();

    public void Dispose() => own.Dispose();

    [Theory]
    [InlineData("2026-05-12", 300)]
    [InlineData("2026-05-11", 0)] // a Monday
    public void The_server_ends_the_day_and_its_monday_the_week(string day, int gold)
    {
        var midnight = new DateTimeOffset(DateTime.Parse(day, System.Globalization.CultureInfo.InvariantCulture), TimeSpan.Zero);
        own.Server.Date = midnight.AddSeconds(-2);
        own.LogIn();
        Login.userData.acccumulateGoldInWeek = 300;
        Login.taskRewardsInfo.Add(1);
        DataManager.GameData.DailyTask[0].Rewarded = true;
        own.Server.Date = midnight;
        own.Server.Run(0.1);
        own.Settle();
        Assert.Equal((gold, false, false), (Login.userData.acccumulateGoldInWeek, own.Root.HasGetTaskReward(1), DataManager.GameData.DailyTask[0].Rewarded));
    }

    /// <summary>Whoever was there when something ended knows what he would be told now. Nobody has to list what that concerns.</summary>
    [Theory]
    [InlineData("2026-05-05")]
    [InlineData("2026-05-11")] // a Monday
    [InlineData("2026-07-01")] // a new season
    public void Who_was_there_at_midnight_knows_no_more_and_no_less_than_who_comes_then(string day)
    {
        own.Server.Date = new DateTimeOffset(DateTime.Parse(day, System.Globalization.CultureInfo.InvariantCulture), TimeSpan.Zero).AddSeconds(-2);
        own.Server.Run(0.1);
        own.Settle();
        Live();
        own.Server.Run(3);
        own.Settle();
        CompareWithFreshProgram();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_logs_in_anew_knows_what_he_is_told_and_nothing_else(bool isAnother)
    {
        Live();
        AccountDump.Spoil(isAnother ? Until.Login | Until.AnotherPlayer : Until.Login);
        if (isAnother)
            OwnAccount.Key = own.Server.Join("Bella").Key;
        own.LogIn();
        CompareWithFreshProgram();
    }

    private void CompareWithFreshProgram()
    {
        var was = AccountDump.Take();
        own.Restart();
        string news = AccountDump.Differences(was, AccountDump.Take());
        Assert.True(news.Length == 0, news);
    }

    /// <summary>Something of everything.</summary>
    private void Live()
    {
        var friend = own.Server.Join("Cora");
        own.Happen(player =>
        {
            var world = own.Server.World;
            world.Count(player, Deed.FinishBattle, 3);
            world.Count(player, Deed.Win, 2);
            world.Gains.Give(player, Gains.Gold, 9000);
            world.Gains.Give(player, Gains.Diamond, 2000);
            world.Family<RewardsFamily>().Add(player, 60, 40);
            world.Family<PassFamily>().AddPoints(player, 500);
            var other = world.Players.Find(friend.Id);
            world.Family<FriendsFamily>().Ask(player, new game.AddFriendReq { targetId = other.Id });
            world.Family<FriendsFamily>().Ask(other, new game.AddFriendReq { targetId = player.Id });
            world.Family<RewardsFamily>().Add(other, 60, 40);
        });
        own.Do(ZyQUIEvent.TaskReq, TaskType.daily, 10);
        own.Do(ZyQUIEvent.DailyTaskReward, 1, 10);
        own.Do(ZyQUIEvent.AccumulateRewardValueCancel, 0, 10);
        own.Do(ZyQUIEvent.AccumulateRewardValueCancel, 1, 10);
        own.Do(ZyQUIEvent.ForcePassReq, 1, 0, 10);
        own.Do(ZyQUIEvent.BuyWorkShopReq, game.WorkShopMode.forceWork, 61, 10);
        // As after a draw, whose prize is up to chance.
        own.Happen(static player => player.Part<DrawLog>().Gold.Draws++);
        Login.userData.rankGoldTotalTimes++;
    }

    /// <summary>The server takes it before midnight or after; the client hears of both in the same order.</summary>
    [Fact]
    public void A_prize_that_was_asked_for_yesterday_isnt_one_of_today()
    {
        own.Happen(player =>
        {
            own.Server.World.Count(player, Deed.FinishBattle, 3);
            own.Server.World.Count(player, Deed.Win, 2);
        });
        own.Do(ZyQUIEvent.TaskReq, TaskType.daily, 10);
        UIEventSystem.DispachEvent(ZyQUIEvent.DailyTaskReward, 1, 10);
        Assert.NotEqual(0, Login.intercept["game.DTRewardReq"]);
        own.Server.Date = own.Server.Date.AddDays(1);
        own.Server.Run(0.1);
        own.Settle();
        Assert.Empty(own.Account.Part<TaskBook>().Prizes);
        Assert.Empty(Login.taskRewardsInfo);
    }

    [Fact]
    public void A_login_leaves_what_the_player_waits_for_and_another_player_doesnt_inherit_it()
    {
        Login.isUseTreasure = true;
        Login.invitedDict[7] = Login.GameServerSeconds;
        Login.guildData.applyGuildIds.Add("00007");
        int next = Login.curClientMailID;
        own.LogIn();
        Assert.Equal((false, 1, 1), (Login.isUseTreasure, Login.invitedDict.Count, Login.guildData.applyGuildIds.Count));
        Assert.True(DataManager.GameData.Mail.TrueForAll(mail => mail.ClientID >= next));

        OwnAccount.Key = own.Server.Join("Bella").Key;
        own.LogIn();
        Assert.Equal((0, 0), (Login.invitedDict.Count, Login.guildData.applyGuildIds.Count));
    }

    /// <summary>Somebody else asks for the same thing on the new line, and his answer is his own.</summary>
    [Fact]
    public void What_was_awaited_when_the_line_broke_is_never_shown()
    {
        Claim.Goods(ZyQUIEvent.None, ZyQUIEvent.BuyGoldSuccess, [(DataManager.goldId, 500)]);
        own.LogIn();
        UIEventSystem.DispachEvent(ZyQUIEvent.BuyGoldSuccess);
        Assert.Empty(DataManager.GameData.CommonReward);
        Claim.Goods(ZyQUIEvent.None, ZyQUIEvent.BuyGoldSuccess, [(DataManager.goldId, 500)]);
        UIEventSystem.DispachEvent(ZyQUIEvent.BuyGoldSuccess);
        Assert.Single(DataManager.GameData.CommonReward);
    }

    [Fact]
    public void Who_leaves_a_battle_leaves_its_teams_there()
    {
        Match.SetMatchInfoFromUserGameInfo([new game.UserGameInfo { userId = own.Id }], []);
        (own.Root.mainPlayerCamp, own.Root.redUseGameInfoList) = (Camp.Red, []);
        own.Root.InnerEndRound();
        Assert.Empty(Match.Players);
        Assert.Equal((Camp.Blue, null), (own.Root.mainPlayerCamp, own.Root.redUseGameInfoList));
    }

    /// <summary>A mark in a class that doesn't ask for its state would say something that nobody does.</summary>
    [Fact]
    public void Every_mark_is_listened_to()
    {
        const BindingFlags Own = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var marked = typeof(Login).Assembly.GetTypes().SelectMany(static type => type.GetFields(Own | BindingFlags.Static)).Where(static field => field.IsDefined(typeof(LastsAttribute))).ToList();
        marked.ForEach(static field => RuntimeHelpers.RunClassConstructor(field.DeclaringType.TypeHandle));
        Assert.NotEmpty(marked);
        Assert.DoesNotContain(marked, static field => !StaticState.Knows(field));
    }

    [Lasts(Until.Login)]
    private sealed class Newcomer
    {
        public readonly int[] taken = new int[4];
        public readonly int[] prices = [5, 10];
        public readonly Purse purse = new();
    }

    [Lasts(Until.Login)]
    private sealed class Purse
    {
        public int coins;
    }

    [Fact]
    public void What_nobody_can_replace_ends_as_well_but_not_what_it_began_with()
    {
        var own = new Newcomer();
        var state = StaticState.OfObject(own);
        own.taken[2] = own.purse.coins = 7;
        state.Restore(Until.Login, own);
        Assert.Equal((0, 5, 0), (own.taken[2], own.prices[0], own.purse.coins));
    }

    /// <summary>Or the next battle server that can't be reached would be taken for a verdict that was lost.</summary>
    [Fact]
    public void A_report_of_one_battle_isnt_awaited_in_the_next()
    {
        GameLogicProcess.hasSendGameOverRequest = true;
        GameLogicProcess.Start(null, false, "", 0, false, null, false, null);
        Assert.False(GameLogicProcess.hasSendGameOverRequest);
    }
}
