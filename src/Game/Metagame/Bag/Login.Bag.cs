using System.Globalization;

namespace ZyQ;

/// <summary>The bag: one slot for each kind of item.</summary>
public static partial class Login
{
    private const int SecondsOfDay = 86400;
    private const int OpenInBagText = 14228;

    /// <summary>Comes once for each login, which has emptied the bag.</summary>
    [ServerNotice]
    public static void OnBagInfo(game.BagInfoNtf ntf)
    {
        foreach (var item in ntf.items)
            DataManager.GameData.Add(new Item { uuid = item.uuid, itemId = item.itemId, count = item.count, dateTime = item.dateTime });
        Log.Info("获取背包信息 ！！！");
    }

    /// <summary>The used piece itself leaves the bag with the gains that follow.</summary>
    [ScreenEvent(ZyQUIEvent.UseItem)]
    public static void OnUseItem(int uuid, ItemType type, int wait = 10)
    {
        if (DataManager.GameData.GetItemByuuid(uuid) is not { } item)
        {
            Log.Error($"使用道具错误，道具 uuid {uuid} 不存在");
            return;
        }
        Ask<game.UseItemAck>(new game.UseItemReq { uuid = uuid }, wait, _ =>
        {
            TakeEffect(item.itemId, type);
            UIManager.Ins.Alive()?.BroadcastEvent("UseItemSuccessEvent");
        });
    }

    [ScreenEvent(ZyQUIEvent.SellItem)]
    public static void OnSellItem(int uuid, int count, int price, int wait = 10) =>
        Ask<game.SellItemAck>(new game.SellItemReq { uuid = uuid, count = count }, wait, _ =>
        {
            gold += price;
            if (DataManager.GameData.GetItemByuuid(uuid) is { } item)
                TakeOut(item, count);
            UIManager.Ins.Alive()?.BroadcastEvent("SellItemSuccessEvent");
        });

    private static void GainItem(game.Item gain, GainNews news)
    {
        var data = DataManager.GameData;
        if (data.GetItemByuuid(gain.uuid) is not { } item)
            data.Add(item = new Item { uuid = gain.uuid, itemId = gain.itemId });
        item.dateTime = gain.dateTime;
        TakeOut(item, -gain.count);
        if (gain.count > 0)
        {
            news.AddFind(gain.itemId, gain.count);
            TellOfChest(gain.itemId);
        }
        news.Add(News.Bag);
    }

    /// <summary>No reward notice shows what is still to be opened.</summary>
    private static void TellOfChest(int id)
    {
        if (IsOpenedLater(id))
            Tell(DataManager.GameData.GetItemInfoById(id), OpenInBagText);
    }

    private static void Tell(ItemInfo item, int text) => Notice.Show($"{Lang.Text(item.NameId)}: {Lang.Text(text)}");

    /// <summary>With its last piece the slot goes, and what screens remember of it.</summary>
    private static void TakeOut(Item item, int count)
    {
        item.count -= count;
        if (item.count > 0)
            return;
        DataManager.GameData.Remove(item);
        Prefs.Delete(SeenKey(item.uuid));
    }

    /// <summary>Of what lies in the open bag nobody has to be told.</summary>
    internal static void MarkSeen(int[] uuids)
    {
        foreach (int uuid in uuids)
            Prefs.SetInt(SeenKey(uuid), 1);
    }

    internal static bool IsNewVisit(Item card) =>
        DataManager.GameData.GetItemInfoById(card.itemId) is { ItemType: ItemType.HeroTicket } info && VisitCardOf(info.HeroId) is not null && Prefs.GetInt(SeenKey(card.uuid)) == 0;

    private static string SeenKey(int uuid) => string.Create(CultureInfo.InvariantCulture, $"{GameManager.Ins.loginServerID}/{uuid}");

    private static void TakeEffect(int itemId, ItemType type)
    {
        switch (type)
        {
            case ItemType.Key or ItemType.TreasureChest: isUseTreasure = true; break;
            case ItemType.GoodyBag: isUseGoodyBag = true; break;
            // Who comes anew is shown himself.
            case ItemType.HeroTicket when DataManager.GameData.GetItemInfoById(itemId) is { } ticket && DataManager.GameData.GetHeroByHeroId(ticket.HeroId) is not null:
                Tell(ticket, ticket.DescId);
                break;
            case ItemType.GoldCoinCard: PlayBonusCard(itemId, ref coinAddedField, ref coinAddedTimeFinishSeconds); break;
            case ItemType.ExperienceCard: PlayBonusCard(itemId, ref expAddedField, ref expAddedTimeFinishSeconds); break;
        }
    }

    private static void PlayBonusCard(int itemId, ref int battles, ref int end)
    {
        if (DataManager.GameData.GetStateAdditionById(itemId) is not { } card)
            return;
        // Behind a bonus that ran out long ago the days count from now.
        if (card.StateType == StateType.Added_Time)
            end = Math.Max(end, GameServerSeconds) + card.ReachRequest * SecondsOfDay;
        else
            battles += card.ReachRequest;
        UIManager.Ins.Alive()?.ShowHintUI(HintCode.PropUseSuccess);
    }
}
