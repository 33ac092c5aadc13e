using System.IO;

namespace ZyQ;

/// <summary>The trace by which two clients' runs are compared line by line.</summary>
public static partial class GameLogicProcess
{
    [Lasts(Until.Exit)] public static StreamWriter logiclogger;

    public static void OpenLogicLog(int objectId)
    {
        logiclogger?.Dispose();
        logiclogger = new StreamWriter($"logiclog_{randomSeed}_{objectId}.txt", append: false) { AutoFlush = true };
    }

    public static partial void WriteLogicLog(string log) => logiclogger?.WriteLine($"[FrameCount:{FrameCount}]{log}");

    /// <summary>Every actor, every skill and the random's count.</summary>
    public static void WriteLogicLog()
    {
        if (logiclogger is null)
            return;
        ActorManager.WriteLogicLog();
        SkillManager.WriteLogicLog();
        WriteLogicLog($"GameLogicProcess->random:{randomCount}");
    }
}
