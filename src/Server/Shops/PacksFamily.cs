using ZyQ;

namespace Server;

/// <summary>Packs that are put together anew each day or week, or come with a level. What they hold is rolled from GiftConfig.</summary>
internal sealed class PacksFamily(World world) : IFamily, IDaily, IAfterBattle
{
    private const int HourSeconds = 3600;

    /// <summary>When each shop closes that a player was shown: around midnight another one stands in its place.</summary>
    private readonly Dictionary<(int Player, int Shop), long> shown = [];

    public void Register(Requests on)
    {
        on.Login<game.RedPointNtf>(Mark);
        on.Answer<game.GetShopListReq, game.GetShopListAck>(List);
        on.Answer<game.ShopBuyReq>(Buy);
    }

    public void BeginDay(Player player) => Offer(player);

    /// <summary>He may have reached the level for a pack.</summary>
    public void AfterBattle(Player player, BattleRecord record) => Offer(player);

    private void Offer(Player player)
    {
        Renew(player);
        var notice = new game.RedPointNtf();
        Mark(player, notice);
        if (notice.rp.Count > 0)
            player.Send(notice);
    }

    private game.ErrorCode List(Player player, game.GetShopListReq request, game.GetShopListAck answer)
    {
        Renew(player);
        var packs = player.Part<Packs>();
        packs.HasNews = false;
        foreach (var shop in packs.Open)
        {
            Fit(player, shop);
            shown[(player.Id, shop.shopId)] = shop.closeTime;
        }
        answer.shops.AddRange(packs.Open);
        return game.ErrorCode.ec_none;
    }

    private game.ErrorCode Buy(Player player, game.ShopBuyReq request)
    {
        var shop = player.Part<Packs>().Open.Find(pack => pack.shopId == request.shopId && pack.closeTime > world.Now);
        if (shop is null || shown.GetValueOrDefault((player.Id, shop.shopId), shop.closeTime) != shop.closeTime
            || world.Tables.GetShopGiftConfigByShopID(shop.shopId) is not { } config)
            return game.ErrorCode.ec_shop_notopen;
        Fit(player, shop);
        if (!config.IsSoldByPiece())
            return BuyAll(player, shop.items);
        if (request.itemIdx < 0 || request.itemIdx >= shop.items.Count)
            return game.ErrorCode.ec_shopmail_itemerr;
        return BuyAll(player, [shop.items[request.itemIdx]]);
    }

    /// <summary>He may have won some of it since it was put together, and pays only for what he can use.</summary>
    private void Fit(Player player, game.ShopData shop)
    {
        foreach (var item in shop.items)
        {
            if (!item.sold)
                item.count = Math.Min(item.count, RoomFor(player, item.itemId));
        }
    }

    private game.ErrorCode BuyAll(Player player, List<game.ShopItemData> items)
    {
        if (items.Exists(static item => item.sold))
            return game.ErrorCode.ec_shop_sold;
        if (items.TrueForAll(static item => item.count <= 0))
            return game.ErrorCode.ec_buylimit;
        var code = world.Gains.Pay(player, MoneyOf(items[0].buyType), PriceOf(items));
        if (code != game.ErrorCode.ec_none)
            return code;
        foreach (var item in items)
        {
            item.sold = true;
            if (item.count > 0)
                world.Gains.Award(player, item.itemId, item.count);
        }
        return code;
    }

    /// <summary>Only the whole is cut to whole numbers, as the player sees it.</summary>
    private static int PriceOf(List<game.ShopItemData> items)
    {
        float total = 0;
        foreach (var item in items)
            total += item.price * item.count;
        return (int)total;
    }

    private void Renew(Player player)
    {
        var packs = player.Part<Packs>();
        packs.Open.RemoveAll(pack => pack.closeTime <= world.Now);
        foreach (var config in world.Tables.ShopGiftConfig)
        {
            int closes = Closes(config);
            if (packs.Open.Find(pack => pack.shopId == config.ShopID) is { } open)
            {
                // It was opened by a clock that was ahead.
                open.closeTime = Math.Min(open.closeTime, closes);
                continue;
            }
            if (closes == 0 || config.ShopEvent == ShopEvent.PlayerLevel && !OpensByLevel(player, packs, config))
                continue;
            packs.Open.Add(Fill(player, config.ShopID, closes));
            packs.HasNews = true;
        }
    }

    /// <summary>When the shop closes if it opens now; 0 if nothing opens it.</summary>
    private int Closes(ShopGiftConfig config) => config.ShopEvent switch
    {
        ShopEvent.EveryDayRefresh => world.SecondsAt(world.Date.Date.AddDays(1)),
        ShopEvent.MonRefresh => world.SecondsAt(world.Monday.AddDays(7).ToDateTime(default)),
        ShopEvent.PlayerLevel => world.Now + config.DurTime * HourSeconds,
        _ => 0,
    };

    /// <summary>Once.</summary>
    private static bool OpensByLevel(Player player, Packs packs, ShopGiftConfig config)
    {
        if (player.Part<Purse>().Level < config.DemandTimes || packs.Past.Contains(config.ShopID))
            return false;
        packs.Past.Add(config.ShopID);
        return true;
    }

    private game.ShopData Fill(Player player, int shop, int closes)
    {
        var pack = new game.ShopData { shopId = shop, closeTime = closes };
        if (world.Tables.GetGiftConfigByGiftId(shop) is not { } gift)
            return pack;
        foreach (var single in new[] { gift.Coin, gift.Diamond, gift.Original, gift.ForcePoint, gift.Box })
            Draw(player, pack, single, 1);
        Draw(player, pack, gift.Hero, gift.HeroTimes);
        Draw(player, pack, gift.Weapon, gift.WeaponTimes);
        Draw(player, pack, gift.Skin, gift.SkinTimes);
        Draw(player, pack, gift.HeadWear, gift.HeadWearTimes);
        Draw(player, pack, gift.Force, gift.ForceTimes);
        return pack;
    }

    /// <summary>Nothing twice, and nothing of no use: no look that he has, no cards too many, and no visit of a hero who lives with him.</summary>
    private void Draw(Player player, game.ShopData pack, List<ShopGiftOutcomeItem> candidates, int times)
    {
        var left = candidates.FindAll(candidate => RoomFor(player, candidate.ItemID) > 0);
        for (int i = 0; i < times && left.Count > 0; i++)
        {
            var good = world.Chance.Pick(left, static candidate => candidate.Weight);
            left.Remove(good);
            pack.items.Add(new game.ShopItemData
            {
                itemId = good.ItemID, count = world.Chance.Next(good.MIN, Math.Max(good.MIN, good.MAX) + 1), buyType = good.BuyType, price = good.Price,
            });
        }
    }

    private int RoomFor(Player player, int id) => IsVisitOfOwnHero(player, id) ? 0 : world.Gains.RoomFor(player, id);

    private bool IsVisitOfOwnHero(Player player, int id) =>
        world.Tables.GetItemInfoById(id) is { ItemType: ItemType.HeroTicket } ticket && player.Part<Wardrobe>().Heroes.GetValueOrDefault(ticket.HeroId) is { Until: 0 };

    private static game.DataType MoneyOf(int buyType) => (CurrencyType)buyType switch
    {
        CurrencyType.diamond => game.DataType.DIAMOND,
        CurrencyType.ruby => game.DataType.RUBY,
        _ => game.DataType.GOLD,
    };

    private static void Mark(Player player, game.RedPointNtf notice)
    {
        if (player.Part<Packs>().HasNews)
            notice.rp.Add(new game.RedPointData { rp = game.RedPoint.shop });
    }
}

[Stored("packs")]
internal sealed class Packs
{
    public List<game.ShopData> Open { get; } = [];

    /// <summary>Those that a level has opened.</summary>
    public List<int> Past { get; } = [];

    /// <summary>He hasn't looked at the newest ones yet.</summary>
    public bool HasNews { get; set; }
}
