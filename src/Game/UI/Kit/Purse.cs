namespace ZyQ;

/// <summary>The player's money, by its kind.</summary>
public static class Purse
{
    public static int Of(ItemType money) => money switch
    {
        ItemType.Gold => Login.gold,
        ItemType.Diamond => Login.diamond,
        ItemType.Ruby => Login.ruby,
        ItemType.OriginalCurrency => Login.userData.originalCurrency,
        ItemType.Imprint => Login.honorIntegral,
        _ => 0,
    };

    /// <summary>The sign of a kind, for prices and counters.</summary>
    public static string Sign(ItemType money) => money switch
    {
        ItemType.Gold => "Coin_Gold",
        ItemType.Diamond => "Coin_Diamond",
        ItemType.Ruby => "Coin_Ruby",
        ItemType.OriginalCurrency => "Coin_Force",
        ItemType.Imprint => "Coin_Honor",
        _ => null,
    };

    /// <summary>The picture of an amount: the more, the larger. None for what is no money.</summary>
    public static string Heap(ItemType money, int count)
    {
        var constant = DataManager.Constant;
        var heaps = money switch
        {
            ItemType.Gold => constant.Gold_Show,
            ItemType.Diamond => constant.Diamond_Show,
            ItemType.OriginalCurrency => constant.Force_Show,
            _ => null,
        };
        return heaps is { Count: > 0 } ? (heaps.Find(heap => heap.Count >= count) ?? heaps[^1]).Icon : null;
    }
}
