using ZyQBase;

namespace ZyQ;

/// <summary>One logic step, in its fixed order.</summary>
public static partial class GameLogicProcess
{
    public static void TickSingleFrame(game.GameFrameNtf fm) { /*shape*/ }

    public static void ProcessGameFrame(game.GameFrameNtf fm) { /*shape*/ }
}
