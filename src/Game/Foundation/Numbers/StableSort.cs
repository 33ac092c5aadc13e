using System.Runtime.InteropServices;

namespace ZyQ;

/// <summary>Sorts without ever swapping equals, so that every client gets the same order. Meant for short lists.</summary>
public static class StableSort
{
    public static void Sort<T>(List<T> list, Comparison<T> comparison) => Sort(CollectionsMarshal.AsSpan(list), comparison);

    public static void Sort<T>(Span<T> items, Comparison<T> comparison)
    {
        for (int i = 1; i < items.Length; i++)
        {
            var item = items[i];
            int at = i;
            for (; at > 0 && comparison(items[at - 1], item) > 0; at--)
                items[at] = items[at - 1];
            items[at] = item;
        }
    }
}
