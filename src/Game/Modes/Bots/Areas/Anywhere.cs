namespace ZyQ.Bots;

/// <summary>Wider than any map.</summary>
internal static class Anywhere
{
    public static readonly Fix64 Range = (Fix64)100000;
}
