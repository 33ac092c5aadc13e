namespace Server;

internal static class Chances
{
    /// <summary>One of them, each as often as its weight is of all.</summary>
    public static T Pick<T>(this Random chance, IReadOnlyList<T> from, Func<T, double> weight)
    {
        double at = chance.NextDouble() * from.Sum(weight);
        foreach (var one in from)
        {
            at -= weight(one);
            if (at < 0)
                return one;
        }
        return from[^1];
    }
}
