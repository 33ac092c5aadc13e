using Server;
using ZyQ;

namespace Game.Tests.Account;

/// <summary>The real client at the real server: whatever the player claims, buys and draws, both know the same of him.</summary>
public sealed class LedgerTests : IDisposable
{
    private readonly OwnServer own = new();
    private Random chance = new(1);

    public void Dispose() => own.Dispose();

    private static GameData Data => DataManager.GameData;

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void A_thousand_random_requests_leave_both_with_the_same(int seed)
    {
        chance = new Random(seed);
        own.Happen(player =>
        {
            own.Server.World.Gains.Give(player, Gains.Gold, 30000);
            own.Server.World.Gains.Give(player, Gains.Diamond, 1500);
            own.Server.World.Gains.Give(player, Gains.Original, 500);
        });
        var requests = Requests();
        for (int i = 0; i < 500; i++)
        {
            requests[chance.Next(requests.Length)]();
            if (i % 25 == 0)
                Compare();
        }
        Compare();
        own.LogIn();
        Compare();
    }

    [Fact]
    public void Won_taken_and_spent_in_an_evening()
    {
        own.Happen(player => own.Server.World.Family<RewardsFamily>().Add(player, 40, 3));
        Assert.Equal((3, 1), (own.Root.GetAccumulateRewardCount(0), own.Root.GetAccumulateRewardCount(1)));
        for (int i = 0; i < 5; i++)
            own.Do(ZyQUIEvent.AccumulateRewardValueCancel, 0, 10);
        own.Do(ZyQUIEvent.AccumulateRewardValueCancel, 1, 10);
        Assert.Equal((0, 0, 130, 5, 5), (own.Root.GetAccumulateRewardCount(0), own.Root.GetAccumulateRewardCount(1), Login.gold, Login.diamond, Login.honorIntegral));
        own.Do(ZyQUIEvent.SnatchStoreMoke, 1, false, 10);
        Assert.Equal(1, Login.userData.rankGoldTotalTimes);
        Assert.Equal(CommonRewardType.SnatchReward, Data.CommonReward[^1].Type);
        Compare();
    }

    [Fact]
    public void The_market_sells_no_visits_of_heroes_who_live_here()
    {
        own.Happen(player => Data.HeroInfo.FindAll(static hero => hero.Id != 11000005).ForEach(hero => own.Server.World.Gains.Give(player, hero.Id)));
        var visits = new HashSet<int>();
        for (int day = 0; day < 90; day++)
        {
            own.Server.Date += TimeSpan.FromDays(1);
            own.Do(ZyQUIEvent.GetShopListReq, 10);
            visits.UnionWith(Data.GetShopGiftByShopID(101).BuyItem.Select(static good => Data.GetItemInfoById(good.Id)?.HeroId ?? 0));
        }
        Assert.Equal([0, 11000005], visits.Order());
    }

    [Fact]
    public void An_advert_seen_to_its_end_pays_for_one_draw()
    {
        SeeAdvert();
        Assert.True(Login.userData.freeGold);
        own.Do(ZyQUIEvent.SnatchStoreMoke, 1, true, 10);
        Assert.Equal((5, 2, false), (Login.userData.rankGoldTotalTimes, Login.userData.goldADeResidueDegree, Login.userData.freeGold));
        Compare();

        // The next one has to wait, and he can't pay for a draw himself, whatever he won.
        own.Happen(player => own.Server.World.Gains.Pay(player, game.DataType.GOLD, Login.gold));
        SeeAdvert();
        own.Do(ZyQUIEvent.SnatchStoreMoke, 1, true, 10);
        Assert.Equal((5, 2, false), (Login.userData.rankGoldTotalTimes, Login.userData.goldADeResidueDegree, Login.userData.freeGold));
    }

    [Fact]
    public void A_prize_taken_today_is_taken_for_a_program_that_starts_anew()
    {
        own.Happen(player =>
        {
            own.Server.World.Count(player, Deed.FinishBattle, 3);
            own.Server.World.Count(player, Deed.Win, 2);
        });
        own.Do(ZyQUIEvent.TaskReq, TaskType.daily, 10);
        own.Do(ZyQUIEvent.DailyTaskIdReward, 1, 10);
        own.Do(ZyQUIEvent.DailyTaskIdReward, 2, 10);
        own.Do(ZyQUIEvent.DailyTaskReward, 1, 10);
        Assert.False(own.Root.HasDailyGift());
        Login.taskRewardsInfo.Clear();
        Assert.True(own.Root.HasDailyGift());
        own.Do(ZyQUIEvent.TaskReq, TaskType.daily, 10);
        Assert.False(own.Root.HasDailyGift());
    }

    [Theory]
    [InlineData(11000001, ZyQUIEvent.ShopBuyItemReq, new object[] { 1, 1, (int)game.ShopCostType.COSTGOLD, 10 })]
    [InlineData(13000102, ZyQUIEvent.ShopBuyItemReq, new object[] { 21, 1, (int)game.ShopCostType.COSTGOLD, 10 })]
    [InlineData(11000001, ZyQUIEvent.HonorShopExchangeItemReq, new object[] { 11000001, 10 })]
    public void Nobody_pays_for_cards_that_he_can_never_use(int id, ZyQUIEvent request, object[] args)
    {
        own.Happen(player =>
        {
            own.Server.World.Gains.Give(player, Gains.Gold, 5000);
            own.Server.World.Gains.Add(player, game.DataType.HONORINTEGRAL, 100);
            own.Server.World.Gains.Give(player, id, 28);
        });
        int before = Money();
        Assert.False(Claim.IsOfNoUse(id));
        own.Do(request, args);
        Assert.True(Money() < before);
        own.Happen(player => own.Server.World.Gains.Give(player, id, 30));
        before = Money();
        Assert.True(Claim.IsOfNoUse(id));
        own.Do(request, args);
        Assert.Equal(before, Money());
        Compare();

        static int Money() => Login.gold + Login.honorIntegral;
    }

    [Fact]
    public void What_comes_with_a_level_or_a_hero_is_told_at_once()
    {
        own.Do(ZyQUIEvent.GetShopListReq, 10);
        var portrait = Data.AccountImageConfig.Find(static image => image.UnlockType == UnlockType.Hero && !image.IsUnLock);
        own.Happen(player =>
        {
            own.Server.World.Gains.Give(player, portrait.HeadCondition.ID);
            own.Server.World.Gains.GiveExperience(player, Data.GetPlayerExpInfoByLevel(3).AccumulationExp);
            own.Server.World.Family<PacksFamily>().AfterBattle(player, null);
        });
        Assert.True(portrait.IsUnLock);
        Assert.True(Login.userData.shopGroupReqPoint);
    }

    private void SeeAdvert()
    {
        own.Do(ZyQUIEvent.AdvertReq, 1, 10);
        Login.OnAdvertPlayReq(1);
        own.Settle();
        own.Do(ZyQUIEvent.AdvertReceiptReq, 1);
    }

    [Fact]
    public void Day_and_season_turn_by_themselves_with_the_window_open_and_closed()
    {
        own.Happen(player => own.Server.World.Family<RewardsFamily>().Add(player, 100, 20));
        own.Happen(player => own.Server.World.Count(player, Deed.FinishBattle, 3));
        own.Happen(player => own.Server.World.Family<PassFamily>().AddPoints(player, 200));
        own.Do(ZyQUIEvent.ForcePassReq, game.ForcePassType.free, 0, 10);
        Assert.True(own.Root.GetAccumulateRewardCount(0) > 0 && own.Root.RewardPreviewRedDotStayus());

        TurnTo(new DateTimeOffset(2026, 5, 5, 0, 0, 1, TimeSpan.Zero));
        Assert.Equal((0, 3), (own.Root.GetAccumulateRewardCount(0), own.Root.GetAccumulateRewardCount(1)));
        Compare();
        TurnTo(new DateTimeOffset(2026, 7, 1, 0, 0, 1, TimeSpan.Zero));
        Assert.Equal((3, 0, 0, 0), (Login.userData.seasonId, own.Root.GetAccumulateRewardCount(1), Login.forceinfo.curForcePass, Login.forceinfo.freelist.Count));
        // The pass has gold, too, but that was taken.
        var gold = Data.SeasonConfig[0].SeasonAwards.Where(static award => award.ID == DataManager.goldId && award.Score <= 20).Sum(static award => award.Count);
        Assert.Contains(Data.Mail, mail => mail.Atchs.Exists(good => good.ID == DataManager.goldId && good.Count == gold) && mail.Atchs.Exists(static good => DataManager.GameData.GetHeroInfoById(good.ID) is not null));
        Compare();

        own.Happen(player => own.Server.World.Family<RewardsFamily>().Add(player, 100, 20));
        Login.StopGameServerConnect();
        own.Server.Run(0.1);
        own.Server.Date = new DateTimeOffset(2026, 10, 2, 9, 0, 0, TimeSpan.Zero);
        own.LogIn();
        Assert.Equal((4, 0, 0), (Login.userData.seasonId, own.Root.GetAccumulateRewardCount(0), own.Root.GetAccumulateRewardCount(1)));
        Compare();
    }

    private void TurnTo(DateTimeOffset date)
    {
        own.Server.Date = date;
        // It notices behind the requests of that moment.
        own.Server.Run(0.1);
        own.Settle();
    }

    /// <summary>Good ones and bad ones alike.</summary>
    private Action[] Requests()
    {
        var world = own.Server.World;
        return
        [
            () => own.Happen(player => world.Family<RewardsFamily>().Add(player, chance.Next(12), chance.Next(4))),
            () => own.Happen(player => world.Count(player, chance.Next(2) == 0 ? Deed.Win : Deed.Kill, chance.Next(1, 9))),
            () => own.Happen(player => world.Count(player, Deed.FinishBattle)),
            () => own.Do(ZyQUIEvent.AccumulateRewardValueCancel, chance.Next(4), 10),
            () => own.Do(ZyQUIEvent.ForcePassReq, chance.Next(1, 3), chance.Next(21), 10),
            () => own.Do(ZyQUIEvent.BuyGoldForcePassReq, 10),
            () => own.Do(ZyQUIEvent.BuyPassPointReq, chance.Next(-1, 40), 10),
            () => own.Do(ZyQUIEvent.ReceiveTaskReq, chance.Next(1, 3), Data.TaskInfo[chance.Next(Data.TaskInfo.Count)].Id, 10),
            () => own.Do(ZyQUIEvent.ReceiveAchievementReq, chance.Next(1, 13), chance.Next(1, 4), 10),
            () => own.Do(ZyQUIEvent.ActivityReward, Data.ActivityRewardConfig[chance.Next(Data.ActivityRewardConfig.Count)].Id, 0, 10),
            () => own.Do(ZyQUIEvent.ActivityReward, chance.Next(1, 6), 1, 10),
            () => own.Do(ZyQUIEvent.ShopBuyItemReq, Data.ShopMallConfig[chance.Next(Data.ShopMallConfig.Count)].Id, chance.Next(0, 3), chance.Next(1, 3), 10),
            () => own.Do(ZyQUIEvent.BuyGold, chance.Next(0, 6), 10),
            () => own.Do(ZyQUIEvent.ExchangeRuby, chance.Next(-1, 50), 10),
            () => own.Do(ZyQUIEvent.ExchangeOriginalCurrency, chance.Next(-1, 50), 10),
            () => own.Do(ZyQUIEvent.GetShopListReq, 10),
            () => own.Do(ZyQUIEvent.ShopBuyReq, Data.ShopGiftConfig[chance.Next(Data.ShopGiftConfig.Count)].ShopID, chance.Next(-1, 6), 10),
            () => own.Do(ZyQUIEvent.GetHonorShopConfigReq, 10),
            () => own.Do(ZyQUIEvent.HonorShopExchangeItemReq, Data.HonorShopConfig[chance.Next(Data.HonorShopConfig.Count)].ItemId, 10),
            () => own.Do(ZyQUIEvent.BuyWorkShopReq, chance.Next(3), chance.Next(60, 64), 10),
            () => own.Do(ZyQUIEvent.ReceiveWorkShopReq, chance.Next(3), 10),
            () => own.Do(ZyQUIEvent.SnatchStoreMoke, chance.Next(1, 3), chance.Next(3) == 0, 10),
            ChangeGrid,
        ];
    }

    private void ChangeGrid()
    {
        int pool = chance.Next(1, 3), grid = chance.Next(1, 11);
        var row = Login.GridOf(pool, grid);
        if (row.Reward1.Count > 0)
            own.Root.SnatchStoreSetValues(pool, 0, row.Reward1[chance.Next(row.Reward1.Count)].ID, grid);
        own.Do(ZyQUIEvent.SnatchChangeGrid, pool, 10);
    }

    private void Compare() => Assert.Empty(Ledger.Differences(own.Account));
}
