using Engine.Tests;
using Game.Tests.Net;
using Server;
using ZyQ;
using Page = ZyQ.UI;

namespace Game.Tests.Account;

/// <summary>The pages of rewards, shops and draws, pressed with a finger, over the real server.</summary>
public sealed class GoalPageTests : IDisposable
{
    private readonly OwnServer own = new(hasScreens: true);

    public void Dispose()
    {
        Clock.Wall = new WallClock();
        own.Dispose();
    }

    private static int Waiting => DataManager.GameData.CommonReward.Count;

    [Fact]
    public void What_an_evening_brings_is_taken_with_a_tap_and_spent_with_another()
    {
        own.Happen(player =>
        {
            own.Server.World.Family<RewardsFamily>().Add(player, 40, 3);
            own.Server.World.Count(player, Deed.FinishBattle, 3);
            own.Server.World.Count(player, Deed.Win, 2);
        });
        Open(Page.DailyTask, "Tasks");
        Tap("Tasks/Page/Activity/Take");
        Assert.Equal((80, 5), (Login.gold, Login.diamond));
        SeeReward();
        Tap("Tasks/Page/List/Window/Rows", nameof(GoalLine), "Take");
        Assert.Equal(120, Login.gold);
        SeeReward();

        Open(Page.GoldTreasure, "Draw");
        Tap("Draw/Page/GoldPool/One");
        Assert.Equal((1, 1), (Login.userData.rankGoldTotalTimes, Login.userData.goldActiveValue));
        // A light runs over the grids before.
        own.Until(static () => Screen("Reward").Active);
        SeeReward();
        Tap("Draw/Page/GoldPool/Five");
        Assert.Equal(1, Login.userData.rankGoldTotalTimes);
    }

    [Fact]
    public void A_prize_for_tasks_can_be_taken_as_soon_as_they_are_done_and_no_longer()
    {
        Open(Page.DailyTask, "Tasks");
        Assert.Null(Offered());
        own.Happen(player =>
        {
            own.Server.World.Count(player, Deed.FinishBattle, 3);
            own.Server.World.Count(player, Deed.Win, 2);
        });
        own.Host.Run(6);
        own.Settle();
        own.Host.Run(0.6f);
        Tap(Offered());
        Assert.Equal(50, Login.gold);
        SeeReward();
        own.Host.Run(0.6f);
        Assert.Null(Offered());

        static SceneObject Offered()
        {
            var lines = new List<GoalLine>();
            Screen("Tasks/Page/Prizes/Window/Rows").GetAllInChildren(lines);
            return lines.Find(static line => line.take.Active)?.take.Object;
        }
    }

    [Fact]
    public void A_won_chest_says_where_it_lies()
    {
        // Friends have come to visit; who has seen them needs no dot.
        Assert.True(own.Root.HasUnopened());
        Open(Page.BackPack, "Bag");
        own.Happen(player => own.Server.World.Family<RewardsFamily>().Add(player, 70, 0));
        for (int i = 0; i < 3; i++)
            own.Do(ZyQUIEvent.AccumulateRewardValueCancel, 0, 10);
        const int Chest = 24000011;
        Assert.Null(DataManager.GameData.GetItemByitemId(Chest));
        own.Do(ZyQUIEvent.AccumulateRewardValueCancel, 0, 10);
        Assert.NotNull(DataManager.GameData.GetItemByitemId(Chest));
        Assert.True(own.Root.HasUnopened());
        Assert.Equal("Wooden Chest: Open it in your bag.", UIManager.Ins.Object.GetInChildren<Notice>().line.Value);
    }

    /// <summary>Gold joins the sum that is shown already; a board shows what else there is.</summary>
    [Theory]
    [InlineData(10, 110, false)]
    [InlineData(40, 160, true)]
    public void What_a_battle_brought_is_taken_before_the_battlefield_has_gone(int activity, int sum, bool hasMore)
    {
        Winnings.Remember();
        own.Happen(player =>
        {
            own.Server.World.Gains.Give(player, Gains.Gold, 30);
            own.Server.World.Family<RewardsFamily>().Add(player, activity, 3);
        });
        own.Root.isBattleRunning = true;
        (GameLogicProcess.isOnline, Login.roomType, Login.userData.acccumulateGoldInWeek) = (true, game.RoomType.rt_match, 1240);
        UIManager.Ins.SendEvent("ShowBattleSettleUIEvent");
        own.Host.Run(2.5f);
        Assert.Equal(("+30", "+3"), (Won("Gold"), Won("Stars")));
        Assert.Equal("1240 of 5000 gold this week", Screen("Settlement/Page/Winnings/Week").Get<Text>().Value);
        Assert.False(Screen("Settlement/Page/Winnings/Sums/Experience").Active);
        Tap("Settlement/Page/Winnings/Take");
        Assert.Equal((0, 0), (Login.GetAccumulateRewardCount(0), Login.GetAccumulateRewardCount(1)));
        own.Host.Run(0.3f);
        Assert.Equal(hasMore, Screen("Reward").Alive()?.Active == true);
        // It puts away the board first, and leads home only then.
        if (hasMore)
            own.Host.Key(Key.Escape);
        own.Host.Run(1);
        Assert.True(Screen("Settlement").Active);
        Assert.Equal(("+" + sum, 0, false), (Won("Gold"), Waiting, Screen("Settlement/Page/Winnings/Take").Active));

        static string Won(string what) => Screen($"Settlement/Page/Winnings/Sums/{what}/Amount").Get<Text>().Value;
    }

    [Theory]
    [InlineData(true, 2)]
    [InlineData(false, 3)]
    public void Practice_uses_up_no_bonus_of_matches(bool isOnline, int left)
    {
        own.Root.isBattleRunning = true;
        (GameLogicProcess.isOnline, Login.roomType, Login.coinAddedField) = (isOnline, game.RoomType.rt_match, 3);
        UIManager.Ins.SendEvent("ShowBattleSettleUIEvent");
        own.Host.Run(0.8f);
        Assert.Equal(left, Login.coinAddedField);
    }

    [Fact]
    public void An_advert_pays_for_five_draws()
    {
        var adverts = new SceneObject("Adverts").Add<TestAndroidCall>();
        Open(Page.GoldTreasure, "Draw");
        Tap("Draw/Page/GoldPool/Watch");
        Tap(Common_Tips.Tips.Child("Box/Buttons/OK"));
        own.Host.Run(0.3f);
        own.Settle();
        Assert.False(Screen("Draw/Page/GoldPool/Watch").Active);
        Tap("Draw/Page/GoldPool/Five");
        Assert.Equal((5, false), (Login.userData.rankGoldTotalTimes, Login.userData.freeGold));
        adverts.Object.Destroy();
    }

    [Fact]
    public void All_awards_of_the_pass_come_with_one_tap()
    {
        own.Happen(player =>
        {
            own.Server.World.Gains.Give(player, Gains.Diamond, 120);
            own.Server.World.Family<PassFamily>().AddPoints(player, 200);
        });
        Open(Page.UI_ZyqPass, "Pass");
        Tap("Pass/Page/Head/Take");
        Assert.Equal([0, 1, 2], Login.forceinfo.freelist);
        SeeReward();
        Tap("Pass/Page/Head/Gold");
        Tap(Common_Tips.Tips.Child("Box/Buttons/OK"));
        Assert.True(Login.IsHaveForcePass);
        Tap("Pass/Page/Head/Take");
        Assert.Equal([0, 1, 2], Login.forceinfo.goldList);
    }

    [Fact]
    public void The_shop_sells_what_can_be_paid()
    {
        own.Happen(player => own.Server.World.Gains.Give(player, Gains.Gold, 500));
        int cards = DataManager.GameData.GetHeroByHeroId(11000001).HaveCardCount;
        Open(Page.UI_Shop, "Shop");
        Tap("Shop/Page/Heroes/Window/Rows", nameof(Offer), "Buy");
        Assert.Equal((100, cards + 1), (Login.gold, DataManager.GameData.GetHeroByHeroId(11000001).HaveCardCount));
        SeeReward();
        Tap("Shop/Page/Heroes/Window/Rows", nameof(Offer), "Buy");
        Assert.Equal(100, Login.gold);
    }

    [Fact]
    public void The_bag_leads_to_where_more_comes_from()
    {
        Open(Page.BackPack, "Bag");
        var ways = Screen("Bag/Page/Item/Sheet/Ways").Children.Where(static way => way.Active);
        Tap(Assert.Single(ways));
        own.Host.Run(0.8f);
        Assert.True(Screen("Shop").Alive()?.Active);
    }

    [Fact]
    public void A_tap_shows_what_each_hero_is_good_at()
    {
        Open(Page.CharLobby, "Hero");
        Tap("Hero/Page/Hero/Shape");
        var heroes = DataManager.EnableSelectHeros;
        Assert.Equal(heroes[0].RadarDmg, Damage());
        Tap("Hero/Page/Hero/Next");
        Assert.Equal(heroes[1].RadarDmg, Damage());
        Tap("Hero/Page/Hero/Shape");
        Assert.False(Screen("Hero/Page/Shape").Active);

        static float Damage()
        {
            Assert.True(Screen("Hero/Page/Shape").Active);
            return Screen("Hero/Page/Shape/Chart").Get<TFTRadarChart>().values[0];
        }
    }

    [Fact]
    public void A_gift_that_was_refused_can_be_asked_for_again()
    {
        Open(Page.Mail, "Mail");
        Tap(Screen("Mail/Page/Letters/Window/Rows").Children.First(static row => row.Active));
        var box = own.Account.Part<Mailbox>();
        var welcome = box.Mails[0];
        box.Mails.Clear();
        Tap("Mail/Page/Letter/Atchs/Take");
        Assert.Equal((0, 0), (Login.gold, Waiting));
        box.Mails.Add(welcome);
        Tap("Mail/Page/Letter/Atchs/Take");
        Assert.Equal(500, Login.gold);
        SeeReward();
    }

    [Fact]
    public void Videos_can_be_put_away_until_tomorrow()
    {
        var adverts = new SceneObject("Adverts").Add<TestAndroidCall>();
        Open(Page.GoldTreasure, "Draw");
        Tap("Draw/Page/GoldPool/Watch/Hide");
        Tap(Common_Tips.Tips.Child("Box/Buttons/OK"));
        Assert.False(Screen("Draw/Page/GoldPool/Watch").Active);
        own.Root.TodayZeroReset();
        own.Host.Frame();
        Assert.True(Screen("Draw/Page/GoldPool/Watch").Active);
        adverts.Object.Destroy();
    }

    [Fact]
    public void The_market_sells_new_goods_when_its_clock_has_run_down()
    {
        Open(Page.UI_Shop, "Shop");
        Tap("Shop/Page/Tabs/Packs");
        int today = End();
        var left = TimeSpan.FromSeconds(today - Login.GameServerSeconds + 1);
        own.Server.Date += left;
        Clock.Wall = new FixedClock { Now = DateTime.UtcNow + left };
        own.Host.Run(4);
        own.Settle();
        Assert.Equal(today + 86400, End(), 2d);

        static int End() => Login.EndOf(DataManager.GameData.ShopGift.Find(static shop => shop.ShopID == 101));
    }

    /// <summary>The list is shorter, too, so the row that asked has gone.</summary>
    [Fact]
    public void Who_says_yes_to_a_pack_of_last_week_buys_none_of_this_week()
    {
        own.Happen(player =>
        {
            own.Server.World.Gains.Give(player, Gains.Ruby, 100);
            player.Part<Server.Purse>().Level = 3;
        });
        Open(Page.UI_Shop, "Shop");
        Tap("Shop/Page/Tabs/Packs");
        own.Host.Run(0.6f);
        var offers = new List<Offer>();
        Screen("Shop/Page/Packs/Whole/Window/Rows").GetAllInChildren(offers);
        Tap(offers.FindLast(static offer => offer.Object.Active).buy.Object);
        own.Server.Date = own.Server.Date.AddDays(7);
        own.Do(ZyQUIEvent.GetShopListReq, 10);
        own.Host.Run(0.6f);
        Assert.Single(DataManager.GameData.ShopGift, static pack => pack.BuyPrice > 0);
        Tap(Common_Tips.Tips.Child("Box/Buttons/OK"));
        Assert.Equal((100, (int)game.ErrorCode.ec_shop_notopen), (Login.ruby, Globals.Find("ProtoErrorCode").Int));
    }

    /// <summary>The first level of the new season has another price.</summary>
    [Fact]
    public void Who_says_yes_to_a_level_of_the_last_season_buys_none_of_this_one()
    {
        own.Happen(player =>
        {
            own.Server.World.Gains.Give(player, Gains.Diamond, 1000);
            own.Server.World.Family<PassFamily>().AddPoints(player, 5);
        });
        Open(Page.UI_ZyqPass, "Pass");
        Tap("Pass/Page/Head/Next");
        own.Server.Date = new DateTimeOffset(2026, 7, 1, 0, 0, 0, TimeSpan.Zero);
        own.Until(static () => Login.forceinfo.curForcePass == 0);
        Common_Tips.Tips.Child("Box/Buttons/OK").Get<Button>().Click();
        own.Settle();
        Assert.Equal((1000, 0), (Login.diamond, Login.forceinfo.curForcePass));
    }

    [Fact]
    public void An_open_shop_shows_what_a_new_season_has_brought()
    {
        own.Happen(static player => player.Part<HonorShop>().Bought[11000001] = 5);
        Open(Page.UI_Shop, "Shop");
        Assert.Equal(0, Left());
        own.Server.Date = new DateTimeOffset(2026, 7, 1, 0, 0, 0, TimeSpan.Zero);
        own.Until(static () => Left() == 5);

        static int Left() => DataManager.GameData.GetHonorShopConfigByItemId(11000001).ResidualNum;
    }

    [Fact]
    public void An_open_page_of_the_season_counts_down_to_the_end_of_the_new_one()
    {
        Open(Page.UI_Honor, "Season");
        int before = Counted();
        own.Server.Date = new DateTimeOffset(2026, 7, 1, 0, 0, 0, TimeSpan.Zero);
        own.Until(() => Counted() > before);

        static int Counted() => Screen("Season/Page/Head/End").Get<TimeLabel>().moment;
    }

    [Fact]
    public void Who_comes_back_in_a_new_season_hears_of_it_once()
    {
        LogInAfter(months: 3);
        own.Until(static () => Screen("Unlocked").Alive()?.Active == true);
        own.Host.Run(0.8f);
        // Nothing can be tapped while the login waits for a last answer.
        own.Settle();
        Assert.Equal(Lang.Text(Login.Season.NameId), Screen("Unlocked/Box/Name").Get<Text>().Value);
        Tap("Unlocked/Box/Buttons/Close");
        own.Host.Run(0.5f);
        Assert.False(Screen("Unlocked").Active);
        LogInAfter(months: 0);
        Assert.False(Screen("Unlocked").Active);

        void LogInAfter(int months)
        {
            Login.StopGameServerConnect();
            own.Server.Run(0.1);
            own.Server.Date = own.Server.Date.AddMonths(months);
            own.LogIn();
            own.Host.Run(0.8f);
        }
    }

    [Fact]
    public void Earned_medals_hang_on_the_players_card_as_he_chooses()
    {
        own.Happen(player =>
        {
            foreach (var deed in new[] { Deed.Win, Deed.Die, Deed.BeBest, Deed.MakeFriend })
                own.Server.World.Count(player, deed, 1000);
        });
        Open(Page.UI_Homepage, "PlayerCard");
        Tap("PlayerCard/Page/Tabs/Medals");
        var earned = own.Root.PlayerAchSort();
        Assert.Equal(4, earned.Length);
        for (int i = 0; i < earned.Length; i++)
            Tap(Medal(i));
        Assert.Equal(earned[1..], Card());
        Tap(Medal(2));
        Assert.Equal([earned[1], earned[3]], Card());

        SceneObject Medal(int place)
        {
            var medals = new List<EarnedMedal>();
            Screen("PlayerCard/Page/Medals/Window/Rows").GetAllInChildren(medals);
            return medals.FindAll(static medal => medal.Object.Active)[place].Object;
        }

        static List<int> Card() => DataManager.GameData.PlayerData[0].HonorPresent.ConvertAll(static medal => medal.Id);
    }

    private void Open(Page page, string name)
    {
        UIManager.Ins.OpenPage(page);
        own.Host.Run(0.8f);
        own.Settle();
        Assert.True(Screen(name).Alive()?.Active, name);
    }

    /// <summary>It comes by itself, and goes with a tap.</summary>
    private void SeeReward()
    {
        Assert.True(Waiting > 0);
        own.Host.Run(0.8f);
        Tap("Reward/Board/Ok");
        Assert.Equal(0, Waiting);
        own.Host.Run(0.2f);
        Assert.False(Screen("Reward").Active);
    }

    private static SceneObject Screen(string path) => UIManager.Ins.Object.Child("Screens/" + path);

    private void Tap(string path) => Tap(Screen(path));

    /// <summary>The first such button in a list.</summary>
    private void Tap(string list, string part, string button)
    {
        var parts = new List<Component>();
        Screen(list).GetAllInChildren(parts);
        Tap(parts.Find(found => found.GetType().Name == part && found.Object.Child(button).Active).Object.Child(button));
    }

    private void Tap(SceneObject button)
    {
        Assert.True(button.Alive()?.Active, "there is nothing to tap");
        var rect = button.Rect;
        var middle = rect.ToWorld((Vec3)rect.Rect.Centre);
        own.Host.Tap(middle.X, middle.Y);
        own.Host.Frame();
        own.Settle();
    }
}
