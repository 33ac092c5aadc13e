namespace ZyQ;

/// <summary>The battle's only source of chance.</summary>
public static partial class GameLogicProcess
{
    public static BattleRandom LogicRandom;

    /// <summary>Draws since the round started.</summary>
    public static int randomCount;
    public static int randomSeed;

    public static int RandomRange(int min, int max)
    {
        randomCount++;
        return LogicRandom.Next(min, max);
    }

    /// <summary>In steps of a hundredth, from the whole part of min up to that of max.</summary>
    public static Fix64 RandomRange(Fix64 min, Fix64 max) => (Fix64)RandomRange((int)min * 100, (int)max * 100) / 100;

    public static Fix64 RandomRange(FixVector2 range) => RandomRange(range.x, range.y);

    public static bool RandomProbability(Fix64 probability, bool lessThan = true, bool equal = true)
    {
        var drawn = RandomRange(Fix64.Zero, Fix64.One);
        return lessThan
            ? equal ? drawn <= probability : drawn < probability
            : equal ? drawn >= probability : drawn > probability;
    }

    /// <summary>The same in percent.</summary>
    public static bool RandomProbability(int probability, bool lessThan = true, bool equal = true)
    {
        int drawn = RandomRange(0, 100);
        return lessThan
            ? equal ? drawn <= probability : drawn < probability
            : equal ? drawn >= probability : drawn > probability;
    }
}
