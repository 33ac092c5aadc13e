using ZyQBase;

namespace ZyQ;

/// <summary>Commands leave at most once per logic step, in the order the player gave them.</summary>
public static partial class GameLogicProcess
{
    /// <summary>Real time in seconds of the last send.</summary>
    public static double pendingTime;

    public static void SendCommand() { /*shape*/ }

    public static void SendCmd(game.GameCmd cmd) { /*shape*/ }
}
