namespace ZyQ;

/// <summary>What the player has won waits in line until the reward screen has shown it.</summary>
public static partial class Login
{
    private const int ItemsOfNotice = 5;

    /// <summary>What is being handed over, and how many of each.</summary>
    public static List<int> itemId = new();

    /// <inheritdoc cref="itemId"/>
    public static List<int> itemCount = new();

    /// <summary>Rewards of a login come by themselves.</summary>
    [ScreenEvent(ZyQUIEvent.LoginReward)]
    public static void OnLoginRewardReq(params object[] args) { }

    [ServerNotice]
    public static void OnTreasureBoxNtf(game.TreasureBoxNtf ntf)
    {
        HandOver(CommonRewardType.TreasureBox, ntf.items.ConvertAll(static item => (item.ID, item.Num)), ntf.boxId);
        GameManager.Ins.Alive()?.StartCoroutine(static () => UIManager.Ins.Alive()?.SendEvent(UIManager.RewardMachine, "ShowCommonRewardUIEvent"), 0.05f);
    }

    /// <summary>At most five items stand on one notice. Whatever is opened by itself shows its contents then.</summary>
    /// <param name="treasureBoxId">-1: they come from no box.</param>
    public static void AddRewardItem(CommonRewardType rewardType, List<int> itemids, List<int> itemCounts, int treasureBoxId)
    {
        var notice = new CommonReward { Type = rewardType };
        for (int i = 0; i < itemids.Count; i++)
        {
            if (!IsOpenedLater(itemids[i]))
                notice.RewardItems.Add(new RewardItem { ID = itemids[i], Count = CountOf(itemCounts, i, rewardType) });
            bool isFull = notice.RewardItems.Count == ItemsOfNotice;
            if (!isFull && (i < itemids.Count - 1 || notice.RewardItems.Count == 0))
                continue;
            if (treasureBoxId != -1)
                notice.TreasureBoxId = treasureBoxId;
            DataManager.GameData.Add(notice);
            notice = new CommonReward { Type = rewardType };
        }
    }

    public static void DelRewardItem(int rewardItemIndex)
    {
        var waiting = DataManager.GameData.CommonReward;
        if (rewardItemIndex >= 0 && rewardItemIndex < waiting.Count)
            waiting.RemoveAt(rewardItemIndex);
    }

    public static bool IsTreasureBoxId(int itemId) => itemId is >= 18000000 and <= 18999999;

    public static bool IsGoodyBag(int itemId) => itemId is >= 28000000 and <= 28999999;

    private static void HandOver(CommonRewardType kind, List<(int Id, int Count)> items, int treasureBoxId = -1)
    {
        itemId.Clear();
        itemCount.Clear();
        foreach (var (id, count) in items)
        {
            itemId.Add(id);
            itemCount.Add(count);
        }
        AddRewardItem(kind, itemId, itemCount, treasureBoxId);
    }

    internal static bool IsOpenedLater(int id) =>
        DataManager.GameData.GetItemInfoById(id)?.ItemType is ItemType.TreasureChest or ItemType.GoodyBag or ItemType.RandomGift;

    private static int CountOf(List<int> counts, int index, CommonRewardType kind)
    {
        if (index < counts.Count)
            return counts[index];
        Log.Warn($"奖励数量列表越界！！！   当前奖励类型：{kind} ");
        return 1;
    }
}
