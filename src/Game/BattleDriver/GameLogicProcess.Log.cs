using ZyQBase;

namespace ZyQ;

/// <summary>The trace by which two clients' runs are compared line by line.</summary>
public static partial class GameLogicProcess
{
    public static System.IO.StreamWriter logiclogger;

    public static void OpenLogicLog(int objectId) { /*shape*/ }

    public static void WriteLogicLog(string log) { /*shape*/ }

    /// <summary>Every actor, every skill and the random's count.</summary>
    public static void WriteLogicLog() { /*shape*/ }
}
