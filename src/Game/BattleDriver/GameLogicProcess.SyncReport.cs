namespace ZyQ;

/// <summary>The report by which the server compares clients: how often each has drawn from the battle's chance.</summary>
public static partial class GameLogicProcess
{
    private static readonly game.UploadCrcReq crcReport = new();

    public static string prvCrc;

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
