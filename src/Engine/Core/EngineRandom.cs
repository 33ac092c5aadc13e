namespace Engine;

/// <summary>Random numbers for looks and menus. One generator, apart from every battle's own.</summary>
public static class EngineRandom
{
    private static ulong state = 1;

    public static void Seed(int seed) => state = (ulong)(uint)seed * 0x9E3779B97F4A7C15 + 0x632BE59BD9B4E019;

    public static float Range(float low, float high) => low + (high - low) * ((Next() >> 40) * (1f / (1 << 24)));

    /// <summary>The upper end is out.</summary>
    public static int Range(int low, int high) => high <= low ? low : low + (int)(Next() % (ulong)((long)high - low));

    private static ulong Next()
    {
        ulong z = state += 0x9E3779B97F4A7C15;
        z = (z ^ (z >> 30)) * 0xBF58476D1CE4E5B9;
        z = (z ^ (z >> 27)) * 0x94D049BB133111EB;
        return z ^ (z >> 31);
    }
}
