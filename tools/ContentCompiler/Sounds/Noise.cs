namespace ContentCompiler.Sounds;

/// <summary>Chance that is the same in every build, so that no sound changes by itself.</summary>
internal static class Noise
{
    /// <summary>From -1 to 1.</summary>
    public static float Next(ref uint seed)
    {
        seed ^= seed << 13;
        seed ^= seed >> 17;
        seed ^= seed << 5;
        return seed / 2147483648f - 1;
    }
}
