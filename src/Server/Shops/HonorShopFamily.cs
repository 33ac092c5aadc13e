using ZyQ;

namespace Server;

/// <summary>Goods for honour, each so often in a season.</summary>
internal sealed class HonorShopFamily(World world) : IFamily, ISeasonal
{
    public void Register(Requests on)
    {
        on.Answer<game.GetHonorShopConfigReq, game.GetHonorShopConfigAck>(List);
        on.Answer<game.HonorShopExchangeItemReq>(Exchange);
    }

    public void BeginSeason(Player player) => player.Part<HonorShop>().Bought.Clear();

    private game.ErrorCode List(Player player, game.GetHonorShopConfigReq request, game.GetHonorShopConfigAck answer)
    {
        foreach (var row in world.Tables.HonorShopConfig)
            answer.item.Add(new game.HonorShopItem { itemId = row.ItemId, residualNum = LeftOf(player, row) });
        return game.ErrorCode.ec_none;
    }

    private game.ErrorCode Exchange(Player player, game.HonorShopExchangeItemReq request)
    {
        if (world.Tables.GetHonorShopConfigByItemId(request.itemId) is not { } row || !IsOut(row))
            return game.ErrorCode.ec_shopmail_itemerr;
        if (world.Gains.IsOfNoUse(player, row.ItemId))
            return game.ErrorCode.ec_buylimit;
        if (LeftOf(player, row) <= 0)
            return game.ErrorCode.ec_buynum_not_enough;
        var code = world.Gains.Pay(player, game.DataType.HONORINTEGRAL, row.HonorPrice);
        if (code != game.ErrorCode.ec_none)
            return code;
        Tally.Add(player.Part<HonorShop>().Bought, row.ItemId, 1);
        world.Gains.Award(player, row.ItemId, row.ItemNum);
        return code;
    }

    private bool IsOut(HonorShopConfig row) => row.ShowTime.Length == 0 || Dates.Read(row.ShowTime) <= world.Date.DateTime;

    private static int LeftOf(Player player, HonorShopConfig row) => Math.Max(0, row.BuyNum - player.Part<HonorShop>().Bought.GetValueOrDefault(row.ItemId));
}

[Stored("honorshop")]
internal sealed class HonorShop
{
    public Dictionary<int, int> Bought { get; } = [];
}
