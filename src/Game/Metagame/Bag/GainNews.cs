namespace ZyQ;

/// <summary>What screens may have to read anew, in the order in which they are told.</summary>
internal enum News
{
    Currency,
    Bag,
    Skins,
    HeadWear,
    Forces,
    Weapons,
    Heroes,
    Mail,
}

/// <summary>What one notice of gains has changed, so that each screen is told once, and what came out of an opened chest.</summary>
internal sealed class GainNews
{
    private static readonly string[] events =
    [
        "RefreshCurrencyEvent", "RefreshBagEvent", "UnlockSkinSuccessEvent", "UnlockHeadWearSuccessEvent", "UnlockForceSuccessEvent",
        "UnlockWeaponSuccessEvent", "UnlockHeroSuccessEvent",
    ];

    private readonly bool[] changed = new bool[(int)News.Mail + 1];

    /// <summary>Something was opened, and the notice brings what was in it.</summary>
    public bool FromChest { get; init; }

    public List<int> Ids { get; } = new();
    public List<int> Counts { get; } = new();

    public void Add(News kind) => changed[(int)kind] = true;

    public bool Has(News kind) => changed[(int)kind];

    public void AddFind(int id, int count)
    {
        if (!FromChest)
            return;
        Ids.Add(id);
        Counts.Add(count);
    }

    public void Tell()
    {
        for (int i = 0; i < events.Length; i++)
        {
            if (changed[i])
                UIManager.Ins.Alive()?.BroadcastEvent(events[i]);
        }
    }
}
