namespace ZyQ;

/// <summary>The battle's random: one seed gives one sequence, on every client and in every replay.</summary>
public sealed class BattleRandom
{
    private ulong state;

    public BattleRandom(int seed) => state = (uint)seed;

    /// <summary>A number from min up to, but without, max; min itself when both are equal.</summary>
    public int Next(int min, int max)
    {
        var width = (ulong)((long)max - min);
        return (int)(min + (long)((Draw() * width) >> 32));
    }

    private ulong Draw()
    {
        unchecked
        {
            state += 0x9E3779B97F4A7C15UL;
            var mixed = state;
            mixed = (mixed ^ (mixed >> 30)) * 0xBF58476D1CE4E5B9UL;
            mixed = (mixed ^ (mixed >> 27)) * 0x94D049BB133111EBUL;
            return (mixed ^ (mixed >> 31)) >> 32;
        }
    }
}
