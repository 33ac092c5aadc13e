using ZyQ;

namespace Server;

/// <summary>What players carry, and what comes of it.</summary>
internal sealed class BagFamily(World world) : IFamily
{
    private const int DaysOfVisit = 3;

    public void Register(Requests on)
    {
        on.Login<game.BagInfoNtf>(List);
        on.Answer<game.UseItemReq>(Use);
        on.Answer<game.SellItemReq>(Sell);
    }

    private void List(Player player, game.BagInfoNtf notice)
    {
        foreach (var slot in player.Part<Bag>().Slots)
        {
            // A kind that the tables have lost waits in the bag until they know it again.
            if (world.Tables._ItemInfoById.ContainsKey(slot.Item))
                notice.items.Add(new game.Item { uuid = slot.Slot, itemId = slot.Item, count = slot.Count, dateTime = slot.Since });
        }
    }

    private game.ErrorCode Use(Player player, game.UseItemReq request)
    {
        if (player.Part<Bag>().Find(request.uuid) is not { } slot || world.Tables.GetItemInfoById(slot.Item) is not { } item)
            return game.ErrorCode.ec_noitem;
        if (!item.EnableUseInBag)
            return game.ErrorCode.ec_useitem;
        // A hero who lives here already can't come on a visit.
        if (item.ItemType == ItemType.HeroTicket && !world.Family<HeroesFamily>().Lend(player, item.HeroId, DaysOfVisit))
            return game.ErrorCode.ec_heroexist;
        world.Gains.Take(player, item.Id, 1);
        if (world.Tables.GetStateAdditionById(item.Id) is { } bonus)
            player.Part<Bonuses>().Add(item.ItemType == ItemType.GoldCoinCard, bonus, world.Now);
        if (item.MeltingOutcomeItem.Count > 0)
            Open(player, item);
        return game.ErrorCode.ec_none;
    }

    private void Open(Player player, ItemInfo chest)
    {
        var find = world.Chance.Pick(chest.MeltingOutcomeItem, static find => find.Weight);
        bool isCards = player.Part<Wardrobe>().HasCardsOf(find.ItemID);
        var prize = world.Gains.Award(player, find.ItemID, world.Chance.Next(find.MIN, find.MAX + 1));
        // Of anything else clients show by themselves what was in it, but no cards.
        if (isCards || chest.ItemType == ItemType.RandomGift)
            player.Send(new game.TreasureBoxNtf { boxId = chest.Id, items = { new game.IDNum { ID = prize.ID, Num = prize.Count } } });
    }

    /// <summary>His client counts gold and pieces by itself.</summary>
    private game.ErrorCode Sell(Player player, game.SellItemReq request)
    {
        var bag = player.Part<Bag>();
        if (bag.Find(request.uuid) is not { } slot || world.Tables.GetItemInfoById(slot.Item) is not { } item)
            return game.ErrorCode.ec_noitem;
        if (request.count < 1 || request.count > slot.Count)
            return game.ErrorCode.ec_itemcount;
        if (item.SoldGoldPrice < 1)
            return game.ErrorCode.ec_useitem;
        bag.Change(slot.Item, -request.count, world.Now);
        world.Gains.Add(player, game.DataType.GOLD, item.SoldGoldPrice * request.count, isTold: false);
        return game.ErrorCode.ec_none;
    }
}
