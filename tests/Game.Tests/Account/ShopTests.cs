/*
 * Checks what Login and the shop tables make of the server's answers about goods, stocks,
 * exchanges and marks. Each test raises the event a screen would raise, lets GameServerSide
 * answer, and then looks into Data or Login. Several answers do not say what was asked for, so the
 * client has to remember it from the request. Own and Shop build the heroes and packs that the
 * tests start from.
 */
using ZyQ;

namespace Game.Tests.Account;

/// <summary>The mall, packs, the honour shop, exchanges and the shop's marks.</summary>
public sealed class ShopTests : IDisposable
{
    private readonly GameServerSide server = new();

    public void Dispose() => server.Dispose();

    private static GameData Data => DataManager.GameData;

    [Fact]
    public void What_was_bought_is_shown()
    {
        UIEventSystem.DispachEvent(ZyQUIEvent.ShopBuyItemReq, 21, 2, 1, 10);
        Assert.Equal(2, server.Read<game.ShopBuyItemReq>().buyCount);
        // The answer names the row but no count; the 2 that is shown comes from the request.
        server.Tell(new game.ShopBuyItemAck { shopConfigId = 21 });
        var shown = Assert.Single(Data.CommonReward);
        Assert.Equal((CommonRewardType.Buy, Data.GetShopMallConfigById(21).ItemId, 2), (shown.Type, shown.RewardItems[0].ID, shown.RewardItems[0].Count));
    }

    [Fact]
    public void Packs_are_sold_as_a_whole_or_by_the_piece()
    {
        var answer = new game.GetShopListAck();
        // A piece costs price times count: 1.5 * 3 = 4.5 becomes 4. The pack's price is made from
        // the unrounded sums, or 301 with twice 0.5 would cost 0 and not 1. Pack 101 is sold by
        // the piece, so its own price is 0 and a sold piece is only marked. Pack 202 is sold as a
        // whole and vanishes once a piece is sold. 999 is dropped, and the rest are sorted by id.
        answer.shops.Add(Shop(201, (1.5f, 3, false), (2, 1, false)));
        answer.shops.Add(Shop(101, (1.5f, 3, true), (2, 1, false)));
        answer.shops.Add(Shop(202, (1.5f, 3, false), (2, 1, true)));
        answer.shops.Add(Shop(301, (0.5f, 1, false), (0.5f, 1, false)));
        answer.shops.Add(Shop(999, (1, 1, false)));
        UIEventSystem.DispachEvent(ZyQUIEvent.GetShopListReq, 10);
        server.Read<game.GetShopListReq>();
        server.Tell(answer);
        Assert.Equal([(101, 0, "4 2"), (201, 6, "4 2"), (301, 1, "0 0")],
            Data.ShopGift.ConvertAll(static pack => (pack.ShopID, pack.BuyPrice, string.Join(" ", pack.BuyItem.ConvertAll(static item => item.price)))));
        Assert.True(Data.GetShopGiftByShopID(101).BuyItem[0].isBuy);
    }

    [Fact]
    public void The_honour_shop_begins_with_what_is_of_use()
    {
        // Everything starts with one in stock, so only the changes below decide the order.
        Data.HonorShopConfig.ForEach(static row => row.ResidualNum = 1);
        Data.GetHonorShopConfigByItemId(11000001).ResidualNum = 0;
        Own(11000002, quality: 5, cards: 0);
        Own(11000003, quality: 4, cards: 16);
        // The untouched heroes come first in table order. Then follow the one out of stock, the
        // one with 16 cards at quality 4, and last the one at quality 5.
        Assert.Equal([11000004, 11000005, 11000006, 11000001, 11000003, 11000002], Login.HonorShopSort(1));

        var gear = Data.HonorShopConfig.FindAll(static row => row.ItemType == 2).ConvertAll(static row => row.ItemId);
        int owned = gear.Find(static id => DataManager.GetItemType(id) == ItemType.Weapon);
        Data.GetWeaponInfoById(owned).IsHaveWeapon = true;
        // An owned weapon goes to the end while the others keep their order. Once its stock is 0
        // as well, the list is in table order again.
        Assert.Equal(gear.Where(id => id != owned).Append(owned), Login.HonorShopSort(2));
        Data.GetHonorShopConfigByItemId(owned).ResidualNum = 0;
        Assert.Equal(gear, Login.HonorShopSort(2));
    }

    [Fact]
    public void A_stock_never_falls_below_nothing()
    {
        var answer = new game.GetHonorShopConfigAck();
        answer.item.Add(new game.HonorShopItem { itemId = 11000001, residualNum = 1 });
        answer.item.Add(new game.HonorShopItem { itemId = 5, residualNum = 1 });
        UIEventSystem.DispachEvent(ZyQUIEvent.GetHonorShopConfigReq, 10);
        server.Read<game.GetHonorShopConfigReq>();
        server.Tell(answer);
        // Two exchanges against a stock of one: the first takes it to 0, the second must leave it
        // there and not at -1. The answer names no item, so the id comes from the request.
        for (int i = 0; i < 2; i++)
        {
            UIEventSystem.DispachEvent(ZyQUIEvent.HonorShopExchangeItemReq, 11000001, 10);
            server.Read<game.HonorShopExchangeItemReq>();
            server.Tell(new game.HonorShopExchangeItemAck());
            Assert.Equal(0, Data.GetHonorShopConfigByItemId(11000001).ResidualNum);
        }
    }

    [Theory]
    [InlineData(ZyQUIEvent.ExchangeRuby)]
    [InlineData(ZyQUIEvent.ExchangeOriginalCurrency)]
    public void What_waits_for_money_runs_once_and_only_if_it_came(ZyQUIEvent exchange)
    {
        int runs = 0;
        foreach (var code in new[] { game.ErrorCode.ec_diamond, game.ErrorCode.ec_none, game.ErrorCode.ec_none })
        {
            // Set for the failed round and again for the first good one, but not for the third.
            // That last success finds nothing to run, so the count stays at 1; a function kept
            // after use would make it 2.
            if (code != game.ErrorCode.ec_none || runs == 0)
                Login.ConsumeRubyFunction = Login.CnosumeOriginalCurrencyFunction = () => runs++;
            UIEventSystem.DispachEvent(exchange, 5, 10);
            server.Tell(exchange == ZyQUIEvent.ExchangeRuby ? new game.ExchangeRubyAck { ec = code } : new game.ExchangeOriginalCurrencyAck { ec = code });
        }
        Assert.Equal(1, runs);
    }

    [Fact]
    public void Marks_say_what_waits_in_the_shop()
    {
        var notice = new game.RedPointNtf();
        foreach (var (mark, value) in new[] { (game.RedPoint.shop, 0), (game.RedPoint.goldsnatch, 3), (game.RedPoint.forceRewarded, 1), (game.RedPoint.diamondWorkNum, 12), (game.RedPoint.accumulativeWorkType, 2) })
            notice.rp.Add(new game.RedPointData { rp = mark, adtimes = value });
        server.Tell(notice);
        var cards = Login.shopdata;
        // The shop's mark counts by being there, even with 0, while others carry a number, such as
        // 12 days. No mark was sent for diamonRewarded, so it stays false.
        Assert.Equal((true, 3, true, false, 12), (Login.userData.shopGroupReqPoint, Login.userData.goldADeResidueDegree, cards.forceRewarded, cards.diamonRewarded, cards.diamondDaysRemaining));
        // One value stands for two flags: 2 means that the reward can be taken and has not been
        // yet.
        Assert.Equal((false, true), (cards.rewardsRewarded, cards.rewardsCanRewarded));

        UIEventSystem.DispachEvent(ZyQUIEvent.ReceiveWorkShopReq, game.WorkShopMode.forceWork, 10);
        // The answer does not say which card was paid out; the client takes that from its request
        // and clears the card's flag.
        server.Tell(new game.ReceiveWorkShopAck());
        Assert.False(cards.forceRewarded);
    }

    private static void Own(int id, int quality, int cards) => Data.Add(new Hero { HeroId = id, Quality = quality, HaveCardCount = cards });

    /// <summary>
    /// All goods share one item id, since only price, count and the sold mark matter to the packs.
    /// </summary>
    private static game.ShopData Shop(int id, params (float Price, int Count, bool IsSold)[] goods)
    {
        var shop = new game.ShopData { shopId = id };
        foreach (var (price, count, isSold) in goods)
            shop.items.Add(new game.ShopItemData { itemId = 21000000, price = price, count = count, sold = isSold });
        return shop;
    }
}
