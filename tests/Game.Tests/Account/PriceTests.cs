/*
 * Holds the game's tables up against each other, so that a changed price or award which breaks the
 * economy fails here. Each test begins with freshly registered and mounted content and then only
 * reads the tables through Data and Tuning. The tests ask whether things can be had at all,
 * whether the bag names the right pages, whether the ladders can be climbed, and whether any trade
 * gives back more gold than it takes. For that last question diamonds are turned into gold at the
 * best rate on offer, so all sums are in one currency.
 */
using ZyQ;
using Page = ZyQ.UI;

namespace Game.Tests.Account;

/// <summary>Prices and awards fit together: see content/tables/PRICES.md.</summary>
public sealed class PriceTests
{
    /// <summary>
    /// Thirteen weeks are 91 days, and every other one of them makes 45 evenings.
    /// </summary>
    private const int Evenings = 45, Weeks = 13;
    private const int Wins = 3;

    private static GameData Data => DataManager.GameData;
    private static Constant Tuning => DataManager.Constant;

    /// <summary>
    /// xUnit makes a new instance for each test, so this runs before every one of them. The content
    /// has to be registered and mounted before a test reads Data; if mounting reports false, the
    /// test ends here.
    /// </summary>
    public PriceTests()
    {
        GameScene.Reset();
        GameContent.Register();
        Assert.True(Engine.Content.MountDefault());
    }

    [Fact]
    public void Everything_can_be_had()
    {
        var offered = new HashSet<int>(Data.ShopMallConfig.Select(static product => product.ItemId));
        // What comes along with a hero needs no offer of its own. The hero's own id is not in this
        // set, so he has to be found in the mall.
        var owned = Data.HeroInfo.SelectMany(static hero => new[] { hero.SkinId, hero.WeaponID, hero.HeadWearId, hero.ForceId }).ToHashSet();
        var all = Data.HeroInfo.Select(static row => row.Id).Concat(Data.SkinInfo.Select(static row => row.Id)).Concat(Data.WeaponInfo.Select(static row => row.Id))
            .Concat(Data.HeadWearInfo.Select(static row => row.Id)).Concat(Data.ForceInfo.Select(static row => row.Id));
        Assert.DoesNotContain(all, id => !offered.Contains(id) && !owned.Contains(id));
        // One of the two prices may be zero, but not both.
        Assert.All(Data.ShopMallConfig, static product => Assert.True(product.GoldPrice > 0 || product.DiamondPrice > 0));
    }

    /// <summary>The bag leads to each page that pays or sells it, and nothing lies there that no page has.</summary>
    [Fact]
    public void The_bag_says_where_more_comes_from()
    {
        var passed = Data.SeasonConfig.SelectMany(static season => season.ForcePassFreeAwards.Concat(season.ForcePassPayAwards)).Select(static award => award.ID);
        // One set of item ids for each page. Task rewards are split by HaveForcePass, so a pass
        // task counts for the pass page and not for the daily one.
        var sources = new Dictionary<Page, HashSet<int>>
        {
            [Page.DailyTask] = [.. Ids(Data.TaskInfo.Where(static task => !task.HaveForcePass).SelectMany(static task => task.QuestRewards)),
                .. Data.QuestProgressInfo.SelectMany(static prize => prize.AccomplishQuestRewards).Select(static reward => reward.ID),
                .. Data.ActiveValueConfig.SelectMany(static track => track.ActiveReward).Select(static reward => reward.ID)],
            [Page.UI_Event] = [.. Ids(Data.ActivityRewardConfig.SelectMany(static row => row.ActivityRewards)), .. Ids(Data.DailyActivityRewardConfig.SelectMany(static row => row.ActivityRewards))],
            [Page.Achievement] = [.. Data.AchievementInfo.SelectMany(static row => row.Gift).Select(static gift => gift.ID)],
            [Page.UI_Honor] = [.. Data.SeasonConfig.SelectMany(static season => season.SeasonAwards).Select(static award => award.ID)],
            [Page.UI_ZyqPass] = [.. passed, .. Ids(Data.TaskInfo.Where(static task => task.HaveForcePass).SelectMany(static task => task.QuestRewards))],
            [Page.UI_Shop] = [.. Data.ShopMallConfig.Select(static product => product.ItemId), .. Data.HonorShopConfig.Select(static good => good.ItemId), .. Data.GiftConfig.SelectMany(All).Select(static good => good.ItemID)],
        };
        Assert.All(Data.ItemInfo.Where(static item => item.EnablePutInBag), item =>
        {
            Assert.NotEmpty(item.ObtainChannel);
            // Both sides are sorted, so the order in the table is free, but a page too many, too
            // few or named twice fails. An item found only in the mall and among the achievements
            // has to list exactly UI_Shop and Achievement.
            Assert.Equal(sources.Where(source => source.Value.Contains(item.Id)).Select(static source => source.Key).Order(), item.ObtainChannel.Order());
            Assert.Equal(item.ObtainChannel.Count, item.ItemOutputSource.Count);
        });

        static IEnumerable<int> Ids(IEnumerable<OutcomeItem> goods) => goods.Select(static good => good.ID);
    }

    /// <summary>Whoever plays every other evening reaches the end of each ladder.</summary>
    [Fact]
    public void The_last_award_of_a_season_can_be_reached()
    {
        // Half of the tasks get done.
        int points = Data.TaskInfo.Sum(static task => PassPoints(task) * (task.TaskType == 1 ? Evenings : Weeks)) / 2;
        // Rows with an Id of zero or less are left out.
        foreach (var season in Data.SeasonConfig.Where(static season => season.Id > 0))
        {
            Assert.InRange(season.SeasonAwards[^1].Score, 1, Wins * Tuning.StarIntegral * Evenings);
            // A task of type 1 counts 45 times, any other 13 times. Two tasks of 10 points, one of
            // each kind, give 450 + 130 = 580, and half of it, 290, is the most the last award may
            // ask for.
            Assert.InRange(season.ForcePassPayAwards[^1].ForceScore, 1, points);
            // Both rows of awards have the same steps, so the check of the paid row's end holds
            // for the free row, too.
            Assert.Equal(season.ForcePassFreeAwards.Select(static award => award.ForceScore), season.ForcePassPayAwards.Select(static award => award.ForceScore));
            // Points come in tens: what is reached is passed, too, and lights the mark.
            Assert.All(season.ForcePassFreeAwards, static award => Assert.NotEqual(0, award.ForceScore % 10));
        }
        // RewardTests has the last step at 100, so ActiveIntegral_Fail must be at least 5.
        Assert.InRange(Data.GetActiveValueConfigByRank(1).ActiveReward[^1].Active, 1, 20 * Tuning.ActiveIntegral_Fail);
    }

    [Fact]
    public void Nothing_brings_more_than_it_costs()
    {
        var card = Data.ShopMallConfig.Find(static product => product.ItemId == 24000052);
        // Gold paid for one diamond by way of the card. The cast keeps the fraction: a card for
        // 1000 gold that brings 30 times 10 diamonds costs 3.33 gold a diamond, not 3.
        float cheapest = (float)card.GoldPrice / (Tuning.GiftCardLT * Tuning.GiftCard.Find(static gift => gift.ID == DataManager.diamondId).Num);
        // The offer that gives the most gold for a diamond is the worst case for all checks below.
        float dearest = Data.DiamondCoinInfo.Max(static offer => (float)offer.CoinNumber / offer.Diamond);
        Assert.True(dearest < cheapest, "gold buys diamonds that buy more gold");

        // Prices for a single draw, a fifth of the price of five. The second pool's price is
        // multiplied by the best rate to be comparable in gold.
        foreach (var (pool, price) in new[] { (1, Tuning.Gold_FiveTreasure / 5f), (2, Tuning.Force_FiveTreasure / 5f * dearest) })
        {
            var grids = Data.ShopTreasureConfig.FindAll(grid => grid.Rank == pool);
            // The mean worth of a draw, weighted by AdjustTreasure: weights 1 and 3 with worths
            // 100 and 20 give (100 + 60) / 4 = 40.
            float gold = grids.Sum(grid => grid.AdjustTreasure * Worth(grid)) / grids.Sum(static grid => grid.AdjustTreasure);
            Assert.True(gold < price, $"pool {pool} pays {gold} gold for {price}");
        }
        // Goods that cannot be sold for gold, or have no item row, pass at once. The others must
        // sell for less than they cost, and a BuyType other than 1 has its price turned into gold
        // first.
        foreach (var good in Data.GiftConfig.SelectMany(All))
            Assert.True(Data.GetItemInfoById(good.ItemID) is not { SoldGoldPrice: > 0 } item || item.SoldGoldPrice < good.Price * (good.BuyType == 1 ? 1 : dearest));
    }

    /// <summary>In gold, for a player who owns all looks.</summary>
    private static int Worth(ShopTreasureConfig grid)
    {
        // Reward4 counts as gold, piece by piece. A look that is already owned turns into
        // ConversionCoin, and a grid with none of these lists filled counts as 0, which lowers the
        // mean.
        if (grid.Reward4.Count > 0)
            return grid.Reward4.Count;
        return grid.Reward2.Count + grid.Reward5.Count + grid.Reward6.Count > 0 ? Tuning.ConversionCoin : 0;
    }

    /// <summary>
    /// Only item 24000041 counts as pass points; a task without it gives 0.
    /// </summary>
    private static int PassPoints(TaskInfo task) => task.QuestRewards.Where(static reward => reward.ID == 24000041).Sum(static reward => reward.Count);

    private static IEnumerable<ShopGiftOutcomeItem> All(GiftConfig gift) =>
        [.. gift.Coin, .. gift.Diamond, .. gift.Original, .. gift.Box, .. gift.Hero, .. gift.Skin, .. gift.Weapon, .. gift.HeadWear, .. gift.Force];
}
