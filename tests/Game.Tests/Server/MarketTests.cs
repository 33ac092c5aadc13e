using Server;
using ZyQ;

namespace Game.Tests.Servers;

/// <summary>The market of the day, whose goods the server has put together before it knew what the player would win.</summary>
public sealed class MarketTests : IDisposable
{
    private const int Market = 101;
    private const int WinterBear = 12000102;
    private const int Torvin = 11000001;

    private readonly TestServer server = new();
    private readonly TestPlayer anna;

    public MarketTests()
    {
        anna = server.Join("Anna");
        server.World.Do(() => server.World.Gains.Give(Account, Gains.Diamond, 1000), "money");
        anna.Ask<game.GetShopListAck>(new game.GetShopListReq());
        // Shown with this in it.
        server.World.Do(() =>
        {
            var goods = Account.Part<Packs>().Open.Find(static shop => shop.shopId == Market).items;
            goods.Clear();
            goods.Add(new game.ShopItemData { itemId = WinterBear, count = 1, price = 50, buyType = (int)CurrencyType.diamond });
            goods.Add(new game.ShopItemData { itemId = Torvin, count = 90, price = 2, buyType = (int)CurrencyType.diamond });
        }, "goods");
    }

    private Server.Player Account => server.World.Players.Find(anna.Id);

    private int Diamonds => Account.Part<Server.Purse>().Diamond;

    public void Dispose() => server.Dispose();

    [Fact]
    public void ALookThatHeHasMeanwhileIsntSoldToHim()
    {
        server.World.Do(() => server.World.Gains.Give(Account, WinterBear), "luck");
        int before = Diamonds;
        Assert.Equal(game.ErrorCode.ec_buylimit, Buy(0));
        Assert.Equal(before, Diamonds);
    }

    [Fact]
    public void HePaysForTheCardsThatFit()
    {
        var hero = Account.Part<Wardrobe>().Heroes[Torvin];
        int whole = Cards.ToTop(server.World.Tables.GetHeroQualityConfigByHeroId(Torvin).NeedSimilar, hero.Quality);
        server.World.Do(() => Account.Part<Wardrobe>().Heroes[Torvin].Cards = whole - 9, "cards");
        int before = Diamonds;
        Assert.Equal(9, anna.Ask<game.GetShopListAck>(new game.GetShopListReq()).shops.Find(static shop => shop.shopId == Market).items[1].count);
        Assert.Equal(game.ErrorCode.ec_none, Buy(1));
        Assert.Equal((whole, before - 18), (Account.Part<Wardrobe>().Heroes[Torvin].Cards, Diamonds));
    }

    [Fact]
    public void TheMallSellsNoMoreCardsThanFit()
    {
        const int Card = 1;
        server.World.Do(() => server.World.Gains.Give(Account, Gains.Gold, 1000000), "gold");
        int room = server.World.Gains.RoomFor(Account, server.World.Tables.GetShopMallConfigById(Card).ItemId);
        Assert.Equal((game.ErrorCode.ec_buylimit, game.ErrorCode.ec_none), (Buy(room + 1), Buy(room)));

        game.ErrorCode Buy(int count) => anna.Ask<game.ShopBuyItemAck>(new game.ShopBuyItemReq { shopConfigId = Card, buyCount = count, costType = (int)game.ShopCostType.COSTGOLD }).ec;
    }

    /// <summary>He was asked before midnight, and says yes behind it.</summary>
    [Fact]
    public void WhatWasShownYesterdayIsntBoughtAsSomethingElse()
    {
        int before = Diamonds;
        server.Date = server.Date.AddDays(1);
        server.Run(1);
        Assert.Equal(game.ErrorCode.ec_shop_notopen, Buy(0));
        Assert.Equal(before, Diamonds);
        anna.Ask<game.GetShopListAck>(new game.GetShopListReq());
        Assert.NotEqual(game.ErrorCode.ec_shop_notopen, Buy(0));
    }

    private game.ErrorCode Buy(int place) => anna.Ask<game.ShopBuyAck>(new game.ShopBuyReq { shopId = Market, itemIdx = place }).ec;
}
