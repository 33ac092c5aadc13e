namespace ZyQ;

/// <summary>Cards of a hero or a weapon, which its next qualities cost.</summary>
public static class Cards
{
    /// <summary>What he holds once <paramref name="gained"/> cards have come: no more than the way to the top needs. Who has more keeps it.</summary>
    public static int Add(int held, int gained, IReadOnlyList<int>? needs, int quality) =>
        (int)Math.Max(held, Math.Min((long)held + gained, ToTop(needs, quality)));

    /// <summary>What all qualities above this one cost together.</summary>
    public static int ToTop(IReadOnlyList<int>? needs, int quality)
    {
        int cost = 0;
        for (int i = Math.Max(0, quality - 1); needs is not null && i < needs.Count; i++)
            cost += needs[i];
        return cost;
    }
}
