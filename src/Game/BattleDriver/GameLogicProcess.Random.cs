using ZyQBase;

namespace ZyQ;

/// <summary>The battle's only source of chance, and the report by which the server compares clients.</summary>
public static partial class GameLogicProcess
{
    public static BattleRandom LogicRandom;

    /// <summary>Draws since the round started.</summary>
    public static int randomCount;

    public static string prvCrc;
    public static int randomSeed;

    public static int RandomRange(int min, int max) => default /*shape*/;

    /// <summary>In steps of a hundredth, from the whole part of min up to that of max.</summary>
    public static Fix64 RandomRange(Fix64 min, Fix64 max) => default /*shape*/;

    public static Fix64 RandomRange(FixVector2 range) => RandomRange(range.x, range.y);

    public static bool RandomProbability(Fix64 probability, bool lessThan = true, bool equal = true) => default /*shape*/;

    /// <summary>The same in percent.</summary>
    public static bool RandomProbability(int probability, bool lessThan = true, bool equal = true) => default /*shape*/;

    public static void SetLogicRandomLocalSeed() { /*shape*/ }

    public static string GetLogicCrc() => default /*shape*/;

    public static void UploadCrc() { /*shape*/ }

    public static void UploadLogicCrc(int crcFrameCount) { /*shape*/ }
}
