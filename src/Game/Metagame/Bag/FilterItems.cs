namespace ZyQ;

/// <summary>Lists what lies in the bag, one array for each thing that a screen wants to show of it.</summary>
public class FilterItems : MachineAction
{
    private const int Day = 86400;

    [Authored] public Param<ItemType>[] filterItemTypes = [];

    /// <summary>Items of all types and ranks.</summary>
    [Authored] public bool enableFilterAll;

    /// <summary>Only what came within a day.</summary>
    [Authored] public bool filterTime;

    /// <summary>The newest first, whatever else is asked.</summary>
    [Authored] public bool isSortByTime;

    /// <summary>Of this rank only, when written.</summary>
    [Authored] public Param<Rank> filterRankVar = new();

    [Authored] public Param<bool> isRankSortAsc = false;
    [Authored] public bool isSortByCount;
    [Authored] public Param<bool> isCountSortAsc = false;

    [Authored, ListOf(VariableKind.Int)] public Variable heroIds;
    [Authored, ListOf(VariableKind.Int)] public Variable uuids;
    [Authored, ListOf(VariableKind.Int)] public Variable itemIds;
    [Authored, ListOf(VariableKind.Enum, VariableKind.Int)] public Variable itemTypes;
    [Authored, ListOf(VariableKind.Int)] public Variable counts;
    [Authored, ListOf(VariableKind.Text)] public Variable iconResIds;
    [Authored, ListOf(VariableKind.Enum, VariableKind.Int)] public Variable ranks;
    [Authored, ListOf(VariableKind.Bool)] public Variable isStacks;

    /// <summary>How many pieces there are in all.</summary>
    [Authored] public Param<int> itemCountAmount = new();

    /// <summary>Each id leaves out one entry.</summary>
    [Authored, ListOf(VariableKind.Int)] public Variable excludeItemIds;

    /// <summary>An entry of the bag with what its kind says of it.</summary>
    public readonly record struct FilterResult(Item item, Rank rank, string icon, bool isStack, ItemType itemType, int heroId, int sortIndex);

    public override void Enter()
    {
        var results = FindItems();
        StableSort.Sort(results, Compare);
        if (isSortByTime)
            StableSort.Sort(results, static (a, b) => b.item.dateTime.CompareTo(a.item.dateTime));
        heroIds?.TrySetRaw(results.ConvertAll(static r => r.heroId));
        uuids?.TrySetRaw(results.ConvertAll(static r => r.item.uuid));
        itemIds?.TrySetRaw(results.ConvertAll(static r => r.item.itemId));
        itemTypes?.TrySetRaw(results.ConvertAll(static r => r.itemType));
        counts?.TrySetRaw(results.ConvertAll(static r => r.item.count));
        iconResIds?.TrySetRaw(results.ConvertAll(static r => r.icon));
        ranks?.TrySetRaw(results.ConvertAll(static r => r.rank));
        isStacks?.TrySetRaw(results.ConvertAll(static r => r.isStack));
        int pieces = 0;
        foreach (var result in results)
            pieces += result.item.count;
        itemCountAmount.Value = pieces;
        Finish();
    }

    private List<FilterResult> FindItems()
    {
        var excluded = new List<int>();
        for (int i = 0; i < (excludeItemIds?.Length ?? 0); i++)
            excluded.Add(excludeItemIds.Slot(i) is int id ? id : 0);
        long now = (long)(Common.getTime() / 1000);
        var results = new List<FilterResult>();
        foreach (var item in DataManager.GameData.Item)
        {
            if (excluded.Remove(item.itemId) || filterTime && now - item.dateTime > Day)
                continue;
            if (DataManager.GameData.GetItemInfoById(item.itemId) is { ItemType: not ItemType.LiveGift } info && (enableFilterAll || IsWanted(info)))
                results.Add(new FilterResult(item, info.Rank, info.Icon, info.EnableStack, info.ItemType, info.HeroId, info.SortIndex));
        }
        return results;
    }

    private bool IsWanted(ItemInfo info) =>
        Array.Exists(filterItemTypes, type => type.Value == info.ItemType) && (filterRankVar.IsNone || filterRankVar.Value == info.Rank);

    private int Compare(FilterResult a, FilterResult b)
    {
        int order = b.sortIndex.CompareTo(a.sortIndex);
        if (order == 0)
            order = isRankSortAsc.Value ? a.rank.CompareTo(b.rank) : b.rank.CompareTo(a.rank);
        if (order == 0 && isSortByCount)
            order = isCountSortAsc.Value ? a.item.count.CompareTo(b.item.count) : b.item.count.CompareTo(a.item.count);
        return order != 0 ? order : b.item.itemId.CompareTo(a.item.itemId);
    }
}
