using ZyQ;

namespace Server;

/// <summary>The mall, and diamonds for the other currencies.</summary>
internal sealed class MallFamily(World world) : IFamily
{
    private const int MostAtOnce = 99;
    private const int MostMoneyAtOnce = 100000;

    public void Register(Requests on)
    {
        on.Answer<game.ShopBuyItemReq, game.ShopBuyItemAck>(Buy);
        on.Answer<game.BuyCoinReq>(BuyGold);
        on.Answer<game.ExchangeRubyReq>((player, request) => Exchange(player, request.count, Gains.Ruby, 1));
        on.Answer<game.ExchangeOriginalCurrencyReq>((player, request) => Exchange(player, request.count, Gains.Original, world.Constant.Force_Change));
        on.Login<game.UserInfoNtf>(static (player, notice) => notice.isBuyCoin.AddRange(player.Part<MallLog>().Offers));
    }

    private game.ErrorCode Buy(Player player, game.ShopBuyItemReq request, game.ShopBuyItemAck answer)
    {
        answer.shopConfigId = request.shopConfigId;
        if (world.Tables.GetShopMallConfigById(request.shopConfigId) is not { EnableOpen: true, BuyGenre: BuyGenre.Buy } product)
            return game.ErrorCode.ec_shopmail_itemerr;
        bool isOnce = product.PurchaseGenre == PurchaseGenre.OnePurchase;
        if (request.buyCount <= 0 || request.buyCount > (isOnce ? 1 : MostAtOnce) || world.Gains.RoomFor(player, product.ItemId) < request.buyCount)
            return game.ErrorCode.ec_buylimit;
        var (money, price) = request.costType == (int)game.ShopCostType.COSTDIOMAND
            ? (game.DataType.DIAMOND, product.DiamondPrice)
            : (game.DataType.GOLD, product.GoldPrice);
        if (price <= 0)
            return game.ErrorCode.ec_shopmail_itemerr;
        var code = world.Gains.Pay(player, money, price * request.buyCount);
        if (code == game.ErrorCode.ec_none)
            world.Gains.Give(player, product.ItemId, request.buyCount);
        return code;
    }

    private game.ErrorCode BuyGold(Player player, game.BuyCoinReq request)
    {
        if (world.Tables.GetDiamondCoinInfoById(request.coinId) is not { } offer)
            return game.ErrorCode.ec_shopmail_itemerr;
        var code = world.Gains.Pay(player, game.DataType.DIAMOND, offer.Diamond);
        if (code != game.ErrorCode.ec_none)
            return code;
        world.Gains.Give(player, Gains.Gold, offer.CoinNumber);
        var bought = player.Part<MallLog>().Offers;
        if (!bought.Contains(offer.Id))
            bought.Add(offer.Id);
        return code;
    }

    private game.ErrorCode Exchange(Player player, int count, int wanted, int forDiamond)
    {
        if (count is <= 0 or > MostMoneyAtOnce || forDiamond <= 0)
            return game.ErrorCode.ec_buylimit;
        var code = world.Gains.Pay(player, game.DataType.DIAMOND, (count + forDiamond - 1) / forDiamond);
        if (code == game.ErrorCode.ec_none)
            world.Gains.Give(player, wanted, count);
        return code;
    }
}

[Stored("mall")]
internal sealed class MallLog
{
    /// <summary>Offers of gold that he has bought at least once.</summary>
    public List<int> Offers { get; } = [];
}
