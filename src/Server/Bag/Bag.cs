namespace Server;

/// <summary>A player's items: one slot for each kind.</summary>
[Stored("bag")]
internal sealed class Bag
{
    public List<BagSlot> Slots { get; } = [];

    /// <summary>Numbers of slots aren't used again: clients remember things about them.</summary>
    public int LastSlot { get; set; }

    public int CountOf(int item) => Slots.Find(slot => slot.Item == item)?.Count ?? 0;

    public BagSlot? Find(int slot) => Slots.Find(each => each.Slot == slot);

    /// <summary>Only <see cref="Gains"/> calls this, or a request whose answer lets the client do the same by itself.</summary>
    public BagSlot Change(int item, int change, int now)
    {
        var slot = Slots.Find(each => each.Item == item);
        if (slot is null)
            Slots.Add(slot = new BagSlot { Slot = ++LastSlot, Item = item, Since = now });
        slot.Count += change;
        if (slot.Count <= 0)
            Slots.Remove(slot);
        return slot;
    }
}

internal sealed class BagSlot
{
    public int Slot { get; set; }
    public int Item { get; set; }
    public int Count { get; set; }
    public int Since { get; set; }
}
