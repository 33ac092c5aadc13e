namespace ZyQ;

/// <summary>The battle's only source of chance, and the report by which the server compares clients.</summary>
public static partial class GameLogicProcess
{
    private static readonly game.UploadCrcReq crcReport = new();

    public static BattleRandom LogicRandom;

    /// <summary>Draws since the round started.</summary>
    public static int randomCount;
    public static string prvCrc;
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

    public static void SetLogicRandomLocalSeed() => LogicRandom = new BattleRandom(Common.GenerateLocalRandomSeed());

    public static string GetLogicCrc() => randomCount.ToString(System.Globalization.CultureInfo.InvariantCulture);

    public static void UploadCrc()
    {
        if (UPLOAD_CRC <= 0)
            return;
        // Each server frame becomes several local ones in the fast test run, and the server sees one report for each.
        int speed = GameManager.Ins.Alive() is { enableMainPlayerAI: true, fastRunOverBattle: true } root ? Math.Max(1, root.fastRunOverBattleSpeed) : 1;
        if ((FrameCount + 1) % (UPLOAD_CRC * speed) == 0)
            UploadLogicCrc(FrameCount / speed);
    }

    public static void UploadLogicCrc(int crcFrameCount)
    {
        if (IsFillUpFrame || foker is null or OfflineNetFoker or ReplayNetFoker)
            return;
        crcReport.logicCrc = GetLogicCrc();
        crcReport.frameCount = crcFrameCount;
        SendMsg(crcReport);
    }
}
