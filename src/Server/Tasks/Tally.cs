namespace Server;

internal static class Tally
{
    /// <summary>Counts on. What has reached the largest number stays there.</summary>
    public static void Add<T>(Dictionary<T, int> counts, T what, int times) where T : notnull =>
        counts[what] = (int)Math.Min((long)counts.GetValueOrDefault(what) + times, int.MaxValue);
}
