using ZyQ;

namespace Game.Tests.Account;

/// <summary>Prices and awards fit together: see content/tables/PRICES.md.</summary>
public sealed class PriceTests
{
    private const int Evenings = 45, Weeks = 13;
    private const int Wins = 3, Losses = 2;

    private static GameData Data => DataManager.GameData;
    private static Constant Tuning => DataManager.Constant;

    public PriceTests()
    {
        Battle.TestBattle.ResetAll();
        GameContent.Register();
        Assert.True(Engine.Content.MountDefault());
    }

    [Fact]
    public void Everything_can_be_had()
    {
        var offered = new HashSet<int>(Data.ShopMallConfig.Select(static product => product.ItemId));
        var owned = Data.HeroInfo.SelectMany(static hero => new[] { hero.SkinId, hero.WeaponID, hero.HeadWearId, hero.ForceId }).ToHashSet();
        var all = Data.HeroInfo.Select(static row => row.Id).Concat(Data.SkinInfo.Select(static row => row.Id)).Concat(Data.WeaponInfo.Select(static row => row.Id))
            .Concat(Data.HeadWearInfo.Select(static row => row.Id)).Concat(Data.ForceInfo.Select(static row => row.Id));
        Assert.DoesNotContain(all, id => !offered.Contains(id) && !owned.Contains(id));
        Assert.All(Data.ShopMallConfig, static product => Assert.True(product.GoldPrice > 0 || product.DiamondPrice > 0));
    }

    /// <summary>Whoever plays every other evening reaches the end of each ladder.</summary>
    [Fact]
    public void The_last_award_of_a_season_can_be_reached()
    {
        // Half of the tasks get done.
        int points = Data.TaskInfo.Sum(static task => PassPoints(task) * (task.TaskType == 1 ? Evenings : Weeks)) / 2;
        foreach (var season in Data.SeasonConfig.Where(static season => season.Id > 0))
        {
            Assert.InRange(season.SeasonAwards[^1].Score, 1, Wins * Tuning.StarIntegral * Evenings);
            Assert.InRange(season.ForcePassPayAwards[^1].ForceScore, 1, points);
            Assert.Equal(season.ForcePassFreeAwards.Select(static award => award.ForceScore), season.ForcePassPayAwards.Select(static award => award.ForceScore));
            // Points come in tens: what is reached is passed, too, and lights the mark.
            Assert.All(season.ForcePassFreeAwards, static award => Assert.NotEqual(0, award.ForceScore % 10));
        }
        Assert.InRange(Data.GetActiveValueConfigByRank(1).ActiveReward[^1].Active, 1, 20 * Tuning.ActiveIntegral_Fail);
    }

    [Fact]
    public void Nothing_brings_more_than_it_costs()
    {
        var card = Data.ShopMallConfig.Find(static product => product.ItemId == 24000052);
        float cheapest = (float)card.GoldPrice / (Tuning.GiftCardLT * Tuning.GiftCard.Find(static gift => gift.ID == DataManager.diamondId).Num);
        float dearest = Data.DiamondCoinInfo.Max(static offer => (float)offer.CoinNumber / offer.Diamond);
        Assert.True(dearest < cheapest, "gold buys diamonds that buy more gold");

        foreach (var (pool, price) in new[] { (1, Tuning.Gold_FiveTreasure / 5f), (2, Tuning.Force_FiveTreasure / 5f * dearest) })
        {
            var grids = Data.ShopTreasureConfig.FindAll(grid => grid.Rank == pool);
            float gold = grids.Sum(grid => grid.AdjustTreasure * Worth(grid)) / grids.Sum(static grid => grid.AdjustTreasure);
            Assert.True(gold < price, $"pool {pool} pays {gold} gold for {price}");
        }
        foreach (var good in Data.GiftConfig.SelectMany(All))
            Assert.True(Data.GetItemInfoById(good.ItemID) is not { SoldGoldPrice: > 0 } item || item.SoldGoldPrice < good.Price * (good.BuyType == 1 ? 1 : dearest));
    }

    /// <summary>In gold, for a player who owns all looks.</summary>
    private static int Worth(ShopTreasureConfig grid)
    {
        if (grid.Reward4.Count > 0)
            return grid.Reward4.Count;
        return grid.Reward2.Count + grid.Reward5.Count + grid.Reward6.Count > 0 ? Tuning.ConversionCoin : 0;
    }

    private static int PassPoints(TaskInfo task) => task.QuestRewards.Where(static reward => reward.ID == 24000041).Sum(static reward => reward.Count);

    private static IEnumerable<ShopGiftOutcomeItem> All(GiftConfig gift) =>
        [.. gift.Coin, .. gift.Diamond, .. gift.Original, .. gift.Box, .. gift.Hero, .. gift.Skin, .. gift.Weapon, .. gift.HeadWear, .. gift.Force];
}
