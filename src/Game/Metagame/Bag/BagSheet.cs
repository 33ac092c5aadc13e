using System.Globalization;

namespace ZyQ;

/// <summary>What can be done with the item that lies in the hand.</summary>
public class BagSheet : Component
{
    private const int Wait = 10;
    private const int AskText = 1265;

    [Authored] public Rows items;
    [Authored] public Good picture;
    [Authored] public Text itemName;
    [Authored] public Text description;
    [Authored] public Text count;
    [Authored] public WaysToGet ways;
    [Authored] public Button use;
    [Authored] public Button sell;
    [Authored] public Price price;

    /// <summary>Running bonuses on gold and experience, one line for each.</summary>
    [Authored] public Text bonuses;

    private Item item;

    private static GameData Data => DataManager.GameData;

    /// <summary>Takes the first of the list when the wanted one is used up. False when nothing is left.</summary>
    [Scripted]
    public bool Show(int uuid, int[] listed)
    {
        Login.MarkSeen(listed);
        item = Array.IndexOf(listed, uuid) >= 0 ? Data.GetItemByuuid(uuid) : listed.Length > 0 ? Data.GetItemByuuid(listed[0]) : null;
        if (item is null || Data.GetItemInfoById(item.itemId) is not { } info)
            return false;
        items.Mark(item);
        picture.Show(item.itemId, 1);
        Languages.Follow(itemName, info.NameId);
        Languages.Follow(description, info.DescId);
        count.Value = "x " + item.count.ToString(CultureInfo.InvariantCulture);
        ways.Show(info);
        use.SetActive(info.EnableUseInBag);
        sell.SetActive(info.SoldGoldPrice > 0);
        price.Show(ItemType.Gold, info.SoldGoldPrice);
        return true;
    }

    protected override void OnStart()
    {
        use.Clicked.Add(() =>
        {
            if (item is not null && Data.GetItemInfoById(item.itemId) is { } info)
                UIEventSystem.DispachEvent(ZyQUIEvent.UseItem, item.uuid, info.ItemType, Wait);
        });
        sell.Clicked.Add(AskToSell);
    }

    protected override void OnUpdate()
    {
        var root = GameManager.Ins;
        string gold = Describe(1266, root.CoinAddedField, root.CoinAddedTimeSeconds);
        string experience = Describe(1267, root.ExpAddedField, root.ExpAddedTimeSeconds);
        bonuses.Value = gold.Length > 0 && experience.Length > 0 ? gold + "\n" + experience : gold + experience;
    }

    private static string Describe(int text, int battles, int seconds)
    {
        if (battles <= 0 && seconds <= 0)
            return "";
        string left = seconds > 0 ? TimeLabel.TimeLeft(seconds) : battles.ToString(CultureInfo.InvariantCulture);
        return Lang.Text(text).Replace("{0}", left, StringComparison.Ordinal);
    }

    private void AskToSell()
    {
        var sold = item;
        int gold = Data.GetItemInfoById(sold.itemId)?.SoldGoldPrice ?? 0;
        Common_Tips.ShowTips(CommonTipsType.Common_CancelOK, CommonContentType.Common_Normal, 0, Lang.Text(AskText), 0, isSure =>
        {
            if (isSure)
                UIEventSystem.DispachEvent(ZyQUIEvent.SellItem, sold.uuid, 1, gold, Wait);
        });
    }
}
