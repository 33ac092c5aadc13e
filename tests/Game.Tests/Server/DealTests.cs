using Protocol;
using Server;
using ZyQ;

namespace Game.Tests.Servers;

/// <summary>What the server sells costs what the tables say, and what it gives it gives once.</summary>
public sealed class DealTests : IDisposable
{
    private readonly TestServer server = new();
    private readonly TestPlayer anna;

    public DealTests() => anna = server.Join("Anna");

    private GameData Tables => server.World.Tables;

    private Server.Player Account => server.World.Players.Find(anna.Id);

    private Server.Purse Purse => Account.Part<Server.Purse>();

    public void Dispose() => server.Dispose();

    [Fact]
    public void WhoHasOneCoinTooFewBuysNothing()
    {
        const int Weapon = 21, Card = 61, Coins = 2;
        var constant = server.World.Constant;
        CostsGold(3 * Tables.GetShopMallConfigById(Weapon).GoldPrice, () => Ask<game.ShopBuyItemAck>(new game.ShopBuyItemReq { shopConfigId = Weapon, buyCount = 3, costType = (int)game.ShopCostType.COSTGOLD }));
        CostsGold(constant.Gold_FiveTreasure, () => Ask<game.SnatchStoreSMokeAck>(new game.SnatchStoreSMokeReq { snatchType = DrawLog.GoldPool, isMulti = true }));
        CostsGold(constant.CreateGuild, () => Ask<game.GuildCreateAck>(new game.GuildCreateReq { name = "Moss", country = 1, icon = 1 }));
        CostsDiamonds(Tables.GetDiamondCoinInfoById(Coins).Diamond, () => Ask<game.BuyCoinAck>(new game.BuyCoinReq { coinId = Coins }));
        CostsDiamonds(7, () => Ask<game.ExchangeRubyAck>(new game.ExchangeRubyReq { count = 7 }));
        CostsDiamonds(3 * constant.ForcePassSpendOnesDiamond, () => Ask<game.BuyPassPointAck>(new game.BuyPassPointReq { number = 3 }));
        CostsDiamonds(Tables.GetShopMallConfigById(Card).DiamondPrice, () => Ask<game.BuyWorkShopAck>(new game.BuyWorkShopReq { mode = game.WorkShopMode.forceWork, id = Card }));

        void CostsGold(int price, Func<game.ErrorCode> buy) => Costs(price, coins => Purse.gold = coins, buy);
        void CostsDiamonds(int price, Func<game.ErrorCode> buy) => Costs(price, coins => Purse.diamond = coins, buy);
    }

    [Fact]
    public void NoGiftIsGivenTwice()
    {
        int medal = Tables.AchievementInfo.Find(static row => row.AchievementEvent == AchievementEvent.WinNum).Id;
        int activity = Tables.ActivityRewardConfig.Find(static row => row.ActivityEvent == ActivityEvent.FinishBattle).Id;
        var tasks = Tables.QuestProgressInfo[0];
        server.World.Do(() =>
        {
            server.World.Family<PassFamily>().AddPoints(Account, 1000);
            server.World.Count(Account, Deed.FinishBattle, 100);
            server.World.Count(Account, Deed.Win, 100);
            foreach (var task in Tables.DailyTask.Take(tasks.AccomplishQuestCount))
                Account.Part<TaskBook>().Counts[task.Id] = Tables.GetTaskInfoById(task.Id).AccomplishTimes;
        }, "deeds");
        ComesOnce(() => Ask<game.ForcePassAck>(new game.ForcePassReq { tp = game.ForcePassType.free }));
        ComesOnce(() => Ask<game.ReceiveAchievementAck>(new game.ReceiveAchievementReq { AchievementId = medal, receiveLevel = game.AchievementLevel.AL_EASY }));
        ComesOnce(() => Ask<game.ActivityRewardAck>(new game.ActivityRewardReq { id = activity }));
        ComesOnce(() => Ask<game.DTRewardAck>(new game.DTRewardReq { idx = tasks.Id }));
    }

    /// <summary>The client may say it again, for its line was down.</summary>
    [Fact]
    public void AStepOfTheGuideIsPaidOnce()
    {
        int before = Purse.Gold;
        for (int i = 0; i < 2; i++)
            Assert.Equal(game.ErrorCode.ec_none, Ask<game.GuideStepAck>(new game.GuideStepReq { guideStep = 2 }));
        Assert.Equal(before + Tables.GetTutorialRewardInfoByStep(1).TutorialRewardGold, Purse.Gold);
    }

    private static void ComesOnce(Func<game.ErrorCode> take) => Assert.Equal((game.ErrorCode.ec_none, game.ErrorCode.ec_buylimit), (take(), take()));

    private void Costs(int price, Action<int> own, Func<game.ErrorCode> buy)
    {
        server.World.Do(() => own(price - 1), "money");
        Assert.NotEqual(game.ErrorCode.ec_none, buy());
        server.World.Do(() => own(price), "money");
        Assert.Equal(game.ErrorCode.ec_none, buy());
    }

    private game.ErrorCode Ask<T>(IMessage request) where T : IAnswer => anna.Ask<T>(request).ec;
}
