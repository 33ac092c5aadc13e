using ZyQBase;

namespace ZyQ;

/// <summary>When steps run: real time decides that, and never what they compute.</summary>
public static partial class GameLogicProcess
{
    public static double simulateAccumGameFrameTime;
    public static double curSimulateAccumGameFrameTime;

    /// <summary>Real time in milliseconds when the last frame was taken from the source.</summary>
    public static double lasttickFrameTime;

    /// <summary>How many frames may wait in the source before the loop catches up.</summary>
    public static int cacheframe = Prefs.GetInt("Smooth", 1);

    /// <summary>Real time in seconds when the last logic step ran.</summary>
    public static double lastLogicTime;

    /// <summary>Real time in seconds when the last frame was accepted; the largest value means none yet.</summary>
    public static double lastRecvFrameTime;

    /// <summary>The next frame is late.</summary>
    public static bool FrameTimeOut => default /*shape*/;

    /// <summary>Whole frames missed since the last one was taken, in seconds.</summary>
    public static float TimeOutCountFrame => default /*shape*/;

    /// <summary>Network pump, once per drawn frame.</summary>
    public static void TickFoker() { /*shape*/ }

    /// <summary>Battle update, once per drawn frame while a round runs.</summary>
    public static void Tick() { /*shape*/ }

    public static void TickFrame(bool enableTick) { /*shape*/ }
}
